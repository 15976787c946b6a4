import { Component, type ErrorInfo, type ReactNode } from 'react';
import type { CrashLogEvent } from '../../core/log/app-crash.ts';
import { CrashReporter } from './CrashReporter.tsx';

interface ErrorBoundaryProps {
  /** Puts the crash page in the place of what failed; otherwise nothing is left there. */
  showErrorPage?: boolean;
  /** For the root: the crash page has no frame of the app around it. */
  bootstrapErrorPage?: boolean;
  /** Another value than the one that it failed with is worth another try. */
  retryOn?: string;
  children?: ReactNode;
}

interface ErrorBoundaryState {
  hasError: boolean;
  logEvent?: CrashLogEvent;
  retryOn?: string;
}

/** Keeps a failure while rendering from taking the rest of the page with it. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, ErrorBoundaryState> {
  static getDerivedStateFromError(): Pick<ErrorBoundaryState, 'hasError'> {
    return { hasError: true };
  }

  static getDerivedStateFromProps(
    { retryOn }: ErrorBoundaryProps,
    state: ErrorBoundaryState,
  ): ErrorBoundaryState | null {
    return retryOn === state.retryOn ? null : { hasError: false, retryOn };
  }

  override state: ErrorBoundaryState = { hasError: false, retryOn: this.props.retryOn };

  override componentDidCatch(failure: unknown, { componentStack }: ErrorInfo) {
    this.setState({
      logEvent: { ...describeFailure(failure), componentStack: componentStack ?? undefined },
    });
  }

  override render() {
    const { children, retryOn: _, ...page } = this.props;
    if (!this.state.hasError) return children;
    return <CrashReporter {...page} logEvent={this.state.logEvent} />;
  }
}

function describeFailure(failure: unknown): CrashLogEvent {
  if (!(failure instanceof Error)) return { otherError: toJson(failure) };
  const { name, message, stack = '' } = failure;
  const heading = `${name}: ${message}`;
  return {
    errorName: name,
    errorMessage: message,
    // Some browsers begin the stack with the heading.
    stackTrace: stack.startsWith(heading) ? stack : `${heading}\n${stack}`,
  };
}

function toJson(value: unknown): string {
  try {
    return JSON.stringify(value) ?? String(value);
  } catch {
    return String(value);
  }
}

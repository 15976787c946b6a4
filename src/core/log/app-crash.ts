import { sendAppLogEntry } from './send.ts';

export interface CrashLogEvent {
  stackTrace?: string;
  /** JSON text of a thrown value that is no error. */
  otherError?: string;
  errorName?: string;
  errorMessage?: string;
  componentStack?: string;
}

export function logAppCrash({ stackTrace = '', ...parameters }: CrashLogEvent): Promise<void> {
  return sendAppLogEntry({
    severity: 'ERROR',
    message: stackTrace,
    occasion: 'APP_CRASH',
    parameters,
  });
}

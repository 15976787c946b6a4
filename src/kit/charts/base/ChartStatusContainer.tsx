import type { ReactNode } from 'react';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { LinkCore } from '../../foundation/link/LinkCore.tsx';
import { StatusIndicatorCore } from '../../foundation/status-indicator/StatusIndicatorCore.tsx';
import type { ChartStatusType } from './chart-visibility-state.ts';

/** What every chart shows when there is nothing to draw. */
export interface ChartStatusProps {
  statusType?: ChartStatusType;
  errorText?: string;
  loadingText?: string;
  /** Of the link that loads again, which also needs `onRecoveryClick`. */
  recoveryText?: string;
  onRecoveryClick?: ComponentEventHandler;
  /** In place of a chart without data. */
  empty?: ReactNode;
  /** In place of a chart whose data are all filtered out. */
  noMatch?: ReactNode;
}

interface ChartStatusContainerProps extends ChartStatusProps {
  isEmpty: boolean;
  isNoMatch: boolean;
  showChart: boolean;
}

/** Always there, so that a change of the state is read out. */
export function ChartStatusContainer({ showChart, ...props }: ChartStatusContainerProps) {
  return (
    <div aria-live="polite" aria-atomic="true">
      {!showChart && <ChartStatus {...props} />}
    </div>
  );
}

function ChartStatus({
  statusType,
  isEmpty,
  isNoMatch,
  empty,
  noMatch,
  onRecoveryClick,
  ...texts
}: Omit<ChartStatusContainerProps, 'showChart'>) {
  const strings = useComponentStrings('[charts]');
  if (statusType === 'error') {
    const recoveryText = strings('recoveryText', texts.recoveryText);
    return (
      <>
        <StatusIndicatorCore type="error">
          {strings('errorText', texts.errorText)}
        </StatusIndicatorCore>{' '}
        {recoveryText && onRecoveryClick && (
          <LinkCore
            variant="recovery"
            onFollow={(event) => {
              event.preventDefault();
              emitEvent(onRecoveryClick);
            }}
          >
            {recoveryText}
          </LinkCore>
        )}
      </>
    );
  }
  if (statusType === 'loading') {
    return (
      <StatusIndicatorCore type="loading">
        {strings('loadingText', texts.loadingText)}
      </StatusIndicatorCore>
    );
  }
  if (!isEmpty) return null;
  return (
    <BoxCore color="text-status-inactive" textAlign="center">
      {isNoMatch ? noMatch : empty}
    </BoxCore>
  );
}

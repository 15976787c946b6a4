import type { ReactNode } from 'react';
import { usePreviousValue } from '../../foundation/base/effects.ts';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';
import { LinkCore } from '../../foundation/link/LinkCore.tsx';
import { StatusIndicatorCore } from '../../foundation/status-indicator/StatusIndicatorCore.tsx';
import styles from './dropdown-status.module.css';

export type StatusType = 'pending' | 'loading' | 'error' | 'finished';

/** What a dropdown says about its list. */
export interface DropdownStatusTexts {
  /** There are no options at all. */
  empty?: ReactNode;
  /** No option matches the text typed. */
  noMatch?: ReactNode;
  loadingText?: ReactNode;
  /** Stands at the end of a list that is all there. */
  finishedText?: ReactNode;
  errorText?: ReactNode;
  errorIconAriaLabel?: string;
  /** The link that loads again what has failed. It needs `onLoadItems`. */
  recoveryText?: ReactNode;
}

interface DropdownStatusInput extends DropdownStatusTexts {
  statusType: StatusType;
  filteringResultsText?: string;
  isEmpty?: boolean;
  isNoMatch?: boolean;
  isFiltered?: boolean;
  hasRecoveryCallback?: boolean;
  onRecoveryClick?: ComponentEventHandler;
}

interface DropdownStatus {
  /** It stays in view below the list; otherwise it is the list's last line. */
  isSticky: boolean;
  content: ReactNode;
}

/** The one thing that is worth saying about a list now. */
export function useDropdownStatus(input: DropdownStatusInput): DropdownStatus {
  const { statusType, empty, noMatch, filteringResultsText, finishedText } = input;
  const previousStatusType = usePreviousValue(statusType);
  const sticky = (content: ReactNode) => ({ isSticky: true, content });

  if (statusType === 'loading') {
    return sticky(<StatusIndicatorCore type="loading">{input.loadingText}</StatusIndicatorCore>);
  }
  if (statusType === 'error') {
    return sticky(<LoadingError {...input} isNew={previousStatusType !== 'error'} />);
  }
  if (input.isEmpty && empty) return sticky(empty);
  if (input.isNoMatch && noMatch) return sticky(noMatch);
  if (input.isFiltered && filteringResultsText) return sticky(filteringResultsText);
  if (statusType === 'finished' && finishedText) return { isSticky: false, content: finishedText };
  return sticky(null);
}

function LoadingError(props: DropdownStatusInput & { isNew: boolean }) {
  const { errorText, errorIconAriaLabel, recoveryText, hasRecoveryCallback, isNew } = props;
  return (
    <>
      <StatusIndicatorCore
        type="error"
        __display="inline"
        __animate={isNew}
        iconAriaLabel={errorIconAriaLabel}
      >
        {errorText}
      </StatusIndicatorCore>
      {recoveryText && hasRecoveryCallback && (
        <>
          {' '}
          <LinkCore
            variant="recovery"
            className={styles.recovery}
            onFollow={() => emitEvent(props.onRecoveryClick)}
          >
            {recoveryText}
          </LinkCore>
        </>
      )}
    </>
  );
}

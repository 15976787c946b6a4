/*
 * Shows how the work tracked by a progress bar ended, as success or error. In a flash message only
 * the bare text remains, without status indicator or button. Elsewhere the text sits inside the
 * indicator, and a click on the optional button is emitted to the owner's handler.
 */
import clsx from 'clsx';
import type { ReactNode } from 'react';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { StatusIndicatorCore } from '../../foundation/status-indicator/StatusIndicatorCore.tsx';
import styles from './progress-bar.module.css';

interface ProgressBarResultProps {
  status: 'success' | 'error';
  resultText?: ReactNode;
  /** In a flash message the message's own button takes its place. */
  resultButtonText?: ReactNode;
  onResultButtonClick?: ComponentEventHandler;
  isInFlash: boolean;
}

export function ProgressBarResult({ status, isInFlash, ...props }: ProgressBarResultProps) {
  const text = <span className={styles['result-text']}>{props.resultText}</span>;
  // Holds the label itself, or a falsy value in a flash message or without a label. One value thus
  // decides on the extra class, on the button and on what the button says.
  const button = !isInFlash && props.resultButtonText;
  return (
    <div className={styles[`result-container-${status}`]} aria-live="polite" aria-atomic="true">
      {isInFlash ? (
        text
      ) : (
        <span className={clsx(button && styles['with-result-button'])}>
          <StatusIndicatorCore type={status === 'success' ? 'success' : 'error'}>
            {text}
          </StatusIndicatorCore>
        </span>
      )}
      {button && (
        <div className={styles['result-button']}>
          <ButtonCore formAction="none" onClick={() => emitEvent(props.onResultButtonClick)}>
            {button}
          </ButtonCore>
        </div>
      )}
    </div>
  );
}

/*
 * Shows a labelled bar while work is in progress, and a result in its place once the status says
 * that it has ended. The bar takes each new value at once, but the text for screen readers comes
 * from a throttled copy of it, so that fast progress does not flood them with numbers. The label
 * serves twice: its id names the bar, and its text goes before the percentage that is read out.
 */
import clsx from 'clsx';
import { type ReactNode, useEffect, useState } from 'react';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import { joinTexts, useGeneratedId } from '../../foundation/base/ids.ts';
import {
  type BaseComponentProps,
  pickRootAttributes,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { throttleByAnimationFrame } from '../../foundation/base/throttle.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { ProgressBarResult } from './ProgressBarResult.tsx';
import { ProgressBarTrack } from './ProgressBarTrack.tsx';
import styles from './progress-bar.module.css';

export interface ProgressBarProps extends BaseComponentProps {
  /** In percent. */
  value?: number;
  status?: 'in-progress' | 'success' | 'error';
  /** "flash" goes into a flash message, "key-value" into a list of values with their names. */
  variant?: 'standalone' | 'flash' | 'key-value';
  label?: ReactNode;
  description?: ReactNode;
  additionalInfo?: ReactNode;
  /** Takes the place of the bar when the work has ended. */
  resultText?: ReactNode;
  resultButtonText?: ReactNode;
  /**
   * Reaches the result along with the other result props, so it has no effect while the status is
   * "in-progress".
   */
  onResultButtonClick?: ComponentEventHandler;
  ariaLabel?: string;
  /**
   * Joined to the id of the bar's own label, not put in its place.
   */
  ariaLabelledby?: string;
}

/** How far some work has come, and then how it has ended. */
export function ProgressBar({
  value = 0,
  status = 'in-progress',
  variant = 'standalone',
  label,
  description,
  additionalInfo,
  ariaLabel,
  ariaLabelledby,
  ...props
}: ProgressBarProps) {
  const { __internalRootRef } = usePublicComponent('ProgressBar');
  const labelId = `${useGeneratedId('qorui-progress-bar-')}-label`;
  const announcedValue = useAnnouncedValue(value);
  const isInFlash = variant === 'flash';
  // In a flash message the text inherits its colour from the surroundings.
  const note = (text: ReactNode) => (
    <BoxCore
      className={styles['word-wrap']}
      variant="small"
      display="block"
      color={isInFlash ? 'inherit' : undefined}
    >
      {text}
    </BoxCore>
  );
  return (
    <div
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(props.className, styles.root, isInFlash && styles.flash)}
    >
      <div>
        <div id={labelId} className={clsx(styles['word-wrap'], styles[`label-${variant}`])}>
          {label}
        </div>
        {description && note(description)}
        <div>
          {status === 'in-progress' ? (
            <>
              <ProgressBarTrack
                value={value}
                ariaLabel={ariaLabel}
                ariaLabelledby={joinTexts([labelId, ariaLabelledby])}
                isInFlash={isInFlash}
              />
              <AriaLiveAnnouncer delay={0}>
                {label}
                {label && ': '}
                {announcedValue}
              </AriaLiveAnnouncer>
            </>
          ) : (
            <ProgressBarResult {...props} status={status} isInFlash={isInFlash} />
          )}
        </div>
      </div>
      {additionalInfo && note(additionalInfo)}
    </div>
  );
}

/**
 * In milliseconds.
 */
const ProgressAnnouncementInterval = 5000;

/** The percentage to read out: the latest one, every few seconds. */
function useAnnouncedValue(value: number): string {
  // Empty until the first announcement; then a value of 42 reads "42%".
  const [announced, setAnnounced] = useState('');
  // Made once for each bar, since the throttle has to remember its last call: a new one at each
  // render would let every value through.
  const [announce] = useState(() =>
    throttleByAnimationFrame(
      (latest: number) => setAnnounced(`${latest}%`),
      ProgressAnnouncementInterval,
    ),
  );
  useEffect(() => announce(value), [announce, value]);
  // Hands cancel to React as the cleanup. As announce stays the same, this does not run at each
  // new value, but when the bar goes away, so that no waiting call sets the state afterwards.
  useEffect(() => announce.cancel, [announce]);
  return announced;
}

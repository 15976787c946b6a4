/*
 * Draws the running bar with its percentage beside it. Assistive technology reads the native
 * progress element, so the visible number is hidden from it. A label of its own takes precedence
 * over the element named by id.
 */
import clsx from 'clsx';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import styles from './progress-bar.module.css';

interface ProgressBarTrackProps {
  value: number;
  ariaLabel: string | undefined;
  ariaLabelledby: string;
  isInFlash: boolean;
}

export function ProgressBarTrack(props: ProgressBarTrackProps) {
  const { ariaLabel, isInFlash } = props;
  // Rounds first and then clamps: 42.5 gives 43, 150 gives 100 and -5 gives 0. Since the rounded
  // value decides on the complete style, 99.5 already counts as complete.
  const value = Math.max(0, Math.min(100, Math.round(props.value)));
  return (
    <div className={styles['progress-container']}>
      <progress
        className={clsx(
          styles.progress,
          value >= 100 && styles.complete,
          isInFlash && styles['progress-in-flash'],
        )}
        max={100}
        value={value}
        aria-label={ariaLabel}
        aria-labelledby={ariaLabel ? undefined : props.ariaLabelledby}
      />
      <span aria-hidden="true" className={styles['percentage-container']}>
        <BoxCore
          className={styles.percentage}
          variant="small"
          color={isInFlash ? 'inherit' : undefined}
        >
          {value}%
        </BoxCore>
      </span>
    </div>
  );
}

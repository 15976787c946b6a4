import clsx from 'clsx';
import styles from './threshold-stroke.module.css';

interface ThresholdStrokeProps {
  kind: 'alarm' | 'warning';
  width: number;
  y: number;
}

/** A dashed line, for an SVG. Yellow alone is lost on white: there the gaps are dark. */
export function ThresholdStroke({ kind, width, y }: ThresholdStrokeProps) {
  const place = { x1: 0, x2: width, y1: y, y2: y };
  return (
    <>
      {kind === 'warning' && <line {...place} className={styles.ground} />}
      <line {...place} className={clsx(styles.dashes, styles[kind])} />
    </>
  );
}

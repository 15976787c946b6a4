import { IsoAlarmLineColor, IsoWarningLineColor } from '../../../core/domain/theme.ts';
import styles from './threshold-stroke.module.css';

const Colors = { alarm: IsoAlarmLineColor, warning: IsoWarningLineColor };

interface ThresholdStrokeProps {
  kind: keyof typeof Colors;
  width: number;
  y: number;
}

/** A dashed line, for an SVG. Yellow alone is lost on white: there the gaps are dark. */
export function ThresholdStroke({ kind, width, y }: ThresholdStrokeProps) {
  const place = { x1: 0, x2: width, y1: y, y2: y };
  return (
    <>
      {kind === 'warning' && <line {...place} className={styles.ground} />}
      <line {...place} className={styles.dashes} style={{ stroke: Colors[kind] }} />
    </>
  );
}

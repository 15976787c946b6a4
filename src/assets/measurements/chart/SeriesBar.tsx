import type { MeasurementFeature } from '../../../core/domain/measurements.ts';
import styles from './series-bar.module.css';

/** Tell the lines of the three axes apart without colours. Where they lie on the maximum, it shows. */
export const SeriesDashes: Partial<Record<MeasurementFeature, string>> = {
  xAxisVelocityRms: '8 5',
  yAxisVelocityRms: '9 3 3 3',
  zAxisVelocityRms: '2 3',
};

interface SeriesBarProps {
  feature: MeasurementFeature;
  color: string;
}

/** A piece of a line, beside its name. */
export function SeriesBar({ feature, color }: SeriesBarProps) {
  return (
    <svg className={styles.bar} viewBox="0 0 21 3" aria-hidden="true">
      <line
        x2="21"
        y1="1.5"
        y2="1.5"
        strokeWidth="3"
        strokeDasharray={SeriesDashes[feature]}
        style={{ stroke: color }}
      />
    </svg>
  );
}

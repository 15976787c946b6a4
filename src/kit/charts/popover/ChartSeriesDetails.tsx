import clsx from 'clsx';
import type { ReactNode } from 'react';
import {
  type BaseComponentProps,
  pickRootAttributes,
} from '../../foundation/base/public-component.ts';
import { ChartSeriesMarker, type ChartSeriesMarkerType } from '../legend/ChartSeriesMarker.tsx';
import styles from './chart-series-details.module.css';

export interface ChartDetailRow {
  /** What stands on the left: the title of a series, or what a total is called. */
  key: string;
  value: ReactNode;
  markerType?: ChartSeriesMarkerType;
  color?: string;
  isDimmed?: boolean;
}

interface ChartSeriesDetailsProps extends BaseComponentProps {
  details: readonly ChartDetailRow[];
}

/** Names on the left, values on the right. */
export function ChartSeriesDetails({ details, ...props }: ChartSeriesDetailsProps) {
  return (
    <ul {...pickRootAttributes(props)} className={clsx(props.className, styles.list)}>
      {details.map(({ key, value, markerType, color, isDimmed }, index) => (
        <li
          // biome-ignore lint/suspicious/noArrayIndexKey: two series may have the same title
          key={index}
          className={clsx(styles['list-item'], isDimmed && styles.dimmed)}
        >
          <span className={styles.key}>
            {markerType && color && <ChartSeriesMarker type={markerType} color={color} />}
            <span>{key}</span>
          </span>
          <span className={styles.value}>{value}</span>
        </li>
      ))}
    </ul>
  );
}

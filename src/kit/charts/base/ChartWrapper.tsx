import clsx from 'clsx';
import type { FocusEventHandler, ReactNode, Ref } from 'react';
import { pickRootAttributes } from '../../foundation/base/public-component.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { SpaceBetweenCore } from '../../foundation/space-between/SpaceBetweenCore.tsx';
import styles from './chart-wrapper.module.css';

interface ChartWrapperProps {
  ref?: Ref<HTMLDivElement>;
  className?: string;
  defaultFilter?: ReactNode;
  additionalFilters?: ReactNode;
  /** Keep the status where the chart will be, though filter and legend don't show yet. */
  reserveFilterSpace: boolean;
  reserveLegendSpace: boolean;
  chartStatus: ReactNode;
  chart: ReactNode;
  legend?: ReactNode;
  onBlur: FocusEventHandler;
  contentClassName?: string;
  /** In px. */
  contentMinHeight?: number;
  /** Takes the height of the parent. */
  fitHeight?: boolean;
}

/** A chart's frame: filters above, status or chart in the middle, the legend below. */
export function ChartWrapper({
  ref,
  defaultFilter,
  additionalFilters,
  reserveFilterSpace,
  reserveLegendSpace,
  chartStatus,
  chart,
  legend,
  onBlur,
  contentClassName,
  contentMinHeight,
  fitHeight = false,
  ...props
}: ChartWrapperProps) {
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only hears where the focus goes
    <div
      {...pickRootAttributes(props)}
      ref={ref}
      className={clsx(props.className, styles.wrapper, fitHeight && styles['wrapper--fit-height'])}
      onBlur={onBlur}
    >
      {(defaultFilter || additionalFilters) && (
        <BoxCore margin={{ bottom: 'l' }}>
          <SpaceBetweenCore
            size="l"
            direction="horizontal"
            className={clsx(defaultFilter && styles['has-default-filter'])}
          >
            {defaultFilter}
            {additionalFilters}
          </SpaceBetweenCore>
        </BoxCore>
      )}
      <div
        className={clsx(
          styles.content,
          contentClassName,
          reserveFilterSpace && styles['content--reserve-filter'],
          reserveLegendSpace && styles['content--reserve-legend'],
        )}
        style={fitHeight ? undefined : { minHeight: contentMinHeight }}
      >
        {chartStatus}
        {chart}
      </div>
      {legend && <BoxCore margin={{ top: 'm' }}>{legend}</BoxCore>}
    </div>
  );
}

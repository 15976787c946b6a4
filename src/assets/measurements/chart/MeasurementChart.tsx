/*
 * Chooses between the failure, the loading sign and the loaded chart, and owns what the user has
 * set: the hidden series and the selected point. Both are kept above the loaded chart, so they
 * survive while it is replaced. The loaded chart derives its series and model from the content.
 * Clicks on the legend change the hidden set, and pointer events in the drawing change the
 * selection.
 */
import { type Dispatch, type SetStateAction, useState } from 'react';
import { useAppContext } from '../../../core/context/app-context.tsx';
import type { MeasurementFeature, MeasurementPoint } from '../../../core/domain/measurements.ts';
import { useMobileView } from '../../../core/store/hooks.ts';
import { ChartDrawing } from './ChartDrawing.tsx';
import { ChartLegend } from './ChartLegend.tsx';
import { ChartFailure, ChartLoading } from './ChartStatus.tsx';
import { type ChartContent, useChartModel } from './chart-model.ts';
import {
  type ChartSelection,
  unpin,
  useChartSelection,
  useSelectedPoint,
} from './chart-selection.ts';
import { getCompanionFeatures, toggleSeries, useChartSeries } from './chart-series.ts';
import styles from './measurement-chart.module.css';
import { SelectedMeasurementStrip } from './SelectedMeasurementStrip.tsx';

export interface MeasurementChartProps extends ChartContent {
  /** Loads once more what could not be loaded. */
  retryClicked: () => void;
}

/** A feature of a position over the chosen time, with what its state was and what else to compare. */
export function MeasurementChart({ retryClicked, ...content }: MeasurementChartProps) {
  // The companions of the feature start out hidden. That set is made at the first render only, so
  // a later change of the feature leaves it as it is.
  const { feature, data } = content;
  // Both outlast every load.
  const [hidden, setHidden] = useState<ReadonlySet<MeasurementFeature>>(
    () => new Set(getCompanionFeatures(feature)),
  );
  const selection = useChartSelection(data.measurements);

  // Checked before `isLoaded`, so a failure is shown whether or not there is data. The hooks above
  // have to stay ahead of these returns, as React needs them to run at each render.
  if (data.errorLoading) return <ChartFailure retryClicked={retryClicked} />;
  if (!data.isLoaded) return <ChartLoading />;
  return <LoadedChart {...{ content, hidden, setHidden, selection }} />;
}

interface LoadedChartProps {
  content: ChartContent;
  hidden: ReadonlySet<MeasurementFeature>;
  setHidden: Dispatch<SetStateAction<ReadonlySet<MeasurementFeature>>>;
  selection: ChartSelection;
}

/**
 * Mounted only when the data is loaded, so its hooks don't have to deal with a pending or failed
 * load.
 */
function LoadedChart({ content, hidden, setHidden, selection }: LoadedChartProps) {
  const { preferences } = useAppContext();
  const isMobile = useMobileView();
  const { feature, data } = content;
  const series = useChartSeries(feature, hidden);
  const model = useChartModel(content);

  function toggle(name: string) {
    // The legend reports a name, but the hidden set holds features, so the series is looked up
    // first.
    const clicked = series.find((it) => it.name === name);
    if (clicked) setHidden((current) => toggleSeries(current, clicked.feature, feature));
    // Runs on each click in the legend, whether the line was hidden or shown by it.
    unpin(selection, isMobile);
  }

  // Dots are drawn for rmsVelocity alone, and only while the preferences don't ask for a line.
  return (
    <div className={styles.chart}>
      {isMobile && (
        <SelectionStrip
          feature={feature}
          selection={selection}
          points={data.measurements}
          hiddenNames={series.filter(({ isHidden }) => isHidden).map(({ name }) => name)}
        />
      )}
      <ChartLegend payload={series} feature={feature} handleClick={toggle} />
      <ChartDrawing
        model={model}
        series={series}
        selection={selection}
        isScatter={feature === 'rmsVelocity' && !preferences.showLinePlotML}
      />
    </div>
  );
}

interface SelectionStripProps {
  feature: MeasurementFeature;
  selection: ChartSelection;
  points: readonly MeasurementPoint[];
  /**
   * Names of series, not features as in the hidden set.
   */
  hiddenNames: readonly string[];
}

/** Listens to the selection, so that the chart need not. */
function SelectionStrip({ feature, selection, points, hiddenNames }: SelectionStripProps) {
  const { point } = useSelectedPoint(selection, points);
  return (
    <SelectedMeasurementStrip
      mainFeature={feature}
      selectedMeasurement={point}
      disabledItems={hiddenNames}
    />
  );
}

/*
 * Draws the chart in two SVG layers that share one viewBox and one offset, so that a position
 * means the same in both. The measured width gives the layout, the layout gives the scales, and
 * these place everything else. The lower layer shows the model and the series. The upper one shows
 * the selection and has a surface that turns pointer events into the nearest point. The selection
 * is only passed through here, and the parts that show it read it themselves.
 */
import clsx from 'clsx';
import { type PointerEvent, useCallback, useEffect, useMemo } from 'react';
import { useContainerWidth } from '../../../kit/charts/base/use-container-width.ts';
import { Clip } from './Clip.tsx';
import styles from './chart-drawing.module.css';
import type { ChartModel } from './chart-model.ts';
import {
  type ChartSelection,
  findNearestPoint,
  leaveChart,
  pointAt,
  togglePin,
} from './chart-selection.ts';
import type { ChartSeries } from './chart-series.ts';
import { createTimeScale, createValueScale, layOutPlot } from './plot-layout.ts';
import { SelectionMarks } from './SelectionMarks.tsx';
import { SelectionTooltip } from './SelectionTooltip.tsx';
import { SeriesLine } from './SeriesLine.tsx';
import { StateMarks, StateNames } from './StateMarks.tsx';
import { readTimes } from './series-values.ts';
import { ThresholdLines } from './ThresholdLines.tsx';
import { TimeAxisLabels } from './TimeAxisLabels.tsx';
import { ValueAxisLabels } from './ValueAxisLabels.tsx';

interface ChartDrawingProps {
  model: ChartModel;
  /** The main one first. */
  series: readonly ChartSeries[];
  /**
   * Written by the pointer surface, and read by the marks and the tooltip.
   */
  selection: ChartSelection;
  /** Draws the main series as dots. */
  isScatter: boolean;
}

/** The picture, as wide as its place. Screen readers are told the values elsewhere. */
export function ChartDrawing(props: ChartDrawingProps) {
  const [width, ref] = useContainerWidth();
  // The outer element is there even at width 0, because it is the one that gets measured. The
  // drawing waits until there is room.
  return (
    <div ref={ref} className={styles.drawing} aria-hidden="true">
      {width > 0 && <SizedDrawing {...props} width={width} />}
    </div>
  );
}

/**
 * Apart from ChartDrawing so that its hooks work with a width above 0.
 */
function SizedDrawing({
  model,
  series,
  selection,
  isScatter,
  width,
}: ChartDrawingProps & { width: number }) {
  const { points, window, leftAxis, rightAxis } = model;
  // Filtered once, so that the lines, the marks and the tooltip agree on what is shown.
  const visible = useMemo(() => series.filter(({ isHidden }) => !isHidden), [series]);
  const isPartnerVisible = visible.some(({ isPartner }) => isPartner);

  const layout = useMemo(() => layOutPlot(width, isPartnerVisible), [width, isPartnerVisible]);
  const x = useMemo(() => createTimeScale(window, layout), [window, layout]);
  // Worked out once for all lines, and again only when the points or the time scale change.
  const xs = useMemo(() => readTimes(points).map(x), [points, x]);
  const left = useMemo(() => createValueScale(leftAxis.extent, layout), [leftAxis, layout]);
  // Without a right axis the extent of the left one stands in, so that there is a scale for
  // whichever series asks.
  const right = useMemo(
    () => createValueScale((rightAxis ?? leftAxis).extent, layout),
    [leftAxis, rightAxis, layout],
  );
  // The lines and the selection marks both take their scale from here, which keeps a mark on its
  // line.
  const getValueScale = useCallback(
    ({ isPartner }: ChartSeries) => (isPartner ? right : left),
    [left, right],
  );

  // A picture that is taken away does not hear that the pointer leaves it.
  useEffect(() => () => leaveChart(selection, true), [selection]);

  // The surface starts where the plot does, so the distance from its left edge is a position on
  // the time scale, which `invert` turns back into a time. With the edge at 60 and the pointer at
  // 260, it is given 200. This relies on a unit of the viewBox being as wide as a pixel on the
  // screen.
  const findPoint = ({ clientX, currentTarget }: PointerEvent<SVGRectElement>) =>
    findNearestPoint(points, x.invert(clientX - currentTarget.getBoundingClientRect().left));

  const { plotWidth, plotHeight } = layout;
  const viewBox = `0 0 ${layout.width} ${layout.height}`;
  // What comes later is painted over what comes before: the grid, then the state marks, the lines,
  // and the names and thresholds. The axis labels have to stay out of Clip, which cuts close to
  // the edge of the plot. In the upper layer the surface follows the marks, so that they don't
  // take the pointer events from it.
  return (
    <>
      <svg viewBox={viewBox} className={clsx(styles.svg, styles.picture)} aria-hidden="true">
        <g transform={`translate(${layout.left} ${layout.top})`}>
          {leftAxis.ticks.map(({ value }) => (
            <line
              key={value}
              className={styles.grid}
              x2={plotWidth}
              y1={left(value)}
              y2={left(value)}
            />
          ))}
          <Clip width={plotWidth} height={plotHeight}>
            <StateMarks marks={model.marks} x={x} layout={layout} />
            {visible.map((it) => (
              <SeriesLine
                key={it.feature}
                series={it}
                points={points}
                xs={xs}
                y={getValueScale(it)}
                isScatter={it.isMain && isScatter}
              />
            ))}
          </Clip>
          <StateNames
            marks={model.marks}
            x={x}
            layout={layout}
            thresholds={model.thresholdLines.map(({ value }) => left(value))}
          />
          <ThresholdLines lines={model.thresholdLines} y={left} layout={layout} />
          <TimeAxisLabels ticks={model.timeTicks} x={x} layout={layout} />
          <ValueAxisLabels id="left-axis" axis={leftAxis} y={left} layout={layout} />
          {isPartnerVisible && rightAxis && (
            <ValueAxisLabels id="right-axis" axis={rightAxis} y={right} layout={layout} />
          )}
        </g>
      </svg>
      <div className={styles.overlay}>
        <svg viewBox={viewBox} className={styles.svg} aria-hidden="true">
          <g transform={`translate(${layout.left} ${layout.top})`}>
            <SelectionMarks series={visible} {...{ selection, points, x, getValueScale, layout }} />
            {/* biome-ignore lint/a11y/noStaticElementInteractions: the picture is for the eye only */}
            <rect
              className={styles.surface}
              data-part="surface"
              width={plotWidth}
              height={plotHeight}
              onPointerMove={(event) => pointAt(selection, findPoint(event))}
              onPointerLeave={(event) => leaveChart(selection, event.pointerType === 'touch')}
              onClick={(event) =>
                togglePin(selection, findPoint(event as PointerEvent<SVGRectElement>))
              }
            />
          </g>
        </svg>
        <SelectionTooltip
          feature={leftAxis.feature}
          series={visible}
          {...{ selection, points, x, layout }}
        />
      </div>
    </>
  );
}

// What bench/chart.mjs measures: the chart with all of its four series, as wide as a desktop shows it.
import '../../src/kit/theme/index.css';
import { useEffect, useState } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import {
  createSampleMeasurements,
  createSampleTransitions,
} from '../../gallery/measurement-samples.ts';
import { WidgetPage } from '../../gallery/WidgetPage.tsx';
import { MeasurementChart } from '../../src/assets/measurements/chart/MeasurementChart.tsx';
import type { MeasurementData } from '../../src/assets/measurements/loading/measurement-data.ts';
import { useAppContext } from '../../src/core/context/app-context.tsx';
import {
  type FeatureTable,
  flattenMeasurement,
  makeFeatureValueConverter,
} from '../../src/core/domain/measurements.ts';

const lastWeek = { type: 'relative', amount: 1, unit: 'week' } as const;
const weekMs = 7 * 86_400_000;

/** New records each time: nothing is known of them yet. */
const load = (count: number, features: FeatureTable): MeasurementData => ({
  measurements: createSampleMeasurements(count, weekMs)
    .map(makeFeatureValueConverter(features))
    .map(flattenMeasurement),
  transitions: createSampleTransitions(weekMs),
  isLoaded: true,
  errorLoading: false,
});

let show: (data: MeasurementData) => void;
let loadMany: () => MeasurementData;

function Chart() {
  const { features } = useAppContext();
  const [data, setData] = useState(() => load(8, features));
  useEffect(() => {
    show = setData;
    loadMany = () => load(8000, features);
  }, [features]);
  return (
    <MeasurementChart
      feature="isoRmsVelocity"
      isoClass="CLASS2"
      data={data}
      measurementsRange={lastWeek}
      retryClicked={() => {}}
    />
  );
}

/** Makes a change at the start of a frame, and waits until it is painted. */
function change(act: () => void): Promise<void> {
  const { port1, port2 } = new MessageChannel();
  return new Promise((resolve) => {
    port1.onmessage = () => resolve();
    requestAnimationFrame(() => {
      flushSync(act);
      port2.postMessage(undefined);
    });
  });
}

let data: MeasurementData;

/** The measurements have arrived, but are not shown yet. */
async function loadData() {
  for (const item of document.querySelectorAll<HTMLElement>('[aria-pressed="false"]')) item.click();
  data = loadMany();
  await change(() => show({ ...data, isLoaded: false }));
}

/**
 * Ms from the data to the picture on the screen, with all that the browser does after the page's own
 * work. It only tells when a text is there, so one comes with the picture.
 */
function showData(): Promise<number> {
  const text = document.createElement('p');
  text.textContent = 'The picture is there.';
  text.setAttribute('elementtiming', 'picture');
  return new Promise((resolve) => {
    let start = 0;
    new PerformanceObserver((list) => {
      const [shown] = list.getEntries() as (PerformanceEntry & { renderTime: number })[];
      if (shown) resolve(shown.renderTime - start);
    }).observe({ type: 'element' });
    requestAnimationFrame(() => {
      start = performance.now();
      flushSync(() => show(data));
      document.body.prepend(text);
    });
  });
}

async function movePointer(times: number) {
  const surface = document.querySelector('[data-part="surface"]');
  const { left = 0, width = 0 } = surface?.getBoundingClientRect() ?? {};
  for (let index = 0; index < times; index++) {
    const clientX = left + (width * index) / times;
    const move = new PointerEvent('pointermove', { clientX, bubbles: true });
    await change(() => surface?.dispatchEvent(move));
  }
}

Object.assign(globalThis, { loadData, showData, movePointer });

const root = document.getElementById('root');
if (root) {
  createRoot(root).render(
    <WidgetPage>
      <Chart />
    </WidgetPage>,
  );
}

// A chart of four lines with 1,000 points each, beside a bare drawing of the same lines.
import type { ReactNode } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { LineChart } from '../../src/kit/charts/line-chart/LineChart.tsx';

let linesDrawn = 0;

/** Only the drawing of a line goes through its points one by one. */
function countDrawings<Point>(points: Point[]) {
  const iterate = points[Symbol.iterator].bind(points);
  points[Symbol.iterator] = () => {
    linesDrawn++;
    return iterate();
  };
  return points;
}

const series = ['Total', 'X axis', 'Y axis', 'Z axis'].map((title, line) => ({
  type: 'line' as const,
  title,
  data: countDrawings(
    Array.from({ length: 1000 }, (_, x) => ({
      x,
      y: 3 * line + Math.sin(x / 20 + line) + Math.sin(x * 1.7) / 3,
    })),
  ),
}));

const chart = <LineChart series={series} height={300} />;

function Bare({ paths }: { paths: (string | null)[] }) {
  return (
    // biome-ignore lint/a11y/noSvgWithoutTitle: nobody sees it
    <svg width="100%" height="300">
      {paths.map((path) => (
        <path key={path} d={path ?? ''} fill="none" stroke="navy" strokeWidth="2" />
      ))}
    </svg>
  );
}

/** Ms until it is on the screen, which only the first paint of a document tells: so each has its own. */
async function paint(node: ReactNode, inspect = async (_place: HTMLElement) => {}) {
  const frame = document.body.appendChild(document.createElement('iframe'));
  frame.style.cssText = 'position: fixed; inset: 0; width: 100%; height: 100%; border: 0';
  const { contentDocument } = frame;
  const page = contentDocument?.defaultView;
  if (!page) throw new Error('The frame has no document.');
  for (const it of document.querySelectorAll('style, link[rel="stylesheet"]')) {
    contentDocument.head.append(it.cloneNode(true));
  }
  await new Promise((done) => setTimeout(done, 100));
  const place = contentDocument.body;
  const root = createRoot(place);
  const ms = await new Promise<number>((resolve) => {
    requestAnimationFrame(() => {
      const start = performance.timeOrigin + performance.now();
      new page.PerformanceObserver((list: PerformanceObserverEntryList) => {
        const [painted] = list.getEntriesByName('first-contentful-paint');
        if (painted) resolve(page.performance.timeOrigin + painted.startTime - start);
      }).observe({ type: 'paint' });
      flushSync(() => root.render(node));
    });
  });
  await inspect(place);
  root.unmount();
  frame.remove();
  return ms;
}

export async function measureChartPaint(runs: number) {
  let paths: (string | null)[] = [];
  await paint(chart, async (place) => {
    paths = [...place.querySelectorAll('path[clip-path]')].map((it) => it.getAttribute('d'));
  });
  const pairs: { kit: number; bare: number }[] = [];
  for (let run = 0; run < runs; run++) {
    pairs.push({ kit: await paint(chart), bare: await paint(<Bare paths={paths} />) });
  }
  return pairs;
}

/** Ms from a move of the pointer to the new layout, and how often a line was drawn again for it. */
export async function measurePointerMoves(moves: number) {
  const place = document.body.appendChild(document.createElement('div'));
  const root = createRoot(place);
  flushSync(() => root.render(chart));
  // The chart begins to listen a little later.
  await new Promise((done) => setTimeout(done, 200));
  const plot = place.querySelector('svg[role="application"]');
  const marker = plot?.querySelector('line[class*="vertical-marker"]');
  const { left, top, width } = plot?.getBoundingClientRect() ?? new DOMRect();
  linesDrawn = 0;
  const times: number[] = [];
  for (let move = 0; move < moves; move++) {
    // Far from the popover, which keeps its values while the pointer is near.
    const clientX = left + ((100 + move * 137) % width);
    const before = marker?.getAttribute('x1');
    const start = performance.now();
    plot?.dispatchEvent(new MouseEvent('mousemove', { bubbles: true, clientX, clientY: top + 5 }));
    while (marker?.getAttribute('x1') === before) {
      if (performance.now() - start > 5000) throw new Error('The chart does not hear the pointer.');
      await nextTask();
    }
    place.getBoundingClientRect();
    times.push(performance.now() - start);
  }
  root.unmount();
  place.remove();
  return { times, drawnAgain: linesDrawn };
}

const nextTask = () =>
  new Promise((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = resolve;
    port2.postMessage(null);
  });

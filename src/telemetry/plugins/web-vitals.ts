// Three measures of how a page feels, by their published definitions: when its largest content is
// painted, how late it answers the first input, and how much its layout moves by itself.

import { describeElement } from './describe-element.ts';
import { canObserve, observeEntries } from './performance-entries.ts';

interface LargestPaintEntry extends PerformanceEntry {
  element?: Element | null;
  /** Empty for a text. */
  url: string;
}

interface LayoutShiftEntry extends PerformanceEntry {
  value: number;
  hadRecentInput: boolean;
  sources?: { node: Node | null }[];
}

type LoadState = 'loading' | 'dom-interactive' | 'dom-content-loaded' | 'complete';

export interface PaintMetric {
  value: number;
  attribution: {
    element: string;
    url?: string;
    timeToFirstByte: number;
    resourceLoadDelay: number;
    resourceLoadTime: number;
    elementRenderDelay: number;
  };
  /** The file of the largest content. */
  resource?: PerformanceResourceTiming;
}

export interface InputMetric {
  value: number;
  attribution: { eventTarget: string; eventType: string; eventTime: number; loadState: LoadState };
}

export interface ShiftMetric {
  value: number;
  attribution: {
    largestShiftTarget?: string;
    largestShiftValue?: number;
    largestShiftTime?: number;
    loadState?: LoadState;
  };
}

/** Reports once: when the user acts or leaves, as larger content counts only until then. */
export function measureLargestPaint(report: (metric: PaintMetric) => void): void {
  let largest: LargestPaintEntry | undefined;
  const wasHidden = watchFirstHiding();
  const paints = observeEntries('largest-contentful-paint', (entry) => {
    if (!wasHidden(entry.startTime)) largest = entry as LargestPaintEntry;
  });
  const end = new AbortController();
  const finish = () => {
    end.abort();
    paints.flush();
    paints.stop();
    if (largest) report(describePaint(largest));
  };
  const options = { capture: true, signal: end.signal };
  window.addEventListener('keydown', finish, options);
  window.addEventListener('click', finish, options);
  onHidden(finish, end.signal);
}

export function measureFirstInput(report: (metric: InputMetric) => void): void {
  const wasHidden = watchFirstHiding();
  observeEntries('first-input', (entry) => {
    const { startTime, processingStart, name, target } = entry as PerformanceEventTiming;
    if (wasHidden(startTime)) return;
    report({
      value: processingStart - startTime,
      attribution: {
        eventTarget: describeElement(target),
        eventType: name,
        eventTime: startTime,
        loadState: getLoadState(startTime),
      },
    });
  });
}

/** Reports each time the page is hidden, if it has got worse since. */
export function measureLayoutShift(report: (metric: ShiftMetric) => void): void {
  // What a browser can't see is not a page that stands still.
  if (!canObserve('layout-shift')) return;
  const shifts = new LayoutShiftWindows();
  const observation = observeEntries('layout-shift', (entry) =>
    shifts.add(entry as LayoutShiftEntry),
  );
  let reported = -1;
  onHidden(() => {
    observation.flush();
    if (shifts.worstValue <= reported) return;
    reported = shifts.worstValue;
    report({ value: reported, attribution: describeShift(shifts.largestOfWorst) });
  });
}

/** Shifts that follow each other closely are felt as one; the worst such group counts. */
export class LayoutShiftWindows {
  worstValue = 0;
  largestOfWorst?: LayoutShiftEntry;
  private current: LayoutShiftEntry[] = [];

  add(shift: LayoutShiftEntry): void {
    // What moves right after a click or a key was asked for.
    if (shift.hadRecentInput) return;
    const [first] = this.current;
    const last = this.current.at(-1);
    const belongs =
      first &&
      last &&
      shift.startTime - last.startTime < 1000 &&
      shift.startTime - first.startTime < 5000;
    this.current = belongs ? [...this.current, shift] : [shift];

    const value = this.current.reduce((sum, each) => sum + each.value, 0);
    if (value <= this.worstValue) return;
    this.worstValue = value;
    this.largestOfWorst = this.current.reduce((a, b) => (b.value > a.value ? b : a));
  }
}

function describePaint(entry: LargestPaintEntry): PaintMetric {
  const [navigation] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  // A page may be loaded ahead, before the user asks for it.
  const start = (navigation as { activationStart?: number } | undefined)?.activationStart ?? 0;
  const resource = (performance.getEntriesByType('resource') as PerformanceResourceTiming[]).find(
    ({ name }) => name === entry.url,
  );
  const value = Math.max(0, entry.startTime - start);
  const firstByte = navigation ? Math.max(0, navigation.responseStart - start) : 0;
  const requestStart = resource ? resource.requestStart || resource.startTime : 0;
  const loadStart = navigation ? Math.max(firstByte, requestStart - start) : 0;
  const loadEnd = navigation ? Math.max(loadStart, (resource?.responseEnd ?? 0) - start) : 0;
  return {
    value,
    attribution: {
      element: describeElement(entry.element),
      ...(entry.url && { url: entry.url }),
      timeToFirstByte: firstByte,
      resourceLoadDelay: loadStart - firstByte,
      resourceLoadTime: loadEnd - loadStart,
      elementRenderDelay: Math.max(loadEnd, value) - loadEnd,
    },
    resource,
  };
}

function describeShift(shift: LayoutShiftEntry | undefined): ShiftMetric['attribution'] {
  if (!shift) return {};
  const nodes = shift.sources?.map(({ node }) => node) ?? [];
  return {
    largestShiftTarget: describeElement(nodes.find((node) => node instanceof Element) ?? nodes[0]),
    largestShiftValue: shift.value,
    largestShiftTime: shift.startTime,
    loadState: getLoadState(shift.startTime),
  };
}

function getLoadState(time: number): LoadState {
  const [navigation] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  if (document.readyState === 'loading' || !navigation) return 'loading';
  const { domInteractive, domContentLoadedEventStart, domComplete } = navigation;
  const isBefore = (point: number) => point === 0 || time < point;
  if (isBefore(domInteractive)) return 'loading';
  if (isBefore(domContentLoadedEventStart)) return 'dom-interactive';
  return isBefore(domComplete) ? 'dom-content-loaded' : 'complete';
}

/** Tells whether the page had been hidden by a time: from then on the browser paints when it likes. */
function watchFirstHiding(): (time: number) => boolean {
  let hiddenSince = document.visibilityState === 'hidden' ? 0 : Number.POSITIVE_INFINITY;
  onHidden(({ timeStamp }) => {
    hiddenSince = Math.min(hiddenSince, timeStamp);
  });
  return (time) => time >= hiddenSince;
}

/** Ahead of listeners of the document, which send off what is recorded. */
function onHidden(callback: (event: Event) => void, signal?: AbortSignal): void {
  const options = { capture: true, signal };
  const whenHidden = (event: Event) => {
    if (document.visibilityState === 'hidden') callback(event);
  };
  window.addEventListener('visibilitychange', whenHidden, options);
  window.addEventListener('pagehide', callback, options);
}

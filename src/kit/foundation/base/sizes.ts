import {
  type DependencyList,
  type RefObject,
  useCallback,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import widths from '../../theme/breakpoints.module.css';
import { useLatestCallback } from './callbacks.ts';
import { createSharedSubscription } from './shared-subscription.ts';

/** An element's size in px. */
export interface ElementSize {
  target: Element;
  contentBoxWidth: number;
  contentBoxHeight: number;
  borderBoxWidth: number;
  borderBoxHeight: number;
}

type Target = RefObject<Element | null> | (() => Element | null | undefined);

/**
 * Reports the element's size at the start, before it is painted, and after every change. A target
 * function must keep its identity for as long as it means the same element.
 */
export function useSizeObserver(target: Target, onSize: (size: ElementSize) => void) {
  const report = useLatestCallback(onSize);
  useLayoutEffect(() => {
    const element = typeof target === 'function' ? target() : target.current;
    if (!element) return;
    let reported = measure(element);
    report(reported);
    const observer = new ResizeObserver((entries) => {
      const size = readEntry(entries.at(-1));
      // The observer, too, begins with the size at the start.
      if (!size || isSameSize(size, reported)) return;
      reported = size;
      report(size);
    });
    observer.observe(element);
    return () => observer.disconnect();
  }, [target, report]);
}

function measure(target: Element): ElementSize {
  const { width, height } = target.getBoundingClientRect();
  const { offsetWidth = width, offsetHeight = height } = target as Partial<HTMLElement>;
  const style = getComputedStyle(target);
  const padding = (side: string) => Number.parseFloat(style.getPropertyValue(`padding-${side}`));
  const clientWidth = target.clientWidth + lostInRounding(width, offsetWidth);
  const clientHeight = target.clientHeight + lostInRounding(height, offsetHeight);
  return {
    target,
    contentBoxWidth: Math.max(0, clientWidth - padding('left') - padding('right')),
    contentBoxHeight: Math.max(0, clientHeight - padding('top') - padding('bottom')),
    borderBoxWidth: width,
    borderBoxHeight: height,
  };
}

/** An element tells its inner size in whole px. Greater differences come from a transform. */
function lostInRounding(exact: number, rounded: number): number {
  return Math.abs(exact - rounded) < 1 ? exact - rounded : 0;
}

function readEntry(entry: ResizeObserverEntry | undefined): ElementSize | undefined {
  const borderBox = entry?.borderBoxSize[0];
  return (
    borderBox && {
      target: entry.target,
      contentBoxWidth: entry.contentRect.width,
      contentBoxHeight: entry.contentRect.height,
      borderBoxWidth: borderBox.inlineSize,
      borderBoxHeight: borderBox.blockSize,
    }
  );
}

function isSameSize(one: ElementSize, other: ElementSize): boolean {
  return (
    one.contentBoxWidth === other.contentBoxWidth &&
    one.contentBoxHeight === other.contentBoxHeight &&
    one.borderBoxWidth === other.borderBoxWidth &&
    one.borderBoxHeight === other.borderBoxHeight
  );
}

/** What the map function makes of an element's size; null until it has been measured. */
export function useElementSizeQuery<Value, Target extends Element = HTMLDivElement>(
  map: (size: ElementSize, previous: Value | null) => Value,
  dependencies: DependencyList = [],
): [Value | null, RefObject<Target | null>] {
  return useMeasured<Value, null, Target>(map, dependencies, () => null);
}

function useMeasured<Value, First, Target extends Element>(
  map: (size: ElementSize, previous: Value | First) => Value,
  dependencies: DependencyList,
  first: () => First,
): [Value | First, RefObject<Target | null>] {
  const ref = useRef<Target>(null);
  const [value, setValue] = useState<Value | First>(first);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of them measures again
  const getElement = useCallback(() => ref.current, dependencies);
  useSizeObserver(getElement, (size) => setValue((previous) => map(size, previous)));
  return [value, ref];
}

const px = (name: string) => Number.parseInt(widths[name] ?? '', 10);

/** An element is of the first of these classes whose width it exceeds. */
const BreakpointWidths = {
  xl: px('xl'),
  l: px('l'),
  m: px('m'),
  s: px('s'),
  xs: px('xs'),
  xxs: px('xxs'),
  default: -1,
};

export type Breakpoint = keyof typeof BreakpointWidths;

/** The widest first. */
export const breakpoints = Object.keys(BreakpointWidths) as Breakpoint[];

/** A window no wider than this is narrow. */
const MobileBreakpointWidth = BreakpointWidths.xs;

export function breakpointForWidth<Allowed extends Breakpoint>(
  width: number,
  allowed: readonly Allowed[] = breakpoints as Allowed[],
): Allowed | 'default' {
  const isOf = (it: Breakpoint): it is Allowed =>
    allowed.includes(it as Allowed) && width > BreakpointWidths[it];
  return breakpoints.find(isOf) ?? 'default';
}

/**
 * The element's width class. Until it has been measured, that of the window: where the guess is
 * right, as it mostly is, the component is not drawn a second time before anybody sees it.
 */
export function useWidthBreakpoint<Allowed extends Breakpoint>(
  allowed?: readonly Allowed[],
): [Allowed | 'default', RefObject<HTMLDivElement | null>] {
  return useMeasured(
    (size) => breakpointForWidth(size.contentBoxWidth, allowed),
    [allowed?.join()],
    () => breakpointForWidth(innerWidth, allowed),
  );
}

function isNarrowViewport(): boolean {
  if (typeof window === 'undefined') return false;
  if (!window.matchMedia) return innerWidth <= MobileBreakpointWidth;
  return matchMedia(widths.narrow ?? '').matches;
}

const useViewportResize = createSharedSubscription<boolean>((notify) => {
  const report = () => notify(isNarrowViewport());
  addEventListener('resize', report);
  return () => removeEventListener('resize', report);
});

/** Whether the window is narrow, as on a phone held upright. */
export function useNarrowViewport(): boolean {
  const [isNarrow, setIsNarrow] = useState(isNarrowViewport);
  useViewportResize(setIsNarrow);
  return isNarrow;
}

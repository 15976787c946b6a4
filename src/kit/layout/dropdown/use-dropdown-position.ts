import { type RefObject, useCallback, useLayoutEffect, useRef, useState } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { useNarrowViewport, useSizeObserver } from '../../foundation/base/sizes.ts';
import { AppLayoutCssVariables } from '../app-layout/frame/css-variables.ts';
import styles from './dropdown.module.css';
import {
  clippingRects,
  computeDropdownPosition,
  type DropdownElements,
  DropdownMaxWidth,
  type DropdownPosition,
  type DropdownPositionOptions,
  dropdownAvailableSpace,
  dropdownWidths,
} from './dropdown-position.ts';
import type { DropdownCorner } from './dropdown-position-context.tsx';

interface PanelOptions extends Omit<DropdownPositionOptions, 'isNarrow'> {
  open: boolean;
  stretchToTriggerWidth: boolean;
  /** A change of either places the panel again. */
  contentKey: unknown;
  contextClasses: string;
  onCut: (() => void) | undefined;
}

type ElementHandles = { [Name in keyof DropdownElements]: RefObject<HTMLElement | null> };

/** For so long, in ms, a panel inside the page looks for a better place while the page scrolls. */
const settlingTime = 500;

const classOf = (key: string) => styles[key] ?? key;

/** Places the panel whenever it opens, and tells at which corner of the trigger it lies. */
export function useDropdownPosition(handles: ElementHandles, given: PanelOptions): DropdownCorner {
  const isNarrow = useNarrowViewport();
  const options = { ...given, isNarrow };
  const { open, interior, stretchWidth, contentKey, contextClasses } = options;
  const isFixed = options.expandToViewport && !interior;
  const [corner, setCorner] = useState<DropdownCorner>('bottom-right');
  const fixedPosition = useRef<DropdownPosition>(null);
  const isPlaced = useRef(false);

  const place = useLatestCallback(() => {
    const elements = readHandles(handles);
    if (!open || !elements) return;
    const measure = () => placePanel(elements, options);
    const position = isPlaced.current ? keepScrolled(elements.content, measure) : measure();
    isPlaced.current = true;
    if (isFixed) fixedPosition.current = position;
    else setCorner(cornerOf(position));
    if (position.isCut) options.onCut?.();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of any of them places it again
  useLayoutEffect(() => {
    if (!open) {
      isPlaced.current = false;
      return;
    }
    place();
    const stop = () => removeEventListener('scroll', place);
    addEventListener('scroll', place);
    const settled = setTimeout(stop, settlingTime);
    return () => {
      clearTimeout(settled);
      stop();
    };
  }, [open, interior, stretchWidth, isNarrow, isFixed, contentKey, contextClasses, place]);

  const follow = useLatestCallback(() => {
    const elements = readHandles(handles);
    if (elements && fixedPosition.current) fixToWindow(elements, fixedPosition.current);
  });
  useLayoutEffect(() => {
    // New data above may have moved the trigger.
    if (open && isFixed) follow();
  });
  useLayoutEffect(() => {
    if (!open || !isFixed) return;
    addEventListener('scroll', follow, true);
    addEventListener('resize', follow, true);
    return () => {
      removeEventListener('scroll', follow, true);
      removeEventListener('resize', follow, true);
    };
  }, [open, isFixed, follow]);

  useGrowthLimit(handles, options);
  return corner;
}

function placePanel(elements: DropdownElements, options: PanelOptions & DropdownPositionOptions) {
  const { panel, trigger, content } = elements;
  const { interior, expandToViewport, stretchWidth, stretchToTriggerWidth } = options;
  panel.classList.remove(
    ...['dropdown-drop-left', 'dropdown-drop-right', 'dropdown-drop-up'].map(classOf),
  );
  panel.classList.toggle(classOf('nowrap'), options.scrollable);
  if (options.stretchBeyondTriggerWidth) {
    // Inside the page it is as wide as the trigger: to measure that would lay out all entries twice.
    const triggerWidth = expandToViewport ? `${trigger.getBoundingClientRect().width}px` : '100%';
    const limit = `max(${DropdownMaxWidth}px, ${triggerWidth})`;
    panel.style.setProperty(AppLayoutCssVariables.dropdownDefaultMaxWidth, limit);
  }
  const position = computeDropdownPosition(elements, options);

  // A panel that isn't joined to its trigger has a line of its own at the top.
  content.style.maxHeight = `${position.height + (stretchWidth ? 0 : 1)}px`;
  panel.style.translate = keepInRoom(position);
  const isMoved = position.left !== 'auto';
  if (stretchWidth && !interior && !expandToViewport && !isMoved) {
    panel.classList.toggle(classOf('occupy-entire-width'), stretchToTriggerWidth);
  } else {
    panel.style.width = `${position.width}px`;
  }
  if (isMoved) panel.style.left = `${position.left}px`;
  panel.classList.add(classOf(position.dropLeft ? 'dropdown-drop-left' : 'dropdown-drop-right'));
  if ('top' in position) {
    const side = position.dropUp ? 'bottom' : 'top';
    panel.style[side] = `${position[side]}px`;
  } else {
    panel.classList.toggle(classOf('dropdown-drop-up'), position.dropUp);
    if (expandToViewport) fixToWindow({ panel, trigger }, position);
    else if (position.dropUp) panel.style.bottom = '100%';
  }
  panel.classList.remove(classOf('nowrap'));
  return position;
}

/** By its own height: the content may still grow. */
function keepInRoom({ room, dropUp }: DropdownPosition): string {
  if (room === undefined) return '';
  return `0 ${dropUp ? `max(0px, 100% - ${room}px)` : `min(0px, ${room}px - 100%)`}`;
}

/** Puts a panel at the end of the page where its trigger is now. */
function fixToWindow(
  { panel, trigger }: Pick<DropdownElements, 'panel' | 'trigger'>,
  position: DropdownPosition,
) {
  const { top, bottom, left, right } = trigger.getBoundingClientRect();
  const offset = position.left === 'auto' ? 0 : position.left;
  Object.assign(panel.style, {
    position: 'fixed',
    left: `${position.dropLeft ? right - position.width : left + offset}px`,
    ...(position.dropUp ? { bottom: `calc(100% - ${top}px)` } : { top: `${bottom}px` }),
  });
}

/** A panel that grows with its content stops growing where neither side has room for it. */
function useGrowthLimit(handles: ElementHandles, options: PanelOptions & DropdownPositionOptions) {
  const { panel } = handles;
  const isGrowing = options.open && options.stretchBeyondTriggerWidth;
  const getGrowingPanel = useCallback(() => (isGrowing ? panel.current : null), [isGrowing, panel]);
  useSizeObserver(getGrowingPanel, () => {
    const elements = readHandles(handles);
    const growth = classOf('stretch-beyond-trigger-width');
    if (!elements?.panel.classList.contains(growth)) return;
    const rects = clippingRects(elements.panel, {
      expandToViewport: options.expandToViewport,
      canExpandOutsideViewport: options.stretchHeight,
    });
    const { idealWidth } = dropdownWidths(elements.trigger, elements.panel, options);
    const space = dropdownAvailableSpace(elements.trigger, rects, options);
    if (idealWidth > Math.max(space.left, space.right)) elements.panel.classList.remove(growth);
  });
}

function readHandles(handles: ElementHandles): DropdownElements | null {
  const panel = handles.panel.current;
  const trigger = handles.trigger.current;
  const content = handles.content.current;
  return panel && trigger && content && { panel, trigger, content };
}

/** Measured at its full height, a list forgets how far it was scrolled. */
function keepScrolled<Result>(content: HTMLElement, measure: () => Result): Result {
  const lists = [...content.querySelectorAll('ul')].map((it) => ({ it, top: it.scrollTop }));
  const result = measure();
  for (const { it, top } of lists) it.scrollTop = top;
  return result;
}

function cornerOf({ dropUp, dropLeft }: DropdownPosition): DropdownCorner {
  return `${dropUp ? 'top' : 'bottom'}-${dropLeft ? 'left' : 'right'}`;
}

import { listClippingAncestors } from '../../foundation/base/elements.ts';
import type { LayoutRect } from '../../foundation/base/placement.ts';
import { viewportRect } from '../popover/viewport-rect.ts';

/** The room for a panel in px: leftwards from the trigger's right edge, rightwards from its left. */
interface DropdownSpace {
  above: number;
  below: number;
  left: number;
  right: number;
}

/** Where a panel goes, in px. */
export interface DropdownPosition {
  dropUp: boolean;
  dropLeft: boolean;
  /** The most that the panel's content may take. */
  height: number;
  /** With `stretchHeight`: what the panel may take on its side. Where it needs more it covers its trigger. */
  room?: number;
  width: number;
  /** Where the panel begins, from the trigger's left edge on; "auto": it begins or ends with the trigger. */
  left: number | 'auto';
  /** Even the whole window is too narrow for the content, which can't wrap. */
  isCut?: boolean;
}

/** Beside its trigger, and measured from the panel around it. */
interface InteriorDropdownPosition extends DropdownPosition {
  left: number;
  top: number;
  bottom: number;
}

export interface DropdownElements {
  panel: HTMLElement;
  trigger: HTMLElement;
  /** The column inside the panel whose height is limited. */
  content: HTMLElement;
}

export interface DropdownPositionOptions {
  interior: boolean;
  expandToViewport: boolean;
  preferCenter: boolean;
  stretchWidth: boolean;
  stretchHeight: boolean;
  stretchBeyondTriggerWidth: boolean;
  /** The content may wrap, so that the panel can be narrower. */
  scrollable: boolean;
  isNarrow: boolean;
  minWidth: number | undefined;
}

/** How wide a panel may grow that is wider than its trigger. */
export const DropdownMaxWidth = 465;

/** What stays free beside a panel that is moved to where it can be seen whole. */
const edgeGap = 20;
const optionHeight = 31;
const listPadding = 16;

/** Finds the panel's place by its natural size. The panel has to be shown. */
export function computeDropdownPosition(
  elements: DropdownElements,
  options: DropdownPositionOptions,
): DropdownPosition | InteriorDropdownPosition {
  const { panel, trigger, content } = elements;
  const { interior, expandToViewport, stretchHeight, isNarrow } = options;
  content.style.maxHeight = '';
  Object.assign(panel.style, { width: '', top: '', bottom: '', left: '' });
  const rects = clippingRects(panel, {
    excludeClosestParent: interior,
    expandToViewport,
    canExpandOutsideViewport: stretchHeight,
  });
  return interior
    ? interiorDropdownPosition(trigger, panel, rects, isNarrow)
    : defaultDropdownPosition(trigger, panel, rects, options);
}

function defaultDropdownPosition(
  trigger: HTMLElement,
  panel: HTMLElement,
  rects: readonly LayoutRect[],
  options: DropdownPositionOptions,
): DropdownPosition {
  const space = dropdownAvailableSpace(trigger, rects, options);
  const { idealWidth, minWidth, triggerWidth } = dropdownWidths(trigger, panel, options);
  const fitsRight = idealWidth <= space.right;
  const fits = fitsRight || idealWidth <= space.left;
  const dropLeft = !fitsRight && (fits || space.left > space.right);

  const dropUp = space.below < panel.offsetHeight && space.above > space.below;
  const room = dropUp ? space.above : space.below;
  const vertical = options.stretchHeight
    ? { dropUp, room, height: space.above + trigger.offsetHeight + space.below }
    : { dropUp, height: cutToRows(room) };

  if (!fits && !options.scrollable) {
    const end = space.right - edgeGap;
    const width = Math.min(idealWidth, end + space.left - triggerWidth - edgeGap);
    const isCut = width < idealWidth;
    return { ...vertical, dropLeft: false, width, left: end - width, isCut };
  }
  const overhang = (idealWidth - triggerWidth) / 2;
  const canCenter = Math.min(space.left, space.right) - triggerWidth >= overhang;
  return {
    ...vertical,
    dropLeft,
    width: fits ? idealWidth : Math.max(space.left, space.right, minWidth),
    left: options.preferCenter && !options.expandToViewport && canCenter ? -overhang : 'auto',
  };
}

/** Beside an entry of the panel around it. */
function interiorDropdownPosition(
  trigger: HTMLElement,
  panel: HTMLElement,
  rects: readonly LayoutRect[],
  isNarrow: boolean,
): InteriorDropdownPosition {
  const { vertical, horizontal } = marginsFor(isNarrow);
  const { top, bottom, left, right, width: triggerWidth } = trigger.getBoundingClientRect();
  const space = leastSpace(rects, (rect) => ({
    above: bottom - rect.top - vertical,
    below: rect.height - top + rect.top - vertical,
    left: left - rect.left - horizontal,
    right: rect.left + rect.width - right - horizontal,
  }));
  const naturalWidth = panel.getBoundingClientRect().width;
  const fitsRight = naturalWidth <= space.right;
  const fits = fitsRight || naturalWidth <= space.left;
  const dropLeft = !fitsRight && (fits || space.left > space.right);
  const width = fits ? naturalWidth : Math.max(space.left, space.right);

  const dropUp = space.below < panel.offsetHeight && space.above > space.below;
  const around = (panel.offsetParent ?? document.body).getBoundingClientRect();
  return {
    dropUp,
    dropLeft,
    height: cutToRows(dropUp ? space.above : space.below),
    width,
    left: dropLeft ? -width : triggerWidth,
    top: top - around.top,
    bottom: dropUp ? around.bottom - bottom : 0,
  };
}

/** The room that all the rectangles leave around the trigger. */
export function dropdownAvailableSpace(
  trigger: HTMLElement,
  rects: readonly LayoutRect[],
  options: Pick<DropdownPositionOptions, 'stretchWidth' | 'stretchHeight' | 'isNarrow'>,
): DropdownSpace {
  const margins = marginsFor(options.isNarrow);
  const vertical = options.stretchHeight ? 0 : margins.vertical;
  const horizontal = options.stretchWidth ? 0 : margins.horizontal;
  const { bottom, left, right } = trigger.getBoundingClientRect();
  return leastSpace(rects, (rect) => ({
    above: bottom - rect.top - trigger.offsetHeight - vertical,
    below: rect.height - (bottom - rect.top) - vertical,
    left: right - rect.left - horizontal,
    right: rect.left + rect.width - left - horizontal,
  }));
}

export function dropdownWidths(
  trigger: HTMLElement,
  panel: HTMLElement,
  options: Pick<DropdownPositionOptions, 'minWidth' | 'stretchBeyondTriggerWidth'>,
) {
  const triggerWidth = trigger.getBoundingClientRect().width;
  const minWidth = Math.min(triggerWidth, options.minWidth ?? triggerWidth);
  const maxWidth = options.stretchBeyondTriggerWidth
    ? Math.max(DropdownMaxWidth, triggerWidth)
    : Number.MAX_VALUE;
  const width = panel.getBoundingClientRect().width;
  return { idealWidth: Math.min(Math.max(width, minWidth), maxWidth), minWidth, triggerWidth };
}

interface ClippingOptions {
  excludeClosestParent?: boolean;
  expandToViewport?: boolean;
  /** The page may grow: what can be scrolled to counts as room. */
  canExpandOutsideViewport?: boolean;
}

/** The rectangles that a panel has to stay inside to be seen whole. */
export function clippingRects(
  element: HTMLElement,
  {
    excludeClosestParent = false,
    expandToViewport = false,
    canExpandOutsideViewport = false,
  }: ClippingOptions = {},
): LayoutRect[] {
  if (expandToViewport) return [viewportRect()];
  const ancestors = listClippingAncestors(element).map((it): LayoutRect => {
    const { top, left, width, height } = it.getBoundingClientRect();
    return { top, left, width, height: canExpandOutsideViewport ? it.scrollHeight : height };
  });
  const all = [...ancestors, canExpandOutsideViewport ? documentRect() : viewportRect()];
  return excludeClosestParent ? all.slice(1) : all;
}

function documentRect(): LayoutRect {
  const { top, left, width, height } = document.documentElement.getBoundingClientRect();
  const { clientWidth, clientHeight } = document.documentElement;
  return { top, left, width: Math.max(width, clientWidth), height: Math.max(height, clientHeight) };
}

/** What stays free between a panel and the edge that would cut it off. */
function marginsFor(isNarrow: boolean) {
  return isNarrow ? { vertical: 19, horizontal: 20 } : { vertical: 50, horizontal: 50 };
}

function leastSpace(
  rects: readonly LayoutRect[],
  measure: (rect: LayoutRect) => DropdownSpace,
): DropdownSpace {
  const unlimited = Number.MAX_VALUE;
  return rects.map(measure).reduce(
    (least, space) => ({
      above: Math.min(least.above, space.above),
      below: Math.min(least.below, space.below),
      left: Math.min(least.left, space.left),
      right: Math.min(least.right, space.right),
    }),
    { above: unlimited, below: unlimited, left: unlimited, right: unlimited },
  );
}

/** Whole options only, so that none is cut in half, and never none at all. */
function cutToRows(room: number): number {
  return optionHeight * Math.max(1, Math.floor(room / optionHeight)) + listPadding;
}

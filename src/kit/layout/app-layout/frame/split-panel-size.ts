import type { SplitPanelPosition } from './layout-props.ts';

/** In px: a third of the page's width at the side, half its height at the bottom. */
export function defaultSplitPanelSize(position: SplitPanelPosition): number {
  if (typeof document === 'undefined') return 0;
  const { clientWidth, clientHeight } = document.documentElement;
  return position === 'side' ? clientWidth / 3 : clientHeight / 2;
}

/** Where there is no room even for the least size, that size holds. */
export function clampSplitPanelSize(minimum: number, size: number, maximum: number): number {
  if (minimum > maximum || size < minimum) return minimum;
  if (size > maximum) return maximum;
  return size;
}

/** The height, in px, that a panel at the bottom may take of the room above it. */
export function splitPanelHeightLimit(room: number): number {
  return room < 400 ? room - 40 : room - 250;
}

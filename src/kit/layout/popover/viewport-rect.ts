import type { LayoutRect } from '../../foundation/base/placement.ts';

/**
 * What the window shows of the page. A phone reports a larger window as soon as something reaches
 * beyond it, as a panel may while it is measured.
 */
export function viewportRect(): LayoutRect {
  const { clientWidth, clientHeight } = document.documentElement;
  return {
    top: 0,
    left: 0,
    width: Math.min(innerWidth, clientWidth),
    height: Math.min(innerHeight, clientHeight),
  };
}

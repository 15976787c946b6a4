import { isMotionReduced } from '../../../foundation/base/visual-mode.ts';

/** Moves the row of tabs by a page: 1 to the right, -1 to the left. */
export function scrollTabsHeader(list: HTMLElement, direction: 1 | -1) {
  const step = Math.ceil(0.75 * list.clientWidth);
  const target = list.scrollLeft + direction * step;
  smoothScrollLeft(list, Math.max(0, Math.min(target, list.scrollWidth - list.offsetWidth)));
}

/** Shows the whole tab, or its beginning, and moves the row no further than that takes. */
export function scrollTabIntoView(tab: HTMLElement, list: HTMLElement, smooth: boolean) {
  const spare = 2;
  const tabEnd = tab.offsetLeft + tab.offsetWidth;
  const target = Math.min(
    Math.max(list.scrollLeft, tabEnd - list.offsetWidth + spare),
    tab.offsetLeft - spare,
  );
  if (smooth) smoothScrollLeft(list, target);
  else list.scrollLeft = target;
}

export function smoothScrollLeft(element: HTMLElement, target: number) {
  const canScrollSmoothly =
    'scrollBehavior' in document.documentElement.style && typeof element.scrollTo === 'function';
  if (isMotionReduced(element)) element.scrollLeft = target;
  else if (canScrollSmoothly) element.scrollTo({ left: target, behavior: 'smooth' });
  else animateScrollLeft(element, target);
}

/** For web views that only jump. */
function animateScrollLeft(element: HTMLElement, target: number) {
  const start = element.scrollLeft;
  const distance = target - start;
  const duration = Math.round(Math.abs(distance) / (0.0015 * Math.abs(distance) + 0.558));
  const startTime = performance.now();
  const move = () => {
    const progress = duration ? Math.min((performance.now() - startTime) / duration, 1) : 1;
    const eased = 0.5 * (1 - Math.cos(Math.PI * progress));
    element.scrollLeft = start + distance * eased;
    if (progress < 1) requestAnimationFrame(move);
  };
  requestAnimationFrame(move);
}

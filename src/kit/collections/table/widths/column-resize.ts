import { flushSync } from 'react-dom';
import { listClippingAncestors } from '../../../foundation/base/elements.ts';

/** In ms and px: beyond the edge of what is shown, a column grows by itself. */
const ColumnResizeAutoGrowDelay = 10;
const ColumnResizeAutoGrowInterval = 10;
const ColumnResizeAutoGrowStep = 5;

export interface ColumnResize {
  /** The width that the heading has now, in px. */
  readonly width: number;
  resizeTo(width: number): void;
  /** Lets the pointer draw the column's edge along until it is released. */
  followPointer(startX: number, onRelease: () => void): void;
  /** Takes everything away again that it has put on the page. */
  stop(): void;
}

interface ColumnResizeOptions {
  /** What the line that marks the new edge is found by, below the table's root. */
  rootSelector: string;
  trackerSelector: string;
  /** What the body bears meanwhile. */
  activeClassName: string;
  minWidth: number;
  onWidth: (width: number) => void;
}

/** Begins to resize the column in whose heading the handle stands; nothing when that isn't in a table. */
export function startColumnResize(
  handle: Element | null,
  { rootSelector, trackerSelector, activeClassName, minWidth, onWidth }: ColumnResizeOptions,
): ColumnResize | undefined {
  const header = handle?.closest('th');
  const table = header?.closest('table');
  const tracker = header?.closest(rootSelector)?.querySelector<HTMLElement>(trackerSelector);
  const [scrollParent] = header ? listClippingAncestors(header) : [];
  if (!header || !table || !tracker || !scrollParent) return undefined;

  const visible = scrollParent.getBoundingClientRect();
  const listening = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;

  /** Marks where the column ends when it is so wide. */
  const moveTracker = (width: number) => {
    const box = header.getBoundingClientRect();
    const tableLeft = table.getBoundingClientRect().left;
    tracker.style.top = `${box.height}px`;
    tracker.style.left = `${box.left + width - tableLeft - 1}px`;
  };
  const resizeTo = (width: number) => {
    moveTracker(Math.max(width, minWidth));
    // At once: the edge stays with the pointer, and the next step begins at the new width.
    flushSync(() => onWidth(width));
  };
  const grow = () => {
    timer = setTimeout(grow, ColumnResizeAutoGrowInterval);
    resizeTo(header.getBoundingClientRect().width + ColumnResizeAutoGrowStep);
    scrollParent.scrollLeft += ColumnResizeAutoGrowStep;
  };

  document.body.classList.add(activeClassName);
  tracker.hidden = false;
  moveTracker(header.getBoundingClientRect().width);
  return {
    get width() {
      return header.getBoundingClientRect().width;
    },
    resizeTo,
    followPointer(startX, onRelease) {
      const { signal } = listening;
      // The edge stays as far from the pointer as it was taken hold of.
      const hold = header.getBoundingClientRect().right - startX;
      let lastX = startX;
      const follow = ({ clientX }: PointerEvent) => {
        lastX = clientX;
        clearTimeout(timer);
        if (clientX > visible.right) timer = setTimeout(grow, ColumnResizeAutoGrowDelay);
        else if (clientX > visible.left) {
          resizeTo(clientX + hold - header.getBoundingClientRect().left);
        }
      };
      document.addEventListener('pointermove', follow, { signal });
      const release = (up: PointerEvent) => {
        // A last step may come with the release alone.
        if (up.clientX !== lastX) follow(up);
        onRelease();
      };
      document.addEventListener('pointerup', release, { signal });
      // A browser that takes a touch for itself never tells of its end.
      document.addEventListener('pointercancel', onRelease, { signal });
    },
    stop() {
      clearTimeout(timer);
      listening.abort();
      document.body.classList.remove(activeClassName);
      tracker.hidden = true;
    },
  };
}

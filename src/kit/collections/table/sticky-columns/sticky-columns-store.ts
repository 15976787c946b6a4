import { SubscribableStore } from '../../../foundation/base/store.ts';
import type { ColumnKey } from '../columns.ts';

/** In px: sticky columns leave at least so much to the others, or stick no more. */
const MinScrollableWidth = 148;

/** How the cells of one sticky column are drawn. */
export interface StickyCellState {
  /** It covers the table's own padding. */
  padLeft: boolean;
  /** The others pass under its right edge, or under its left one. */
  lastLeft: boolean;
  lastRight: boolean;
  /** In px from the edge of what is shown. */
  offset: { left?: number; right?: number };
}

interface StickyColumnsState {
  /** Columns that are missing don't stick. */
  cellState: ReadonlyMap<ColumnKey, StickyCellState>;
  wrapperState: { scrollPaddingLeft: number; scrollPaddingRight: number };
}

/** What has been measured of a table, in px. */
export interface StickyTableMeasures {
  scrollLeft: number;
  scrollWidth: number;
  clientWidth: number;
  tableWidth: number;
  paddingLeft: number;
  paddingRight: number;
  /** From the first column to the last. */
  columns: readonly { key: ColumnKey; width: number }[];
}

interface StickyTable {
  wrapper: HTMLElement;
  table: HTMLElement;
  /** The heading of each column. */
  cells: ReadonlyMap<ColumnKey, Element>;
  visibleColumns: readonly ColumnKey[];
  stickyColumnsFirst: number;
  stickyColumnsLast: number;
}

/** Which columns stick, and where. Cells listen to it, so that no scrolling draws the table anew. */
export class StickyColumnsStore extends SubscribableStore<StickyColumnsState> {
  constructor() {
    super({
      cellState: new Map(),
      wrapperState: { scrollPaddingLeft: 0, scrollPaddingRight: 0 },
    });
  }

  updateCellStyles({ wrapper, table, cells, visibleColumns, ...counts }: StickyTable) {
    const { paddingLeft, paddingRight } = getComputedStyle(table);
    const { scrollLeft, scrollWidth, clientWidth } = wrapper;
    const state = computeStickyState(
      {
        ...{ scrollLeft, scrollWidth, clientWidth },
        tableWidth: table.getBoundingClientRect().width,
        paddingLeft: Number.parseFloat(paddingLeft) || 0,
        paddingRight: Number.parseFloat(paddingRight) || 0,
        columns: visibleColumns.map((key) => ({
          key,
          width: cells.get(key)?.getBoundingClientRect().width ?? 0,
        })),
      },
      counts.stickyColumnsFirst,
      counts.stickyColumnsLast,
    );
    this.set((previous) => keepEqualParts(previous, state));
  }
}

export function computeStickyState(
  measures: StickyTableMeasures,
  first: number,
  last: number,
): StickyColumnsState {
  const { scrollLeft, scrollWidth, clientWidth, paddingLeft, paddingRight, columns } = measures;
  const firstOfLast = Math.max(0, columns.length - last);
  const sum = (part: typeof columns) => part.reduce((total, { width }) => total + width, 0);
  const [widthLeft, widthRight] = [sum(columns.slice(0, first)), sum(columns.slice(firstOfLast))];
  const taken = widthLeft + widthRight + paddingLeft + paddingRight;
  const isEnabled =
    first + last > 0 &&
    measures.tableWidth > clientWidth &&
    taken + MinScrollableWidth < clientWidth;

  const isStuckToTheLeft = scrollLeft > paddingLeft;
  const isStuckToTheRight = Math.ceil(scrollLeft) < scrollWidth - clientWidth - paddingRight;
  const cellState = new Map<ColumnKey, StickyCellState>();
  columns.forEach(({ key }, index) => {
    const isLeft = index < first;
    if (!isEnabled || (!isLeft && index < firstOfLast)) return;
    cellState.set(key, {
      padLeft: index === 0 && paddingLeft !== 0 && isStuckToTheLeft,
      lastLeft: isStuckToTheLeft && index === first - 1,
      lastRight: isStuckToTheRight && index === firstOfLast,
      offset: isLeft
        ? { left: sum(columns.slice(0, index)) }
        : { right: sum(columns.slice(index + 1)) },
    });
  });
  return {
    cellState,
    wrapperState: isEnabled
      ? { scrollPaddingLeft: widthLeft, scrollPaddingRight: widthRight }
      : { scrollPaddingLeft: 0, scrollPaddingRight: 0 },
  };
}

/** Whoever listens hears only of what has really changed. */
function keepEqualParts(old: StickyColumnsState, state: StickyColumnsState): StickyColumnsState {
  const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);
  const cells = [...state.cellState].map(([key, cell]) => {
    const previous = old.cellState.get(key);
    return [key, previous && isSame(previous, cell) ? previous : cell] as const;
  });
  return {
    cellState: new Map(cells),
    wrapperState: isSame(old.wrapperState, state.wrapperState)
      ? old.wrapperState
      : state.wrapperState,
  };
}

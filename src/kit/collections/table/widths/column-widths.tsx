import {
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { useLatestCallback } from '../../../foundation/base/callbacks.ts';
import { emitEvent } from '../../../foundation/base/events.ts';
import { warnOnce } from '../../../foundation/base/warnings.ts';
import {
  type ColumnDefinition,
  type ColumnKey,
  getColumnKey,
  SelectionColumnId,
} from '../columns.ts';
import type { TableProps } from '../Table.tsx';

/** In px: the width of a column that has none, and the least of one that names no least. */
const DefaultColumnWidth = 120;

const SelectionColumnWidth = 54;

type Widths = ReadonlyMap<ColumnKey, number>;

interface WidthColumn {
  key: ColumnKey;
  /** In px; other lengths don't count. */
  width: number | undefined;
  minWidth: number | undefined;
}

interface ColumnWidths {
  /** Of all columns shown, in px. */
  totalWidth: number;
  /** In px. It is empty until the columns have been measured. */
  columnWidths: Widths;
  /** Takes any width and keeps to the column's least. */
  updateColumn: (key: ColumnKey, width: number) => void;
  /** Tells the owner, once the user has found the width. */
  commitWidths: () => void;
  setCell: (key: ColumnKey, cell: Element | null) => void;
}

const noWidths: Widths = new Map();

const ColumnWidthsContext = createContext<ColumnWidths>({
  totalWidth: 0,
  columnWidths: noWidths,
  updateColumn: () => {},
  commitWidths: () => {},
  setCell: () => {},
});

export const useColumnWidths = () => useContext(ColumnWidthsContext);

interface ColumnWidthsProviderProps<Item> {
  table: Pick<
    TableProps<Item>,
    'columnDefinitions' | 'selectionType' | 'resizableColumns' | 'onColumnWidthsChange'
  >;
  /** Those that are shown. */
  columns: readonly ColumnDefinition<Item>[];
  children: ReactNode;
}

/** Holds the widths of columns that the user can resize. Only the headings are drawn anew for them. */
export function ColumnWidthsProvider<Item>({
  table,
  columns,
  children,
}: ColumnWidthsProviderProps<Item>) {
  const { resizableColumns = false, selectionType } = table;
  if (resizableColumns) warnResizableColumnWidth(columns);
  const widthColumns = useMemo(
    () => (resizableColumns ? listWidthColumns(columns, !!selectionType) : []),
    [columns, resizableColumns, selectionType],
  );
  const [widths, setWidths] = useState<Widths>();
  const cells = useRef(new Map<ColumnKey, Element>());
  // The last step of a drag and the report of it come in one go.
  const latest = useRef<Widths>(noWidths);

  // biome-ignore lint/correctness/useExhaustiveDependencies: columns that come later aren't measured
  useLayoutEffect(() => {
    if (!resizableColumns || widths) return;
    latest.current = measureWidths(widthColumns, cells.current);
    setWidths(latest.current);
  }, [resizableColumns]);

  const added = widths ? widthColumns.filter(({ key }) => !widths.has(key)) : [];
  if (widths && added.length > 0) {
    setWidths(
      new Map([...widths, ...added.map((it) => [it.key, it.width || DefaultColumnWidth] as const)]),
    );
  }
  useLayoutEffect(() => {
    latest.current = widths ?? noWidths;
  }, [widths]);

  const updateColumn = useLatestCallback((key: ColumnKey, wanted: number) => {
    const least = widthColumns.find((it) => it.key === key)?.minWidth ?? DefaultColumnWidth;
    const width = Math.max(wanted, least);
    if (latest.current.get(key) === width) return;
    latest.current = new Map(latest.current).set(key, width);
    setWidths(latest.current);
  });

  const commitWidths = useLatestCallback(() => {
    const { columnDefinitions, onColumnWidthsChange } = table;
    const newWidths = columnDefinitions.map(
      (column, index) =>
        latest.current.get(getColumnKey(column, index)) ??
        pixels(column.width) ??
        DefaultColumnWidth,
    );
    if (newWidths.some((width, index) => width !== columnDefinitions[index]?.width)) {
      emitEvent(onColumnWidthsChange, { widths: newWidths });
    }
  });

  const setCell = useCallback((key: ColumnKey, cell: Element | null) => {
    if (cell) cells.current.set(key, cell);
    else cells.current.delete(key);
  }, []);

  const context = useMemo(() => {
    const columnWidths = widths ?? noWidths;
    const widthOf = ({ key }: WidthColumn) => columnWidths.get(key) ?? DefaultColumnWidth;
    const totalWidth = widthColumns.reduce((sum, column) => sum + widthOf(column), 0);
    return { totalWidth, columnWidths, updateColumn, commitWidths, setCell };
  }, [widths, widthColumns, updateColumn, commitWidths, setCell]);
  return <ColumnWidthsContext value={context}>{children}</ColumnWidthsContext>;
}

const pixels = (width: number | string | undefined) =>
  typeof width === 'number' ? width : undefined;

export function getMinColumnWidth<Item>({ minWidth }: ColumnDefinition<Item>): number {
  return pixels(minWidth) ?? DefaultColumnWidth;
}

function listWidthColumns<Item>(
  columns: readonly ColumnDefinition<Item>[],
  hasSelection: boolean,
): WidthColumn[] {
  const listed = columns.map((column, index) => ({
    key: getColumnKey(column, index),
    width: pixels(column.width),
    minWidth: pixels(column.minWidth),
  }));
  const selection: WidthColumn = {
    key: SelectionColumnId,
    width: SelectionColumnWidth,
    minWidth: SelectionColumnWidth,
  };
  return hasSelection ? [selection, ...listed] : listed;
}

/** What each column begins with. The last one without a width takes what room is left. */
function measureWidths(
  columns: readonly WidthColumn[],
  cells: ReadonlyMap<ColumnKey, Element>,
): Widths {
  return new Map(
    columns.map(({ key, width, minWidth }, index) => {
      const least = minWidth ?? (width || DefaultColumnWidth);
      const isMeasured = !width && index < columns.length - 1;
      const drawn = isMeasured ? cells.get(key)?.getBoundingClientRect().width : width;
      return [key, Math.max(drawn ?? 0, least)];
    }),
  );
}

function warnResizableColumnWidth<Item>(columns: readonly ColumnDefinition<Item>[]) {
  for (const column of columns) {
    for (const name of ['width', 'minWidth'] as const) {
      const value = column[name];
      if (value === undefined || typeof value === 'number') continue;
      warnOnce(
        'Table',
        `resizableColumns feature requires ${name} property to be a number, got ${value}. The component may work incorrectly.`,
      );
    }
  }
}

import { useLayoutEffect, useRef, useState } from 'react';

/**
 * How much of a table its wrapper shows at once. It is measured after the browser's own layout: asking
 * right after rendering would have all rows laid out twice. Columns that can be resized can't wait: they
 * would be seen to move.
 */
export function useScrollWidths(isNeededAtOnce = false) {
  const wrapperRef = useRef<HTMLDivElement>(null);
  const tableRef = useRef<HTMLTableElement>(null);
  const [wrapperWidth, setWrapperWidth] = useState<number>();
  const [isScrollable, setIsScrollable] = useState(false);
  useLayoutEffect(() => {
    const [wrapper, table] = [wrapperRef.current, tableRef.current];
    if (!wrapper || !table) return;
    const measure = () => {
      setWrapperWidth(wrapper.clientWidth);
      // For what has to stay in view, however wide the columns are.
      wrapper.style.setProperty('--table-visible-width', `${wrapper.clientWidth}px`);
      setIsScrollable(table.offsetWidth > wrapper.clientWidth);
    };
    if (isNeededAtOnce) measure();
    const observer = new ResizeObserver(measure);
    observer.observe(wrapper);
    observer.observe(table);
    return () => observer.disconnect();
  }, [isNeededAtOnce]);
  return { wrapperRef, tableRef, wrapperWidth, isScrollable };
}

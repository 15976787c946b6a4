import { useLayoutEffect, useRef, useState } from 'react';

/**
 * How much of a table its wrapper shows at once. It is measured after the browser's own layout: asking
 * right after rendering would have all rows laid out twice.
 */
export function useScrollWidths() {
  const wrapperRef = useRef<HTMLDivElement>(null);
  const tableRef = useRef<HTMLTableElement>(null);
  const [wrapperWidth, setWrapperWidth] = useState<number>();
  const [isScrollable, setIsScrollable] = useState(false);
  useLayoutEffect(() => {
    const [wrapper, table] = [wrapperRef.current, tableRef.current];
    if (!wrapper || !table) return;
    const observer = new ResizeObserver(() => {
      setWrapperWidth(wrapper.clientWidth);
      setIsScrollable(table.offsetWidth > wrapper.clientWidth);
    });
    observer.observe(wrapper);
    observer.observe(table);
    return () => observer.disconnect();
  }, []);
  return { wrapperRef, tableRef, wrapperWidth, isScrollable };
}

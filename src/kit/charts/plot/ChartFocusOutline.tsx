import { type RefObject, useLayoutEffect, useRef } from 'react';
import styles from './chart-plot.module.css';

export type FocusOffset = number | { x: number; y: number };

interface ChartFocusOutlineProps {
  /** A change of it draws the outline anew; without it there is none. */
  elementKey: string | boolean | null;
  elementRef: RefObject<SVGGraphicsElement | null>;
  offset?: FocusOffset;
}

/** A ring around what has the focus. It shows only to those who go by keyboard. */
export function ChartFocusOutline({ elementKey, elementRef, offset = 0 }: ChartFocusOutlineProps) {
  const outline = useRef<SVGRectElement>(null);
  const { x, y } = typeof offset === 'number' ? { x: offset, y: offset } : offset;

  useLayoutEffect(() => {
    const rect = outline.current;
    const box = elementKey ? elementRef.current?.getBBox?.() : undefined;
    if (!rect || !box) return;
    rect.setAttribute('x', `${box.x - x}`);
    rect.setAttribute('y', `${box.y - y}`);
    rect.setAttribute('width', `${box.width + 2 * x}`);
    rect.setAttribute('height', `${box.height + 2 * y}`);
    return () => {
      for (const name of ['x', 'y', 'width', 'height']) rect.removeAttribute(name);
    };
  }, [elementKey, elementRef, x, y]);

  return <rect ref={outline} className={styles['focus-outline']} rx="2" aria-hidden />;
}

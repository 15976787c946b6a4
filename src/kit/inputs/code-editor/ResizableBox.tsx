import { type ReactNode, type PointerEvent as ReactPointerEvent, useEffect, useRef } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import styles from './resizable-box.module.css';

interface ResizableBoxProps {
  children: ReactNode;
  /** In px. */
  height: number;
  minHeight: number;
  onResize: (height: number) => void;
}

/** A box whose lower edge can be drawn. */
export function ResizableBox({ children, height, minHeight, onResize }: ResizableBoxProps) {
  const box = useRef<HTMLDivElement>(null);
  const stop = useRef<() => void>(undefined);
  useEffect(() => () => stop.current?.(), []);
  const resize = useLatestCallback((bottom: number) => {
    const top = box.current?.getBoundingClientRect().top ?? 0;
    onResize(Math.max(bottom - top, minHeight));
  });

  const start = ({ button, clientY }: ReactPointerEvent) => {
    if (button !== 0 || !box.current) return;
    stop.current?.();
    const distance = box.current.getBoundingClientRect().bottom - clientY;
    const listening = new AbortController();
    const { signal } = listening;
    const mark = String(styles['resize-active']);
    stop.current = () => {
      listening.abort();
      document.body.classList.remove(mark);
    };
    document.body.classList.add(mark);
    document.addEventListener('pointermove', (move) => resize(move.clientY + distance), { signal });
    document.addEventListener('pointerup', stop.current, { signal });
    // A browser that takes a touch for itself never tells of its end.
    document.addEventListener('pointercancel', stop.current, { signal });
  };
  return (
    <div ref={box} className={styles['resizable-box']} style={{ height }}>
      {children}
      <span className={styles['resizable-box-handle']} onPointerDown={start} />
    </div>
  );
}

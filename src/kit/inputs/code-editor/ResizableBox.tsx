/*
 * Lets the height of a box be changed by dragging its lower edge or, if it has a label, with the
 * arrow keys. The height is not held here: both ways work out a wanted height, resizeTo raises it
 * to minHeight at least, and the box changes only when the owner passes the new height back.
 */
import {
  type KeyboardEvent,
  type ReactNode,
  type PointerEvent as ReactPointerEvent,
  useEffect,
  useRef,
} from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import styles from './resizable-box.module.css';

interface ResizableBoxProps {
  children: ReactNode;
  /** In px. */
  height: number;
  minHeight: number;
  /** Names what is in the box. With it the edge is also for the keyboard. */
  ariaLabel?: string;
  onResize: (height: number) => void;
}

/** In px. */
const KeyboardSteps: Record<string, number | undefined> = { ArrowUp: -20, ArrowDown: 20 };

/** A box whose lower edge can be drawn. */
export function ResizableBox(props: ResizableBoxProps) {
  const { children, height, minHeight, ariaLabel, onResize } = props;
  const box = useRef<HTMLDivElement>(null);
  const stop = useRef<() => void>(undefined);
  // Unmounting in the middle of a drag would otherwise leave the listeners on the document and the
  // class on the body.
  useEffect(() => () => stop.current?.(), []);
  const resizeTo = useLatestCallback((wanted: number) => onResize(Math.max(wanted, minHeight)));

  const start = ({ button, clientY }: ReactPointerEvent) => {
    if (button !== 0 || !box.current) return;
    stop.current?.();
    // How far above the edge the press landed. With the edge at 500 and a press at 495 it is 5; if
    // the top is at 100, a move to 395 then asks for 395 + 5 - 100 = 300. Without it the edge
    // would jump to the pointer.
    const distance = box.current.getBoundingClientRect().bottom - clientY;
    const listening = new AbortController();
    const { signal } = listening;
    const mark = String(styles['resize-active']);
    stop.current = () => {
      listening.abort();
      document.body.classList.remove(mark);
    };
    document.body.classList.add(mark);
    const follow = (move: PointerEvent) => {
      // Read anew at each move, since the page may scroll during the drag.
      const top = box.current?.getBoundingClientRect().top ?? 0;
      resizeTo(move.clientY + distance - top);
    };
    document.addEventListener('pointermove', follow, { signal });
    document.addEventListener('pointerup', stop.current, { signal });
    // A browser that takes a touch for itself never tells of its end.
    document.addEventListener('pointercancel', stop.current, { signal });
  };
  const resizeByKey = (press: KeyboardEvent) => {
    const step = KeyboardSteps[press.key];
    if (!step) return;
    // Keeps the page from scrolling; keys without a step have already been left to the browser.
    press.preventDefault();
    resizeTo(height + step);
  };
  return (
    <div ref={box} className={styles['resizable-box']} style={{ height }}>
      {children}
      <span
        className={styles['resizable-box-handle']}
        onPointerDown={start}
        {...(ariaLabel && {
          role: 'separator',
          tabIndex: 0,
          'aria-label': ariaLabel,
          'aria-orientation': 'horizontal',
          'aria-valuenow': height,
          'aria-valuetext': height.toFixed(0),
          'aria-valuemin': minHeight,
          onKeyDown: resizeByKey,
        })}
      />
    </div>
  );
}

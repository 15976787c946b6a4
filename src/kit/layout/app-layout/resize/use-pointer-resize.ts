import { type PointerEvent as ReactPointerEvent, type RefObject, useEffect, useRef } from 'react';
import { useLatestCallback } from '../../../foundation/base/callbacks.ts';
import type { SplitPanelPosition } from '../frame/layout-props.ts';
import styles from './resize.module.css';

export interface PanelResize {
  position: SplitPanelPosition;
  panelRef: RefObject<HTMLElement | null>;
  /** Gets the size, in px, that the user wants; any size at all. */
  onResize: (size: number) => void;
}

interface PointerResize extends PanelResize {
  handleRef: RefObject<HTMLElement | null>;
  /** The panel otherwise moves to a new size. */
  hasTransitions?: boolean;
}

/** Lets the pointer draw the panel's near edge along. */
export function usePointerResize(options: PointerResize) {
  const stop = useRef<() => void>(undefined);
  useEffect(() => () => stop.current?.(), []);

  const follow = useLatestCallback(({ clientX, clientY }: PointerEvent) => {
    const { position, panelRef, handleRef, onResize } = options;
    if (!panelRef.current || !handleRef.current) return;
    panelRef.current.classList.remove(...classes('with-motion'));
    const panel = panelRef.current.getBoundingClientRect();
    const handle = handleRef.current.getBoundingClientRect();
    onResize(
      position === 'side'
        ? panel.right - (clientX || 0) + handle.width / 2
        : panel.bottom - (clientY || 0) + handle.height / 2,
    );
  });
  const end = useLatestCallback(() => {
    if (options.hasTransitions) options.panelRef.current?.classList.add(...classes('with-motion'));
  });

  return ({ button }: ReactPointerEvent) => {
    if (button !== 0) return;
    stop.current?.();
    const listening = new AbortController();
    const marks = classes('resize-active', `resize-${options.position}`);
    stop.current = () => {
      listening.abort();
      document.body.classList.remove(...marks);
      end();
    };
    document.body.classList.add(...marks);
    const { signal } = listening;
    document.addEventListener('pointermove', follow, { signal });
    document.addEventListener('pointerup', stop.current, { signal });
    // A browser that takes a touch for itself never tells of its end.
    document.addEventListener('pointercancel', stop.current, { signal });
  };
}

const classes = (...keys: string[]) => keys.map((key) => String(styles[key]));

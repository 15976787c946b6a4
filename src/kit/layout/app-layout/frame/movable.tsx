import { type ReactNode, type ReactPortal, useLayoutEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';

/**
 * Content that may come to stand elsewhere on the page, as a panel does when the window gets narrow,
 * and keeps what the user has typed in it. The content is drawn once, in an element of its own, after
 * all its places in the tree; the `MovablePlace` that is there takes the element in.
 */
export function useMovableElement(): HTMLElement {
  const [element] = useState(() => {
    const created = document.createElement('div');
    created.style.display = 'contents';
    return created;
  });
  return element;
}

export function drawMovable(content: ReactNode, element: HTMLElement): ReactPortal {
  return createPortal(content, element);
}

export function MovablePlace({ element }: { element: HTMLElement }) {
  const place = useRef<HTMLDivElement>(null);
  // An element loses the focus when it moves.
  const [focused] = useState(() => document.activeElement);
  useLayoutEffect(() => {
    place.current?.append(element);
    if (focused instanceof HTMLElement && element.contains(focused)) {
      focused.focus({ preventScroll: true });
    }
  }, [element, focused]);
  return <div ref={place} style={{ display: 'contents' }} />;
}

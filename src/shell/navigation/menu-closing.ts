import { type RefObject, useEffect, useRef } from 'react';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';

type ElementRef = RefObject<Element | null>;

/** Tells of each press beside the elements, and when the focus goes from them to another place. */
export function useMenuLeave(refs: ElementRef | ElementRef[], callback: () => void): void {
  const isInside = (target: EventTarget | null) =>
    [refs].flat().some(({ current }) => current?.contains(target as Node | null));
  const onMouseDown = useLatestCallback(({ target }: MouseEvent) => {
    if (!isInside(target)) callback();
  });
  const onFocusIn = useLatestCallback(({ target, relatedTarget: lastFocused }: FocusEvent) => {
    if (isInside(lastFocused) && !isInside(target)) callback();
  });
  useEffect(() => {
    document.addEventListener('mousedown', onMouseDown);
    document.addEventListener('focusin', onFocusIn);
    return () => {
      document.removeEventListener('mousedown', onMouseDown);
      document.removeEventListener('focusin', onFocusIn);
    };
  }, [onMouseDown, onFocusIn]);
}

/** Closes an open menu by the Escape key. */
export function useMenuDismissal(active: boolean, close: () => void): void {
  const onKeyDown = useLatestCallback(({ key }: KeyboardEvent) => {
    if (key === 'Escape') close();
  });
  useEffect(() => {
    if (!active) return;
    // Before all others hear the key: the press that closes a dialog on top leaves the menu open.
    document.addEventListener('keydown', onKeyDown, { capture: true });
    return () => document.removeEventListener('keydown', onKeyDown, { capture: true });
  }, [active, onKeyDown]);
}

/** Brings the focus back to the button of a menu that closed while it had the focus. */
export function useFocusReturn(isOpen: boolean, button: RefObject<HTMLElement | null>): void {
  const wasOpen = useRef(isOpen);
  useEffect(() => {
    const hasLostFocus = document.activeElement === document.body;
    if (wasOpen.current && !isOpen && hasLostFocus) button.current?.focus();
    wasOpen.current = isOpen;
  }, [isOpen, button]);
}

import { type RefObject, useEffect, useRef } from 'react';
import { useStableHandler } from '../../core/hooks.ts';

type ElementRef = RefObject<Element | null>;

/** Tells of each press beside the elements. */
export function useClickOutside(refs: ElementRef | ElementRef[], callback: () => void): void {
  const onMouseDown = useStableHandler(({ target }: MouseEvent) => {
    const isInside = [refs].flat().some(({ current }) => current?.contains(target as Node));
    if (!isInside) callback();
  });
  useEffect(() => {
    document.addEventListener('mousedown', onMouseDown);
    return () => document.removeEventListener('mousedown', onMouseDown);
  }, [onMouseDown]);
}

/** Closes an open menu by the Escape key. */
export function useMenuDismissal(active: boolean, close: () => void): void {
  const onKeyDown = useStableHandler(({ key }: KeyboardEvent) => {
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

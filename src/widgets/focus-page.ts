import { useEffect } from 'react';
import { MainLayoutId } from '../core/domain/app-config.ts';

/** Sends the focus to the page's title, so that the next Tab goes on right behind it. */
export function focusPage(): void {
  const title = document.querySelector('h1') ?? document.getElementById(MainLayoutId);
  if (!title) return;
  title.tabIndex = -1;
  title.focus({ preventScroll: true });
}

/** A dialog that opened by itself has no button to give the focus back to. */
export function useFocusAfterDialog(isOpen: boolean): void {
  useEffect(() => {
    if (!isOpen) return;
    return () => {
      // By then whoever else wants the focus has it.
      setTimeout(() => {
        if (document.activeElement === document.body) focusPage();
      });
    };
  }, [isOpen]);
}

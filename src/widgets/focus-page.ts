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
      setTimeout(focusPageUnlessElsewhere);
    };
  }, [isOpen]);
}

/** The button or row that led to another page went with the one before. */
export function useFocusOnArrival(pathname: string): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: every page is an arrival
  useEffect(() => {
    // Nobody has lost anything who has only just opened the program.
    if (navigator.userActivation?.hasBeenActive === false) return;
    const timer = setTimeout(focusPageUnlessElsewhere);
    return () => clearTimeout(timer);
  }, [pathname]);
}

/** Called late enough for whoever else wants the focus to have it. */
function focusPageUnlessElsewhere(): void {
  if (document.activeElement === document.body) focusPage();
}

/*
 * Turns a key press on the slider into a wanted size in px, from the panel's size as measured at
 * that moment. Nothing is limited here: that is left to onResize.
 */
import type { KeyboardEvent } from 'react';
import { KeyboardKeyCodes } from '../../../foundation/base/keys.ts';
import type { PanelResize } from './use-pointer-resize.ts';

const step = 10;
const page = 60;

/** What each key adds to the size, in px. */
const steps: Record<PanelResize['position'], Partial<Record<number, number>>> = {
  side: {
    [KeyboardKeyCodes.left]: step,
    [KeyboardKeyCodes.down]: step,
    [KeyboardKeyCodes.right]: -step,
    [KeyboardKeyCodes.up]: -step,
    [KeyboardKeyCodes.pageUp]: page,
    [KeyboardKeyCodes.pageDown]: -page,
  },
  bottom: {
    [KeyboardKeyCodes.up]: step,
    [KeyboardKeyCodes.right]: step,
    [KeyboardKeyCodes.down]: -step,
    [KeyboardKeyCodes.left]: -step,
    [KeyboardKeyCodes.pageUp]: page,
    [KeyboardKeyCodes.pageDown]: -page,
  },
};

/** Lets the arrow keys and their neighbours give the panel another size. */
export function useKeyboardResize({ position, panelRef, onResize }: PanelResize) {
  const sizeFor = (keyCode: number): number | undefined => {
    // Home and End ask for more and less than a panel can have, and count on the receiver's
    // limits.
    if (keyCode === KeyboardKeyCodes.home) return position === 'side' ? innerWidth : innerHeight;
    if (keyCode === KeyboardKeyCodes.end) return 0;
    const difference = steps[position][keyCode];
    const panel = panelRef.current;
    const current = (position === 'side' ? panel?.clientWidth : panel?.clientHeight) ?? 0;
    // In a side panel of 320 px the left arrow gives 330. A key without a step gives undefined.
    return difference && current + difference;
  };
  return (press: KeyboardEvent) => {
    const size = sizeFor(press.keyCode);
    // Other keys, such as Tab, keep their usual effect.
    if (size === undefined) return;
    press.preventDefault();
    press.stopPropagation();
    onResize(size);
  };
}

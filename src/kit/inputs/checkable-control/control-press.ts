import type { MouseEvent } from 'react';
import { isOwnPress } from '../../foundation/base/presses.ts';

/**
 * Whether a press on a control's mark, or on the texts beside it, is one on the control: then the
 * native input takes the focus.
 */
export function takeControlPress(press: MouseEvent, input: HTMLInputElement | null): boolean {
  // Also for a disabled fieldset around.
  if (!input || input.matches(':disabled')) return false;
  if (press.target !== input) {
    if (!isOwnPress(press)) return false;
    // A label of the page around would press its first control, whichever that is.
    press.preventDefault();
  }
  input.focus();
  return true;
}

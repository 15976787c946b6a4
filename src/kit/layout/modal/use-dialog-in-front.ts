import type { FocusEvent, RefObject } from 'react';
import { containsNode } from '../../foundation/base/elements.ts';
import { useEventOutside } from '../../foundation/base/presses.ts';

/**
 * For layers at the end of the page, which lie over all dialogs: calls back when a dialog appears by
 * itself and takes the focus. The result is the component's handler of the focus: a dialog that it has
 * opened itself belongs to it.
 */
export function useDialogInFront(
  trigger: RefObject<Element | null>,
  isOpen: boolean,
  onDialog: () => void,
): (event: FocusEvent) => void {
  return useEventOutside('focusin', isOpen, ({ target }) => {
    const dialog = target instanceof Element && target.closest('[aria-modal="true"]');
    if (dialog && !containsNode(dialog, trigger.current)) onDialog();
  });
}

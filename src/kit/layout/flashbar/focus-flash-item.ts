import { throttleByAnimationFrame } from '../../foundation/base/throttle.ts';

/**
 * Puts the focus on a message, so that it is read out. All messages of the page share the pause after
 * it: what comes in quick succession must not drag the user about.
 */
export const focusFlashItem = throttleByAnimationFrame(
  (root: HTMLElement | null, itemId: string) => {
    const item = `[data-itemid="${CSS.escape(itemId)}"]`;
    root?.querySelector<HTMLElement>(`${item} [tabindex="-1"]`)?.focus();
  },
  2000,
  { trailing: false },
);

/*
 * Remembers where the mouse was last pressed until a key is pressed. The window listeners are
 * shared, and each user keeps the target in a ref, so a press causes no render. The returned
 * function looks at the ref when it is called, not when it was made.
 */
import { useRef } from 'react';
import { containsNode } from '../../../foundation/base/elements.ts';
import { createSharedSubscription } from '../../../foundation/base/shared-subscription.ts';

const useMouseDownTarget = createSharedSubscription<EventTarget | null>((notify) => {
  const press = ({ target }: Event) => notify(target);
  const forget = () => notify(null);
  // Listening in the capture phase notes the press even if a handler further down stops the event,
  // and before the focus moves.
  addEventListener('mousedown', press, true);
  addEventListener('keydown', forget, true);
  return () => {
    removeEventListener('mousedown', press, true);
    removeEventListener('keydown', forget, true);
  };
});

/** Tells whether the focus came into an element by the pointer, which needs no scrolling. */
export function useLastMouseDownTarget(): (container: Element) => boolean {
  const target = useRef<EventTarget>(null);
  useMouseDownTarget((pressed) => {
    target.current = pressed;
  });
  return (container) => containsNode(container, target.current);
}

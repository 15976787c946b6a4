// A press counts where it lands: what a click or a key press means for the element that hears of it.
import { type RefObject, type SyntheticEvent, useEffect, useRef } from 'react';
import { useLatestCallback } from './callbacks.ts';
import { containsAcrossPortals, containsNode } from './elements.ts';

interface Press {
  target: EventTarget;
  currentTarget: EventTarget;
}

/** React's events also bubble out of portals, from a dialog to the row that opened it. */
export function isPressInside({ target, currentTarget }: Press): boolean {
  return currentTarget instanceof Node && containsNode(currentTarget, target as Node);
}

/** Whether a press means the element itself, and not a link or a field in it, which do something else. */
export function isOwnPress(press: Press): boolean {
  const { target, currentTarget } = press;
  if (!isPressInside(press)) return false;
  const control = (target as Element).closest('a, button, input, label, select, textarea');
  return !control || control === currentTarget || !containsNode(currentTarget as Element, control);
}

/** Whether the click only ends the marking of text in the element, such as a number to copy. */
export function endsTextMarking({ target, currentTarget }: Press): boolean {
  const marked = document.getSelection();
  return (
    !!marked &&
    !marked.isCollapsed &&
    marked.toString().trim() !== '' &&
    currentTarget instanceof Node &&
    marked.containsNode(currentTarget, true) &&
    // A press on what can't be marked leaves marked what was.
    !(target instanceof Element && getComputedStyle(target).userSelect === 'none')
  );
}

/**
 * Calls back for each click outside the element and the layers that belong to it, while it is active.
 * A press that began inside, as when text is marked beyond the edge, is none outside.
 */
export function useClickOutside(
  element: RefObject<Element | null>,
  isActive: boolean,
  onClickOutside: () => void,
) {
  const report = useLatestCallback(onClickOutside);
  useEffect(() => {
    if (!isActive) return;
    const isInside = ({ target }: Event) => containsAcrossPortals(element.current, target);
    // The press that opened a layer may still last.
    let beganInside = true;
    const begin = (press: Event) => {
      beganInside = isInside(press);
    };
    const end = (click: MouseEvent) => {
      // Without a press: by keyboard, or by a script.
      const isDrag = click.detail > 0 && beganInside;
      if (!isDrag && !isInside(click)) report();
    };
    addEventListener('mousedown', begin, true);
    addEventListener('click', end, true);
    return () => {
      removeEventListener('mousedown', begin, true);
      removeEventListener('click', end, true);
    };
  }, [element, isActive, report]);
}

/**
 * Calls back for the page's events of one type outside the component, while it is active. What the
 * component renders elsewhere in the page belongs to it too, as only React's events tell: the result is
 * its own handler of them.
 */
export function useEventOutside<Type extends 'mousedown' | 'focusin'>(
  type: Type,
  isActive: boolean,
  onEventOutside: (event: DocumentEventMap[Type]) => void,
): (event: SyntheticEvent) => void {
  const latestInside = useRef<Event>(null);
  const report = useLatestCallback((event: DocumentEventMap[Type]) => {
    if (event !== latestInside.current) onEventOutside(event);
  });
  useEffect(() => {
    if (!isActive) return;
    document.addEventListener(type, report);
    return () => document.removeEventListener(type, report);
  }, [type, isActive, report]);
  return ({ nativeEvent }) => {
    latestInside.current = nativeEvent;
  };
}

/**
 * A held key repeats, and would also press what it has just opened. While any component is on the page
 * this hears of every key first: no component has to look for `repeat`.
 */
export function ignoreHeldKey(press: KeyboardEvent) {
  if (!press.repeat || !(press.target instanceof Element)) return;
  const { key, target } = press;
  const isPress =
    (key === 'Enter' && !target.matches(lineEditors)) ||
    (key === ' ' && target.matches(pressedBySpace));
  if (!isPress) return;
  press.preventDefault();
  press.stopImmediatePropagation();
}

const lineEditors = 'textarea, [contenteditable]';
/** Elsewhere it writes blanks, or scrolls. */
const pressedBySpace =
  'a, button, summary, [role="button"], [role="listbox"], [role="separator"], [type="checkbox"], [type="radio"]';

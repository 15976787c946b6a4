import clsx from 'clsx';
import {
  type ReactNode,
  type Ref,
  type RefObject,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react';
import { useLatestCallback } from './callbacks.ts';
import { containsAcrossPortals, containsNode, findAncestor } from './elements.ts';
import styles from './focus.module.css';

const TabbableSelector = [
  'button:enabled',
  'select:enabled',
  'textarea:enabled',
  'input:enabled',
  'a[href]',
  'area[href]',
  'summary',
  'iframe',
  'object',
  'embed',
  'audio[controls]',
  'video[controls]',
  '[tabindex]',
  '[contenteditable]',
  '[autofocus]',
].join();

/** The elements inside that the Tab key stops at, in their order on the page. */
export function listTabbables(container: Element): HTMLElement[] {
  return listCandidates(container).filter(isTabbable);
}

export function firstTabbable(container: Element): HTMLElement | undefined {
  return listCandidates(container).find(isTabbable);
}

export function lastTabbable(container: Element): HTMLElement | undefined {
  return listCandidates(container).findLast(isTabbable);
}

function listCandidates(container: Element): HTMLElement[] {
  return [...container.querySelectorAll<HTMLElement>(TabbableSelector)];
}

function isTabbable(element: HTMLElement): boolean {
  // Editable elements tell -1 unless the page gives them a tab index.
  const isEditable = element.isContentEditable && !element.hasAttribute('tabindex');
  return (element.tabIndex >= 0 || isEditable) && canTakeFocus(element) && !isPassedOver(element);
}

/** Of radio buttons that belong together only the chosen one is a stop, if there is one. */
function isPassedOver(element: HTMLElement): boolean {
  if (!(element instanceof HTMLInputElement) || element.type !== 'radio') return false;
  const { name, form, checked } = element;
  if (checked || !name) return false;
  const chosen = document.querySelectorAll<HTMLInputElement>('input[type="radio"]:checked:enabled');
  return [...chosen].some((it) => it.name === name && it.form === form);
}

const UnreachableSelector = [
  ':disabled',
  'input[type="hidden"]',
  '[inert], [inert] *',
  'details:not([open]) > :not(summary), details:not([open]) > :not(summary) *',
].join();

function canTakeFocus(element: HTMLElement): boolean {
  return (
    !element.matches(UnreachableSelector) &&
    element.getClientRects().length > 0 &&
    getComputedStyle(element).visibility === 'visible'
  );
}

interface FocusSentinelProps {
  focusNextCallback: () => void;
  disabled?: boolean;
}

/** An invisible stop of the Tab key that sends the focus elsewhere. */
export function FocusSentinel({ focusNextCallback, disabled = false }: FocusSentinelProps) {
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it exists only to pass the focus on
    <span
      className={styles.sentinel}
      tabIndex={disabled ? -1 : 0}
      onFocus={() => focusNextCallback()}
    />
  );
}

export interface FocusTrapHandle {
  focusFirst(): void;
}

interface FocusTrapProps {
  className?: string;
  disabled?: boolean;
  /** Takes the focus when the trap appears or is enabled, unless something inside already has it. */
  autoFocus?: boolean;
  /** Gives the focus back to where it was before `autoFocus` took it. */
  restoreFocus?: boolean;
  children?: ReactNode;
  ref?: Ref<FocusTrapHandle>;
}

/** For each trap that took the focus, the elements it may give it back to, the best one first. */
const placesToReturn = new WeakMap<Element, HTMLElement[]>();

/** Keeps the Tab key inside a dialog or menu. */
export function FocusTrap({
  className,
  disabled = false,
  autoFocus = false,
  restoreFocus = false,
  children,
  ref,
}: FocusTrapProps) {
  const content = useRef<HTMLSpanElement>(null);
  const focusFirst = () => content.current && firstTabbable(content.current)?.focus();
  const focusLast = () => content.current && lastTabbable(content.current)?.focus();
  useImperativeHandle(ref, () => ({ focusFirst }));

  const takesFocus = autoFocus && !disabled;
  const hasTaken = useRef(false);
  const places = useRef<HTMLElement[]>([]);
  // While rendering: what appears inside may take the focus before any effect runs.
  if (takesFocus && !hasTaken.current && !holdsFocus(content.current)) {
    places.current = listPlacesToReturn(document.activeElement);
  }
  useLayoutEffect(() => {
    hasTaken.current = takesFocus;
    if (!takesFocus || !content.current) return;
    placesToReturn.set(content.current, places.current);
    if (!holdsFocus(content.current)) firstTabbable(content.current)?.focus();
  }, [takesFocus]);

  const giveBack = useLatestCallback(() => {
    // Somebody may have moved the focus on already, to the next dialog say.
    const isReturned = restoreFocus && isFocusFree(content.current);
    const place = isReturned ? places.current.find(canTakeFocus) : undefined;
    // A neighbour may be far off: the page stays where the user sees it.
    place?.focus({ preventScroll: place !== places.current[0] });
    places.current = [];
  });
  useLayoutEffect(() => {
    if (disabled) giveBack();
  }, [disabled, giveBack]);
  useLayoutEffect(() => {
    const element = content.current;
    // Once the page is as it will be: development also runs this while the trap stays.
    return () => queueMicrotask(() => element?.isConnected || giveBack());
  }, [giveBack]);

  return (
    <>
      <FocusSentinel disabled={disabled} focusNextCallback={focusLast} />
      <span className={clsx(styles.content, className)} ref={content}>
        {children}
      </span>
      <FocusSentinel disabled={disabled} focusNextCallback={focusFirst} />
    </>
  );
}

function holdsFocus(element: Element | null): boolean {
  return containsAcrossPortals(element, document.activeElement);
}

/**
 * Whether an element may take the focus from where it is: inside already, or nowhere. A dialog around,
 * or a part of the page that scrolls, has it only because somebody pressed between the controls.
 */
export function isFocusFree(element: Element | null): boolean {
  const { activeElement, body } = document;
  return activeElement === body || holdsFocus(element) || !!activeElement?.contains(element);
}

/**
 * For an element whose items come and go: `hasLostFocus` tells whether the one with the focus has taken
 * it along. React keeps silent about that blur event.
 */
export function useFocusLoss() {
  const hadFocus = useRef(false);
  return {
    hasLostFocus: () => hadFocus.current && document.activeElement === document.body,
    focusHandlers: {
      onFocus: () => {
        hadFocus.current = true;
      },
      onBlur: () => {
        hadFocus.current = false;
      },
    },
  };
}

/**
 * When the element goes away, or is hidden, with the focus inside, that returns to where it came from,
 * or else to a neighbour.
 */
export function useFocusReturn(ref: RefObject<HTMLElement | null>, isShown = true) {
  // Development runs the effect again when the focus may be inside already.
  const origin = useRef<EventTarget>(null);
  useLayoutEffect(() => {
    const element = ref.current;
    if (!element || !isShown) return;
    const enter = ({ relatedTarget }: FocusEvent) => {
      if (!containsNode(element, relatedTarget)) origin.current = relatedTarget;
    };
    element.addEventListener('focusin', enter);
    return () => {
      element.removeEventListener('focusin', enter);
      if (!containsNode(element, document.activeElement)) return;
      const places = [...listPlacesToReturn(origin.current), ...listPlacesToReturn(element)];
      // Once the page is as it will be, as for a trap.
      queueMicrotask(() => {
        const isGone = element.getClientRects().length === 0;
        const place = isGone && isFocusFree(element) ? places.find(canTakeFocus) : undefined;
        place?.focus({ preventScroll: true });
      });
    };
  }, [ref, isShown]);
}

/**
 * The element, and what takes its place should it be gone or disabled by then, as a button is that
 * deletes what is selected: its neighbours, then where the trap around it would return to.
 */
function listPlacesToReturn(element: EventTarget | null): HTMLElement[] {
  if (!(element instanceof HTMLElement) || element === document.body) return [];
  const trap = findAncestor(element, (it) => placesToReturn.has(it));
  const outerPlaces = trap && placesToReturn.get(trap);
  return [element, ...listNeighbours(element, trap ?? document.body), ...(outerPlaces ?? [])];
}

/** The controls after an element, then those before it. No fields: they bring up a phone's keyboard. */
function listNeighbours(element: HTMLElement, scope: HTMLElement): HTMLElement[] {
  const controls = [...scope.querySelectorAll<HTMLElement>('a[href], button')];
  const reachable = controls.filter((it) => it.tabIndex >= 0);
  const isBefore = (it: HTMLElement) =>
    !(element.compareDocumentPosition(it) & Node.DOCUMENT_POSITION_FOLLOWING);
  const start = reachable.findLastIndex(isBefore) + 1;
  return [...reachable.slice(start), ...reachable.slice(0, start).reverse()];
}

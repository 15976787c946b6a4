import clsx from 'clsx';
import { type ReactNode, type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { useLatestCallback } from './callbacks.ts';
import { containsAcrossPortals, findAncestor } from './elements.ts';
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
  return (element.tabIndex >= 0 || isEditable) && canTakeFocus(element);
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
    places.current = listPlacesToReturn();
  }
  useLayoutEffect(() => {
    hasTaken.current = takesFocus;
    if (!takesFocus || !content.current) return;
    placesToReturn.set(content.current, places.current);
    if (!holdsFocus(content.current)) firstTabbable(content.current)?.focus();
  }, [takesFocus]);

  const giveBack = useLatestCallback(() => {
    // Somebody may have moved the focus on already, to the next dialog say.
    const isFree = document.activeElement === document.body || holdsFocus(content.current);
    const place = restoreFocus && isFree ? places.current.find(canTakeFocus) : undefined;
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
 * The focused element, and what takes its place should it be gone or disabled by then, as a button
 * is that deletes what is selected: its neighbours, then where the trap around it would return to.
 */
function listPlacesToReturn(): HTMLElement[] {
  const focused = document.activeElement;
  if (!(focused instanceof HTMLElement) || focused === document.body) return [];
  const trap = findAncestor(focused, (it) => placesToReturn.has(it));
  const outerPlaces = trap && placesToReturn.get(trap);
  return [focused, ...listNeighbours(focused, trap ?? document.body), ...(outerPlaces ?? [])];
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

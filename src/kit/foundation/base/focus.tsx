import clsx from 'clsx';
import { type ReactNode, type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { useLatestCallback } from './callbacks.ts';
import { containsAcrossPortals } from './elements.ts';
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

function canTakeFocus(element: HTMLElement): boolean {
  return (
    !element.matches(':disabled, input[type="hidden"], [inert], [inert] *') &&
    element.checkVisibility({ visibilityProperty: true })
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

/** An element that had the focus, and what stood around it then, from the inside out. */
type Place = HTMLElement[];

/** For each trap that took the focus, the places it may give it back to, the best one first. */
const placesToReturn = new WeakMap<Element, Place[]>();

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
  const places = useRef<Place[]>([]);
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
    if (restoreFocus && isFree) findReturn(places.current)?.focus();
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

/** The focused element and, should it be gone by then, where the trap around it would return to. */
function listPlacesToReturn(): Place[] {
  const focused = document.activeElement;
  if (!(focused instanceof HTMLElement) || focused === document.body) return [];
  const place: Place = [];
  for (let it: HTMLElement | null = focused; it && it !== document.body; it = it.parentElement) {
    place.push(it);
  }
  const trap = place.find((it) => placesToReturn.has(it));
  return [place, ...((trap && placesToReturn.get(trap)) ?? [])];
}

/** What had the focus may be gone or disabled: the button that deleted what was selected, say. */
function findReturn(places: Place[]): HTMLElement | undefined {
  const focused = places.flatMap((place) => place.slice(0, 1));
  return focused.find(canTakeFocus) ?? findControlAround(places.flat());
}

/** No field, which would bring up a phone's keyboard or open its options. */
function findControlAround(surroundings: HTMLElement[]): HTMLElement | undefined {
  for (const it of surroundings) {
    const control = listTabbables(it).find((tabbable) => tabbable.matches('a, button'));
    if (control) return control;
  }
  return undefined;
}

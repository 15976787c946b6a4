import type { KeyboardEvent as ReactKeyboardEvent } from 'react';

/** What every handler of a kit component receives. */
export interface ComponentEvent<Detail = null> {
  readonly cancelable: boolean;
  readonly detail: Detail;
  readonly defaultPrevented: boolean;
  readonly cancelBubble: boolean;
  preventDefault(): void;
  stopPropagation(): void;
}

export type ComponentEventHandler<Detail = null> = (event: ComponentEvent<Detail>) => void;

/** The document's event behind a component event: a click, a key press. */
interface SourceEvent {
  preventDefault(): void;
  stopPropagation(): void;
}

/** Tells the handler, which has no say in what follows. */
export function emitEvent(handler: ComponentEventHandler | undefined): void;
export function emitEvent<Detail>(
  handler: ComponentEventHandler<Detail> | undefined,
  detail: Detail,
): void;
export function emitEvent<Detail>(
  handler: ComponentEventHandler<Detail | null> | undefined,
  detail: Detail | null = null,
) {
  handler?.(createEvent(false, detail));
}

/**
 * Tells the handler and does to the source event what the handler did to this one. The answer says
 * whether the handler prevented the default.
 */
export function emitCancelableEvent<Detail>(
  handler: ComponentEventHandler<Detail> | undefined,
  detail: Detail,
  source?: SourceEvent,
): boolean {
  if (!handler) return false;
  const event = createEvent(true, detail);
  handler(event);
  if (event.defaultPrevented) source?.preventDefault();
  if (event.cancelBubble) source?.stopPropagation();
  return event.defaultPrevented;
}

export interface KeyDetail {
  keyCode: number;
  key: string;
  ctrlKey: boolean;
  shiftKey: boolean;
  altKey: boolean;
  metaKey: boolean;
}

export function emitKeyboardEvent(
  handler: ComponentEventHandler<KeyDetail> | undefined,
  press: KeyboardEvent | ReactKeyboardEvent,
): boolean {
  const { keyCode, key, ctrlKey, shiftKey, altKey, metaKey } = press;
  return emitCancelableEvent(handler, { keyCode, key, ctrlKey, shiftKey, altKey, metaKey }, press);
}

/** Whether a click follows a link in this window: other buttons and held keys have other meanings. */
export function isPlainPrimaryClick(
  click:
    | { button?: number; ctrlKey: boolean; altKey: boolean; shiftKey: boolean; metaKey: boolean }
    | undefined,
): boolean {
  return (
    !!click && !click.button && !click.ctrlKey && !click.altKey && !click.shiftKey && !click.metaKey
  );
}

function createEvent<Detail>(cancelable: boolean, detail: Detail): ComponentEvent<Detail> {
  const event = {
    cancelable,
    detail,
    defaultPrevented: false,
    cancelBubble: false,
    preventDefault: () => {
      event.defaultPrevented = true;
    },
    stopPropagation: () => {
      event.cancelBubble = true;
    },
  };
  return event;
}

import clsx from 'clsx';
import {
  type ComponentPropsWithoutRef,
  type MouseEvent,
  type ReactNode,
  type Ref,
  type RefObject,
  useEffect,
  useRef,
} from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import {
  type ComponentEventHandler,
  emitEvent,
  emitKeyboardEvent,
  type KeyDetail,
} from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  pickRootAttributes,
} from '../../foundation/base/public-component.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import styles from './option-list-box.module.css';

export interface OptionListBoxProps extends BaseComponentProps {
  /** The entries are there only while it is open. */
  open?: boolean;
  /** "pending": more entries can be loaded. */
  statusType: 'pending' | 'loading' | 'finished' | 'error';
  children?: ReactNode;
  nativeAttributes?: ComponentPropsWithoutRef<'ul'> & { [attribute: `data-${string}`]: unknown };
  onKeyDown?: ComponentEventHandler<KeyDetail>;
  onBlur?: ComponentEventHandler<{ relatedTarget: EventTarget | null }>;
  onFocus?: ComponentEventHandler;
  /** The list shows its end, or nearly. */
  onLoadMore?: ComponentEventHandler;
  /**
   * These receive the "data-mouse-target" of the entry under the pointer, or -1. Of the mouse's buttons
   * only the main one counts.
   */
  onMouseUp?: (index: number) => void;
  onMouseMove?: (index: number) => void;
  position?: 'relative' | 'static';
  role?: 'listbox' | 'menu' | 'list';
  decreaseTopMargin?: boolean;
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
  ref?: Ref<HTMLUListElement>;
}

/** So close to its end, in px, a list asks for more. */
const loadMoreDistance = 80;

/** The scrolling list inside a dropdown. */
export function OptionListBox({
  open = false,
  statusType,
  children,
  nativeAttributes,
  onKeyDown,
  onBlur,
  onFocus,
  onLoadMore,
  onMouseUp,
  onMouseMove,
  position = 'relative',
  role = 'listbox',
  decreaseTopMargin = false,
  ariaLabel,
  ariaLabelledby,
  ariaDescribedby,
  ref,
  ...props
}: OptionListBoxProps) {
  const list = useRef<HTMLUListElement>(null);

  const askForMore = useLatestCallback(() => {
    if (!list.current) return;
    const { scrollHeight, scrollTop, clientHeight } = list.current;
    if (scrollHeight - scrollTop - clientHeight < loadMoreDistance) emitEvent(onLoadMore);
  });
  useEffect(() => {
    if (open && statusType === 'pending') askForMore();
  }, [open, statusType, askForMore]);

  return (
    <ul
      {...pickRootAttributes(props)}
      {...nativeAttributes}
      ref={combineRefs(list, ref)}
      className={clsx(
        props.className,
        nativeAttributes?.className,
        styles['options-list'],
        decreaseTopMargin && styles['decrease-top-margin'],
      )}
      style={{ position }}
      role={role}
      tabIndex={-1}
      aria-label={ariaLabel}
      aria-labelledby={ariaLabelledby}
      aria-describedby={ariaDescribedby}
      onScroll={askForMore}
      onKeyDown={(press) => emitKeyboardEvent(onKeyDown, press)}
      onFocus={() => emitEvent(onFocus)}
      onBlur={({ relatedTarget }) => emitEvent(onBlur, { relatedTarget })}
      onMouseUp={(event) => event.button === 0 && onMouseUp?.(mouseTargetIndex(list, event))}
      onMouseMove={(event) => onMouseMove?.(mouseTargetIndex(list, event))}
    >
      {open && children}
    </ul>
  );
}

/** The number in "data-mouse-target" of the entry under the pointer; -1 when it has none. */
function mouseTargetIndex(
  list: RefObject<HTMLElement | null>,
  event: MouseEvent | globalThis.MouseEvent,
): number {
  const target = event.target instanceof Element ? event.target : null;
  const entry = target?.closest('[data-mouse-target]');
  if (!entry || entry === list.current || !list.current?.contains(entry)) return -1;
  const index = Number.parseInt(entry.getAttribute('data-mouse-target') ?? '', 10);
  return Number.isNaN(index) ? -1 : index;
}

import { type ReactNode, useEffect } from 'react';
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import type { BaseComponentProps } from '../../foundation/base/public-component.ts';
import type { ButtonClickDetail } from '../../foundation/button/Button.tsx';
import { countFlashesByType, type FlashType } from './flash-types.ts';
import { reportFlashbarUse } from './flashbar-metrics.ts';
import { PlainFlashbar } from './PlainFlashbar.tsx';
import { StackedFlashbar } from './StackedFlashbar.tsx';

/** One message. */
export interface FlashbarItem {
  /** By this a message is known again when the list changes. Without it nothing moves. */
  id?: string;
  type?: FlashType;
  /** Shows a spinner: what the message tells of is still going on. */
  loading?: boolean;
  header?: ReactNode;
  content?: ReactNode;
  dismissible?: boolean;
  dismissLabel?: string;
  /** The owner takes the message away. */
  onDismiss?: ComponentEventHandler<ButtonClickDetail>;
  /** What can be done about it; it takes the place of the button that `buttonText` gives. */
  action?: ReactNode;
  buttonText?: string;
  onButtonClick?: ComponentEventHandler<ButtonClickDetail>;
  /** "status" is read out when there is time, "alert" takes the focus. */
  ariaRole?: 'alert' | 'status';
  statusIconAriaLabel?: string;
}

export interface FlashbarStrings {
  /** Names the list. */
  ariaLabel?: string;
  notificationBarText?: string;
  notificationBarAriaLabel?: string;
  errorIconAriaLabel?: string;
  warningIconAriaLabel?: string;
  successIconAriaLabel?: string;
  infoIconAriaLabel?: string;
  inProgressIconAriaLabel?: string;
}

export interface FlashbarProps extends BaseComponentProps {
  items: readonly FlashbarItem[];
  /** Shows several messages as a stack, which opens on a click. */
  stackItems?: boolean;
  i18nStrings?: FlashbarStrings;
}

/** Tells at the top of a page what has happened to it. */
export function Flashbar({ stackItems = false, ...props }: FlashbarProps) {
  const { items } = props;
  useEffect(() => {
    if (items.length > 0) reportFlashbarUse('render', items.length, countFlashesByType(items));
  }, [items]);
  return stackItems ? <StackedFlashbar {...props} /> : <PlainFlashbar {...props} />;
}

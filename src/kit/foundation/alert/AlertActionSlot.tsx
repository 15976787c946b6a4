/*
 * Lays out what a message offers to do: the owner's action, or else a button made from
 * `buttonText`, followed by the discovered actions. It renders nothing when there are none of
 * these.
 */
import clsx from 'clsx';
import type { ReactElement, ReactNode } from 'react';
import type { ComponentEventHandler } from '../base/events.ts';
import type { ButtonClickDetail } from '../button/Button.tsx';
import { ButtonCore } from '../button/ButtonCore.tsx';

interface AlertActionSlotProps {
  className: string | undefined;
  slotClassName: string | undefined;
  buttonClassName: string | undefined;
  /**
   * When set, neither `buttonText` nor `onButtonClick` has any effect.
   */
  action?: ReactNode;
  /** Actions that code from outside has registered. */
  discoveredActions: ReactElement[];
  buttonText?: string;
  onButtonClick?: ComponentEventHandler<ButtonClickDetail>;
}

/** What can be done about a message: alerts and flash messages share it. */
export function AlertActionSlot(props: AlertActionSlotProps) {
  const { action, buttonText, discoveredActions } = props;
  const hasOwnAction = Boolean(action || buttonText);
  // Returning null spares the message an empty box with the class of the whole slot. Discovered
  // actions alone are enough to draw it, then without the inner box for the owner's action.
  if (!hasOwnAction && discoveredActions.length === 0) return null;
  return (
    <div className={clsx(props.className)}>
      {hasOwnAction && (
        <div className={props.slotClassName}>
          {action || (
            <ButtonCore
              className={props.buttonClassName}
              formAction="none"
              onClick={props.onButtonClick}
            >
              {buttonText}
            </ButtonCore>
          )}
        </div>
      )}
      {discoveredActions}
    </div>
  );
}

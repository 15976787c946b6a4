/*
 * Joins a trigger with the floating panel it opens, and holds the one open state that both depend
 * on. A click on the trigger opens the panel; a press outside, Escape, Tab on the trigger or the
 * panel's dismiss button closes it. AnchoredPopover places the layer beside the trigger through
 * the shared ref, and PopoverPanel draws the content. The layer stands either next to the trigger
 * or in a portal, but in both cases it stays a React child of the root span, whose handlers
 * therefore hear of events inside it.
 */
import clsx from 'clsx';
import { type KeyboardEvent, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';
import { FieldAttributesContext } from '../../foundation/base/field-context.ts';
import { firstTabbable } from '../../foundation/base/focus.tsx';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import { LinkDefaultVariantContext } from '../../foundation/base/links.ts';
import { BodyPortal } from '../../foundation/base/portal.tsx';
import { useEventOutside } from '../../foundation/base/presses.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { usePortalContextClasses } from '../../foundation/base/visual-context.tsx';
import { useDialogInFront } from '../modal/use-dialog-in-front.ts';
import { AnchoredPopover } from './AnchoredPopover.tsx';
import type { PopoverProps } from './Popover.tsx';
import { PopoverArrow } from './PopoverArrow.tsx';
import { PopoverPanel } from './PopoverPanel.tsx';
import styles from './popover.module.css';

export interface PopoverHandle {
  /** Closes the popover and gives the focus back to the trigger. */
  dismissPopover(): void;
}

interface PopoverCoreProps extends PopoverProps, InternalProps {
  __onOpen?: ComponentEventHandler;
  ref?: Ref<PopoverHandle>;
}

/**
 * Both context values stand outside the component to stay the same objects; new ones would make
 * the contexts' readers render again each time.
 */
const emptyField = {};
const standingOut = { defaultVariant: 'primary' } as const;

export function PopoverCore({
  ref,
  position = 'right',
  size = 'medium',
  fixedWidth = false,
  triggerType = 'text',
  dismissButton = true,
  renderWithPortal = false,
  header,
  content,
  children,
  triggerAriaLabel,
  dismissAriaLabel,
  __onOpen,
  __internalRootRef,
  ...props
}: PopoverCoreProps) {
  const [isOpen, setIsOpen] = useState(false);
  const trigger = useRef<HTMLElement>(null);
  const triggerId = useGeneratedId('qorui-popover-trigger-');
  const contextClasses = usePortalContextClasses(trigger);
  // Here and for dialogs the state is set directly instead of through dismiss, so that the focus
  // is not pulled back from where the user or the dialog has put it.
  const guardPress = useEventOutside('mousedown', isOpen, () => setIsOpen(false));
  const guardFocus = useDialogInFront(trigger, isOpen && renderWithPortal, () => setIsOpen(false));

  const dismiss = () => {
    setIsOpen(false);
    // The text trigger is itself a button. A custom one is a plain span that cannot take the
    // focus, so it goes to the first tabbable element inside, if there is one.
    if (triggerType === 'text') trigger.current?.focus();
    else if (trigger.current) firstTabbable(trigger.current)?.focus();
  };
  useImperativeHandle(ref, () => ({ dismissPopover: dismiss }));

  const handleClick = () => {
    // The trigger does not toggle: a click while the panel is open changes nothing, so __onOpen is
    // sent once for each opening.
    if (isOpen) return;
    emitEvent(__onOpen);
    setIsOpen(true);
  };
  const handleKeyDown = (press: KeyboardEvent) => {
    const isEscape = press.keyCode === KeyboardKeyCodes.escape;
    // An open popover uses Escape up, so that a dialog around it does not close as well. When
    // closed it lets the key through.
    if (isEscape && isOpen) press.stopPropagation();
    // Tab is not prevented, so the focus still moves on as the panel closes.
    if (isEscape || press.keyCode === KeyboardKeyCodes.tab) setIsOpen(false);
  };
  const triggerProps = {
    id: triggerId,
    className: clsx(styles.trigger, styles[`trigger-type-${triggerType}`]),
    onClick: handleClick,
    onKeyDown: handleKeyDown,
  };

  // The span is there even while the popover is closed: screen readers announce what changes in a
  // live region they already know, and may miss one that arrives together with its text.
  const layer = (
    <span
      className={clsx(styles['popover-content'], contextClasses)}
      data-qorui-referrer-id={triggerId}
      {...(!dismissButton && { 'aria-live': 'polite', 'aria-atomic': true })}
    >
      {isOpen && (
        <AnchoredPopover
          {...{ size, fixedWidth, position, renderWithPortal }}
          trackRef={trigger}
          arrow={(placement) => <PopoverArrow position={placement} />}
          zIndex={renderWithPortal ? 'var(--qorui-layer-floating-in-body)' : undefined}
        >
          <LinkDefaultVariantContext value={standingOut}>
            <PopoverPanel
              dismissButton={dismissButton}
              dismissAriaLabel={dismissAriaLabel}
              header={header}
              ariaLabelledby={header ? undefined : triggerId}
              onDismiss={dismiss}
              overflowVisible="both"
            >
              {content}
            </PopoverPanel>
          </LinkDefaultVariantContext>
        </AnchoredPopover>
      )}
    </span>
  );

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only notes what happens inside
    <span
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(styles.root, props.className)}
      onMouseDown={guardPress}
      onFocus={guardFocus}
    >
      {triggerType === 'text' ? (
        <button
          {...triggerProps}
          ref={trigger as Ref<HTMLButtonElement>}
          type="button"
          aria-haspopup="dialog"
          aria-label={triggerAriaLabel}
        >
          <span className={styles['trigger-inner-text']}>{children}</span>
        </button>
      ) : (
        <span {...triggerProps} ref={trigger as Ref<HTMLSpanElement>}>
          {children}
        </span>
      )}
      <FieldAttributesContext value={emptyField}>
        {renderWithPortal ? <BodyPortal>{layer}</BodyPortal> : layer}
      </FieldAttributesContext>
    </span>
  );
}

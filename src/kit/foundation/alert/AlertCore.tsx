/*
 * Draws an alert: an icon, an optional header, the content, an action slot and an optional dismiss
 * button. Clicks only emit onButtonClick and onDismiss; whether the alert shows depends on
 * `visible`, which the caller holds. A hidden alert stays mounted and is marked by a class and
 * aria-hidden. The root element serves the caller's internal ref, the width measurement and the
 * return of focus at once, while the runtime actions are handed the header and content elements
 * and give back actions for the slot.
 */
import clsx from 'clsx';
import { useRef } from 'react';
import { emitEvent } from '../base/events.ts';
import { useFocusReturn } from '../base/focus.tsx';
import { LinkDefaultVariantContext } from '../base/links.ts';
import { type InternalProps, pickRootAttributes } from '../base/public-component.ts';
import { combineRefs, useFocusForwarding } from '../base/refs.ts';
import { useWidthBreakpoint } from '../base/sizes.ts';
import { useComponentStrings } from '../base/strings.ts';
import { VisualContextWrapper } from '../base/visual-context.tsx';
import { isVisualRefreshTheme } from '../base/visual-mode.ts';
import { ButtonCore } from '../button/ButtonCore.tsx';
import { IconCore } from '../icon/IconCore.tsx';
import { useAlertRuntimeActions } from '../plugins/runtime-actions.tsx';
import type { AlertProps } from './Alert.tsx';
import { AlertActionSlot } from './AlertActionSlot.tsx';
import styles from './alert.module.css';

/**
 * A new alert type needs an entry here and a matching `type-` class in the stylesheet, since both
 * are looked up by the type's name.
 */
const AlertIconByType = {
  error: 'status-negative',
  warning: 'status-warning',
  success: 'status-positive',
  info: 'status-info',
} as const;

/**
 * Kept outside the component so that the context value is the same object on every render and
 * doesn't make its consumers render again.
 */
const primaryLinks = { defaultVariant: 'primary' } as const;

export function AlertCore({
  __internalRootRef,
  ref,
  type = 'info',
  visible = true,
  header,
  children,
  dismissible = false,
  action,
  buttonText,
  ...props
}: AlertProps & InternalProps) {
  const strings = useComponentStrings('alert');
  // A caller's ref focuses the message, not the root. The div has tabIndex -1, so scripts can
  // focus it while the Tab key passes it by.
  const message = useRef<HTMLDivElement>(null);
  useFocusForwarding(ref, message);
  const [breakpoint, sizeRef] = useWidthBreakpoint(['xs']);
  // Uses the same ref as the width measurement, so that ref has to stay on the root. `visible` is
  // passed because a hidden alert remains mounted, and unmounting alone would not tell that it has
  // gone.
  useFocusReturn(sizeRef, visible);
  const { discoveredActions, headerRef, contentRef } = useAlertRuntimeActions(type);

  // The big icon needs both a header and content, and a theme other than visual refresh. With a
  // header alone the icon stays normal.
  const iconSize = !isVisualRefreshTheme() && header && children ? 'big' : 'normal';
  // Only switches the layout class. The slot is rendered in any case and gets the same three
  // sources itself.
  const hasAction = Boolean(action || buttonText || discoveredActions.length > 0);
  // Without a label the icon gets neither role nor name, so no unnamed image is announced.
  const iconLabel = props.statusIconAriaLabel;
  return (
    <div
      {...pickRootAttributes(props)}
      data-analytics-alert={type}
      aria-hidden={!visible || undefined}
      ref={combineRefs(__internalRootRef, sizeRef)}
      className={clsx(props.className, styles.root, !visible && styles.hidden)}
    >
      <LinkDefaultVariantContext value={primaryLinks}>
        <VisualContextWrapper contextName="alert">
          <div
            className={clsx(
              styles.alert,
              styles[`type-${type}`],
              styles[`icon-size-${iconSize}`],
              hasAction && styles['with-action'],
              dismissible && styles['with-dismiss'],
              styles[`breakpoint-${breakpoint}`],
            )}
          >
            <div ref={message} tabIndex={-1} className={styles.message}>
              <div
                className={styles.icon}
                {...(iconLabel && { role: 'img', 'aria-label': iconLabel })}
              >
                <IconCore name={AlertIconByType[type]} size={iconSize} />
              </div>
              <div className={styles.text}>
                {header && (
                  <div ref={headerRef} className={styles.header}>
                    {header}
                  </div>
                )}
                <div ref={contentRef} className={styles.content}>
                  {children}
                </div>
              </div>
            </div>
            <AlertActionSlot
              className={styles.action}
              slotClassName={styles['action-slot']}
              buttonClassName={styles['action-button']}
              action={action}
              discoveredActions={discoveredActions}
              buttonText={buttonText}
              onButtonClick={() => emitEvent(props.onButtonClick)}
            />
            {dismissible && (
              <div className={styles.dismiss}>
                <ButtonCore
                  className={styles['dismiss-button']}
                  variant="icon"
                  iconName="close"
                  formAction="none"
                  ariaLabel={strings('dismissAriaLabel', props.dismissAriaLabel)}
                  onClick={() => emitEvent(props.onDismiss)}
                />
              </div>
            )}
          </div>
        </VisualContextWrapper>
      </LinkDefaultVariantContext>
    </div>
  );
}

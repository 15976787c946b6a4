/*
 * Renders a single message with its icon, text, actions and dismiss button. Its look follows from
 * the type and from whether it is loading, which counts for more. The refs for the header and
 * content come from the runtime actions hook and serve twice: plugins get at the message through
 * them, and the announcer reads its text from them. Nothing here removes the message; dismissing
 * it only tells the owner.
 */
import clsx from 'clsx';
import { type Ref, useRef } from 'react';
import { AlertActionSlot } from '../../foundation/alert/AlertActionSlot.tsx';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import type { ComponentEvent } from '../../foundation/base/events.ts';
import { useFocusReturn } from '../../foundation/base/focus.tsx';
import { combineRefs } from '../../foundation/base/refs.ts';
import type { TransitionPhase } from '../../foundation/base/transition.tsx';
import { visualContextClassName } from '../../foundation/base/visual-context.tsx';
import type { ButtonClickDetail } from '../../foundation/button/Button.tsx';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import { pluginApi } from '../../foundation/plugins/plugin-api.ts';
import { makeRuntimeActionsHook } from '../../foundation/plugins/runtime-actions.tsx';
import { SpinnerCore } from '../../foundation/spinner/SpinnerCore.tsx';
import type { FlashbarItem, FlashbarStrings } from './Flashbar.tsx';
import { getFlashLook } from './flash-types.ts';
import styles from './flashbar.module.css';
import { reportFlashbarUse } from './flashbar-metrics.ts';

/**
 * Made once for the module, so that every message calls the same hook on every render.
 */
const useFlashbarRuntimeActions = makeRuntimeActionsHook(
  pluginApi.qoruiPluginsInternal.flashbar.onActionRegistered,
);

interface FlashCoreProps extends FlashbarItem {
  ref?: Ref<HTMLDivElement>;
  className?: string;
  /**
   * Doubles as the name of a class in the stylesheet, so the phases and the class names have to
   * match.
   */
  transitionState?: TransitionPhase;
  i18nStrings: FlashbarStrings;
}

/** One message of a flashbar. */
export function FlashCore({
  ref,
  className,
  transitionState,
  i18nStrings,
  type = 'info',
  loading = false,
  ariaRole,
  ...item
}: FlashCoreProps) {
  // Gets the type as the owner gave it, not the shown one: an error that is loading still counts
  // as an error for the actions.
  const { discoveredActions, headerRef, contentRef } = useFlashbarRuntimeActions(type);
  // Needed here for the return of focus, while the parent may want the same element, so both refs
  // are combined on the div.
  const root = useRef<HTMLDivElement>(null);
  useFocusReturn(root);
  const { icon, iconLabel } = getFlashLook({ type, loading });
  // The message's own label goes first, then the shared text for this look. With neither, the icon
  // gets no image role, as an image without a name would tell nothing.
  const label = item.statusIconAriaLabel ?? (iconLabel && i18nStrings[iconLabel]);
  // A loading message looks like "info" whatever its type. A loading "warning", for example, gets
  // the info class and the plain "flashbar" context, and its dismissal is reported as "info".
  const shownType = loading ? 'info' : type;

  // The use is reported before the owner's handler runs, and also when there is no handler.
  const dismiss = (click: ComponentEvent<ButtonClickDetail>) => {
    reportFlashbarUse('dismiss', shownType);
    item.onDismiss?.(click);
  };

  // The inner container has a `tabIndex` of -1: a script can focus it, but the Tab key passes over
  // it. The announcer is added for "status" alone and reads the icon's label first, then the
  // header and the content. Without a role there is neither an announcer nor an `aria-live`.
  return (
    <div
      ref={combineRefs(root, ref)}
      role={ariaRole}
      // The message reads itself out, or has the focus: the role alone would say it twice.
      aria-live={ariaRole && 'off'}
      data-itemid={item.id}
      data-analytics-flashbar={shownType}
      className={clsx(
        styles.flash,
        styles[`flash-type-${shownType}`],
        className,
        transitionState && styles[transitionState],
        visualContextClassName(shownType === 'warning' ? 'flashbar-warning' : 'flashbar'),
      )}
    >
      <div className={styles['flash-body']}>
        <div tabIndex={-1} className={styles['flash-focus-container']}>
          <div
            className={styles['flash-icon']}
            {...(label && { role: 'img', 'aria-label': label })}
          >
            {loading ? <SpinnerCore /> : <IconCore name={icon} />}
          </div>
          <div className={styles['flash-message']}>
            <div ref={headerRef} className={styles['flash-header']}>
              {item.header}
            </div>
            <div ref={contentRef} className={styles['flash-content']}>
              {item.content}
            </div>
          </div>
        </div>
        <AlertActionSlot
          className={styles['action-button-wrapper']}
          slotClassName={styles['action-slot']}
          buttonClassName={styles['action-button']}
          discoveredActions={discoveredActions}
          action={item.action}
          buttonText={item.buttonText}
          onButtonClick={item.onButtonClick}
        />
        {item.dismissible && (
          <div className={styles['dismiss-button-wrapper']}>
            <ButtonCore
              variant="flashbar-icon"
              iconName="close"
              formAction="none"
              ariaLabel={item.dismissLabel}
              onClick={dismiss}
            />
          </div>
        )}
      </div>
      {ariaRole === 'status' && <AriaLiveAnnouncer source={[label, headerRef, contentRef]} />}
    </div>
  );
}

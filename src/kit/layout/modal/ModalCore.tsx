/*
 * Draws a dialog whose visibility belongs to its owner: the close button, the overlay and Escape
 * only emit an event with the reason, and the dialog stays until visible turns false. While hidden
 * it remains mounted, so its content keeps its state, but the scroll lock and the focus trap are
 * off. The outermost element is overlay, scroll container and dialog in one, and its ref tells
 * clicks beside the dialog from those inside, and its own keys from those of nested dialogs.
 * Contexts around it cut the content off from an outer form or field.
 */
import clsx from 'clsx';
import {
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  type RefObject,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { FunnelNameSelectorContext } from '../../foundation/analytics/funnel-contexts.ts';
import { useFunnelSubStepEvents } from '../../foundation/analytics/funnel-scopes.tsx';
import { ButtonClickObserverContext } from '../../foundation/base/button-click-observer.ts';
import { emitEvent } from '../../foundation/base/events.ts';
import { FieldAttributesContext } from '../../foundation/base/field-context.ts';
import { FocusTrap } from '../../foundation/base/focus.tsx';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import { useElementSizeQuery, useWidthBreakpoint } from '../../foundation/base/sizes.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { InModalContext } from '../container/in-modal.ts';
import { HeaderCore } from '../header/HeaderCore.tsx';
import { disableBodyScroll, restoreBodyScroll } from './body-scroll.ts';
import type { ModalDismissDetail, ModalProps } from './Modal.tsx';
import styles from './modal.module.css';
import { useEscapeWithoutFocus } from './use-escape-without-focus.ts';

/**
 * The portal around the dialog uses up modalRoot, so it does not arrive here.
 */
type ModalCoreProps = Omit<ModalProps, 'modalRoot'> & InternalProps;

export function ModalCore({
  __internalRootRef,
  visible = false,
  size,
  header,
  children,
  footer,
  disableContentPaddings = false,
  closeAriaLabel,
  onDismiss,
  ...props
}: ModalCoreProps) {
  const strings = useComponentStrings('modal');
  const overlay = useRef<HTMLDivElement>(null);
  const [breakpoint, sizeRef] = useWidthBreakpoint(['xs']);
  const { subStepRef } = useFunnelSubStepEvents();
  const generatedId = useGeneratedId();
  // An id of "help" gives "help-header". Without an id the generated one keeps several dialogs on
  // a page apart.
  const headerId = `${props.id ?? generatedId}-header`;
  const isRefresh = isVisualRefreshTheme();

  // A layout effect, so that the page is locked and the dialog scrolled before anything is
  // painted. The lock counts open dialogs, so each call needs exactly one restore; as the cleanup
  // it runs both on hiding and on unmounting while visible.
  useLayoutEffect(() => {
    if (!visible) return;
    disableBodyScroll();
    // The element outlives hiding, so each opening has to begin at the top again.
    if (overlay.current) overlay.current.scrollTop = 0;
    return restoreBodyScroll;
  }, [visible]);

  const dismiss = (reason: ModalDismissDetail['reason']) => emitEvent(onDismiss, { reason });

  // Selecting text may begin inside the dialog and end beside it, or the other way round.
  const pressed = useRef<EventTarget>(null);
  // Press and click must both hit the overlay itself. When a drag begins in the dialog and ends
  // beside it, the click goes to the common ancestor, the overlay, but the press was on something
  // inside, so nothing is dismissed.
  const handleClick = ({ target }: MouseEvent) => {
    if (target === overlay.current && pressed.current === target) dismiss('overlay');
  };

  const handleKeyDown = (press: KeyboardEvent<HTMLElement>) => {
    // Keys pressed in a dialog that this one opened arrive here as well.
    const isOwn = (press.target as Element).closest(`.${styles.root}`) === overlay.current;
    // React passes events up the component tree, even through portals. For a key pressed in a
    // nested dialog, closest finds the nested root and not this overlay, so one Escape does not
    // close both.
    if (isOwn && press.keyCode === KeyboardKeyCodes.escape) dismiss('keyboard');
  };
  // After a click on plain text the focus may be outside the dialog, and then the key handler
  // above does not hear the press.
  useEscapeWithoutFocus(visible, () => dismiss('keyboard'));

  // The height becomes the scroll padding of the overlay. The dependency changes when a footer
  // comes or goes, because its element does so too.
  const [footerHeight, footerRef] = useElementSizeQuery((it) => it.borderBoxHeight, [!footer]);
  // An empty div after the content serves as a marker: once it is in view, the content is scrolled
  // to its end and the footer gets another class.
  const [isAtEnd, contentEnd] = useIsInView();

  return (
    <ModalContexts>
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: for the keyboard there is Escape */}
      <div
        {...pickRootAttributes(props)}
        ref={combineRefs(overlay, sizeRef, __internalRootRef)}
        role="dialog"
        aria-modal
        aria-labelledby={headerId}
        data-qorui-referrer-id={subStepRef?.current?.id}
        className={clsx(
          styles.root,
          !visible && styles.hidden,
          props.className,
          isRefresh && styles.refresh,
        )}
        // What the user reaches by the Tab key stays clear of the footer.
        style={{ scrollPaddingBottom: (footer && footerHeight) || undefined }}
        onMouseDown={({ target }) => {
          pressed.current = target;
        }}
        onMouseUp={({ target }) => {
          // A drag from the overlay into the dialog also ends in a click on the overlay, and the
          // press was there as well. Forgetting the press when the release is elsewhere keeps that
          // click from dismissing.
          if (target !== pressed.current) pressed.current = null;
        }}
        onClick={handleClick}
      >
        <FocusTrap className={styles['focus-lock']} disabled={!visible} autoFocus restoreFocus>
          {/* biome-ignore lint/a11y/noStaticElementInteractions: the dialog's role is on the overlay */}
          <div
            className={clsx(
              styles.dialog,
              size && styles[size],
              breakpoint === 'xs' && styles['breakpoint-xs'],
              isRefresh && styles.refresh,
            )}
            onKeyDown={handleKeyDown}
          >
            <div className={styles.container}>
              <div className={styles.header}>
                <HeaderCore
                  variant="h2"
                  __disableActionsWrapping
                  actions={
                    <ButtonCore
                      className={styles['dismiss-control']}
                      variant="modal-dismiss"
                      iconName="close"
                      formAction="none"
                      ariaLabel={strings('closeAriaLabel', closeAriaLabel)}
                      onClick={() => dismiss('closeButton')}
                    />
                  }
                >
                  <span id={headerId} className={styles['header--text']}>
                    {header}
                  </span>
                </HeaderCore>
              </div>
              <div
                className={clsx(styles.content, disableContentPaddings && styles['no-paddings'])}
              >
                {children}
                <div ref={contentEnd} />
              </div>
              {footer && (
                <div
                  ref={footerRef}
                  className={clsx(styles.footer, isAtEnd && styles['footer--stuck'])}
                >
                  {footer}
                </div>
              )}
            </div>
          </div>
        </FocusTrap>
      </div>
    </ModalContexts>
  );
}

/**
 * Built from the stylesheet's own mapping, since CSS modules may rename the class.
 */
const titleSelector = `.${styles['header--text']}`;
/**
 * Takes the place of an outer form's observer, which would otherwise hear of primary buttons
 * clicked in the dialog.
 */
const silentObserver = { onClick: () => {} };
/**
 * Hides the attributes of an outer field, whose label would otherwise be given to controls in the
 * dialog.
 */
const noField = {};
/**
 * Like the values above it is created once, so that a render of the dialog does not by itself
 * update everything that reads the context.
 */
const inModal = { isInModal: true };

/** A dialog has nothing to do with the form or field that it was opened from. */
function ModalContexts({ children }: { children: ReactNode }) {
  return (
    <FunnelNameSelectorContext value={titleSelector}>
      <ButtonClickObserverContext value={silentObserver}>
        <FieldAttributesContext value={noField}>
          <InModalContext value={inModal}>{children}</InModalContext>
        </FieldAttributesContext>
      </ButtonClickObserverContext>
    </FunnelNameSelectorContext>
  );
}

/**
 * Tells whether the element that is given the ref is in view, and says false until the observer
 * first reports. The effect runs only on mounting, so the element must be there from the first
 * render and stay the same one.
 */
function useIsInView(): [boolean, RefObject<HTMLDivElement | null>] {
  const ref = useRef<HTMLDivElement>(null);
  const [isInView, setIsInView] = useState(false);
  useEffect(() => {
    if (!ref.current || typeof IntersectionObserver === 'undefined') return;
    // A batch can hold several entries for the one element, oldest first, so only the last
    // describes the present state.
    const observer = new IntersectionObserver((entries) =>
      setIsInView(!!entries.at(-1)?.isIntersecting),
    );
    observer.observe(ref.current);
    return () => observer.disconnect();
  }, []);
  return [isInView, ref];
}

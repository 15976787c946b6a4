import clsx from 'clsx';
import { useEffect, useId, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { focusElement } from '../../core/platform/platform.ts';
import { useStoreDispatch } from '../../core/store/hooks.ts';
import { popFullscreenModal, pushFullscreenModal } from '../../core/store/slices/view.ts';
import { FocusTrap, firstTabbable } from '../../kit/foundation/base/focus.tsx';
import { combineRefs } from '../../kit/foundation/base/refs.ts';
import type { IconName } from '../../kit/index.ts';
import { useFocusAfterDialog } from '../focus-page.ts';
import { FullscreenHeaderBar } from '../overlay/FullscreenHeaderBar.tsx';
import { OverlayPortal } from '../overlay/OverlayPortal.tsx';
import { AlertFlashbar } from './AlertFlashbar.tsx';
import type { DialogFrameProps } from './ConfirmModal.tsx';
import styles from './fullscreen-modal.module.css';

export interface FullscreenModalProps extends DialogFrameProps {
  cancelIcon?: IconName;
  cancelAriaLabel?: string;
  confirmIcon?: IconName;
  focusCancelButton?: boolean;
  /** Shows the colour of the page around the containers in it. */
  noBackground?: boolean;
}

/** A dialog that fills the screen of a phone. */
export function FullscreenModal({
  header,
  children,
  onDismiss,
  onConfirm,
  onCancel,
  cancelText,
  cancelIcon,
  cancelAriaLabel,
  confirmText,
  confirmIcon,
  confirmDisabled = false,
  confirmDisabledReason,
  focusCancelButton = false,
  noBackground = false,
  'data-cy': dataCy,
}: FullscreenModalProps) {
  const { t } = useTranslation();
  const titleId = useId();
  useFullscreenCount();
  useFocusAfterDialog(true);
  const body = useKeyScrolling();

  const cancelButton = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    if (focusCancelButton) focusElement(cancelButton.current);
  }, [focusCancelButton]);

  // A button that was pressed and can't be pressed again would take the focus with it.
  const frame = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (confirmDisabled && document.activeElement?.matches('body, :disabled')) {
      frame.current?.focus();
    }
  }, [confirmDisabled]);

  return (
    <OverlayPortal>
      <FocusTrap autoFocus restoreFocus>
        <div
          ref={combineRefs(frame, takeFocus)}
          tabIndex={-1}
          role="dialog"
          aria-modal
          aria-labelledby={titleId}
          className={clsx(styles.frame, noBackground && styles['no-background'])}
          data-cy={dataCy}
          onKeyDown={({ key, target, currentTarget }) => {
            // Keys pressed in what this one opened arrive here as well.
            if (key === 'Escape' && currentTarget.contains(target as Node)) onDismiss?.();
          }}
        >
          <FullscreenHeaderBar
            title={header}
            titleId={titleId}
            cancelButton={{
              ref: cancelButton,
              iconName: cancelIcon,
              children: cancelText,
              ariaLabel: cancelAriaLabel ?? (cancelText ? undefined : t('common.cancel')),
              onClick: () => (onCancel ? onCancel() : onDismiss?.()),
            }}
            confirmButton={
              confirmText
                ? {
                    iconName: confirmIcon,
                    children: confirmText,
                    disabled: confirmDisabled,
                    ariaLabel: (confirmDisabled && confirmDisabledReason) || undefined,
                    onClick: () => onConfirm?.(),
                  }
                : undefined
            }
          />
          <div ref={body} className={styles.body}>
            <AlertFlashbar />
            {children}
          </div>
        </div>
      </FocusTrap>
    </OverlayPortal>
  );
}

/** Lets the page know while it is covered. */
function useFullscreenCount() {
  const dispatch = useStoreDispatch();
  useEffect(() => {
    dispatch(pushFullscreenModal());
    return () => {
      dispatch(popFullscreenModal());
    };
  }, [dispatch]);
}

/** So that keys and screen readers go on in the dialog, also when no field in it asks for the focus. */
function takeFocus(frame: HTMLElement | null) {
  if (frame && !frame.contains(document.activeElement)) frame.focus();
}

/** With nothing to focus in it, a long text scrolls by key only where it takes the focus itself. */
function useKeyScrolling() {
  const body = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!body.current) return;
    const { scrollHeight, clientHeight } = body.current;
    const isText = scrollHeight > clientHeight && !firstTabbable(body.current);
    body.current.tabIndex = isText ? 0 : -1;
  });
  return body;
}

import clsx from 'clsx';
import type { KeyboardEvent, ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { ComponentEvent, ModalDismissDetail, ModalProps } from '../../kit/index.ts';
import { AdapterModal } from '../adapters/AdapterModal.tsx';
import { AppButton } from '../buttons/AppButton.tsx';
import styles from './confirm-modal.module.css';

/** What both frames of a dialog have in common. */
export interface DialogFrameProps {
  header?: ReactNode;
  children?: ReactNode;
  /** The user wants it closed. The event tells how, unless it was the cancel button. */
  onDismiss?: (event?: ComponentEvent<ModalDismissDetail>) => void;
  onConfirm?: () => void;
  /** For the cancel button, in place of `onDismiss`. */
  onCancel?: () => void;
  /** Without it there is no such button. */
  cancelText?: string;
  confirmText?: string;
  confirmDisabled?: boolean;
  /** Read out in place of the label while the button is disabled. */
  confirmDisabledReason?: string;
  'data-cy'?: string;
}

export interface ConfirmModalProps extends DialogFrameProps {
  size?: ModalProps['size'];
  visible?: boolean;
  /** What it confirms is under way. */
  confirmLoading?: boolean;
  cancelButton?: ReactNode;
  confirmButton?: ReactNode;
  noFooter?: boolean;
  className?: string;
}

/** A dialog with a button to cancel and one to confirm. */
export function ConfirmModal({
  header,
  children,
  size = 'medium',
  visible = true,
  onDismiss,
  onConfirm,
  onCancel,
  cancelText,
  confirmText,
  confirmDisabled = false,
  confirmDisabledReason,
  confirmLoading = false,
  cancelButton,
  confirmButton,
  noFooter = false,
  className,
  'data-cy': dataCy,
}: ConfirmModalProps) {
  const { t } = useTranslation();
  const footer = (
    <div className={styles.footer}>
      {cancelButton ??
        (cancelText && (
          <AppButton
            variant="link"
            data-cy="modal-cancel"
            onClick={() => (onCancel ? onCancel() : onDismiss?.())}
          >
            {cancelText}
          </AppButton>
        ))}
      {confirmButton ?? (
        <AppButton
          variant="primary"
          data-cy={confirmLoading ? 'modal-confirm-loading' : 'modal-confirm'}
          disabled={confirmDisabled}
          loading={confirmLoading}
          ariaLabel={(confirmDisabled && confirmDisabledReason) || undefined}
          onClick={onConfirm && (() => onConfirm())}
        >
          {confirmText}
        </AppButton>
      )}
    </div>
  );
  return (
    <AdapterModal
      className={className}
      data-cy={dataCy}
      visible={visible}
      size={size}
      header={header}
      closeAriaLabel={t('common.close_modal')}
      footer={!noFooter && footer}
      onDismiss={onDismiss}
    >
      {/* biome-ignore lint/a11y/noStaticElementInteractions: it only hears what is typed in it */}
      <div
        className={clsx('qorui', styles.body)}
        onKeyDown={(event) => {
          const canConfirm = !noFooter && !confirmButton && !confirmDisabled && !confirmLoading;
          if (canConfirm && isEnterInTextField(event)) onConfirm?.();
        }}
      >
        {children}
      </div>
    </AdapterModal>
  );
}

/** Of every key that goes to a Japanese word, also of the Enter that accepts it. Safari tells no other way. */
const unfinishedWord = 229;

/** Lists of suggestions and unfinished words need the key. */
function isEnterInTextField({ key, target, currentTarget, nativeEvent }: KeyboardEvent): boolean {
  return (
    key === 'Enter' &&
    nativeEvent.keyCode !== unfinishedWord &&
    // Keys pressed in what this dialog opened arrive here as well.
    currentTarget.contains(target as Node) &&
    (target as Element).matches('input:is([type="text"], [type="password"]):not([role="combobox"])')
  );
}

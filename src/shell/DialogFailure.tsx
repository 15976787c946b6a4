/*
 * Shows a confirm dialog with a general error text, whose confirming button calls onRetry.
 */
import { useTranslation } from 'react-i18next';
import { ConfirmModal } from '../widgets/dialogs/ConfirmModal.tsx';
import type { HashDialogFrameProps } from '../widgets/hash-dialogs/dialog-props.ts';

/**
 * The frame's props are optional, so onDismiss may be missing; closing then does nothing, which is
 * why the call below is guarded.
 */
interface DialogFailureProps extends Partial<HashDialogFrameProps> {
  onRetry: () => void;
}

/** Stands in for a dialog that could not be loaded. */
export function DialogFailure({ onDismiss, onRetry }: DialogFailureProps) {
  const { t } = useTranslation();
  return (
    <ConfirmModal
      header={t('errors.app_crash_title')}
      cancelText={t('common.cancel')}
      confirmText={t('common.tryAgain')}
      onConfirm={onRetry}
      onDismiss={() => onDismiss?.()}
    >
      {t('errors.unexpected')}
    </ConfirmModal>
  );
}

/*
 * Puts a question between the wish to report an issue and the request that does so. The caller's
 * `onConfirm` is wrapped as a request for `useConfirmRequest`, which returns the handler and the
 * loading state of the confirm button. Cancelling calls `onDismiss` and sends nothing.
 */
import { useTranslation } from 'react-i18next';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { useConfirmRequest } from '../../widgets/dialogs/use-confirm-request.ts';

interface ReportIssueConfirmModalProps {
  /** Nothing can be sent now. */
  disabled: boolean;
  onConfirm: () => Promise<unknown>;
  onDismiss: () => void;
}

/** Asks before a healthy position is said to need maintenance. */
export function ReportIssueConfirmModal({
  disabled,
  onConfirm,
  onDismiss,
}: ReportIssueConfirmModalProps) {
  const { t } = useTranslation();
  // The dialog's button must get the `onConfirm` of this result, not the prop, or `loading` would
  // not follow the request.
  const confirmation = useConfirmRequest({ request: { doRequest: onConfirm }, onDismiss });
  return (
    <ConfirmModal
      data-cy="report-issue-modal"
      header={t('asset.state.report_issue_modal.title')}
      cancelText={t('common.cancel')}
      confirmText={t('asset.state.report_issue_modal.confirm')}
      confirmDisabled={disabled}
      confirmLoading={confirmation.loading}
      onConfirm={confirmation.onConfirm}
      onDismiss={() => onDismiss()}
    >
      {t('asset.state.report_issue_modal.description')}
    </ConfirmModal>
  );
}

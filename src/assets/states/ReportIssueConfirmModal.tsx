import { useTranslation } from 'react-i18next';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { useConfirmRequest } from '../../widgets/dialogs/use-confirm-request.ts';

interface ReportIssueConfirmModalProps {
  onConfirm: () => Promise<unknown>;
  onDismiss: () => void;
}

/** Asks before a healthy position is said to need maintenance. */
export function ReportIssueConfirmModal({ onConfirm, onDismiss }: ReportIssueConfirmModalProps) {
  const { t } = useTranslation();
  const isWriteDisabled = useWriteDisabled('ASSET_STATE_TRANSITION');
  const confirmation = useConfirmRequest({ request: { doRequest: () => onConfirm() }, onDismiss });
  return (
    <ConfirmModal
      data-cy="report-issue-modal"
      header={t('asset.state.report_issue_modal.title')}
      cancelText={t('common.cancel')}
      confirmText={t('asset.state.report_issue_modal.confirm')}
      confirmDisabled={isWriteDisabled}
      confirmLoading={confirmation.loading}
      onConfirm={confirmation.onConfirm}
      onDismiss={() => onDismiss()}
    >
      {t('asset.state.report_issue_modal.description')}
    </ConfirmModal>
  );
}

import { useTranslation } from 'react-i18next';
import { runRequestsInSequence } from '../../../core/service/execute.ts';
import {
  requestDeleteUserAccessRoleAssociation,
  type ZophPolicy,
} from '../../../core/service/people.ts';
import { useWriteDisabled } from '../../../widgets/containers/use-write-disabled.ts';
import { ConfirmModal } from '../../../widgets/dialogs/ConfirmModal.tsx';
import { useConfirmRequest } from '../use-confirm-request.ts';

interface RemoveUsersModalProps {
  policies: readonly ZophPolicy[];
  onDismiss?: () => void;
}

/** Takes several roles away, one after the other. The first failure ends it. */
export function RemoveUsersModal({ policies, onDismiss = () => {} }: RemoveUsersModalProps) {
  const { t } = useTranslation();
  const isWriteDisabled = useWriteDisabled('ZOPH_POLICY');
  const count = policies.length;
  const { loading, onConfirm } = useConfirmRequest({
    request: {
      doRequest: () =>
        runRequestsInSequence(
          requestDeleteUserAccessRoleAssociation,
          policies.map((policy) => ({ ZophPolicy: policy })),
        ),
    },
    successPhrase: 'policy.removed',
    successArgs: { count },
    onDismiss,
  });
  if (count === 0) return null;
  return (
    <ConfirmModal
      header={t('user.remove_multiple_modal_header', { count })}
      cancelText={t('common.cancel')}
      confirmText={t('common.remove')}
      confirmDisabled={isWriteDisabled}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={() => onDismiss()}
    >
      {t('user.remove_multiple_modal_body')}
    </ConfirmModal>
  );
}

import { useTranslation } from 'react-i18next';
import {
  requestDeleteUserAccessRoleAssociation,
  type User,
  type ZophPolicy,
} from '../../../core/service/people.ts';
import { useWriteDisabled } from '../../../widgets/containers/use-write-disabled.ts';
import { ConfirmModal } from '../../../widgets/dialogs/ConfirmModal.tsx';
import { getDisplayName } from '../display-name.ts';
import { useConfirmRequest } from '../use-confirm-request.ts';

interface RemoveUserModalProps {
  ZophPolicy?: ZophPolicy;
  onDismiss: () => void;
}

/** Takes a user's role on a site away. */
export function RemoveUserModal({ ZophPolicy: policy, onDismiss }: RemoveUserModalProps) {
  return policy?.User && <Removal policy={policy} user={policy.User} onDismiss={onDismiss} />;
}

interface RemovalProps {
  policy: ZophPolicy;
  user: User;
  onDismiss: () => void;
}

function Removal({ policy, user, onDismiss }: RemovalProps) {
  const { t } = useTranslation();
  const isWriteDisabled = useWriteDisabled('ZOPH_POLICY');
  const name = getDisplayName(user);
  const { loading, onConfirm } = useConfirmRequest({
    request: requestDeleteUserAccessRoleAssociation({ ZophPolicy: policy }),
    successPhrase: 'user.removed',
    successArgs: { name },
    onDismiss,
  });
  return (
    <ConfirmModal
      header={t('user.remove_modal_header', { name })}
      cancelText={t('common.cancel')}
      confirmText={t('common.remove')}
      confirmDisabled={isWriteDisabled}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={() => onDismiss()}
    >
      {t('user.remove_modal_body')}
    </ConfirmModal>
  );
}

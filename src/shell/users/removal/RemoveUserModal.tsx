/*
 * Confirms the removal of a single policy through RemovalModal, with the user's display name in
 * the header and in the success message.
 */
import { useTranslation } from 'react-i18next';
import type { ZophPolicy } from '../../../core/domain/people.ts';
import { getDisplayName } from '../display-name.ts';
import { RemovalModal } from './RemovalModal.tsx';

interface RemoveUserModalProps {
  ZophPolicy?: ZophPolicy;
  onDismiss: () => void;
}

/** Takes a user's role on a site away. */
export function RemoveUserModal({ ZophPolicy: policy, onDismiss }: RemoveUserModalProps) {
  const { t } = useTranslation();
  // Both the policy and its User can be absent; then there is nobody to name, and nothing is
  // shown.
  if (!policy?.User) return null;
  const name = getDisplayName(policy.User);
  return (
    <RemovalModal
      policies={[policy]}
      header={t('user.remove_modal_header', { name })}
      successPhrase="user.removed"
      successArgs={{ name }}
      onDismiss={onDismiss}
    >
      {t('user.remove_modal_body')}
    </RemovalModal>
  );
}

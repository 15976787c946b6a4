/*
 * Confirms the removal of several policies through RemovalModal, telling their number in place of
 * names.
 */
import { useTranslation } from 'react-i18next';
import type { ZophPolicy } from '../../../core/domain/people.ts';
import { RemovalModal } from './RemovalModal.tsx';

interface RemoveUsersModalProps {
  policies: readonly ZophPolicy[];
  onDismiss?: () => void;
}

/** Takes the roles of several users away. */
export function RemoveUsersModal({ policies, onDismiss = () => {} }: RemoveUsersModalProps) {
  const { t } = useTranslation();
  const count = policies.length;
  // useSelectionDialogs empties its policies when a dialog closes, so an empty list can arrive
  // here and shows nothing.
  if (count === 0) return null;
  return (
    <RemovalModal
      policies={policies}
      header={t('user.remove_multiple_modal_header', { count })}
      successPhrase="policy.removed"
      successArgs={{ count }}
      onDismiss={onDismiss}
    >
      {t('user.remove_multiple_modal_body')}
    </RemovalModal>
  );
}

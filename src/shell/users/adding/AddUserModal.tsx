import { useStoreSelector } from '../../../core/store/hooks.ts';
import { AddFoundUserModal } from './AddFoundUserModal.tsx';
import { AddNamedUserModal } from './AddNamedUserModal.tsx';
import type { AddUserProps } from './AddUserForm.tsx';

/** Gives a user a role on a site. */
export function AddUserModal({ SitePath, onDismiss }: AddUserProps) {
  // Users that come from groups cannot be searched.
  const isGroupBased = useStoreSelector(({ project }) => project?.UserPoolSource === 'GROUPS');
  const Modal = isGroupBased ? AddNamedUserModal : AddFoundUserModal;
  return <Modal SitePath={SitePath} onDismiss={onDismiss} />;
}

/*
 * Reports that a user was added, and then offers to send that user an invitation.
 * showUserAddedAlerts raises both alerts in this order, and showInvitationAlert can also be called
 * alone.
 */
import { showContentAlert, showSuccessAlert } from '../../../core/alerts.ts';
import type { AccessRole } from '../../../core/domain/people.ts';
import { InvitationEmailButton } from './InvitationEmailButton.tsx';
import styles from './invitation.module.css';

interface AddedUser {
  userName: string;
  roleName: string;
  roles: readonly AccessRole[];
  email: string | undefined;
}

export function showUserAddedAlerts({ userName, roleName, roles, email }: AddedUser): void {
  // A role that is not in the list, or has no DisplayName, is told by its roleName.
  const role = roles.find(({ Name }) => Name === roleName);
  void showSuccessAlert('user.add.success', { userName, roleName: role?.DisplayName ?? roleName });
  showInvitationAlert(email);
}

/** Nobody is told by the service that he was added. This stays until it is closed. */
export function showInvitationAlert(email: string | undefined): void {
  // Without an address no button is made, and the alert has its text alone.
  const button = email && (
    <span className={styles.action}>
      <InvitationEmailButton emails={[email]} />
    </span>
  );
  void showContentAlert([{ phrase: 'user.email.email_instructions_message' }, button], 'info', 0);
}

/*
 * Draws the button that opens the invitation mail for the addresses it is given, and leaves the
 * mail itself to useInvitationEmail. An empty list disables it, so no mail without recipients
 * starts here.
 */
import { useTranslation } from 'react-i18next';
import { AppButton } from '../../../widgets/buttons/AppButton.tsx';
import { useInvitationEmail } from './use-invitation-email.ts';

/** Invites the users of these addresses to the project. */
export function InvitationEmailButton({ emails }: { emails: readonly string[] }) {
  const { t } = useTranslation();
  const openEmail = useInvitationEmail(emails);
  return (
    <AppButton
      iconName="external"
      iconAlign="right"
      disabled={emails.length === 0}
      onClick={openEmail}
    >
      {t('user.email.email_instructions')}
    </AppButton>
  );
}

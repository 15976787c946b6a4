/*
 * Draws one role association as an entry of the phone list, with a menu for what may be done with
 * it. The signed-in user's own entry is marked. An entry that belongs to another site names that
 * site and has no menu. The menu opens the invitation mail directly, while editing and removal go
 * through dialogs that are given the policy.
 */
import { useTranslation } from 'react-i18next';
import { toLocationId } from '../../../core/domain/ids.ts';
import type { User, ZophPolicy } from '../../../core/domain/people.ts';
import { useStoreSelector } from '../../../core/store/hooks.ts';
import { useOffersChanges } from '../../../widgets/containers/use-offers-changes.ts';
import { ActionsMenu, createDialogEntry } from '../../../widgets/hash-dialogs/ActionsMenu.tsx';
import { useLocationInfo } from '../../../widgets/locations/use-location-info.ts';
import { MobileListItem } from '../../../widgets/phone-lists/MobileListItem.tsx';
import { getDisplayName } from '../display-name.ts';
import { useInvitationEmail } from '../invitation/use-invitation-email.ts';
import { getRoleLabel } from '../roles/role-labels.ts';
import { useOwnAdminPolicyLock } from '../roles/use-own-admin-policy-lock.ts';

/** A user's role in the list of phones. */
export function UserListItem({ policy }: { policy: ZophPolicy }) {
  const { t } = useTranslation();
  const canWrite = useOffersChanges('ZOPH_POLICY');
  // Two undefined names would match as well, but an entry without a User is not drawn.
  const isSelf = useStoreSelector(({ identity }) => identity.user?.Name === policy.User?.Name);
  const { isDifferentSite, siteDisplayName } = useLocationInfo(toLocationId(policy.SitePath));
  const { Path, User, ZophRoleName } = policy;
  // This has to come after the hooks, which React needs in the same order at each render.
  if (!User) return null;
  return (
    <MobileListItem
      dataCy={`policy-item-${Path}`}
      main={`${getDisplayName(User)}${isSelf ? ` (${t('user.details.me')})` : ''}`}
      subs={[
        getRoleLabel({ Name: ZophRoleName }, t),
        User.Email,
        isDifferentSite && siteDisplayName,
      ].filter(Boolean)}
      actionsButton={canWrite && !isDifferentSite && <UserMenu policy={policy} user={User} />}
    />
  );
}

function UserMenu({ policy, user }: { policy: ZophPolicy; user: User }) {
  const { t } = useTranslation();
  // A user without an address keeps the menu entry; the mail then opens with its recipients blank.
  const openInvitation = useInvitationEmail(user.Email ? [user.Email] : []);
  // The hook returns a test, which is applied to this policy at once. A locked policy keeps only
  // the invitation in its menu.
  const isLocked = useOwnAdminPolicyLock()(policy);
  const invitation = { value: 'resend', label: t('user.resend'), iconName: 'external' } as const;
  const changes = [
    { value: 'edit', label: t('user.edit') },
    { value: 'delete', label: t('user.remove') },
  ];
  return (
    <ActionsMenu
      id={policy.Path ?? ''}
      variant="overflow"
      ariaLabel={t('mobile_options.user')}
      options={isLocked ? [invitation] : [invitation, ...changes]}
      onClickActions={{ resend: openInvitation }}
      actionModals={{
        edit: createDialogEntry('editUsers', { ZophPolicy: policy }),
        delete: createDialogEntry('deleteUser', { ZophPolicy: policy }),
      }}
    />
  );
}

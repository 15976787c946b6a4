/*
 * Fills a header dropdown with the user's name and details, a way to the projects and the
 * sign-out. The items do not close the menu themselves: their clicks bubble up to HeaderDropdown,
 * which closes its panel after a click on a button.
 */
import { useTranslation } from 'react-i18next';
import { useHistory } from '../../core/router/router.tsx';
import { navigateToSignOut } from '../../core/session/session.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { getDisplayName } from '../users/display-name.ts';
import { DropdownMenuDivider, DropdownMenuItem, DropdownMenuSection } from './dropdown-menu.tsx';
import { HeaderDropdown } from './HeaderDropdown.tsx';
import styles from './header-dropdown.module.css';

export function UserMenu() {
  const { t } = useTranslation();
  const history = useHistory();
  // Missing until the identity has arrived. Meanwhile a general word for a user serves as the
  // label, and the note with email and name is left out, as its fields could not be read.
  const user = useStoreSelector(({ identity }) => identity.user);
  // The service tells the name a moment after the page is there.
  const displayName = user ? getDisplayName(user) : t('user.name', { count: 1 });
  return (
    <HeaderDropdown
      text={displayName}
      relativeTo="screen"
      maxWidth="60vw"
      data-cy="header-user-dropdown-menu"
    >
      <DropdownMenuSection>
        {displayName}
        {user && (
          <div className={styles.note}>
            {user.Email} ({user.Name})
          </div>
        )}
      </DropdownMenuSection>
      <DropdownMenuDivider />
      <DropdownMenuItem data-cy="view-projects-btn" onClick={() => history.push('/projects')}>
        {t('projects.view')}
      </DropdownMenuItem>
      <DropdownMenuItem data-cy="sign-out-btn" onClick={() => navigateToSignOut({ history })}>
        {t('login.sign_out')}
      </DropdownMenuItem>
    </HeaderDropdown>
  );
}

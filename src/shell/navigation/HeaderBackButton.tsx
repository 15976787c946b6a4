import { useTranslation } from 'react-i18next';
import { useHistory, useLocation } from '../../core/router/router.tsx';
import { HeaderButton } from '../../widgets/buttons/HeaderButton.tsx';
import { useNavigationMenuItems } from '../pages/navigation-items.ts';

/** Leads to the first page of the menu, and is not offered there. */
export function HeaderBackButton() {
  const { t } = useTranslation();
  const history = useHistory();
  const { pathname } = useLocation();
  const [home] = useNavigationMenuItems().items;
  if (!home || home.checkPathMatchesPage(pathname)) return null;
  return (
    <HeaderButton
      iconName="angle-left"
      variant="icon"
      ariaLabel={t('common.back')}
      data-cy="back"
      onClick={() => history.push(home.href.slice(1))}
    />
  );
}

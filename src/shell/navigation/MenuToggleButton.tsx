/*
 * Renders the menu icon of the header, which keeps no state and passes each click on to
 * toggleNavigation.
 */
import type { Ref } from 'react';
import { useTranslation } from 'react-i18next';
import { HeaderButton } from '../../widgets/buttons/HeaderButton.tsx';

interface MenuToggleButtonProps {
  /**
   * Goes on to the button, so that the owner can reach its element.
   */
  ref?: Ref<HTMLButtonElement>;
  toggleNavigation: () => void;
}

export function MenuToggleButton({ ref, toggleNavigation }: MenuToggleButtonProps) {
  const { t } = useTranslation();
  return (
    <HeaderButton
      ref={ref}
      iconName="menu"
      variant="icon"
      ariaLabel={t('common.menu')}
      ariaExpanded={false}
      data-cy="toggle-menu"
      onClick={toggleNavigation}
    />
  );
}

import { useState } from 'react';
import { KeyboardKeyCodes } from '../../../../foundation/base/keys.ts';
import { useComponentStrings } from '../../../../foundation/base/strings.ts';
import type { MenuUtility, TopNavigationItem } from '../TopNavigation.tsx';
import { OverflowMenuDropdownView } from './OverflowMenuDropdownView.tsx';
import { OverflowMenuUtilitiesView } from './OverflowMenuUtilitiesView.tsx';
import styles from './overflow-menu.module.css';

interface TopNavigationOverflowMenuProps {
  headerText: string | undefined;
  dismissIconAriaLabel: string | undefined;
  backIconAriaLabel: string | undefined;
  items?: readonly TopNavigationItem[];
  onClose: () => void;
}

/** Shows on the whole screen what the bar has no room for. */
export function TopNavigationOverflowMenu({
  headerText,
  dismissIconAriaLabel,
  backIconAriaLabel,
  items = [],
  onClose,
}: TopNavigationOverflowMenuProps) {
  const strings = useComponentStrings('top-navigation');
  const dismissLabel = strings(
    'i18nStrings.overflowMenuDismissIconAriaLabel',
    dismissIconAriaLabel,
  );
  /** The menu that is shown in place of the utilities. */
  const [openMenu, setOpenMenu] = useState<MenuUtility>();
  /** The utility whose menu it is, or was. */
  const [utilityIndex, setUtilityIndex] = useState<number>();
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the controls inside have the focus
    <div
      className={styles['overflow-menu']}
      onKeyUp={({ keyCode }) => keyCode === KeyboardKeyCodes.escape && onClose()}
    >
      {openMenu ? (
        <OverflowMenuDropdownView
          {...{ dismissLabel, onClose }}
          definition={openMenu}
          backLabel={strings('i18nStrings.overflowMenuBackIconAriaLabel', backIconAriaLabel)}
          onBack={() => setOpenMenu(undefined)}
        />
      ) : (
        <OverflowMenuUtilitiesView
          {...{ items, dismissLabel, onClose }}
          headerText={strings('i18nStrings.overflowMenuTitleText', headerText)}
          focusIndex={utilityIndex}
          onOpenMenu={(definition, index) => {
            setOpenMenu(definition);
            setUtilityIndex(index);
          }}
        />
      )}
    </div>
  );
}

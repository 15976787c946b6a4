/*
 * Switches the full-screen overflow menu between two views: the list of utilities and the items of
 * one menu among them. Opening a menu stores its position and sets a flag, and going back clears
 * just the flag, so the list still knows which utility to focus. Releasing Escape anywhere inside
 * closes the menu from either view.
 */
import { useState } from 'react';
import { KeyboardKeyCodes } from '../../../../foundation/base/keys.ts';
import { useComponentStrings } from '../../../../foundation/base/strings.ts';
import type { TopNavigationItem } from '../TopNavigation.tsx';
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
  /** The utility whose menu is shown in place of them all, or was. */
  const [utilityIndex, setUtilityIndex] = useState(-1);
  // Kept apart from the position because going back must hide the menu without losing the place to
  // which the focus returns.
  const [isMenuShown, setIsMenuShown] = useState(false);
  // Looked up anew on each render, so an open menu follows changes in items. At -1, or when items
  // has become shorter, it is undefined and the list of utilities is shown instead.
  const utility = items[utilityIndex];
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the controls inside have the focus
    <div
      className={styles['overflow-menu']}
      onKeyUp={({ keyCode }) => keyCode === KeyboardKeyCodes.escape && onClose()}
    >
      {isMenuShown && utility?.type === 'menu-dropdown' ? (
        <OverflowMenuDropdownView
          {...{ dismissLabel, onClose }}
          definition={utility}
          backLabel={strings('i18nStrings.overflowMenuBackIconAriaLabel', backIconAriaLabel)}
          onBack={() => setIsMenuShown(false)}
        />
      ) : (
        <OverflowMenuUtilitiesView
          {...{ items, dismissLabel, onClose }}
          headerText={strings('i18nStrings.overflowMenuTitleText', headerText)}
          focusIndex={utilityIndex}
          onOpenMenu={(index) => {
            // Both updates land in one render, so the menu view doesn't appear with the position
            // of an earlier one.
            setUtilityIndex(index);
            setIsMenuShown(true);
          }}
        />
      )}
    </div>
  );
}

/*
 * Draws the bar twice: once in the header, as the layout allows, and once complete but hidden in a
 * portal. `useTopNavigationFit` holds refs to both and gives back the breakpoint, the layout and
 * the search state. The layout then decides what the visible bar leaves out and which utilities
 * the overflow menu lists. Whether that menu is open is kept here, since the trigger is in the bar
 * and the drawer below it.
 */
import clsx from 'clsx';
import { useRef, useState } from 'react';
import { useEffectOnUpdate } from '../../../foundation/base/effects.ts';
import { isFocusFree } from '../../../foundation/base/focus.tsx';
import { rejectScriptUrl } from '../../../foundation/base/links.ts';
import { BodyPortal } from '../../../foundation/base/portal.tsx';
import {
  type InternalProps,
  pickRootAttributes,
} from '../../../foundation/base/public-component.ts';
import {
  usePortalContextClasses,
  VisualContextWrapper,
} from '../../../foundation/base/visual-context.tsx';
import { TopNavigationOverflowMenu } from './overflow-menu/TopNavigationOverflowMenu.tsx';
import type { TopNavigationProps } from './TopNavigation.tsx';
import { TopNavigationBar } from './TopNavigationBar.tsx';
import styles from './top-navigation.module.css';
import { useTopNavigationFit } from './use-top-navigation-fit.ts';

export function TopNavigationCore({
  __internalRootRef,
  identity,
  search,
  utilities = [],
  i18nStrings,
  ...props
}: TopNavigationProps & InternalProps) {
  // The identity link doesn't check its address itself, so this one call covers both bars.
  rejectScriptUrl('TopNavigation', identity.href);
  const fit = useTopNavigationFit({ identity, search, utilities });
  const { breakpoint, responsiveState, isSearchExpanded, onSearchUtilityClick } = fit;
  const { hideUtilities } = responsiveState;
  // The hidden copy is mounted outside the context wrapper, so it needs the context's classes
  // again to be styled, and measured, like the visible bar.
  const contextClasses = usePortalContextClasses(fit.mainRef);

  const hasMenuTrigger = !!hideUtilities && !isSearchExpanded;
  const [wantsMenu, setWantsMenu] = useState(false);
  const [hadMenuTrigger, setHadMenuTrigger] = useState(hasMenuTrigger);
  // Resets the wish during rendering as soon as the trigger comes or goes. Otherwise a menu left
  // open when the bar grew wide would open by itself once the bar got narrow again.
  if (hadMenuTrigger !== hasMenuTrigger) {
    setHadMenuTrigger(hasMenuTrigger);
    setWantsMenu(false);
  }
  // Also holds in the very render in which the trigger goes, before the reset has taken effect.
  const isMenuOpen = wantsMenu && hasMenuTrigger;
  // Serves as `onClose` too: the menu is mounted only while open, so from there the toggle closes
  // it.
  const toggleMenu = () => setWantsMenu(!wantsMenu);
  const menuTrigger = useRef<HTMLButtonElement>(null);
  // Gives the focus back to the trigger after closing. If the trigger has gone as well, its ref is
  // null and nothing gets focused.
  useEffectOnUpdate(() => {
    // The owner may have sent the focus on already, in answer to what was chosen.
    if (!isMenuOpen && isFocusFree(menuTrigger.current)) menuTrigger.current?.focus();
  }, [isMenuOpen]);

  // Both bars must get the same content and breakpoint, or the measured widths wouldn't match what
  // is shown. The hidden one gets no layout and no handlers.
  const shared = { identity, search, utilities, breakpoint, i18nStrings };
  const barClasses = clsx(
    styles['top-navigation'],
    breakpoint === 'default' && styles.narrow,
    breakpoint === 'xxs' && styles.medium,
  );
  return (
    <div {...pickRootAttributes(props)} ref={__internalRootRef}>
      <VisualContextWrapper contextName="top-navigation">
        <header ref={fit.mainRef} className={barClasses}>
          <TopNavigationBar
            {...{ ...shared, isSearchExpanded, isMenuOpen, onSearchUtilityClick }}
            layout={responsiveState}
            menuTriggerRef={menuTrigger}
            onMenuTriggerClick={toggleMenu}
          />
        </header>
        <BodyPortal>
          <div className={contextClasses}>
            <div
              ref={fit.virtualRef}
              aria-hidden="true"
              className={clsx(barClasses, styles.virtual, styles.hidden)}
            >
              <TopNavigationBar {...shared} />
            </div>
          </div>
        </BodyPortal>
        {isMenuOpen && (
          <div className={styles['overflow-menu-drawer']}>
            <TopNavigationOverflowMenu
              headerText={i18nStrings?.overflowMenuTitleText}
              dismissIconAriaLabel={i18nStrings?.overflowMenuDismissIconAriaLabel}
              backIconAriaLabel={i18nStrings?.overflowMenuBackIconAriaLabel}
              items={utilities.filter(
                (utility, index) =>
                  hideUtilities?.includes(index) && !utility.disableUtilityCollapse,
              )}
              onClose={toggleMenu}
            />
          </div>
        )}
      </VisualContextWrapper>
    </div>
  );
}

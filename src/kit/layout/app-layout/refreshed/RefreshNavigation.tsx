/*
 * Keeps two nav elements side by side in one container, the panel itself and a strip with the open
 * button, and lets PhasedTransition animate between them. The open state decides which of the two
 * is hidden from assistive technology and which one receives the transition's ref. In narrow
 * windows the strip is left out, because the mobile toolbar has the button. Both buttons and link
 * clicks report through handleNavigationClick.
 */
import clsx from 'clsx';
import { PhasedTransition } from '../../../foundation/base/transition.tsx';
import covered from '../frame/covered.module.css';
import markers from '../frame/markers.module.css';
import { PanelCloseButton } from '../frame/PanelCloseButton.tsx';
import { isOnLink, PanelToggleDefinitions } from '../frame/panel-toggles.ts';
import { useRefreshLayoutState } from './layout-state.ts';
import { pxVariables } from './px-variables.ts';
import { RefreshTriggerButton } from './RefreshTriggerButton.tsx';
import styles from './side-columns.module.css';

/** The first column: the navigation, or the button that opens it. */
export function RefreshNavigation() {
  const layout = useRefreshLayoutState();
  const { isMobile, isNavigationOpen: isOpen, handleNavigationClick: toggle } = layout;
  if (layout.navigationHide) return null;
  // The labels come from the shared toggle definitions: one for the panel, one for opening and one
  // for closing.
  const labels = PanelToggleDefinitions.navigation.getLabels(layout.ariaLabels);
  // An overlay alone doesn't block the column, since the open navigation may be that overlay. It
  // is blocked when it is closed, or when the tools are open as well. With the navigation open and
  // the tools closed this is false, and the panel stays usable.
  const isBehindOther =
    layout.hasDrawerViewportOverlay && (!isOpen || (layout.isToolsOpen && !layout.toolsHide));
  // The ref moves to the element that is coming into view: the panel when opening, the strip when
  // closing. The animating class follows the same split, 'entering' for the panel and 'exiting'
  // for the strip. In narrow windows a closed navigation has no strip, so the ref is attached to
  // nothing.
  return (
    <PhasedTransition in={isOpen}>
      {(phase, ref) => (
        <div
          className={clsx(
            styles['navigation-container'],
            !isOpen && markers['drawer-closed'],
            layout.disableBodyScroll && styles['disable-body-scroll'],
            isBehindOther && covered.unfocusable,
          )}
          style={pxVariables({ navigationWidth: layout.navigationWidth })}
        >
          {!isMobile && (
            <nav
              ref={isOpen ? undefined : ref}
              aria-hidden={isOpen}
              className={clsx(
                styles['show-navigation'],
                phase === 'exiting' && styles.animating,
                isOpen && styles['is-navigation-open'],
              )}
            >
              <RefreshTriggerButton
                ref={layout.navigationRefs.toggle}
                className={markers['navigation-toggle']}
                ariaLabel={labels.openLabel}
                ariaExpanded={isOpen ? undefined : false}
                iconName="menu"
                onClick={() => toggle(true)}
              />
            </nav>
          )}
          <nav
            ref={isOpen ? ref : undefined}
            aria-label={labels.mainLabel}
            aria-hidden={!isOpen}
            className={clsx(
              styles.navigation,
              markers.navigation,
              phase === 'entering' && styles.animating,
              isOpen && styles['is-navigation-open'],
            )}
            onClick={(click) => {
              // In narrow windows a click on a link also closes the panel. Other clicks inside it,
              // and link clicks in wide windows, leave it open.
              if (isMobile && isOnLink(click)) toggle(false);
            }}
          >
            <div className={styles['animated-content']}>
              <PanelCloseButton
                ref={layout.navigationRefs.close}
                className={markers['navigation-close']}
                ariaLabel={labels.closeLabel}
                iconName={isMobile ? 'close' : 'angle-left'}
                onClick={() => toggle(false)}
              />
              {layout.navigation}
            </div>
          </nav>
        </div>
      )}
    </PhasedTransition>
  );
}

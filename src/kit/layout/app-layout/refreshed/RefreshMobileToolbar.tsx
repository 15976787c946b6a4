/*
 * Renders the bar that replaces the desktop triggers in narrow windows: a navigation button, the
 * breadcrumbs, and either the drawers' buttons or a single tools button. The buttons here just
 * open the navigation and the tools, while closing is left to the close buttons inside those
 * panels. Once a drawer overlays the viewport, the bar turns unfocusable and its navigation and
 * tools buttons are disabled.
 */
import clsx from 'clsx';
import { visualContextClassName } from '../../../foundation/base/visual-context.tsx';
import { ButtonCore } from '../../../foundation/button/ButtonCore.tsx';
import covered from '../frame/covered.module.css';
import markers from '../frame/markers.module.css';
import { useRefreshLayoutState } from './layout-state.ts';
import styles from './mobile-toolbar.module.css';
import { RefreshMobileDrawerTriggers } from './RefreshMobileDrawerTriggers.tsx';

/** In narrow windows: what opens the panels, and where on the site the page is. */
export function RefreshMobileToolbar() {
  const layout = useRefreshLayoutState();
  // A drawers list, even an empty one, suppresses the tools button below, in line with
  // RefreshTools, which also gives way to it.
  const { ariaLabels, breadcrumbs, drawers, navigationHide, toolsHide } = layout;
  // The navigation and tools wrappers are hidden from assistive technology while their panel is
  // open, as the panel then offers its own close button.
  const { isNavigationOpen, isToolsOpen, hasDrawerViewportOverlay: isCovered } = layout;
  // The length is tested because an empty list gives the bar nothing to show. With navigation and
  // tools hidden, no breadcrumbs and drawers set to [], this is false and no bar appears.
  const hasUse = !navigationHide || !!breadcrumbs || !toolsHide || !!drawers?.length;
  // Depends on isMobile just as the desktop triggers depend on its opposite, so
  // navigationRefs.toggle and toolsRefs.toggle have at most one holder at a time.
  if (!layout.isMobile || layout.__embeddedViewMode || !hasUse) return null;
  return (
    <section
      className={clsx(
        styles['mobile-toolbar'],
        markers['mobile-bar'],
        breadcrumbs && styles['has-breadcrumbs'],
        isCovered && covered.unfocusable,
        visualContextClassName('content-header'),
      )}
    >
      {!navigationHide && (
        <nav
          aria-hidden={isNavigationOpen}
          className={clsx(
            styles['mobile-toolbar-nav'],
            !isNavigationOpen && markers['drawer-closed'],
          )}
        >
          <ButtonCore
            ref={layout.navigationRefs.toggle}
            className={markers['navigation-toggle']}
            variant="icon"
            iconName="menu"
            formAction="none"
            ariaLabel={ariaLabels?.navigationToggle}
            ariaExpanded={isNavigationOpen ? undefined : false}
            disabled={isCovered}
            onClick={() => layout.handleNavigationClick(true)}
            __nativeAttributes={{ 'aria-haspopup': isNavigationOpen ? undefined : true }}
          />
        </nav>
      )}
      {breadcrumbs && (
        <div className={clsx(styles['mobile-toolbar-breadcrumbs'], markers.breadcrumbs)}>
          {breadcrumbs}
        </div>
      )}
      <RefreshMobileDrawerTriggers />
      {!drawers && !toolsHide && (
        <aside
          aria-hidden={isToolsOpen}
          aria-label={ariaLabels?.tools}
          className={clsx(styles['mobile-toolbar-tools'], !isToolsOpen && markers['drawer-closed'])}
        >
          <ButtonCore
            ref={layout.toolsRefs.toggle}
            className={markers['tools-toggle']}
            variant="icon"
            iconName="status-info"
            formAction="none"
            ariaLabel={ariaLabels?.toolsToggle}
            ariaExpanded={isToolsOpen}
            disabled={isCovered}
            onClick={() => layout.handleToolsClick(true)}
            __nativeAttributes={{ 'aria-haspopup': true }}
          />
        </aside>
      )}
    </section>
  );
}

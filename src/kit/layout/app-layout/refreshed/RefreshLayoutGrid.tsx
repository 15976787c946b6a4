/*
 * Renders the main element that holds the sections and translates the layout state into class
 * names and custom properties for the stylesheet. It places nothing by itself: the children come
 * in from outside, and the classes tell the grid which of them to expect. Conditions here
 * therefore have to match those under which the sections render.
 */
import clsx from 'clsx';
import type { ReactNode } from 'react';
import markers from '../frame/markers.module.css';
import styles from './grid.module.css';
import { useRefreshLayoutState } from './layout-state.ts';
import { pxVariables } from './px-variables.ts';

/** The page as five columns and ten rows. */
export function RefreshLayoutGrid({ children }: { children: ReactNode }) {
  const layout = useRefreshLayoutState();
  const { disableBodyScroll, hasNotificationsContent, headerHeight, footerHeight } = layout;
  // The same test as in RefreshBreadcrumbs, since in narrow windows the breadcrumbs move to the
  // toolbar and take no row here.
  const hasBreadcrumbs = !!layout.breadcrumbs && !layout.isMobile;
  const hasHeader = !!layout.contentHeader;
  // The left gap appears when the navigation is open or hidden altogether, that is, when no column
  // with its open button stands there. The right gap likewise needs an open drawer or no triggers.
  // A content width of 0 means none was set: it becomes undefined for the variables, and for the
  // maximum the class is left out too.
  return (
    <main
      ref={layout.layoutElement}
      className={clsx(
        markers.root,
        disableBodyScroll && markers['disable-body-scroll-root'],
        styles.layout,
        styles[
          `content-first-child-${firstChild(hasNotificationsContent, hasBreadcrumbs, hasHeader)}`
        ],
        styles[`content-type-${layout.contentType}`],
        styles[`split-panel-position-${layout.splitPanelPosition}`],
        disableBodyScroll && styles['disable-body-scroll'],
        layout.disableContentPaddings && styles['disable-content-paddings'],
        hasBreadcrumbs && styles['has-breadcrumbs'],
        (layout.isNavigationOpen || layout.navigationHide) && styles['has-content-gap-left'],
        (layout.drawersTriggerCount === 0 || layout.hasOpenDrawer) &&
          styles['has-content-gap-right'],
        hasHeader && styles['has-header'],
        layout.maxContentWidth > 0 && styles['has-max-content-width'],
        layout.splitPanelDisplayed && styles['has-split-panel'],
        layout.hasStickyBackground && styles['has-sticky-background'],
        layout.stickyNotifications && hasNotificationsContent && styles['has-sticky-notifications'],
        layout.isBackgroundOverlapDisabled && styles['is-overlap-disabled'],
        layout.__embeddedViewMode && styles['is-hide-mobile-toolbar'],
      )}
      style={pxVariables({
        headerHeight,
        footerHeight,
        layoutWidth: layout.layoutWidth,
        mainOffsetLeft: layout.mainOffsetLeft,
        notificationsHeight: layout.notificationsHeight,
        maxContentWidth: layout.maxContentWidth || undefined,
        minContentWidth: layout.minContentWidth || undefined,
      })}
    >
      {children}
    </main>
  );
}

function firstChild(hasNotifications: boolean, hasBreadcrumbs: boolean, hasHeader: boolean) {
  // The order of the tests is the order from top to bottom, so the first hit is the topmost
  // section. With breadcrumbs and a header but no notifications the result is 'breadcrumbs', and
  // with none of the three it is 'main'.
  if (hasNotifications) return 'notifications';
  if (hasBreadcrumbs) return 'breadcrumbs';
  return hasHeader ? 'header' : 'main';
}

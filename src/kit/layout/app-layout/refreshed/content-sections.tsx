/*
 * Provides the sections that fill the grid from the background band down to the main content. Each
 * reads the shared layout state for itself and takes no props, and those without anything to show
 * return null, so they can be rendered unconditionally. RefreshLayoutGrid derives its classes from
 * the same state, which means that a changed condition here needs the same change there.
 */
import clsx from 'clsx';
import { visualContextClassName } from '../../../foundation/base/visual-context.tsx';
import covered from '../frame/covered.module.css';
import markers from '../frame/markers.module.css';
import styles from './content-sections.module.css';
import { useRefreshLayoutState } from './layout-state.ts';
import { pxVariables } from './px-variables.ts';

/**
 * The class for the visual context of the band. The band and the sections lying on it share it,
 * while the main content goes without.
 */
const onDarkBand = visualContextClassName('content-header');

/** The dark band behind everything above the content, and behind its top. */
export function RefreshBackground() {
  const layout = useRefreshLayoutState();
  const { breadcrumbs, hasNotificationsContent, hasBackgroundOverlap, isMobile } = layout;
  const hasBreadcrumbs = !!breadcrumbs && !isMobile;
  // One reason is enough to draw the band: notifications with content, breadcrumbs outside the
  // toolbar, or content that reaches up into it. A header alone does not count.
  if (!hasNotificationsContent && !hasBreadcrumbs && !hasBackgroundOverlap) return null;
  return (
    <div className={clsx(styles.background, onDarkBand)}>
      <div className={styles['scrolling-background']} />
      {!isMobile && layout.hasStickyBackground && (
        <div
          className={clsx(
            styles['sticky-background'],
            layout.stickyNotifications && styles['has-sticky-notifications'],
          )}
        />
      )}
    </div>
  );
}

export function RefreshNotifications() {
  const layout = useRefreshLayoutState();
  // Tests whether notifications were passed, not hasNotificationsContent. The wrapper thus exists
  // even while that flag is false, and the ref on the inner element stays attached.
  if (!layout.notifications) return null;
  return (
    <section
      // biome-ignore lint/a11y/noRedundantRoles: without a label a section has no role
      role="region"
      aria-label={layout.ariaLabels?.notifications}
      className={clsx(
        styles.notifications,
        markers.notifications,
        layout.stickyNotifications && styles['sticky-notifications'],
        layout.hasDrawerViewportOverlay && covered.unfocusable,
        onDarkBand,
      )}
    >
      <div ref={layout.notificationsElement}>{layout.notifications}</div>
    </section>
  );
}

/** In narrow windows they stand in the toolbar. */
export function RefreshBreadcrumbs() {
  const layout = useRefreshLayoutState();
  // The grid's hasBreadcrumbs is the exact counterpart of this test. If they differed, the grid
  // would expect a row that isn't there, or miss one that is.
  if (!layout.breadcrumbs || layout.isMobile) return null;
  return (
    <div
      className={clsx(
        styles.breadcrumbs,
        markers.breadcrumbs,
        layout.hasStickyBackground && styles['has-sticky-background'],
        onDarkBand,
      )}
    >
      {layout.breadcrumbs}
    </div>
  );
}

export function RefreshHeader() {
  const layout = useRefreshLayoutState();
  // Matches hasHeader in the grid, which names the header as first child when neither
  // notifications nor breadcrumbs stand above it.
  if (!layout.contentHeader) return null;
  return (
    <header
      className={clsx(
        styles.content,
        layout.breadcrumbs && styles['has-breadcrumbs'],
        layout.hasNotificationsContent && styles['has-notifications-content'],
        layout.hasDrawerViewportOverlay && covered.unfocusable,
        onDarkBand,
      )}
    >
      {layout.contentHeader}
    </header>
  );
}

export function RefreshMain() {
  // Unlike its neighbours this section has no early return, so mainElement has an element to refer
  // to even when there is no content.
  const layout = useRefreshLayoutState();
  // The footer's share is taken off the bottom offset, leaving the height for the split panel: an
  // offset of 340 with a footer of 40 gives 300. The state classes let the styles react to
  // whatever is open around the content.
  return (
    <div
      ref={layout.mainElement}
      className={clsx(
        styles.container,
        markers.content,
        styles[`split-panel-position-${layout.splitPanelPosition}`],
        layout.disableContentPaddings && styles['disable-content-paddings'],
        layout.splitPanelDisplayed && styles['has-split-panel'],
        layout.isNavigationOpen && styles['is-navigation-open'],
        layout.isToolsOpen && styles['is-tools-open'],
        layout.activeDrawer && styles['has-active-drawer'],
        layout.isSplitPanelOpen && styles['is-split-panel-open'],
        layout.hasDrawerViewportOverlay && covered.unfocusable,
      )}
      style={pxVariables({ splitPanelHeight: layout.offsetBottom - layout.footerHeight })}
    >
      {layout.content}
    </div>
  );
}

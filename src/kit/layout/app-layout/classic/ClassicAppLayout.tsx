/*
 * Draws the classic frame from what `useClassicLayout` returns. Sizes, open states and refs go
 * down to the panels as props, and presses come back up through the hook's handlers, so this
 * component keeps no state of its own. Drawers and the plain tools panel exclude each other: a
 * list of drawers replaces the panel. The split panel is given once to `SplitPanelHost`, which
 * wraps the row, and appears where a `SplitPanelPlace` is drawn, either under the content or
 * beside it.
 */
import clsx from 'clsx';
import { InternalToolsDrawerId } from '../drawers/drawer-items.ts';
import covered from '../frame/covered.module.css';
import type { AppLayoutCoreProps } from '../frame/layout-props.ts';
import markers from '../frame/markers.module.css';
import { NotificationsSlot } from '../frame/NotificationsSlot.tsx';
import { isOnLink, PanelToggleDefinitions } from '../frame/panel-toggles.ts';
import { StickyOffsetsContext } from '../frame/sticky-offsets.ts';
import { SideSplitPanelDrawer } from '../split-panel/SideSplitPanelDrawer.tsx';
import { SplitPanelHost, SplitPanelPlace } from '../split-panel/SplitPanelHost.tsx';
import { useLayoutHandle } from '../state/use-layout-handle.ts';
import { ClassicActiveDrawer } from './ClassicActiveDrawer.tsx';
import { ClassicContentWrapper } from './ClassicContentWrapper.tsx';
import { ClassicMobileToolbar } from './ClassicMobileToolbar.tsx';
import { ClassicSidePanel } from './ClassicSidePanel.tsx';
import styles from './classic-layout.module.css';
import { DrawerTriggersBar } from './DrawerTriggersBar.tsx';
import { useClassicLayout } from './use-classic-layout.ts';

/** The frame as a row: navigation, content, split panel, tools or drawers. */
export function ClassicAppLayout(props: AppLayoutCoreProps) {
  // These defaults serve the drawing below only. The hook is given `props` as they came, so a
  // default changed here does not reach it.
  const {
    contentType = 'default',
    disableBodyScroll = false,
    disableContentPaddings = false,
    navigationHide = false,
    toolsHide = false,
    breadcrumbs,
    contentHeader,
    notifications,
    splitPanel,
  } = props;
  // The refs in `elements` have to be put on the nodes below. Those for the mobile bar and the
  // notifications stay empty while these parts are not drawn.
  const layout = useClassicLayout(props);
  const { isMobile, ariaLabels, elements, headerHeight, footerHeight } = layout;
  // The checks below ask whether `drawers` is there, not how long it is: an empty array would
  // still keep the plain tools panel away, while the bar of triggers also needs `hasDrawers`. With
  // no drawer open `activeDrawerId` is null, which is turned into undefined for the panel's `id`.
  const { drawers, activeDrawer, activeDrawerId, drawersFocus } = layout;
  // Fills the page's ref with calls such as `openTools`. It needs `isMobile` because closing the
  // navigation "if necessary" does nothing in a wide window.
  useLayoutHandle(props.ref, isMobile, layout, layout.splitPanel);

  // Shared by the side panels and the bar of triggers, so that they all end at the same edges.
  // With a header of 40px and a footer of 60px, a panel's content starts 40 from the top and stops
  // 60 from the bottom.
  const offsets = { topOffset: headerHeight, bottomOffset: footerHeight };
  // Compared with `bottom` and `side` below, so at most one place for the split panel exists at a
  // time. Both places lie inside the same host, which has to stay mounted while the position
  // changes, or what the user typed in the panel could be lost.
  const { position } = layout.splitPanelHost;
  // In a narrow window the breadcrumbs belong to the toolbar, so they must not be drawn here as
  // well. The flag also decides the padding: without breadcrumbs the content's header gets extra
  // room at the top, if no notifications take up height, and without either the content itself
  // gets it.
  const hasBreadcrumbs = !!breadcrumbs && !isMobile;
  // The header row and the content get the same type and width, which keeps their edges in line.
  // The content adds `disablePaddings`, and with it the wrapper ignores these widths.
  const wrapperProps = {
    contentType,
    isMobile,
    contentWidthStyles: layout.contentWidthStyles,
  };

  // On a phone an open panel makes the toolbar and the main part unfocusable, so the keyboard
  // can't reach what is covered. With `disableBodyScroll` the main part scrolls instead of the
  // page, and sticky notifications then count from its own top, hence the offset of 0. The drawer
  // panel is passed `isOpen` at all times, as a missing `activeDrawer` hides it, and it has no
  // open button because the triggers do that work. Its `onToggle` ignores the argument: the panel
  // can only ask to be closed, which means choosing null.
  return (
    <div
      ref={elements.root}
      className={clsx(styles.root, markers.root, disableBodyScroll && styles['root-no-scroll'])}
      style={layout.contentHeightStyle}
    >
      {layout.hasToolbar && (
        <ClassicMobileToolbar
          {...{ ariaLabels, navigationHide, toolsHide, drawers, activeDrawerId }}
          toggleRefs={{
            navigation: layout.navigationFocus.refs.toggle,
            tools: layout.toolsFocus.refs.toggle,
            drawers: drawersFocus.refs.toggle,
          }}
          topOffset={headerHeight}
          anyPanelOpen={layout.isAnyPanelOpen}
          unfocusable={layout.isAnyPanelOpen}
          onNavigationOpen={() => layout.handleNavigationClick(true)}
          onToolsOpen={() => layout.handleToolsClick(true)}
          onDrawerChange={layout.chooseDrawer}
          mobileBarRef={elements.mobileBar}
        >
          {breadcrumbs}
        </ClassicMobileToolbar>
      )}
      <SplitPanelHost {...layout.splitPanelHost} splitPanel={splitPanel}>
        <div className={clsx(styles.layout, disableBodyScroll && styles['layout-no-scroll'])}>
          {!navigationHide && (
            <ClassicSidePanel
              type="navigation"
              contentClassName={markers.navigation}
              toggleClassName={markers['navigation-toggle']}
              closeClassName={markers['navigation-close']}
              ariaLabels={PanelToggleDefinitions.navigation.getLabels(ariaLabels)}
              width={layout.navigationWidth}
              {...offsets}
              isMobile={isMobile}
              isOpen={layout.isNavigationOpen}
              toggleRefs={layout.navigationFocus.refs}
              onToggle={layout.handleNavigationClick}
              onClick={(click) => {
                // In a narrow window the navigation covers the page that the link leads to, so it
                // has to make way. In a wide one it stands beside the content and stays open.
                if (isMobile && isOnLink(click)) layout.handleNavigationClick(false);
              }}
            >
              {props.navigation}
            </ClassicSidePanel>
          )}
          <main
            ref={elements.main}
            className={clsx(
              styles['layout-main'],
              disableBodyScroll && [
                styles['layout-main-scrollable'],
                markers['disable-body-scroll-root'],
              ],
              isMobile && layout.isAnyPanelOpen && covered.unfocusable,
            )}
          >
            <div style={{ marginBottom: layout.marginBottom }}>
              {notifications && (
                <NotificationsSlot
                  ref={elements.notifications}
                  testUtilsClassName={markers.notifications}
                  labels={ariaLabels}
                  disableContentPaddings={disableContentPaddings}
                  topOffset={disableBodyScroll ? 0 : headerHeight}
                  sticky={layout.areNotificationsSticky}
                >
                  {notifications}
                </NotificationsSlot>
              )}
              {(hasBreadcrumbs || contentHeader) && (
                <ClassicContentWrapper {...wrapperProps}>
                  {hasBreadcrumbs && (
                    <div className={clsx(markers.breadcrumbs, styles['breadcrumbs-desktop'])}>
                      {breadcrumbs}
                    </div>
                  )}
                  {contentHeader && (
                    <div
                      className={clsx(
                        styles['content-header-wrapper'],
                        !hasBreadcrumbs &&
                          layout.notificationsHeight === 0 &&
                          styles['content-extra-top-padding'],
                      )}
                    >
                      {contentHeader}
                    </div>
                  )}
                </ClassicContentWrapper>
              )}
              <ClassicContentWrapper
                {...wrapperProps}
                ref={elements.content}
                disablePaddings={disableContentPaddings}
                className={clsx(
                  markers.content,
                  !disableContentPaddings && styles['content-wrapper'],
                  !disableContentPaddings &&
                    !hasBreadcrumbs &&
                    !contentHeader &&
                    styles['content-extra-top-padding'],
                  contentHeader &&
                    !props.disableContentHeaderOverlap &&
                    styles['content-overlapped'],
                )}
              >
                <StickyOffsetsContext value={layout.stickyOffsets}>
                  {props.content}
                </StickyOffsetsContext>
              </ClassicContentWrapper>
            </div>
            {splitPanel && position === 'bottom' && <SplitPanelPlace />}
          </main>
          {splitPanel && position === 'side' && (
            <SideSplitPanelDrawer displayed={layout.isSplitPanelDisplayed}>
              <SplitPanelPlace />
            </SideSplitPanelDrawer>
          )}
          {drawers && (
            <ClassicActiveDrawer
              id={activeDrawerId ?? undefined}
              type="tools"
              contentClassName={clsx(
                activeDrawer && markers['active-drawer'],
                activeDrawerId === InternalToolsDrawerId && markers.tools,
              )}
              toggleClassName={markers['tools-toggle']}
              closeClassName={clsx(
                markers['active-drawer-close-button'],
                activeDrawerId === InternalToolsDrawerId && markers['tools-close'],
              )}
              {...offsets}
              isMobile={isMobile}
              isOpen
              hideOpenButton
              width={layout.drawerWidth}
              size={layout.drawerWidth}
              toggleRefs={drawersFocus.refs}
              refs={drawersFocus.refs}
              onLoseFocus={drawersFocus.loseFocus}
              activeDrawer={activeDrawer}
              onResize={layout.onActiveDrawerResize}
              getMaxWidth={layout.getDrawerMaxWidth}
              toolsContent={drawers.find((it) => it.id === InternalToolsDrawerId)?.content}
              onToggle={() => layout.chooseDrawer(null)}
            >
              {activeDrawer?.content}
            </ClassicActiveDrawer>
          )}
          {!drawers && !toolsHide && (
            <ClassicSidePanel
              type="tools"
              contentClassName={markers.tools}
              toggleClassName={markers['tools-toggle']}
              closeClassName={markers['tools-close']}
              ariaLabels={PanelToggleDefinitions.tools.getLabels(ariaLabels)}
              width={layout.toolsRoom}
              {...offsets}
              isMobile={isMobile}
              isOpen={layout.isToolsOpen}
              toggleRefs={layout.toolsFocus.refs}
              onLoseFocus={layout.toolsFocus.loseFocus}
              onToggle={layout.handleToolsClick}
            >
              {props.tools}
            </ClassicSidePanel>
          )}
          {drawers && layout.hasDrawers && (
            <DrawerTriggersBar
              {...{ drawers, activeDrawerId, ariaLabels, isMobile }}
              {...offsets}
              drawerRefs={drawersFocus.refs}
              onDrawerChange={layout.chooseDrawer}
            />
          )}
        </div>
      </SplitPanelHost>
    </div>
  );
}

/**
 * Maps camel-case keys to the names of CSS custom properties, once, when the module loads. The
 * list is the single source for both the lookup and its type, so a key that isn't in it doesn't
 * compile. Renaming a key changes the property's name too, and the styles that read it have to
 * follow.
 */
const keys = [
  'breadcrumbsGap',
  'contentGapLeft',
  'contentGapRight',
  'contentHeight',
  'containerFirstGap',
  'containerFirstOverlapExtension',
  'defaultMaxContentWidth',
  'defaultMinContentWidth',
  'drawerSize',
  'footerHeight',
  'headerGap',
  'headerHeight',
  'layoutWidth',
  'mainGap',
  'mainOffsetLeft',
  'mainTemplateRows',
  'maxContentWidth',
  'minContentWidth',
  'mobileBarHeight',
  'notificationsGap',
  'notificationsHeight',
  'offsetTop',
  'offsetTopWithNotifications',
  'overlapHeight',
  'navigationWidth',
  'splitPanelReportedHeaderSize',
  'splitPanelReportedSize',
  'splitPanelHeight',
  'splitPanelMinWidth',
  'splitPanelMaxWidth',
  'toolsMaxWidth',
  'toolsWidth',
  'toolsAnimationStartingOpacity',
  'contentScrollMargin',
  'flashbarStackDepth',
  'flashbarStackIndex',
  'flashbarStickyBottomMargin',
  'stackedNotificationsBottomMargin',
  'stackedNotificationsDefaultBottomMargin',
  'dropdownDefaultMaxWidth',
] as const;

/** The same in every style module that reads one of these properties. */
const buildHash = 'y98gph';

/**
 * Each capital becomes a hyphen and its small letter: `drawerSize` gives
 * `--qorui-drawer-size-y98gph`.
 */
const propertyName = (key: string) =>
  `--qorui-${key.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`)}-${buildHash}`;

/** The custom properties by which layouts hand measured sizes to the stylesheet. */
export const AppLayoutCssVariables = Object.fromEntries(
  keys.map((key) => [key, propertyName(key)]),
) as Record<(typeof keys)[number], `--qorui-${string}`>;

import type { TopNavigationIdentity, TopNavigationItem } from './TopNavigation.tsx';

/** What the bar leaves out for want of room. */
export interface TopNavigationResponsiveState {
  hideUtilityText?: boolean;
  /** A button takes the place of the field. */
  hideSearch?: boolean;
  /** The positions of those that stand in the overflow menu. */
  hideUtilities?: readonly number[];
  /** The logo alone stands for the app. */
  hideTitle?: boolean;
}

/** In px; so much of the bar stays free. */
const TopNavigationSpareWidth = 20;

/** From the layout that shows everything to the one that needs the least room. */
export function listLayouts(
  identity: TopNavigationIdentity,
  hasSearch: boolean,
  utilities: readonly TopNavigationItem[],
): TopNavigationResponsiveState[] {
  const collapsible = [...utilities.keys()].filter((it) => !utilities[it]?.disableUtilityCollapse);
  const withoutSearch = { hideUtilityText: true, ...(hasSearch && { hideSearch: true }) };
  const layouts: TopNavigationResponsiveState[] = [{}];
  if (utilities.some(({ text }) => text)) layouts.push({ hideUtilityText: true });
  if (hasSearch) layouts.push(withoutSearch);
  for (const count of collapsible.keys()) {
    layouts.push({ ...withoutSearch, hideUtilities: collapsible.slice(0, count + 1) });
  }
  if (identity.logo && identity.title) {
    const hideUtilities = collapsible.length > 0 ? collapsible : undefined;
    layouts.push({ ...withoutSearch, hideUtilities, hideTitle: true });
  }
  return layouts;
}

/** In px, each piece as wide as it likes to be. */
export interface TopNavigationWidths {
  availableWidth: number;
  fullIdentityWidth: number;
  /** A part of the identity. */
  titleWidth: number;
  searchSlotWidth: number;
  searchUtilityWidth: number;
  utilitiesLeftPadding: number;
  utilityWithLabelWidths: readonly number[];
  utilityWithoutLabelWidths: readonly number[];
  menuTriggerUtilityWidth: number;
}

/** The place in the list of the first layout that there is room for, or else of the last one. */
export function findFittingLayout(
  layouts: readonly TopNavigationResponsiveState[],
  hasSearch: boolean,
  widths: TopNavigationWidths,
): number {
  const room = widths.availableWidth - TopNavigationSpareWidth;
  const fitting = layouts.findIndex((it) => widthOf(it, hasSearch, widths) <= room);
  return fitting < 0 ? layouts.length - 1 : fitting;
}

function widthOf(
  { hideUtilityText, hideSearch, hideUtilities, hideTitle }: TopNavigationResponsiveState,
  hasSearch: boolean,
  widths: TopNavigationWidths,
): number {
  const utilities = hideUtilityText
    ? widths.utilityWithoutLabelWidths
    : widths.utilityWithLabelWidths;
  return (
    widths.fullIdentityWidth -
    (hideTitle ? widths.titleWidth : 0) +
    (hasSearch ? (hideSearch ? widths.searchUtilityWidth : widths.searchSlotWidth) : 0) +
    widths.utilitiesLeftPadding +
    utilities.reduce((sum, width, at) => (hideUtilities?.includes(at) ? sum : sum + width), 0) +
    (hideUtilities ? widths.menuTriggerUtilityWidth : 0)
  );
}

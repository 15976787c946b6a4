/*
 * Chooses a layout for the bar by measuring an uncompressed copy of it. The room comes from the
 * real bar and the widths of the pieces from the copy, so the choice doesn't depend on what the
 * bar is hiding at the moment. Measuring happens when the bar changes size, when the copy is
 * mounted and when the list of layouts changes. The hook also remembers whether a search without
 * room was opened, and gives the field the focus when it unfolds.
 */
import { type RefObject, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useLatestCallback } from '../../../foundation/base/callbacks.ts';
import { breakpointForWidth, useSizeObserver } from '../../../foundation/base/sizes.ts';
import {
  findFittingLayout,
  listLayouts,
  type TopNavigationResponsiveState,
  type TopNavigationWidths,
} from './responsive-layouts.ts';
import type { TopNavigationProps } from './TopNavigation.tsx';
import styles from './top-navigation.module.css';

const classOf = (width: number) => breakpointForWidth(width, ['xxs', 's']);

export type TopNavigationBreakpoint = ReturnType<typeof classOf>;

/** Finds out what there is room for in the bar, by a copy in which nothing is pressed together. */
export function useTopNavigationFit({
  identity,
  search,
  utilities = [],
}: Pick<TopNavigationProps, 'identity' | 'search' | 'utilities'>) {
  const mainRef = useRef<HTMLElement>(null);
  // State and not a ref, because the arrival of the copy must cause a render and with it the first
  // real measurement.
  const [virtualBar, setVirtualBar] = useState<HTMLElement | null>(null);
  // The window's width serves as a first guess until the observer reports that of the bar.
  const [breakpoint, setBreakpoint] = useState(() => classOf(innerWidth));
  const [layoutIndex, setLayoutIndex] = useState(0);
  const [wantsSearch, setWantsSearch] = useState(false);

  const hasSearch = !!search;
  // Of the identity, listLayouts asks just whether logo and title are both there. Depending on the
  // object itself would list the layouts anew whenever the owner passes a fresh one.
  const canHideTitle = !!identity.logo && !!identity.title;
  // biome-ignore lint/correctness/useExhaustiveDependencies: of the identity only this counts
  const layouts = useMemo(
    () => listLayouts(identity, hasSearch, utilities),
    [canHideTitle, hasSearch, utilities],
  );

  // Without a copy or a width it falls back to 0, the layout that shows everything. Once the field
  // has room the wish to open the search is dropped, so a later narrowing doesn't unfold it unless
  // the focus is in it.
  const chooseLayout = useLatestCallback(() => {
    const widths = mainRef.current && virtualBar && measure(mainRef.current, virtualBar);
    const index = widths ? findFittingLayout(layouts, hasSearch, widths) : 0;
    setLayoutIndex(index);
    if (!layouts[index]?.hideSearch) setWantsSearch(false);
    // Whoever is typing goes on typing.
    else if (findSearch(mainRef)?.contains(document.activeElement)) setWantsSearch(true);
  });
  useSizeObserver(mainRef, (size) => {
    setBreakpoint(classOf(size.contentBoxWidth));
    chooseLayout();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them may need another layout
  useLayoutEffect(chooseLayout, [virtualBar, layouts]);

  // After a change of utilities the stored index may point past a shorter list for one render. The
  // last, narrowest layout then stands in until the layout effect has chosen again.
  const responsiveState: TopNavigationResponsiveState =
    layouts[layoutIndex] ?? layouts.at(-1) ?? {};
  // An opened search counts just while the layout hides the field, since otherwise the field is in
  // the bar anyway.
  const isSearchExpanded = wantsSearch && hasSearch && !!responsiveState.hideSearch;
  useEffect(() => {
    if (isSearchExpanded) findSearch(mainRef)?.querySelector('input')?.focus();
  }, [isSearchExpanded]);

  return {
    mainRef,
    virtualRef: setVirtualBar,
    responsiveState,
    breakpoint,
    isSearchExpanded,
    onSearchUtilityClick: () => setWantsSearch(!isSearchExpanded),
  };
}

const findSearch = (bar: RefObject<HTMLElement | null>) =>
  bar.current?.querySelector(`.${styles.search}`);

/** Nothing while the bar has no width, because it isn't shown. */
function measure(bar: HTMLElement, virtualBar: HTMLElement): TopNavigationWidths | undefined {
  // The room is what lies inside the padding of this box. With a width of 400 and 20 of padding on
  // either side, 360 are available.
  const box = bar.querySelector(`.${styles['padding-box']}`);
  if (!box) return undefined;
  const { paddingLeft, paddingRight } = getComputedStyle(box);
  const availableWidth =
    widthOf(box) - Number.parseFloat(paddingLeft) - Number.parseFloat(paddingRight);
  if (availableWidth <= 0) return undefined;

  // A piece that isn't in the copy counts as 0 wide, so a bar without a title or a search needs no
  // special case.
  const widthOfFirst = (selector: string) => widthOf(virtualBar.querySelector(selector));
  // In document order. The layouts name utilities by position, so the copy has to hold them in the
  // order of the utilities prop, once with and once without label.
  const widthsOfAll = (selector: string) =>
    Array.from(virtualBar.querySelectorAll(selector), widthOf);
  const utilities = virtualBar.querySelector(`.${styles.utilities}`);
  return {
    availableWidth,
    fullIdentityWidth: widthOfFirst(`.${styles.identity}`),
    titleWidth: widthOfFirst(`.${styles.title}`),
    searchSlotWidth: widthOfFirst(`.${styles.search}`),
    searchUtilityWidth: widthOfFirst('[data-utility-special="search"]'),
    utilitiesLeftPadding: utilities
      ? Number.parseFloat(getComputedStyle(utilities).paddingLeft)
      : 0,
    utilityWithLabelWidths: widthsOfAll('[data-utility-hide="false"]'),
    utilityWithoutLabelWidths: widthsOfAll('[data-utility-hide="true"]'),
    menuTriggerUtilityWidth: widthOfFirst('[data-utility-special="menu-trigger"]'),
  };
}

/**
 * Keeps fractions of a pixel, which would add up to a wrong sum if each piece were rounded.
 */
const widthOf = (element: Element | null) => element?.getBoundingClientRect().width ?? 0;

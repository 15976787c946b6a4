/*
 * Builds CSS calc() strings for the heights of the page's parts. The header heights follow from
 * the view and the kind of page, while the alert height is state: whoever calls setAlertHeight
 * with a CSS length gets new strings on the next render.
 */
import { useState } from 'react';
import type { BrandConfig } from '../brand/brand-config.ts';
import { getCurrentPageKind } from '../router/page-paths.ts';
import { useLocation } from '../router/router.tsx';
import { useMobileView } from '../store/hooks.ts';

export const MobileHeaderHeight = '4.8rem';
export const AssetHeaderHeight = '9rem';
const DesktopContentPadding = '2rem';

/** What the headers and alerts leave of the window for the parts of the page. */
export function useLayoutHeights({ desktopHeaderHeight }: BrandConfig) {
  const isMobile = useMobileView();
  const [alertHeight, setAlertHeight] = useState('0px');
  // getCurrentPageKind takes no argument, so this subscription to the route is what renders the
  // hook anew when the page changes.
  useLocation();
  const { isAssetHeaderPage, isPositionDetailsPage } = getCurrentPageKind();

  const header = isMobile ? MobileHeaderHeight : desktopHeaderHeight;
  const hasAssetHeader = !isMobile && (isAssetHeaderPage || isPositionDetailsPage);
  const assetHeader = hasAssetHeader ? AssetHeaderHeight : '0px';
  // The zero keeps its unit, since calc() can't subtract a bare number from a length.
  const padding = isMobile ? '0px' : DesktopContentPadding;

  return {
    projectPageHeight: `calc(var(--window-height) - ${header})`,
    appLayoutHeight: `calc(var(--window-height) - ${header} - ${assetHeader} - ${alertHeight})`,
    appLayoutContentHeight: `calc(var(--window-height) - ${header} - ${assetHeader} - ${alertHeight} - 2 * ${padding})`,
    sideNavigationHeight: `calc(var(--window-height) - ${header} - ${alertHeight})`,
    setAlertHeight,
  };
}

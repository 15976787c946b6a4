/*
 * Chooses what stands around the page on the desktop: the navigation panel, the header of an asset
 * or that of a position. The path decides between them, so moving between pages of the same kind
 * keeps the same components mounted.
 */
import { useAppContext } from '../../core/context/app-context.tsx';
import { isAssetNavigationPath, PagePathTests } from '../../core/router/page-paths.ts';
import { useLocation } from '../../core/router/router.tsx';
import { useCurrentLocation, useMobileView } from '../../core/store/hooks.ts';
import { useAddPositionPairSensorModal } from '../../widgets/sensor-buttons/use-add-position-pair-sensor-modal.ts';
import { AssetHeaderDesktop } from './AssetHeaderDesktop.tsx';
import { AssetNavigationPanel } from './AssetNavigationPanel.tsx';
import { PositionHeaderDesktop } from './PositionHeaderDesktop.tsx';

/** What stays in place on the desktop while the user goes from asset to asset. */
export function AssetHeaderArea() {
  const isMobile = useMobileView();
  const hasLocation = useCurrentLocation() !== undefined;
  return !isMobile && hasLocation && <DesktopArea />;
}

/**
 * Kept apart from its parent so that its hooks run only on the desktop and with a current
 * location. The modal is rendered whatever the path is, while only the asset header gets the
 * callback that shows it.
 */
function DesktopArea() {
  const { pathname } = useLocation();
  const { asset } = useAppContext().currentVirtualAsset;
  const { addPositionPairSensorModal, showAddPositionPairSensorModal } =
    useAddPositionPairSensorModal({ parentAsset: asset });
  return (
    <>
      {/* Whoever has passed it goes on from the title into the page. */}
      {isAssetNavigationPath(pathname) && <AssetNavigationPanel />}
      {PagePathTests.isAssetDetails(pathname) && (
        <AssetHeaderDesktop {...{ showAddPositionPairSensorModal }} />
      )}
      {PagePathTests.isPositionDetails(pathname) && <PositionHeaderDesktop />}
      {addPositionPairSensorModal}
    </>
  );
}

/*
 * Shows one asset as a row whose tap either unfolds its positions or opens its page, depending on
 * how many there are. Ways from the row to a page go through `open`, which notes the asset before
 * the address changes, so that the list can start at it later. The unfolded part and the state
 * icon are components of their own with their own hooks.
 */
import { memo, useState } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { getAssetParentLocationId } from '../../core/domain/asset-location.ts';
import type { AssetItem, PositionItem } from '../../core/domain/assets.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { useHistory } from '../../core/router/router.tsx';
import { useOffersChanges } from '../../widgets/containers/use-offers-changes.ts';
import { useLocationInfo } from '../../widgets/locations/use-location-info.ts';
import { MobileListItem } from '../../widgets/phone-lists/MobileListItem.tsx';
import { AssetActionsMenu } from '../details/AssetActionsMenu.tsx';
import { PositionListItem } from '../details/PositionListItem.tsx';
import { useSortedPositions } from '../details/use-sorted-positions.ts';
import { AssetStateIcon } from '../states/AssetStateIcon.tsx';
import { useListedAssetState } from '../states/use-listed-asset-state.ts';
import { rememberOpenedAsset } from './opened-asset.ts';
import { useShownPositions } from './use-shown-positions.ts';
import { ViewAssetButton } from './ViewAssetButton.tsx';

/** An asset in the list of phones. It opens to show its positions, or its page if there is just one. */
export const AssetListItem = memo(function AssetListItem({ asset }: { asset: AssetItem }) {
  const history = useHistory();
  const { isFeatureFlagEnabled } = useAppContext();
  const canWrite = useOffersChanges('ASSET');
  const { isRootLocation, siteDisplayName } = useLocationInfo(
    getAssetParentLocationId(asset) ?? '',
  );
  const positions = useSortedPositions(asset);
  // May stay true when the number of positions drops below two, which is why the row combines it
  // with `isExpandable` before it shows as expanded.
  const [isExpanded, setIsExpanded] = useState(false);

  // With the flag the count comes with the asset, so the row can offer to expand before the
  // positions themselves are there. An asset without a count then counts as 0. Without the flag
  // only the positions at hand are counted.
  const positionCount = isFeatureFlagEnabled('listAssetsRework')
    ? (asset.PositionCount ?? 0)
    : positions.length;
  // With 0 or 1 position a tap opens the asset's page; from 2 on it toggles the section.
  const isExpandable = positionCount > 1;
  // Used for the asset's page and those of its positions alike: in both cases it is the asset that
  // is remembered, since the list has rows for assets only.
  const open = (path: string) => {
    rememberOpenedAsset(asset);
    history.push(path);
  };
  const openAsset = () => open(PagePaths.assetDetails(asset));
  const toggle = () => setIsExpanded(!isExpanded);
  return (
    <MobileListItem
      dataCy={`asset-item-${asset.Id}`}
      main={asset.DisplayName}
      subs={!isRootLocation && siteDisplayName ? [siteDisplayName] : []}
      status={<AssetRowStatus asset={asset} />}
      statusPosition="center"
      actionsButton={canWrite && <AssetActionsMenu asset={asset} variant="overflow" />}
      isExpandable={isExpandable}
      expanded={isExpandable && isExpanded}
      expandableSection={
        <OpenRow
          asset={asset}
          positions={positions}
          onFailure={() => setIsExpanded(false)}
          onOpenPosition={(position) => open(PagePaths.positionDetails(position))}
        />
      }
      onClick={isExpandable ? toggle : openAsset}
    />
  );
});

/**
 * The row passes what it already has, so its sorting of the positions holds here as well.
 */
interface OpenRowProps {
  asset: AssetItem;
  positions: PositionItem[];
  /** The positions can't be loaded. */
  onFailure: () => void;
  /**
   * Gets the position and not a path; the row works out the address.
   */
  onOpenPosition: (position: PositionItem) => void;
}

function OpenRow({ asset, positions, onFailure, onOpenPosition }: OpenRowProps) {
  // Has to stand before the early return: hooks must run in every render, and this one is needed
  // just when the positions are still missing. On failure the row folds up again.
  useShownPositions(asset, onFailure);
  // The count may already say 3 while no position is there yet. Nothing is drawn until at least
  // two are at hand.
  if (positions.length < 2) return undefined;
  return (
    <>
      <ViewAssetButton asset={asset} />
      {positions.map((position) => (
        <PositionListItem
          key={position.Id}
          asset={asset}
          position={position}
          noActionsButton
          onClick={() => onOpenPosition(position)}
        />
      ))}
    </>
  );
}

/**
 * Calls the state hook in a component of its own, so that a change it reports need not render the
 * whole row again.
 */
function AssetRowStatus({ asset }: { asset: AssetItem }) {
  return <AssetStateIcon {...useListedAssetState(asset)} />;
}

/*
 * Reads the positions of a custom class page by page and gives back those whose site the user can
 * access. The callbacks of the loader note how each read ended, and an effect asks for the next
 * page as long as there is one. The rows themselves come from the store and not from the answers.
 * For a standard class, or none, reading is disabled.
 */
import { useEffect, useMemo, useState } from 'react';
import {
  type AssetClassAssociation,
  isIsoAssetClass,
  type ListedAssetClass,
} from '../../core/domain/asset-classes.ts';
import { requestListAssetClassPositionAssociations } from '../../core/service/asset-classes.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { usePagedListLoader } from '../../widgets/list-loader/use-paged-list-loader.ts';
import { canAccessPositionSite } from '../../widgets/locations/can-access-position-site.ts';

const none: AssetClassAssociation[] = [];

/** The positions that use a custom class, in the sites that are open to the user. */
export function useAssetClassAssociations(assetClass?: ListedAssetClass) {
  const isCustom = assetClass !== undefined && !isIsoAssetClass(assetClass);
  const AssetClassId = isCustom ? assetClass.AssetClassId : '';
  const associations = useStoreSelector((state) => state.assetClassAssociations[AssetClassId]);
  const locationsById = useStoreSelector(({ locations }) => locations.locationsById);
  /** How the latest read ended. */
  const [outcome, setOutcome] = useState<'partial' | 'complete' | 'failed'>();

  const { listLoader, forceReload } = usePagedListLoader({
    api: requestListAssetClassPositionAssociations,
    body: { AssetClassId },
    isDisabled: !isCustom,
    // Other reads leave the last outcome as it is, so the rows stay on show instead of giving way
    // to a loading state.
    onBeforeInitialRequest: (isHighVolume) => {
      if (isHighVolume) setOutcome(undefined);
    },
    // No answer means failure. With a NextToken more pages follow: the rows can be shown already,
    // but an empty list does not yet prove that the class is unused.
    onRequestFinished: (_, answer) => {
      if (answer) setOutcome(answer.NextToken ? 'partial' : 'complete');
      else setOutcome('failed');
    },
  });
  // Fetches all pages without waiting for the user to scroll, because isComplete is reached only
  // with the last one.
  useEffect(() => {
    if (listLoader.canFetchMore) void listLoader.fetchMore();
  }, [listLoader]);

  const assetClassAssociationsList = useMemo(
    () =>
      (associations ?? none).filter(({ PositionId }) =>
        canAccessPositionSite(PositionId, locationsById),
      ),
    [associations, locationsById],
  );
  return {
    assetClassAssociationsList,
    displayItems: outcome !== undefined,
    /** Only then it is known who uses the class. */
    isComplete: outcome === 'complete',
    hasFailed: outcome === 'failed',
    listLoader,
    reload: forceReload,
  };
}

import { showSuccessAlert } from '../../core/alerts.ts';
import { useProjectRootLocation } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { AssetItem } from '../../core/domain/assets.ts';
import { toSitePath } from '../../core/domain/ids.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { useRootAssetRules } from '../dialogs/use-root-asset-rules.tsx';
import { useAssetListLoader } from './use-asset-list-loader.ts';
import { useAssetSearch } from './use-asset-search.ts';
import { useHasRootAssets } from './use-has-root-assets.ts';
import { useSiteAssetList, useSiteListCoverage } from './use-site-asset-list.ts';

/** Loads and searches the assets of the current location, whichever way the service lists them. */
export function useAssetList() {
  const { isFeatureFlagEnabled, listAssetsV2, listAssetsSearch } = useAppContext();
  const isPaged = isFeatureFlagEnabled('listAssetsRework');
  const wholeList = useAssetListLoader(isPaged);
  const search = useAssetSearch();
  const pages = search.found ? listAssetsSearch : listAssetsV2;
  const siteCoverage = useSiteListCoverage();
  const coverage = search.found ? search.coverage : siteCoverage;
  const listLoader = (isPaged ? pages : wholeList) ?? wholeList;
  // Only an answer tells that there is nothing.
  const isAwaited = !coverage && !listLoader.retry;
  return {
    assets: useSiteAssetList(),
    search,
    isPaged,
    listLoader: isAwaited ? { ...listLoader, isLoading: true, isRefreshing: false } : listLoader,
    /** How far the list that is to be shown is known. */
    coverage,
  };
}

/** Whether assets can be added here, and what the dialog needs to know for it. */
export function useAssetCreation() {
  const locationId = useStoreSelector(({ locations }) => locations.currentLocationId) ?? '';
  const rootId = useProjectRootLocation()?.Id;
  const { hasRootAssets } = useHasRootAssets(locationId === rootId);
  const SitePath = toSitePath(locationId);
  const { disallowAssetCreation, isSiteMissing } = useRootAssetRules({ SitePath, hasRootAssets });
  const dialogProps = { SitePath, hasRootAssets, onSuccess: useGuidedSuccess() };
  return { dialogProps, disallowAssetCreation, isSiteMissing };
}

/** Who follows the guide is told, for as long as he wants to read it, that this step is done. */
function useGuidedSuccess() {
  const isGuided = useStoreSelector(
    ({ userSettings }) => userSettings.gettingStartedState === 'EXECUTE_STEP2',
  );
  if (!isGuided) return undefined;
  return (asset: AssetItem) => {
    void showSuccessAlert('asset.addSuccess', { name: asset.DisplayName, Asset: asset }, 0);
  };
}

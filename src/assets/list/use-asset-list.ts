import { useProjectRootLocation } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { toSitePath } from '../../core/domain/ids.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { useRootAssetRules } from '../dialogs/use-root-asset-rules.tsx';
import { useAssetListLoader } from './use-asset-list-loader.ts';
import { useAssetSearch } from './use-asset-search.ts';
import { useHasRootAssets } from './use-has-root-assets.ts';
import { useSiteAssetCount, useSiteAssetList } from './use-site-asset-list.ts';

/** Loads and searches the assets of the current location, whichever way the service lists them. */
export function useAssetList() {
  const { isFeatureFlagEnabled, listAssetsV2, listAssetsSearch, getCouldNotLoadAllAssets } =
    useAppContext();
  const isReworked = isFeatureFlagEnabled('listAssetsRework');
  const sitePath = toSitePath(
    useStoreSelector(({ locations }) => locations.currentLocationId) ?? '',
  );
  const wholeList = useAssetListLoader(isReworked);
  const search = useAssetSearch();
  const pages = search.isFiltered ? listAssetsSearch : listAssetsV2;
  const listLoader = isReworked ? pages?.listLoader : undefined;

  const isKnown = useSiteAssetCount() !== undefined;
  const isLoading = isReworked ? (listLoader?.isLoading ?? true) : wholeList.isLoading;
  return {
    assets: useSiteAssetList(true),
    search,
    /** Further pages, where the list comes in pages. */
    listLoader,
    couldNotLoadAll: getCouldNotLoadAllAssets(sitePath) ?? false,
    /** Only an answer tells that there is nothing. */
    status: isKnown ? 'known' : isLoading ? 'loading' : 'failed',
    reload: () => (isReworked ? listAssetsV2?.reload() : wholeList.reload()),
  } as const;
}

/** Whether assets can be added here, and what the dialog needs to know for it. */
export function useAssetCreation() {
  const locationId = useStoreSelector(({ locations }) => locations.currentLocationId) ?? '';
  const rootId = useProjectRootLocation()?.Id;
  const { hasRootAssets } = useHasRootAssets(locationId === rootId);
  const SitePath = toSitePath(locationId);
  const { disallowAssetCreation } = useRootAssetRules({ SitePath, hasRootAssets });
  return {
    dialogProps: { SitePath, hasRootAssets },
    disallowAssetCreation,
    /** Only once it is certain that the site has to come first. */
    isSiteMissing: disallowAssetCreation && hasRootAssets !== undefined,
  };
}

/*
 * Sends an asset's new parent to the service and changes the store only once that has succeeded.
 * At the top of the project the user then stays on the page and the dialog closes; elsewhere he is
 * led to the next asset or back to the list. After a failure the dialog closes at the top, too,
 * but stays open elsewhere.
 */
import { showSuccessAlert } from '../../core/alerts.ts';
import { useProjectRootLocation } from '../../core/context/access.ts';
import { type AssetItem, fromAssetItem } from '../../core/domain/assets.ts';
import type { Location } from '../../core/domain/locations.ts';
import { useIsMounted } from '../../core/hooks.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { requestUpdateAssetParent } from '../../core/service/assets.ts';
import { useSubmission } from '../../core/service/use-submission.ts';
import {
  useCurrentLocation,
  useMobileView,
  useStoreDispatch,
  useStoreSelector,
} from '../../core/store/hooks.ts';
import { changeAsset } from '../../core/store/slices/asset-lists.ts';
import { useSiteAssetList } from '../list/use-site-asset-list.ts';
import { useLeavePage } from './use-leave-page.ts';

/** Gives an asset to a site, and takes the user on from where it was. */
export function useMoveAsset(asset: AssetItem, site: Location | undefined, onDismiss: () => void) {
  const dispatch = useStoreDispatch();
  const leavePage = useLeavePage();
  const isMounted = useIsMounted();
  const isMobile = useMobileView();
  const ProjectId = useStoreSelector(({ project }) => project?.Name);
  const rootId = useProjectRootLocation()?.Id;
  const currentId = useCurrentLocation()?.Id ?? '';
  const isAtRoot = currentId === rootId;
  const siteAssets = useSiteAssetList();

  // The answer may come after the dialog has gone, and then there is nothing left to dismiss.
  const close = () => {
    if (isMounted.current) onDismiss();
  };

  function showMoved(newSite: Location) {
    dispatch(changeAsset({ asset: fromAssetItem(asset), change: { ParentId: newSite.Id } }));
    if (isAtRoot) return close();
    // `siteAssets` is still the list of this render, so the change just dispatched hasn't taken
    // the asset out of it. In a list a, b, c, moving b leads to c, and moving c finds nothing and
    // leads to the list. An asset that isn't listed gives -1 + 1 = 0, the first one.
    const next = siteAssets[siteAssets.findIndex(({ Id }) => Id === asset.Id) + 1];
    leavePage(
      next && !isMobile ? PagePaths.assetDetails(next) : PagePaths.assetList({ Id: currentId }),
    );
  }

  const { loading, submit } = useSubmission(async () => {
    // The same condition as `canMove`, so a move that isn't possible sends nothing.
    if (!site || !ProjectId) return;
    try {
      await requestUpdateAssetParent({
        ProjectId,
        AssetId: asset.Id,
        ParentId: site.Id,
      }).doRequest();
    } catch {
      // The user has been told.
      if (isAtRoot) close();
      return;
    }
    showMoved(site);
    void showSuccessAlert('asset.move.success', {
      name: asset.DisplayName,
      siteName: site.DisplayName,
    });
  });
  return { canMove: Boolean(site && ProjectId), loading, move: submit };
}

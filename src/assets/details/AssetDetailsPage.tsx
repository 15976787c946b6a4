/*
 * Takes the current asset from the app context, sorts and counts its positions, and hands them to
 * the phone or the desktop view. Meanwhile a timer requests the positions again. The answer is not
 * read here: the page gets its positions from the hook that sorts them.
 */
import { useMemo } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { countAssetStates } from '../../core/domain/asset-health.ts';
import { parseAssetId } from '../../core/domain/ids.ts';
import { requestListPositions } from '../../core/service/assets.ts';
import { useAutoRefresh } from '../../core/service/use-auto-refresh.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { useMobileView } from '../../core/store/hooks.ts';
import { useAllowInAppUpdate } from '../../core/updates/use-allow-in-app-update.ts';
import { NotFoundPage } from '../../widgets/not-found/NotFoundPage.tsx';
import { Waiting } from '../../widgets/Waiting.tsx';
import { AssetDetailsBody } from './AssetDetailsBody.tsx';
import { AssetDetailsContentMobile } from './AssetDetailsContentMobile.tsx';
import { useSortedPositions } from './use-sorted-positions.ts';

const AssetRefreshInterval = 10_000;

/** One machine with its measurement positions. */
export function AssetDetailsPage() {
  useAllowInAppUpdate();
  const isMobile = useMobileView();
  const { asset, isLoading } = useAppContext().currentVirtualAsset;
  const positions = useSortedPositions(asset);
  const stateCount = useMemo(() => countAssetStates(positions), [positions]);
  // The hooks have to run before the early return below, so the asset may still be undefined here
  // and its id is optional.
  usePositionRefresh(asset?.Id);

  // While loading, a missing asset is no proof that it does not exist; not found is said once
  // loading has ended.
  if (!asset) return isLoading ? <Waiting /> : <NotFoundPage />;
  return isMobile ? (
    <AssetDetailsContentMobile {...{ asset, positions, stateCount }} />
  ) : (
    <AssetDetailsBody {...{ asset, positions }} />
  );
}

function usePositionRefresh(assetId: string | undefined): void {
  // Capitalised so that it goes into the request under its own name.
  const Recursive = useAppContext().isFeatureFlagEnabled('listAssetsRework');
  const { doRequest } = useRequest(requestListPositions);
  useAutoRefresh(
    async () => {
      // An id that yields no paths lets the round pass without a request.
      const paths = parseAssetId(assetId);
      if (paths) await doRequest({ ...paths, Recursive });
    },
    { interval: AssetRefreshInterval, restartOn: [assetId] },
  );
}

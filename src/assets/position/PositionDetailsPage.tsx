/*
 * Chooses between the position, the not-found page and a waiting display, from the current virtual
 * asset and the PositionId in the store. The same two findings, whether the route is settled and
 * whether the position is found, decide what is logged about a notification that led here.
 */
import { useEffect } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { logNotificationAssetLookup } from '../../core/log/notification-events.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { useAllowInAppUpdate } from '../../core/updates/use-allow-in-app-update.ts';
import { NotFoundPage } from '../../widgets/not-found/NotFoundPage.tsx';
import { Waiting } from '../../widgets/Waiting.tsx';
import { PositionView } from './PositionView.tsx';

/** The position that the route names. */
export function PositionDetailsPage() {
  const { asset, position, isLoading } = useAppContext().currentVirtualAsset;
  const positionId = useStoreSelector(({ pathContext }) => pathContext.PositionId);
  // The page is drawn before the rest of the program has heard of the route.
  const isSettled = positionId !== undefined && !isLoading;
  // Does not ask about isLoading: what is already known stays visible while it loads again.
  const isFound = asset !== undefined && position !== undefined;
  useAllowInAppUpdate();
  // Holding the id back until all is settled keeps an asset that is still loading from being
  // logged as a lookup error.
  useNotificationReport(isSettled ? positionId : undefined, isFound);

  if (isFound) return <PositionView asset={asset} position={position} />;
  return isSettled ? <NotFoundPage /> : <Waiting />;
}

/** Tells whether the position could be shown that a notification led to. */
function useNotificationReport(positionId: string | undefined, isFound: boolean): void {
  const { positionIdFromNotification, setPositionIdFromNotification } = useAppContext();

  useEffect(() => {
    if (!positionId || positionId !== positionIdFromNotification) return;
    void logNotificationAssetLookup({
      assetPath: positionId,
      result: isFound ? 'NOTIFICATION_ASSET_LOADED' : 'NOTIFICATION_ASSET_LOOKUP_ERROR',
    });
    // Makes the next run of the effect return early, so one notification gives one report even if
    // isFound changes later.
    setPositionIdFromNotification(undefined);
  }, [positionId, positionIdFromNotification, setPositionIdFromNotification, isFound]);
}

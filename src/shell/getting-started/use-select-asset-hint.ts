import { useEffect, useRef } from 'react';
import { showInfoAlert } from '../../core/alerts.ts';
import { PagePathTests } from '../../core/router/page-paths.ts';
import { useLocation } from '../../core/router/router.tsx';
import { useStoreSelector } from '../../core/store/hooks.ts';

/** Whoever is to install a sensor is told, once the assets are in view, that one of them is needed. */
export function useSelectAssetHint(): void {
  const { pathname } = useLocation();
  const isChoosing = useStoreSelector(
    ({ userSettings }) => userSettings.gettingStartedState === 'EXECUTE_STEP3',
  );
  const isPageCovered = useStoreSelector(({ view }) => Boolean(view.fullscreenModals));
  const isDue = isChoosing && !isPageCovered && PagePathTests.isAssetList(pathname);

  const wasShown = useRef(false);
  useEffect(() => {
    if (!isChoosing) wasShown.current = false;
    if (!isDue || wasShown.current) return;
    wasShown.current = true;
    void showInfoAlert('gettingstarted.alerts.select_asset');
  }, [isChoosing, isDue]);
}

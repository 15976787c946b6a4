import { useAppContext } from '../../core/context/app-context.tsx';
import { useMobileView, useStoreSelector } from '../../core/store/hooks.ts';
import { useAllowInAppUpdate } from '../../core/updates/use-allow-in-app-update.ts';
import { Spinner } from '../../kit/index.ts';
import { AssetListScreen } from './AssetListScreen.tsx';
import styles from './assets-page.module.css';
import { NoAssetsPlaceholder } from './NoAssetsPlaceholder.tsx';
import { useSiteAssetList, useSiteListCoverage } from './use-site-asset-list.ts';

/**
 * The assets of a location. On the desktop they are listed beside the page, which only shows whether there
 * are any.
 */
export function AssetsPage() {
  useAllowInAppUpdate();
  return useMobileView() ? <AssetListScreen /> : <DesktopAssetsPage />;
}

function DesktopAssetsPage() {
  const { appLayoutContentHeight } = useAppContext();
  const isLoading = useStoreSelector(({ loading }) => loading > 0);
  // Otherwise one of them is about to open.
  const hasAssets = useSiteAssetList().length > 0;
  const isEmpty = useSiteListCoverage() !== undefined && !hasAssets;
  if (isEmpty && !isLoading) return <NoAssetsPlaceholder />;
  return (
    <div
      className={styles.center}
      style={{ height: appLayoutContentHeight }}
      data-cy="asset-loading-indicator"
    >
      {/* The list itself tells when it could not be loaded. */}
      {isLoading && <Spinner size="large" />}
    </div>
  );
}

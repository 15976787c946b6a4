import { type ReactNode, useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { EmptyState } from '../../widgets/tables/EmptyState.tsx';
import { LoadFailure } from '../../widgets/tables/LoadFailure.tsx';
import { Waiting } from '../../widgets/Waiting.tsx';
import type { useAssetList } from '../list/use-asset-list.ts';

interface EmptyTreeProps {
  list: ReturnType<typeof useAssetList>;
  addAsset: ReactNode;
}

/** Stands in for the assets: they are still to come, there are none, or none is found. */
export function EmptyTree({ list, addAsset }: EmptyTreeProps) {
  const { t } = useTranslation();
  const { listLoader, search } = list;
  const { canFetchMore, isLoading, isRefreshing, retry } = listLoader;
  const fetchMore = useLatestCallback(() => void listLoader.fetchMore());
  // A search goes on until it has found something.
  useEffect(() => {
    if (canFetchMore) fetchMore();
  }, [canFetchMore, fetchMore]);

  if ((isLoading && !isRefreshing) || canFetchMore) {
    return <Waiting />;
  }
  if (retry) return <LoadFailure onRetry={retry} />;
  return search.searchText ? (
    <EmptyState title={t('common.no_match_title')} description={t('common.no_match_description')} />
  ) : (
    <EmptyState title={t('asset.no_assets')} description={t('asset.no_assets_details')}>
      {addAsset}
    </EmptyState>
  );
}

import { type ReactNode, useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useStableHandler } from '../../core/hooks.ts';
import { Spinner } from '../../kit/index.ts';
import { EmptyState } from '../../widgets/tables/EmptyState.tsx';
import { LoadFailure } from '../../widgets/tables/LoadFailure.tsx';
import type { useAssetList } from '../list/use-asset-list.ts';
import styles from './asset-navigation-panel.module.css';

interface EmptyTreeProps {
  list: ReturnType<typeof useAssetList>;
  addAsset: ReactNode;
}

/** Stands in for the assets: they are still to come, there are none, or none is found. */
export function EmptyTree({ list, addAsset }: EmptyTreeProps) {
  const { t } = useTranslation();
  const { status, listLoader, search, reload } = list;
  const canFetchMore = listLoader?.canFetchMore ?? false;
  const fetchMore = useStableHandler(() => void listLoader?.fetchMore());
  // A search goes on until it has found something.
  useEffect(() => {
    if (canFetchMore) fetchMore();
  }, [canFetchMore, fetchMore]);

  const isRefreshing = listLoader?.isRefreshing ?? false;
  const isLoading = status === 'loading' || (listLoader?.isLoading && !isRefreshing);
  if (isLoading || canFetchMore) {
    return (
      <div className={styles.waiting}>
        <Spinner size="large" />
      </div>
    );
  }
  if (status === 'failed') return <LoadFailure onRetry={reload} />;
  return search.searchText ? (
    <EmptyState title={t('common.no_match_title')} description={t('common.no_match_description')} />
  ) : (
    <EmptyState title={t('asset.no_assets')} description={t('asset.no_assets_details')}>
      {addAsset}
    </EmptyState>
  );
}

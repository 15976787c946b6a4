/*
 * Lists the classes under a title with their number. It asks for further pages by itself, and the
 * rows already there stay visible meanwhile. Only an empty list shows a spinner or the message
 * that there is nothing.
 */
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import type { ListLoader } from '../../core/context/app-context.tsx';
import type { ListedAssetClass } from '../../core/domain/asset-classes.ts';
import { Spinner } from '../../kit/index.ts';
import { EmptyState } from '../../widgets/tables/EmptyState.tsx';
import { TableCounter } from '../../widgets/tables/TableCounter.tsx';
import { AssetClassListItem } from './AssetClassListItem.tsx';
import styles from './asset-class-mobile-list.module.css';

interface AssetClassMobileListProps {
  /** Standard classes too. */
  classes: readonly ListedAssetClass[];
  listLoader: ListLoader;
  closeModal?: () => void;
}

/** The classes on phones, where they are only read. */
export function AssetClassMobileList({
  classes,
  listLoader,
  closeModal,
}: AssetClassMobileListProps) {
  const { t } = useTranslation();
  // A project has so few of them that no page is worth waiting for a thumb.
  useEffect(() => {
    // Runs again whenever listLoader is a new object, so page follows page until canFetchMore is
    // false. The promise is not awaited, as an effect must not return one.
    if (listLoader.canFetchMore) void listLoader.fetchMore();
  }, [listLoader]);

  const title = t('asset_class.name_plural');
  // Counts what has been loaded so far and may grow with each page. At 0 the title carries no
  // number.
  const count = classes.length;
  return (
    <>
      <h2 className={styles.title}>
        {title}
        {count > 0 && (
          <>
            {' '}
            <TableCounter ariaLabel={`${title} ${count}`}>({count})</TableCounter>
          </>
        )}
      </h2>
      {count > 0 && (
        <div>
          {classes.map((assetClass) => (
            <AssetClassListItem
              key={assetClass.AssetClassId}
              assetClass={assetClass}
              closeModal={closeModal}
            />
          ))}
        </div>
      )}
      {count === 0 &&
        (listLoader.isLoading ? <Spinner /> : <EmptyState title={t('asset_class.empty')} />)}
    </>
  );
}

/*
 * Lists the positions that use a class, as plain links on mobile and as a table with filter, pages
 * and selection elsewhere. Both forms get the same props and draw their links with PositionLink,
 * which builds the address from the position's id. Reading the positions is left to the caller,
 * who reports loading and failure and offers a retry. Following a link also calls closeModal, if
 * there is one.
 */
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { ListLoader } from '../../core/context/app-context.tsx';
import { PluralTitleCount } from '../../core/domain/app-config.ts';
import type { AssetClassAssociation } from '../../core/domain/asset-classes.ts';
import { compareDisplayNames } from '../../core/domain/asset-order.ts';
import { parseAssetId, toAssetId } from '../../core/domain/ids.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { useMobileView } from '../../core/store/hooks.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { Link, Spinner } from '../../kit/index.ts';
import { AppTable } from '../../widgets/tables/AppTable.tsx';
import { type AppColumnDefinition, columnSortLabel } from '../../widgets/tables/columns.tsx';
import { EmptyState } from '../../widgets/tables/EmptyState.tsx';
import { LoadFailure } from '../../widgets/tables/LoadFailure.tsx';
import { TableHeader } from '../../widgets/tables/TableHeader.tsx';
import styles from './asset-class-positions.module.css';

interface AssetClassPositionsTableProps {
  assetClassAssociationsList: readonly AssetClassAssociation[];
  loading: boolean;
  /**
   * Used by the table only. The links on mobile show just the positions they are given.
   */
  listLoader: ListLoader;
  /** The positions could not be read. */
  hasFailed: boolean;
  /**
   * Offered only where a failure left no positions to show.
   */
  onRetry: () => void;
  /** Closes what lies over the page of a position that is opened. */
  closeModal?: () => void;
}

/** Which positions use a class. */
export function AssetClassPositionsTable(props: AssetClassPositionsTableProps) {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  // Stands in the title on mobile. The table writes a count of its own into its header.
  const count = props.assetClassAssociationsList.length;
  return (
    <section>
      <h3 className={styles.title}>
        {isMobile
          ? t('asset_class.positions_using_number', { count })
          : t('asset_class.positions_using')}
      </h3>
      {isMobile ? <PositionLinks {...props} /> : <PositionsTable {...props} />}
    </section>
  );
}

function PositionLinks({
  assetClassAssociationsList: positions,
  loading,
  hasFailed,
  onRetry,
  closeModal,
}: AssetClassPositionsTableProps) {
  const { t } = useTranslation();
  // Comes before the check for an empty list, since a list still loading would otherwise be
  // reported as a class without positions.
  if (loading) return <Spinner />;
  // A failure matters only when nothing is there: positions that were read stay visible even if
  // hasFailed is true.
  if (positions.length === 0) {
    return hasFailed ? <LoadFailure onRetry={onRetry} /> : t('asset_class.no_positions');
  }
  return (
    <ul className={styles.list}>
      {positions.map((position) => (
        <li key={position.PositionId} className={styles.row}>
          <PositionLink position={position} onFollow={closeModal} />
        </li>
      ))}
    </ul>
  );
}

/**
 * One constant array, so that its identity stays the same between renders. A literal in the
 * component would be a new list each time.
 */
const noPositions: readonly AssetClassAssociation[] = [];

function PositionsTable({
  assetClassAssociationsList,
  loading,
  listLoader,
  hasFailed,
  onRetry,
  closeModal,
}: AssetClassPositionsTableProps) {
  const { t } = useTranslation();
  const [selectedItems, setSelectedItems] = useState(noPositions);
  // While loading, entries that are still in the list are held back, so the table shows its
  // loading state instead of them. Later pages differ: with 20 items and listLoader.isLoading the
  // rows stay, and the header reads "20+" as long as more can be fetched.
  const items = loading ? noPositions : assetClassAssociationsList;
  const columnDefinitions = usePositionColumns(closeModal);
  return (
    <AppTable
      variant="embedded"
      items={items}
      columnDefinitions={columnDefinitions}
      listLoader={listLoader}
      trackBy="PositionId"
      hasPagination
      pageSize={10}
      selectionType="single"
      hasSelection
      selectedItems={selectedItems}
      setSelectedItems={setSelectedItems}
      loading={items.length === 0 && (loading || listLoader.isLoading)}
      ariaLabels={{
        tableLabel: t('asset_class.positions_using'),
        selectionGroupLabel: t('table.select'),
        itemSelectionLabel: (_, { PositionName }) => PositionName,
      }}
      header={
        <TableHeader
          title={t('position.name', { count: PluralTitleCount })}
          count={`${items.length}${listLoader.canFetchMore ? '+' : ''}`}
        />
      }
      tableFiltering={{
        filteringPlaceholder: t('position.filtering.placeholder'),
        filteringAriaLabel: t('position.filtering.placeholder'),
        // Finds the text anywhere in the name and ignores case: "pump" matches "Main Pump 2".
        filteringFunction: ({ PositionName }, text) =>
          PositionName.toLowerCase().includes(text.toLowerCase()),
        filteringCountTextFunction: (count) => t('position.filtering.match_text', { count }),
      }}
      empty={
        hasFailed ? (
          <LoadFailure onRetry={onRetry} />
        ) : (
          <EmptyState title={t('asset_class.empty_positions')} />
        )
      }
      noMatch={
        <EmptyState
          title={t('common.no_match_title')}
          description={t('common.no_match_description')}
        />
      }
    />
  );
}

function usePositionColumns(closeModal = () => {}) {
  const { t } = useTranslation();
  // The default of closeModal is a new function at each call. As a direct dependency of the
  // useMemo below it would rebuild the columns at every render, so the links get this callback
  // instead.
  const onFollow = useLatestCallback(closeModal);
  return useMemo<AppColumnDefinition<AssetClassAssociation>[]>(() => {
    const header = t('common.name');
    return [
      {
        id: 'assetClassName',
        header,
        ariaLabel: ({ sorted, descending }) => columnSortLabel(header, sorted, descending, t),
        isRowHeader: true,
        isDefaultSort: true,
        // The names are wrapped because compareDisplayNames expects objects with a DisplayName,
        // which an association does not have.
        sortingComparator: (a, b) =>
          compareDisplayNames({ DisplayName: a.PositionName }, { DisplayName: b.PositionName }),
        cell: (position) => <PositionLink position={position} onFollow={onFollow} />,
      },
    ];
  }, [t, onFollow]);
}

interface PositionLinkProps {
  position: AssetClassAssociation;
  /**
   * Optional, as the list on mobile passes closeModal on unchanged, even when it is undefined.
   */
  onFollow?: () => void;
}

function PositionLink({ position: { PositionId, PositionName }, onFollow }: PositionLinkProps) {
  // The service may leave the last slash of an id undoubled.
  const paths = parseAssetId(PositionId);
  // The id is taken apart and put together again, so that the address has the form that toAssetId
  // gives. An id that cannot be parsed is not used raw, but its name is still drawn as a link.
  const page = PagePaths.positionDetails({ Id: paths ? toAssetId(paths) : '' });
  return (
    <Link variant="primary" fontSize="inherit" href={`#${page}`} onFollow={() => onFollow?.()}>
      {PositionName}
    </Link>
  );
}

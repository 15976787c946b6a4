/*
 * Shows the positions of an asset in a table that can be searched and sorted, with one row
 * selectable by those who may write. The selection feeds the actions menu in the header. Rows
 * begin in the order in which the positions come in and are sorted here once a column header is
 * used. The table also keeps the project's classes loaded, which the class column reads from the
 * store.
 */
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { compareDisplayNames } from '../../core/domain/asset-order.ts';
import { getAssetStateInfo } from '../../core/domain/asset-states.ts';
import type { AssetItem, PositionItem } from '../../core/domain/assets.ts';
import { componentTypeLabelKey } from '../../core/domain/component-types.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { requestAllAssetClasses } from '../../core/service/asset-classes.ts';
import { useAutoRefresh } from '../../core/service/use-auto-refresh.ts';
import { useRequest } from '../../core/service/use-request.ts';
import type { TranslationKey } from '../../i18n/keys.ts';
import { useOffersChanges } from '../../widgets/containers/use-offers-changes.ts';
import { AppTable } from '../../widgets/tables/AppTable.tsx';
import { type AppColumnDefinition, columnSortLabel } from '../../widgets/tables/columns.tsx';
import { EmptyState } from '../../widgets/tables/EmptyState.tsx';
import { TableHeader } from '../../widgets/tables/TableHeader.tsx';
import { PositionStateBadge } from '../states/PositionStateBadge.tsx';
import { PositionActionsMenu } from './PositionActionsMenu.tsx';
import { PositionClass } from './PositionClass.tsx';

/**
 * In milliseconds, so once a minute.
 */
const ClassRefreshInterval = 60_000;

/**
 * The field named asset holds a position, not the machine it belongs to. The id is repeated beside
 * it because the table tracks rows by a field of their own.
 */
interface PositionRow {
  asset: PositionItem;
  id: string;
}

/** The positions of an asset on the desktop. */
export function PositionsTable({
  asset,
  positions,
}: {
  asset: AssetItem;
  positions: PositionItem[];
}) {
  const { t } = useTranslation();
  const canWrite = useOffersChanges('ASSET');
  const columnDefinitions = usePositionColumns();
  // Wrapped again when the positions change, not when a row is selected, so the table keeps the
  // same items in between.
  const rows = useMemo(() => positions.map((it) => ({ asset: it, id: it.Id })), [positions]);
  // These rows keep the position as it was when selected, so nothing but the id of the first
  // should be read from them.
  const [selectedItems, setSelectedItems] = useState<readonly PositionRow[]>([]);
  // As it is now, not as it was when it was selected.
  const selected = positions.find(({ Id }) => Id === selectedItems[0]?.id);
  // Called for its effect on the store; no cell waits for it, as a class has a label without the
  // list.
  const { doRequest: loadAssetClasses } = useRequest(requestAllAssetClasses);
  useAutoRefresh(() => loadAssetClasses(), { interval: ClassRefreshInterval });

  // With one of three selected the header says 1/3, otherwise 3. If the selected position is
  // deleted meanwhile, it is no longer found, so the plain count returns and the menu is disabled
  // although the row is still held in the state.
  const { length } = positions;
  return (
    <AppTable
      items={rows}
      columnDefinitions={columnDefinitions}
      trackBy="id"
      hasPagination
      selectionType={canWrite ? 'single' : undefined}
      hasSelection={canWrite}
      selectedItems={selectedItems}
      setSelectedItems={setSelectedItems}
      ariaLabels={{
        tableLabel: t('position.list-header'),
        selectionGroupLabel: t('table.select'),
        itemSelectionLabel: (_, row) => row.asset.DisplayName,
      }}
      header={
        <TableHeader
          title={t('position.list-header')}
          count={selected ? `${selectedItems.length}/${length}` : length}
        >
          {canWrite && (
            <PositionActionsMenu asset={asset} position={selected} disabled={!selected} />
          )}
        </TableHeader>
      }
      tableFiltering={{
        filteringPlaceholder: t('position.filtering.placeholder'),
        filteringAriaLabel: t('position.filtering.placeholder'),
        // Searches the name alone and ignores case: "pu" finds "Pump", but a state or class is not
        // found.
        filteringFunction: (row, text) =>
          row.asset.DisplayName.toLowerCase().includes(text.toLowerCase()),
        filteringCountTextFunction: (count) => t('position.filtering.match_text', { count }),
      }}
      noMatch={
        <EmptyState
          title={t('common.no_match_title')}
          description={t('common.no_match_description')}
        />
      }
    />
  );
}

function usePositionColumns() {
  const { t } = useTranslation();
  // The definitions change with the translation function alone, so a refresh of the positions does
  // not build new columns.
  return useMemo(() => {
    // Takes the header and its spoken sort label from one key, so they cannot drift apart.
    const withHeader = (key: TranslationKey) => ({
      header: t(key),
      ariaLabel: ({ sorted, descending }: { sorted: boolean; descending: boolean }) =>
        columnSortLabel(t(key), sorted, descending, t),
    });
    // Sorted by the translated word, so the order depends on the language. normalize() gives a
    // letter with an accent one form, however it was composed.
    const getType = ({ asset }: PositionRow) => t(componentTypeLabelKey(asset.Type)).normalize();
    // A worse state has a lower number. The status column subtracts a from b, which puts high
    // numbers first and an alarm last.
    const getPriority = ({ asset }: PositionRow) => getAssetStateInfo(asset.State).priority;
    // Sorts by the code and not by the name shown, so all custom classes stand together. A
    // position without a class counts as UNKNOWN and comes after CLASS1, CLASS2 and CUSTOM.
    const getIsoClass = ({ asset }: PositionRow) => asset.IsoClass ?? 'UNKNOWN';
    const columns: AppColumnDefinition<PositionRow>[] = [
      {
        id: 'positionName',
        ...withHeader('position.position_name'),
        isRowHeader: true,
        width: '24%',
        cell: ({ asset }) => (
          <a href={`#${PagePaths.positionDetails(asset)}`}>{asset.DisplayName}</a>
        ),
        sortingComparator: (a, b) => compareDisplayNames(a.asset, b.asset),
      },
      {
        id: 'positionStatus',
        ...withHeader('position.position_status'),
        width: '20%',
        cell: ({ asset }) => <PositionStateBadge position={asset} />,
        // The best first: who turns the order round wants to see the alarms.
        sortingComparator: (a, b) => getPriority(b) - getPriority(a),
      },
      {
        id: 'positionType',
        ...withHeader('position.position_type'),
        width: '18%',
        cell: ({ asset }) => t(componentTypeLabelKey(asset.Type)),
        sortingComparator: (a, b) => getType(a).localeCompare(getType(b)),
      },
      {
        id: 'isoClass',
        ...withHeader('asset.label.iso_class'),
        width: '30%',
        cell: ({ asset }) => <PositionClass position={asset} />,
        sortingComparator: (a, b) => compareTexts(getIsoClass(a), getIsoClass(b)),
      },
    ];
    return columns;
  }, [t]);
}

/**
 * Compares by character code, independent of the language, which suits codes: CLASS1 comes before
 * CUSTOM because L comes before U.
 */
function compareTexts(a: string, b: string): number {
  if (a === b) return 0;
  return a < b ? -1 : 1;
}

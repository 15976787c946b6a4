/*
 * Shows the classes in a table and, to users who can manage them, the buttons to create, edit and
 * delete. The table does none of this itself but calls back to its parent, which also holds the id
 * of the selected class. Rows, selection and count are derived from the props at each render. ISO
 * classes are listed but cannot be selected.
 */
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { type ListLoader, useAppContext } from '../../core/context/app-context.tsx';
import { LargeListThreshold, PluralTitleCount } from '../../core/domain/app-config.ts';
import {
  getAssetClassName,
  isIsoAssetClass,
  type ListedAssetClass,
} from '../../core/domain/asset-classes.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { AppTable } from '../../widgets/tables/AppTable.tsx';
import { EmptyState } from '../../widgets/tables/EmptyState.tsx';
import { isListIncomplete } from '../../widgets/tables/is-list-incomplete.ts';
import { TableHeader } from '../../widgets/tables/TableHeader.tsx';
import { useAssetClassColumns } from './use-asset-class-columns.tsx';
import { useCanManageClasses } from './use-can-manage-classes.ts';

interface AssetClassesTableProps {
  /** Standard classes too. */
  classes: readonly ListedAssetClass[];
  /**
   * Without the ISO classes, which do not count towards the limit for new ones.
   */
  customCount: number;
  listLoader: ListLoader;
  selectedId: string | undefined;
  setSelectedId: (id: string | undefined) => void;
  onOpen: (assetClass: ListedAssetClass) => void;
  onCreate: () => void;
  onEdit: () => void;
  onDelete: () => void;
}

export function AssetClassesTable({
  classes,
  customCount,
  listLoader,
  selectedId,
  setSelectedId,
  onOpen,
  onCreate,
  onEdit,
  onDelete,
}: AssetClassesTableProps) {
  const { t } = useTranslation();
  const { online } = useAppContext();
  const canManage = useCanManageClasses();
  const columnDefinitions = useAssetClassColumns(onOpen);
  // Looked up afresh in the list: if the selected class disappears from it, the selection is empty
  // and the buttons for editing and deleting are disabled, with no state to reset.
  const selectedItems = classes.filter(({ AssetClassId }) => AssetClassId === selectedId);
  // The table speaks in lists of items, the parent in a single id. An empty list has no first item
  // and so clears the selection with undefined.
  const setSelectedItems = useCallback(
    (items: readonly ListedAssetClass[]) => setSelectedId(items[0]?.AssetClassId),
    [setSelectedId],
  );

  // Marks the number as a lower bound while the list is incomplete.
  const more = isListIncomplete(listLoader) ? '+' : '';
  const hasSelection = selectedItems.length > 0;
  // With 40 classes this reads "1/40" when one is selected, and otherwise "40", or "40+" if the
  // list is incomplete.
  const count = hasSelection ? `1/${classes.length}` : `${classes.length}${more}`;
  // Made once for two places, the header and the empty table, so both obey the same limit.
  // Reaching LargeListThreshold exactly already disables it.
  const createButton = (
    <AppButton
      variant="primary"
      data-cy="create-asset-class"
      disabled={!online || customCount >= LargeListThreshold}
      onClick={onCreate}
    >
      {t('asset_class.create')}
    </AppButton>
  );
  // Takes a fixed count, so the wording does not change with the number of rows.
  const title = t('asset_class.name', { count: PluralTitleCount });
  return (
    <AppTable
      items={classes}
      columnDefinitions={columnDefinitions}
      listLoader={listLoader}
      trackBy="AssetClassId"
      hasPagination
      selectionType={canManage ? 'single' : undefined}
      hasSelection={canManage}
      isItemDisabled={isIsoAssetClass}
      selectedItems={selectedItems}
      setSelectedItems={setSelectedItems}
      loading={classes.length === 0 && listLoader.isLoading}
      ariaLabels={{
        tableLabel: title,
        selectionGroupLabel: t('table.select'),
        // The displayed name, as in the filter, and not the raw field of the class.
        itemSelectionLabel: (_, item) => getAssetClassName(item),
      }}
      header={
        <TableHeader title={title} count={classes.length > 0 ? count : undefined}>
          {canManage && (
            <>
              <AppButton disabled={!online || !hasSelection} onClick={onDelete}>
                {t('common.delete')}
              </AppButton>
              <AppButton disabled={!online || !hasSelection} onClick={onEdit}>
                {t('common.edit')}
              </AppButton>
              {createButton}
            </>
          )}
        </TableHeader>
      }
      tableFiltering={{
        filteringPlaceholder: t('asset_class.filtering.placeholder'),
        filteringAriaLabel: t('asset_class.filtering.placeholder'),
        // Searches the name as displayed, ignoring case, so that users find what they read in the
        // table.
        filteringFunction: (item, text) =>
          getAssetClassName(item).toLowerCase().includes(text.toLowerCase()),
        filteringCountTextFunction: (matches) =>
          t('asset_class.filtering.match_text', { count: matches }),
      }}
      empty={
        <EmptyState
          title={t('asset_class.empty')}
          description={canManage && t('asset_class.create_custom')}
        >
          {canManage && createButton}
        </EmptyState>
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

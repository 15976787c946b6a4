/*
 * Shows the root location of the project as the one row of a table, with a button for adding and a
 * menu of actions for those who may write. The selection is kept here as an id; the location found
 * by it goes to the table, to the menu and, as the parent, to the dialog for adding. Phones get
 * that dialog without the table.
 */
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useProjectRootLocation } from '../../core/context/access.ts';
import { PluralTitleCount } from '../../core/domain/app-config.ts';
import type { Location } from '../../core/domain/locations.ts';
import { useMobileView } from '../../core/store/hooks.ts';
import { SpaceBetween } from '../../kit/index.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { useOffersChanges } from '../../widgets/containers/use-offers-changes.ts';
import { ModalActionRegistry } from '../../widgets/hash-dialogs/definitions.ts';
import { useHashModal } from '../../widgets/hash-dialogs/use-hash-modal.tsx';
import { LocationsTable } from '../../widgets/locations/LocationsTable.tsx';
import { type AppColumnDefinition, columnSortLabel } from '../../widgets/tables/columns.tsx';
import { EmptyState } from '../../widgets/tables/EmptyState.tsx';
import { LocationActionsMenu } from './LocationActionsMenu.tsx';

/** Larger screens only: it has no form for phones. */
export function LocationLevelsTable() {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  const canWrite = useOffersChanges('SITE');
  const rootLocation = useProjectRootLocation();
  // Memoized, so that the table gets the same array until the root itself changes. Without a root
  // it is empty, and the table shows its empty state.
  const levels = useMemo(() => (rootLocation ? [rootLocation] : []), [rootLocation]);
  const columnDefinitions = useLevelColumns();
  const [selectedId, setSelectedId] = useState<string>();
  // Looked up on each render instead of being stored: after a rename it is the location with its
  // new name, and after a deletion it is undefined, which disables the menu again.
  const selected = levels.find(({ Id }) => Id === selectedId);
  // Stands before the return for phones, as hooks must not depend on a condition.
  const addition = useHashModal({
    modalDefinition: ModalActionRegistry.addLocation,
    props: { parentLocation: selected },
  });

  // The dialog is still rendered here, so it can appear even where no button for it is shown.
  if (isMobile) return addition.modal;
  // A row can be selected if the user may write and the location is not restricted. For readers
  // every row is disabled, and the menu and the button are left out altogether.
  return (
    <>
      <LocationsTable
        title={t('hierarchy.assign.table_title')}
        tableLabel={t('hierarchy.level', { count: PluralTitleCount })}
        locations={levels}
        columnDefinitions={columnDefinitions}
        selected={selected}
        setSelectedId={setSelectedId}
        isItemDisabled={({ Restricted }) => !canWrite || Boolean(Restricted)}
        searchPlaceholder={t('hierarchy.filtering.placeholder')}
        toMatchCountText={(count) => t('hierarchy.filtering.match_text', { count })}
        empty={<EmptyState />}
      >
        {canWrite && (
          <SpaceBetween direction="horizontal" size="xs">
            <LocationActionsMenu location={selected} disabled={!selected} />
            <AppButton data-cy="add-location" variant="primary" onClick={addition.showModal}>
              {t('hierarchy.assign.add_location')}
            </AppButton>
          </SpaceBetween>
        )}
      </LocationsTable>
      {addition.modal}
    </>
  );
}

function useLevelColumns() {
  const { t } = useTranslation();
  // The columns are built again when t changes, since their headers are translated texts.
  return useMemo(
    () =>
      [
        {
          id: 'level',
          header: t('hierarchy.level'),
          isRowHeader: true,
          // Level and name share one cell: level 1 and "Plant" give "Level 1 - Plant" in English.
          // The other two columns have headers but blank cells.
          cell: ({ HierarchyLevel, DisplayName }: Location) =>
            t('hierarchy.level_name', { level: HierarchyLevel, name: DisplayName }),
        },
        { id: 'parentLevel', header: t('hierarchy.parent_level'), cell: () => null },
        { id: 'totalLocations', header: t('hierarchy.total_locations'), cell: () => null },
      ].map(
        (column): AppColumnDefinition<Location> => ({
          ...column,
          // Added to all the columns in one place; each label closes over the header of its own
          // column and depends on the present sorting.
          ariaLabel: ({ sorted, descending }) =>
            columnSortLabel(column.header, sorted, descending, t),
        }),
      ),
    [t],
  );
}

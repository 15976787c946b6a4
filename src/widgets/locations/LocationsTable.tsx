/*
 * Sets up the shared table for locations: single selection, pagination, a text filter on the
 * display name and a header with the count. The selection lives with the caller: `selected` comes
 * in as a location, a change goes out as an id through `setSelectedId`, and the table marks the
 * new row once the caller passes it back as `selected`.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { Location } from '../../core/domain/locations.ts';
import { AppTable, type AppTableProps } from '../tables/AppTable.tsx';
import { EmptyState } from '../tables/EmptyState.tsx';
import { TableHeader } from '../tables/TableHeader.tsx';

interface LocationsTableProps
  extends Pick<AppTableProps<Location>, 'columnDefinitions' | 'isItemDisabled' | 'empty'> {
  title: string;
  /** Read out in place of the title. */
  tableLabel?: string;
  locations: readonly Location[];
  /**
   * Also changes the count in the header: of 12 locations it reads `1/12` with a selection and
   * `12` without.
   */
  selected: Location | undefined;
  /**
   * Gets undefined when the table reports an empty selection.
   */
  setSelectedId: (id: string | undefined) => void;
  searchPlaceholder: string;
  toMatchCountText: (count: number) => string;
  /** What can be done with the list, or with the location that is selected in it. */
  children: ReactNode;
}

/** Locations, of which one at a time can be selected. */
export function LocationsTable({
  title,
  tableLabel = title,
  locations,
  selected,
  setSelectedId,
  searchPlaceholder,
  toMatchCountText,
  children,
  ...props
}: LocationsTableProps) {
  const { t } = useTranslation();
  return (
    <AppTable
      {...props}
      items={locations}
      trackBy="Id"
      hasPagination
      selectionType="single"
      hasSelection
      selectedItems={selected ? [selected] : []}
      setSelectedItems={([location]) => setSelectedId(location?.Id)}
      ariaLabels={{
        tableLabel,
        selectionGroupLabel: t('table.select'),
        itemSelectionLabel: (_, { DisplayName }) => DisplayName,
      }}
      header={
        <TableHeader title={title} count={selected ? `1/${locations.length}` : locations.length}>
          {children}
        </TableHeader>
      }
      tableFiltering={{
        filteringPlaceholder: searchPlaceholder,
        filteringAriaLabel: searchPlaceholder,
        filteringFunction: hasInName,
        filteringCountTextFunction: toMatchCountText,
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

/**
 * Matches any part of the name, whatever the case: "AL" finds "Hall". An empty text matches each
 * location.
 */
export function hasInName({ DisplayName }: Location, text: string): boolean {
  return DisplayName.toLowerCase().includes(text.toLowerCase());
}

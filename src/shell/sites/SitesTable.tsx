import { type ReactNode, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useHasAccess } from '../../core/context/access.ts';
import { PluralTitleCount } from '../../core/domain/app-config.ts';
import { compareDisplayNames } from '../../core/domain/asset-order.ts';
import type { Location } from '../../core/service/locations.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import {
  deleteSiteModalDefinition,
  editSiteModalDefinition,
} from '../../widgets/hash-dialogs/definitions.ts';
import { useHashModal } from '../../widgets/hash-dialogs/use-hash-modal.tsx';
import { AppTable } from '../../widgets/tables/AppTable.tsx';
import { type AppColumnDefinition, columnSortLabel } from '../../widgets/tables/columns.tsx';
import { EmptyState } from '../../widgets/tables/EmptyState.tsx';
import { TableHeader } from '../../widgets/tables/TableHeader.tsx';
import { SiteLink } from './SiteLink.tsx';

export interface SiteListProps {
  sites: readonly Location[];
  empty: ReactNode;
  actions: ReactNode;
}

export function SitesTable({ sites, empty, actions }: SiteListProps) {
  const { t } = useTranslation();
  const canWrite = useHasAccess('WRITE', 'SITE');
  const [selectedItems, setSelectedItems] = useState<readonly Location[]>([]);
  const columnDefinitions = useSiteColumns();
  const dialogs = useSiteDialogs();

  // As it is now: it may have another name since it was selected.
  const selectedSite = sites.find(({ Id }) => Id === selectedItems[0]?.Id);
  const title = t('site.name', { count: PluralTitleCount });
  return (
    <>
      <AppTable
        items={sites}
        columnDefinitions={columnDefinitions}
        trackBy="Id"
        hasPagination
        selectionType="single"
        hasSelection
        selectedItems={selectedItems}
        setSelectedItems={setSelectedItems}
        isItemDisabled={() => !canWrite}
        ariaLabels={{
          tableLabel: title,
          selectionGroupLabel: t('table.select'),
          itemSelectionLabel: (_, { DisplayName }) => `${t('table.select')} ${DisplayName}`,
        }}
        header={
          <TableHeader title={title} count={selectedSite ? `1/${sites.length}` : sites.length}>
            <AppButton
              data-cy="site-delete"
              disabled={!selectedSite || !canWrite}
              onClick={() => dialogs.showDeletion(selectedSite)}
            >
              {t('site.delete.delete')}
            </AppButton>
            <AppButton
              data-cy="site-edit"
              disabled={!selectedSite || !canWrite}
              onClick={() => dialogs.showRenaming(selectedSite)}
            >
              {t('site.edit')}
            </AppButton>
            {actions}
          </TableHeader>
        }
        tableFiltering={{
          filteringPlaceholder: t('site.filtering.placeholder'),
          filteringAriaLabel: t('site.filtering.placeholder'),
          filteringFields: ['siteName'],
          filteringFunction: hasInName,
          filteringCountTextFunction: (count) => t('site.filtering.match_text', { count }),
        }}
        empty={empty}
        noMatch={
          <EmptyState
            title={t('common.no_match_title')}
            description={t('common.no_match_description')}
          />
        }
      />
      {dialogs.modals}
    </>
  );
}

export function hasInName({ DisplayName }: Location, text: string): boolean {
  return DisplayName.toLowerCase().includes(text.toLowerCase());
}

function useSiteColumns() {
  const { t } = useTranslation();
  return useMemo<AppColumnDefinition<Location>[]>(
    () => [
      {
        id: 'siteName',
        header: t('common.name'),
        isRowHeader: true,
        isDefaultSort: true,
        sortingComparator: compareDisplayNames,
        ariaLabel: ({ sorted, descending }) =>
          columnSortLabel(t('common.name'), sorted, descending, t),
        cell: (site) => <SiteLink site={site} />,
      },
      { id: 'siteId', header: t('common.id'), cell: ({ Id }) => Id },
    ],
    [t],
  );
}

/** They are about the site that was selected when they opened, whatever happens to the list. */
function useSiteDialogs() {
  const [site, setSite] = useState<Location>();
  const options = {
    props: { site },
    onVisibilityChange: (isVisible: boolean) => {
      if (!isVisible) setSite(undefined);
    },
  };
  const deletion = useHashModal({ modalDefinition: deleteSiteModalDefinition, ...options });
  const renaming = useHashModal({ modalDefinition: editSiteModalDefinition, ...options });

  const openWith = (showModal: () => void) => (selected?: Location) => {
    setSite(selected);
    showModal();
  };
  return {
    showDeletion: openWith(deletion.showModal),
    showRenaming: openWith(renaming.showModal),
    modals: (
      <>
        {deletion.modal}
        {renaming.modal}
      </>
    ),
  };
}

/*
 * Shows the sites in a table where one row can be selected, with buttons that rename or delete it.
 * The selection is kept as an id and looked up in the present list, whereas each dialog holds on
 * to the site it was opened with. useSiteDialog serves both dialogs, which differ only in their
 * modal definition.
 */
import { type ReactNode, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useHasAccess } from '../../core/context/access.ts';
import { PluralTitleCount } from '../../core/domain/app-config.ts';
import { compareDisplayNames } from '../../core/domain/asset-order.ts';
import type { Location } from '../../core/domain/locations.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import {
  deleteSiteModalDefinition,
  editSiteModalDefinition,
  type ModalActionDefinition,
} from '../../widgets/hash-dialogs/definitions.ts';
import { useHashModal } from '../../widgets/hash-dialogs/use-hash-modal.tsx';
import { LocationsTable } from '../../widgets/locations/LocationsTable.tsx';
import { type AppColumnDefinition, columnSortLabel } from '../../widgets/tables/columns.tsx';
import { SiteLink } from './SiteLink.tsx';

/**
 * Shared with the phone list, so that the page can hand the same props to either.
 */
export interface SiteListProps {
  sites: readonly Location[];
  empty: ReactNode;
  actions: ReactNode;
}

export function SitesTable({ sites, empty, actions }: SiteListProps) {
  const { t } = useTranslation();
  const canWrite = useHasAccess('WRITE', 'SITE');
  const columnDefinitions = useSiteColumns();
  const deletion = useSiteDialog(deleteSiteModalDefinition);
  const renaming = useSiteDialog(editSiteModalDefinition);
  const [selectedId, setSelectedId] = useState<string>();
  // Looking the site up gives its new name after a renaming, and undefined after a deletion, which
  // disables both buttons.
  const selected = sites.find(({ Id }) => Id === selectedId);
  return (
    <>
      <LocationsTable
        title={t('site.name', { count: PluralTitleCount })}
        locations={sites}
        columnDefinitions={columnDefinitions}
        selected={selected}
        setSelectedId={setSelectedId}
        isItemDisabled={() => !canWrite}
        searchPlaceholder={t('site.filtering.placeholder')}
        toMatchCountText={(count) => t('site.filtering.match_text', { count })}
        empty={empty}
      >
        <AppButton
          data-cy="site-delete"
          disabled={!selected || !canWrite}
          onClick={() => deletion.open(selected)}
        >
          {t('site.delete.delete')}
        </AppButton>
        <AppButton
          data-cy="site-edit"
          disabled={!selected || !canWrite}
          onClick={() => renaming.open(selected)}
        >
          {t('site.edit')}
        </AppButton>
        {actions}
      </LocationsTable>
      {deletion.modal}
      {renaming.modal}
    </>
  );
}

function useSiteColumns() {
  const { t } = useTranslation();
  // Memoized on t, so the columns change only with the translation function.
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

/** It is about the site that was selected when it opened, whatever happens to the list. */
function useSiteDialog(modalDefinition: ModalActionDefinition<'deleteSite' | 'editSite'>) {
  const [site, setSite] = useState<Location>();
  // An address can name the dialog while no site is held, for instance after Back to one that was
  // closed. isStray marks that case, and the address then returns to the plain page.
  const { modal, showModal } = useHashModal({
    modalDefinition,
    props: { site },
    isStray: !site,
    // Forgetting the site on closing is what makes a later return by Back count as stray.
    onVisibilityChange: (isVisible) => {
      if (!isVisible) setSite(undefined);
    },
  });
  // The site is set along with showing the dialog; without it the dialog would count as stray.
  const open = (selected?: Location) => {
    setSite(selected);
    showModal();
  };
  return { modal, open };
}

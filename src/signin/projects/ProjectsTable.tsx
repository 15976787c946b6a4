/*
 * Shows the saved projects as a table with a name filter, pages and single selection, and starts
 * the removal of the selected one. ProjectsTable owns the selection, useProjectColumns describes
 * the cells, and useProjectRemoval keeps its own copy of the selection while its dialog asks. The
 * list itself comes in through the props, and this code does not change it.
 */
import { type ReactNode, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { PluralTitleCount } from '../../core/domain/app-config.ts';
import { formatDateTime, toDate } from '../../core/domain/dates.ts';
import type { SavedProject } from '../../core/store/slices/projects.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { ModalActionRegistry } from '../../widgets/hash-dialogs/definitions.ts';
import { useHashModal } from '../../widgets/hash-dialogs/use-hash-modal.tsx';
import { AppTable } from '../../widgets/tables/AppTable.tsx';
import { type AppColumnDefinition, columnSortLabel } from '../../widgets/tables/columns.tsx';
import { EmptyState } from '../../widgets/tables/EmptyState.tsx';
import { TableHeader } from '../../widgets/tables/TableHeader.tsx';
import { ProjectNameLink } from './ProjectNameLink.tsx';
import { getProjectLabel } from './saved-projects.ts';
import { type ProjectLinkHandler, useProjectAddress } from './use-project-switch.ts';

/**
 * Shared with MobileProjectList, so that the page can build one object for both views; a new field
 * here concerns the two of them.
 */
export interface ProjectListProps {
  items: readonly SavedProject[];
  empty: ReactNode;
  /** None without projects. */
  actions: ReactNode;
  projectLinkClicked: ProjectLinkHandler;
}

export function ProjectsTable({ items, empty, actions, projectLinkClicked }: ProjectListProps) {
  const { t } = useTranslation();
  // Kept here because the header needs it as well as the table, for the count and for the remove
  // button.
  const [selectedItems, setSelectedItems] = useState<readonly SavedProject[]>([]);
  // Also tells the rows apart through trackBy, as names can be empty or repeated.
  const toAddress = useProjectAddress();
  const columnDefinitions = useProjectColumns(projectLinkClicked);
  const removal = useProjectRemoval();
  const title = t('projects.title', { count: PluralTitleCount });
  const count = selectedItems.length;
  // With one of five projects selected the header says 1/5, with none selected just 5. The total
  // is that of all items, whatever the filter leaves.
  return (
    <>
      <AppTable
        items={items}
        columnDefinitions={columnDefinitions}
        trackBy={toAddress}
        hasPagination
        selectionType="single"
        hasSelection
        selectedItems={selectedItems}
        setSelectedItems={setSelectedItems}
        ariaLabels={{
          tableLabel: title,
          selectionGroupLabel: t('table.select'),
          itemSelectionLabel: (_, project) => getProjectLabel(project),
        }}
        header={
          <TableHeader title={title} count={count > 0 ? `${count}/${items.length}` : items.length}>
            {actions && (
              <AppButton disabled={count === 0} onClick={() => removal.start(selectedItems)}>
                {t('projects.remove_project.remove')}
              </AppButton>
            )}
            {actions}
          </TableHeader>
        }
        tableFiltering={{
          filteringPlaceholder: t('projects.filtering.placeholder'),
          filteringAriaLabel: t('projects.filtering.placeholder'),
          filteringFields: ['Name'],
          filteringCountTextFunction: (matches) =>
            t('projects.filtering.match_text', { count: matches }),
        }}
        empty={empty}
        noMatch={
          <EmptyState
            title={t('common.no_match_title')}
            description={t('common.no_match_description')}
          />
        }
      />
      {removal.modal}
    </>
  );
}

function useProjectColumns(projectLinkClicked: ProjectLinkHandler) {
  const { t } = useTranslation();
  // Memoized, so the table gets the same column array until the translation function or the link
  // handler changes.
  return useMemo<AppColumnDefinition<SavedProject>[]>(
    () => [
      {
        id: 'name',
        header: t('projects.name'),
        isRowHeader: true,
        cell: (project) => <ProjectNameLink {...{ project, projectLinkClicked }} />,
      },
      {
        id: 'account',
        header: t('projects.account'),
        cell: ({ Account }) => Account || t('projects.n/a'),
      },
      {
        id: 'lastAccessed',
        header: t('projects.status'),
        sortingField: 'LastAccessed',
        ariaLabel: ({ sorted, descending }) =>
          columnSortLabel(t('projects.status'), sorted, descending, t),
        cell: ({ LastAccessed }) =>
          LastAccessed ? formatDateTime(toDate(LastAccessed)) : t('projects.n/a'),
      },
    ],
    [t, projectLinkClicked],
  );
}

/** Asks about the projects that were selected when the dialog opened. */
function useProjectRemoval() {
  const [projects, setProjects] = useState<SavedProject[]>([]);
  // The projects live in memory only, so after a reload an address that still names the dialog
  // finds none. An empty list therefore marks the dialog as stray.
  const { modal, showModal } = useHashModal({
    modalDefinition: ModalActionRegistry.removeProject,
    props: { projects },
    isStray: projects.length === 0,
    // Emptying the list on closing makes the dialog count as stray if the browser's history leads
    // back to it, instead of asking about the old projects again.
    onVisibilityChange: (isVisible) => {
      if (!isVisible) setProjects([]);
    },
  });
  // The copy keeps the question steady if the table's selection changes later. Both updates belong
  // to one click, so the dialog opens with its projects in place.
  const start = (selected: readonly SavedProject[]) => {
    setProjects([...selected]);
    showModal();
  };
  return { start, modal };
}

/*
 * Shows the saved projects as a searchable list for phones. It keeps the search text itself and
 * gives MobileList a filter and a row renderer, each memoized on the one value it depends on.
 */
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { PluralTitleCount } from '../../core/domain/app-config.ts';
import type { SavedProject } from '../../core/store/slices/projects.ts';
import { MobileList } from '../../widgets/phone-lists/MobileList.tsx';
import { ProjectListItem } from './ProjectListItem.tsx';
import type { ProjectListProps } from './ProjectsTable.tsx';

export function MobileProjectList({ items, empty, actions, projectLinkClicked }: ProjectListProps) {
  const { t } = useTranslation();
  const [searchText, setSearchText] = useState('');
  // Matches any part of the name and ignores case, so "nor" finds "North". An empty search keeps
  // every project; a project saved with an empty Name drops out as soon as something is typed.
  const hasSearchText = useCallback(
    ({ Name }: SavedProject) => Name.toLowerCase().includes(searchText.toLowerCase()),
    [searchText],
  );
  const toRow = useCallback(
    (project: SavedProject) => (
      <ProjectListItem
        key={JSON.stringify(project.UserConfig)}
        {...{ project, projectLinkClicked }}
      />
    ),
    [projectLinkClicked],
  );
  return (
    <MobileList
      titleText={t('projects.title', { count: PluralTitleCount })}
      items={items}
      mapCallback={toRow}
      filterCallback={hasSearchText}
      searchText={searchText}
      setSearchText={setSearchText}
      searchPlaceholder={t('projects.filtering.placeholder')}
      empty={empty}
      actions={actions}
    />
  );
}

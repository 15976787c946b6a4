/*
 * Renders one saved project as a row of the phone list, with the name link on top, the last access
 * and the account below, and a menu whose single entry leads to the removal dialog for this
 * project alone.
 */
import { useTranslation } from 'react-i18next';
import { formatDate, toDate } from '../../core/domain/dates.ts';
import type { SavedProject } from '../../core/store/slices/projects.ts';
import { ActionsMenu, createDialogEntry } from '../../widgets/hash-dialogs/ActionsMenu.tsx';
import { MobileListItem } from '../../widgets/phone-lists/MobileListItem.tsx';
import { ProjectNameLink } from './ProjectNameLink.tsx';
import type { ProjectLinkHandler } from './use-project-switch.ts';

interface ProjectListItemProps {
  project: SavedProject;
  projectLinkClicked: ProjectLinkHandler;
}

export function ProjectListItem({ project, projectLinkClicked }: ProjectListItemProps) {
  const { t } = useTranslation();
  const { Account, LastAccessed, UserConfig } = project;
  // A project added from a pasted link has no LastAccessed and no Account at first, so both need a
  // fallback text.
  const lastAccess = LastAccessed ? formatDate(toDate(LastAccessed)) : t('projects.n/a');
  // The option's value and the key in actionModals are the same word, which ties the entry to its
  // dialog; rename them together.
  return (
    <MobileListItem
      main={<ProjectNameLink {...{ project, projectLinkClicked }} />}
      subs={[t('projects.status_date', { Date: lastAccess }), Account || t('projects.n/a')]}
      actionsButton={
        <ActionsMenu
          variant="overflow"
          id={JSON.stringify(UserConfig)}
          options={[{ value: 'remove', label: t('projects.remove_project.remove') }]}
          actionModals={{
            remove: createDialogEntry('removeProject', { projects: [project] }),
          }}
        />
      }
    />
  );
}

/*
 * Shows the saved projects and lets the user open, add or remove them. ProjectsPage takes the list
 * from the store, sorts it and passes one set of props to either the phone list or the table.
 * Switching and adding each come from a hook that returns a modal element, which must be rendered
 * here to appear, while the removal dialog is set up inside the lists.
 */
import { useEffect, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { MainLayoutId } from '../../core/domain/app-config.ts';
import { useMobileView, useStoreSelector } from '../../core/store/hooks.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { AlertFlashbar } from '../../widgets/dialogs/AlertFlashbar.tsx';
import { ModalActionRegistry } from '../../widgets/hash-dialogs/definitions.ts';
import { HashDialogsContext } from '../../widgets/hash-dialogs/registered-dialogs.tsx';
import { useHashModal } from '../../widgets/hash-dialogs/use-hash-modal.tsx';
import { EmptyState } from '../../widgets/tables/EmptyState.tsx';
import { MobileProjectList } from './MobileProjectList.tsx';
import { ProjectsHeaderBar } from './ProjectsHeaderBar.tsx';
import { ProjectsTable } from './ProjectsTable.tsx';
import { projectDialogs } from './project-dialogs.ts';
import styles from './projects-page.module.css';
import { sortByLastAccess } from './saved-projects.ts';
import { useProjectSwitch } from './use-project-switch.ts';

/** The projects that this device knows, to go from one to another. */
export function ProjectsPage() {
  const { t } = useTranslation();
  const { projectPageHeight } = useAppContext();
  const isMobile = useMobileView();
  const savedProjects = useStoreSelector(({ projects }) => projects);
  // Sorted again only when the store's list changes, so other renders pass on the same array.
  const projects = useMemo(() => sortByLastAccess(savedProjects), [savedProjects]);
  const projectSwitch = useProjectSwitch();
  const addProject = useHashModal({ modalDefinition: ModalActionRegistry.addProject, props: {} });
  useLastBrand();

  const addText = t('projects.add_project.add');
  // The add button sits in one place at a time: in the empty state without projects, in the
  // actions otherwise. With no projects, actions is false, which ProjectsTable also takes as the
  // sign to leave out its remove button.
  const list = {
    items: projects,
    projectLinkClicked: projectSwitch.projectLinkClicked,
    empty: (
      <EmptyState
        title={t('projects.empty.title')}
        description={t('projects.empty.description')}
        maxWidth="57.3rem"
      >
        <AppButton onClick={addProject.showModal}>{addText}</AppButton>
      </EmptyState>
    ),
    actions: projects.length > 0 && (
      <AppButton variant="primary" onClick={addProject.showModal}>
        {addText}
      </AppButton>
    ),
  };
  // The provider encloses the lists as well as the two modals, since the lists open dialogs of
  // their own that are looked up in projectDialogs.
  return (
    <HashDialogsContext value={projectDialogs}>
      <ProjectsHeaderBar />
      <main id={MainLayoutId} className={styles.main} style={{ height: projectPageHeight }}>
        {isMobile ? <MobileProjectList {...list} /> : <ProjectsTable {...list} />}
      </main>
      <AlertFlashbar />
      {addProject.modal}
      {projectSwitch.modal}
    </HashDialogsContext>
  );
}

/** The page looks like the project that the user comes from. */
function useLastBrand() {
  const { setBrand, preferences } = useAppContext();
  const { lastBrand } = preferences;
  // Runs after the first render and again when the remembered brand changes. The value is passed
  // on as it stands, with no fallback here.
  useEffect(() => setBrand(lastBrand), [setBrand, lastBrand]);
}

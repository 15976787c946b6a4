import { useEffect, useMemo } from 'react';
import { isValidUserConfig } from '../../core/domain/project-links.ts';
import { useStoreDispatch, useStoreSelector } from '../../core/store/hooks.ts';
import { recordProjectAccess, type SavedProject } from '../../core/store/slices/projects.ts';
import { ModalActionRegistry } from '../../widgets/hash-dialogs/definitions.ts';
import { HashDialogsContext } from '../../widgets/hash-dialogs/registered-dialogs.tsx';
import { useHashModal } from '../../widgets/hash-dialogs/use-hash-modal.tsx';
import { projectDialogs } from './project-dialogs.ts';
import { isProjectSaved } from './saved-projects.ts';

/** Notes that the project is in use, and saves one that is new on this device. */
export function AutoAddProject() {
  const project = useCurrentProject();
  return project && <ProjectRecorder project={project} />;
}

function ProjectRecorder({ project }: { project: SavedProject }) {
  const dispatch = useStoreDispatch();
  const savedProjects = useStoreSelector(({ projects }) => projects);
  const isNew = !isProjectSaved({ project, savedProjects });
  const { modal, showModal } = useHashModal({
    modalDefinition: ModalActionRegistry.autoAddProject,
    props: { project },
    overrideShow: isNew,
    // Another tab may have saved the project meanwhile, or Back leads to where the dialog was open.
    isStray: !isNew,
  });

  useEffect(() => {
    dispatch(recordProjectAccess(project));
  }, [dispatch, project]);

  useEffect(() => {
    if (isNew) showModal();
  }, [isNew, showModal]);

  return <HashDialogsContext value={projectDialogs}>{modal}</HashDialogsContext>;
}

/** Nothing until the service has told the project's name. */
function useCurrentProject(): SavedProject | undefined {
  const Name = useStoreSelector(({ project }) => project?.DisplayName);
  const Account = useStoreSelector(({ identity }) => identity.user?.Name);
  const UserConfig = useStoreSelector(({ userConfig }) => userConfig);
  return useMemo(
    () =>
      Name && isValidUserConfig(UserConfig)
        ? { Name, Account, UserConfig, LastAccessed: Date.now() }
        : undefined,
    [Name, Account, UserConfig],
  );
}

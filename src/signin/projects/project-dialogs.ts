import type { HashDialogs } from '../../widgets/hash-dialogs/registered-dialogs.tsx';
import { AddProjectModal } from './AddProjectModal.tsx';
import { AutoAddedProjectModal } from './AutoAddedProjectModal.tsx';
import { ProjectNavigationInfoModal } from './ProjectNavigationInfoModal.tsx';
import { RemoveProjectsModal } from './RemoveProjectsModal.tsx';

/** The dialogs about saved projects, which also open where nobody is signed in. */
export const projectDialogs: HashDialogs = {
  addProject: AddProjectModal,
  autoAddProject: AutoAddedProjectModal,
  projectNavigationInfo: ProjectNavigationInfoModal,
  removeProject: RemoveProjectsModal,
};

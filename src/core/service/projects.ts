/*
 * Builds the call that loads the project into the store.
 */
import type { Project } from '../domain/projects.ts';
import { setProject } from '../store/slices/project.ts';
import { createApiRequest } from './execute.ts';
import { ApiTargets } from './targets.ts';

export const requestGetProject = () =>
  createApiRequest<{ Project: Project; HasRecallEvent?: boolean }>({
    target: ApiTargets.GET_PROJECT,
    expects: 'Project',
    // `HasRecallEvent` comes beside the project, so it is merged in.
    action: (answer) => setProject({ ...answer.Project, HasRecallEvent: answer.HasRecallEvent }),
  });

import {
  buildProjectLink,
  isSameUserConfig,
  isValidUserConfig,
  parseProjectLinkQuery,
} from '../../core/domain/project-links.ts';
import type { UserConfig } from '../../core/domain/projects.ts';
import type { SavedProject } from '../../core/store/slices/projects.ts';

export function isProjectSaved({
  project,
  savedProjects,
}: {
  project: SavedProject;
  savedProjects: readonly SavedProject[];
}): boolean {
  return savedProjects.some((saved) => isSameUserConfig(saved.UserConfig, project.UserConfig));
}

/** A project that was added by its link has no name until it has been opened. */
export function getProjectLabel({ Name, UserConfig }: SavedProject): string {
  return Name || buildProjectLink(UserConfig);
}

/** Those that were never opened come last. */
export function sortByLastAccess(projects: readonly SavedProject[]): SavedProject[] {
  return [...projects].sort((a, b) => (b.LastAccessed ?? 0) - (a.LastAccessed ?? 0));
}

/**
 * The project that a link of the given brand's address leads to, if it leads to one. A link copied from
 * the browser also has a route behind it.
 */
export function readProjectLink(text: string, domain: string): UserConfig | undefined {
  const [link = ''] = text.trim().split('#');
  const [address, query = '', ...rest] = link.split('?');
  if (address !== domain || rest.length > 0) return undefined;
  const userConfig = parseProjectLinkQuery(query);
  return isValidUserConfig(userConfig) ? userConfig : undefined;
}

/*
 * Renders a saved project's label as a link. The address comes from useProjectAddress, while
 * following the link hands the event and the project to projectLinkClicked, so the caller has a
 * say in what happens next.
 */
import type { SavedProject } from '../../core/store/slices/projects.ts';
import { Link } from '../../kit/index.ts';
import styles from './project-name-link.module.css';
import { getProjectLabel } from './saved-projects.ts';
import { type ProjectLinkHandler, useProjectAddress } from './use-project-switch.ts';

interface ProjectNameLinkProps {
  project: SavedProject;
  projectLinkClicked: ProjectLinkHandler;
}

export function ProjectNameLink({ project, projectLinkClicked }: ProjectNameLinkProps) {
  const toAddress = useProjectAddress();
  return (
    <Link
      className={styles.link}
      variant="primary"
      fontSize="inherit"
      href={toAddress(project)}
      onFollow={(event) => projectLinkClicked(event, project)}
    >
      {getProjectLabel(project)}
    </Link>
  );
}

/*
 * Takes the user from the current project to a saved one. A followed link either opens its project
 * at once or first shows a dialog, which remembers the chosen project until it is confirmed or
 * closed. Opening then depends on the address: the start page is a plain route change, a browser
 * opens the project's address, and the native app revokes its session and selects the new project
 * in place.
 */
import { useCallback, useRef, useState } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { browserPage } from '../../core/context/page.ts';
import { isSameUserConfig } from '../../core/domain/project-links.ts';
import { isNativeApp } from '../../core/platform/platform.ts';
import { useHistory } from '../../core/router/router.tsx';
import { buildProjectSwitchUrl, useSelectProject } from '../../core/session/project-links.ts';
import { revokeSession } from '../../core/session/session.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import type { SavedProject } from '../../core/store/slices/projects.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { ModalActionRegistry } from '../../widgets/hash-dialogs/definitions.ts';
import { useHashModal } from '../../widgets/hash-dialogs/use-hash-modal.tsx';

/** The link of a saved project was followed. */
export type ProjectLinkHandler = (
  event: { preventDefault: () => void },
  project: SavedProject,
) => void;

/** Where the link of a saved project leads. */
export function useProjectAddress(): (project: SavedProject) => string {
  const { brandConfig } = useAppContext();
  const savedUserConfig = useStoreSelector(({ userConfig }) => userConfig);
  return useCallback(
    ({ UserConfig: projectUserConfig }) =>
      buildProjectSwitchUrl({ savedUserConfig, projectUserConfig, brandConfig }),
    [savedUserConfig, brandConfig],
  );
}

/** Goes over to a saved project, as soon as the user knows what that means for the current one. */
export function useProjectSwitch() {
  const { hideProjectInfo } = useAppContext().preferences;
  const userConfig = useStoreSelector((state) => state.userConfig);
  const openProject = useOpenProject();
  const [chosen, setChosen] = useState<SavedProject>();

  const { modal, showModal } = useHashModal({
    modalDefinition: ModalActionRegistry.projectNavigationInfo,
    props: {
      setSwitchProjectConfirmed: (isConfirmed) => {
        // Confirmation alone is not enough, since the dialog can also be reached by its hash, when
        // no project has been chosen.
        if (isConfirmed && chosen) void openProject(chosen);
      },
    },
    isStray: !chosen,
    // Forgetting the choice makes the dialog stray again, so returning to its hash later cannot
    // switch to an old choice.
    onVisibilityChange: (isVisible) => {
      if (!isVisible) setChosen(undefined);
    },
  });

  const projectLinkClicked: ProjectLinkHandler = useLatestCallback((event, project) => {
    // The browser must not follow the link by itself, because openProject decides how the project
    // is opened.
    event.preventDefault();
    if (hideProjectInfo || isSameUserConfig(userConfig, project.UserConfig)) {
      void openProject(project);
      return;
    }
    // Both updates belong to the same click: without a chosen project the dialog would count as
    // stray.
    setChosen(project);
    showModal();
  });

  return { projectLinkClicked, modal };
}

function useOpenProject(): (project: SavedProject) => Promise<void> {
  const history = useHistory();
  const toAddress = useProjectAddress();
  const selectProject = useSelectProject();
  // A ref changes at once, without a render, so a second tap during the awaited revocation sees it
  // and returns.
  const isUnderWay = useRef(false);

  return async (project) => {
    const address = toAddress(project);
    if (address === '/') return history.push('/');
    if (!isNativeApp()) return browserPage.open(address);
    if (isUnderWay.current) return;
    isUnderWay.current = true;
    // The old session is ended before the selection moves to the new project, and the start page
    // comes last, when both are done.
    await revokeSession();
    selectProject(project.UserConfig, 'project_switch');
    history.push('/');
    isUnderWay.current = false;
  };
}

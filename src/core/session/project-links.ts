// How an address from outside picks the project: in a browser the page's own, in the phone app one that
// the phone hands over.
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'react-redux';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import type { BrandConfig } from '../brand/brand-config.ts';
import { useAppContext } from '../context/app-context.tsx';
import {
  isSameUserConfig,
  isValidUserConfig,
  parseProjectLinkQuery,
} from '../domain/project-links.ts';
import type { UserConfig } from '../domain/projects.ts';
import type { SignInReason } from '../log/sign-in-events.ts';
import { isNativeApp } from '../platform/platform.ts';
import { useHistory } from '../router/router.tsx';
import { useStoreSelector } from '../store/hooks.ts';
import { updateProjectConfig } from '../store/slices/project-config.ts';
import { updateUserConfig } from '../store/slices/user-config.ts';
import type { StoreState } from '../store/state.ts';
import { parseUrl } from './callback.ts';
import { pendingSignInReason } from './federation.ts';
import { revokeSession } from './session.ts';
import { getFederationData } from './sign-in-record.ts';

/** Goes over to another project. Its brand shows once the sign-in has told which it is. */
export function useSelectProject(): (userConfig: UserConfig, reason?: SignInReason) => void {
  const { dispatch } = useStore<StoreState>();
  const { setBrand } = useAppContext();
  return useLatestCallback((userConfig, reason) => {
    if (reason) pendingSignInReason.reason = reason;
    dispatch(updateUserConfig(userConfig));
    dispatch(updateProjectConfig(null));
    setBrand();
  });
}

/** Opens the project whose link brought the browser here. */
export function useProjectLink(): void {
  const selectProject = useSelectProject();

  useEffect(() => {
    if (isNativeApp()) return;
    const userConfig = parseProjectLinkQuery(location.search);
    if (isValidUserConfig(userConfig)) selectProject(userConfig, 'link');
  }, [selectProject]);
}

/** Shows the brand of the project that the last run left open. */
export function useProjectBrand(): void {
  const { setBrand } = useAppContext();
  const brandId = useStoreSelector(({ projectConfig }) => projectConfig?.projectStyle?.id);

  useEffect(() => {
    const hasProjectLink = isValidUserConfig(parseProjectLinkQuery(location.search));
    if (brandId && !hasProjectLink) setBrand(brandId);
  }, [brandId, setBrand]);
}

/** Comes back to the project whose sign-in left the page, should the store have lost it. */
export function useInterruptedSignIn(): void {
  const selectProject = useSelectProject();
  const { getState } = useStore<StoreState>();
  const current = useStoreSelector(({ userConfig }) => userConfig);

  // biome-ignore lint/correctness/useExhaustiveDependencies: looks again whenever the project changes
  useEffect(() => {
    // The page's own link may just have set one.
    if (isNativeApp() || isValidUserConfig(getState().userConfig)) return;
    const { userConfig } = getFederationData();
    if (isValidUserConfig(userConfig)) selectProject(userConfig);
  }, [current, getState, selectProject]);
}

/**
 * Opens the project of a link that reaches the phone app. True while the user is asked whether to leave
 * another project for it.
 */
export function useProjectDeepLinks(): boolean {
  const { i18n } = useTranslation();
  const history = useHistory();
  const { getState } = useStore<StoreState>();
  const { addDeepLinkListener, removeDeepLinkListener } = useAppContext().deepLinking;
  const selectProject = useSelectProject();
  const [projectSwitchDisplayed, setProjectSwitchDisplayed] = useState(false);

  const openProject = async (userConfig: UserConfig, reason: SignInReason) => {
    // A link that is tapped twice asks twice: the later answer must not end the new session.
    const isOpen = () => isSameUserConfig(getState().userConfig, userConfig);
    if (isOpen()) return;
    await revokeSession();
    if (isOpen()) return;
    selectProject(userConfig, reason);
    history.push('/');
  };

  const askToSwitch = (userConfig: UserConfig) => {
    // A link that starts the app comes when the language is set and nothing is drawn in it yet.
    const { t } = i18n;
    setProjectSwitchDisplayed(true);
    globalThis.nativeDialogs?.confirm(
      t('login.switch_project_message', { projectName: userConfig.projectName }),
      async (button) => {
        if (button === 1) await openProject(userConfig, 'project_switch');
        setProjectSwitchDisplayed(false);
      },
      t('login.switch_project'),
      [t('common.yes'), t('common.no')],
    );
  };

  const openLink = useLatestCallback((address: string) => {
    const linked = parseProjectLinkQuery(parseUrl(address).search);
    if (!isValidUserConfig(linked)) return false;
    const { userConfig } = getState();
    if (!isValidUserConfig(userConfig)) void openProject(linked, 'link');
    else if (JSON.stringify(userConfig) !== JSON.stringify(linked)) askToSwitch(linked);
    return true;
  });

  useEffect(() => {
    addDeepLinkListener(openLink);
    return () => removeDeepLinkListener(openLink);
  }, [addDeepLinkListener, removeDeepLinkListener, openLink]);

  return projectSwitchDisplayed;
}

/** Follows a link to a page of the open project. */
export function usePageDeepLinks(): void {
  const history = useHistory();
  const { addDeepLinkListener, removeDeepLinkListener } = useAppContext().deepLinking;

  useEffect(() => {
    const openPage = (address: string) => {
      const { hash, search } = parseUrl(address);
      if (!hash || search) return false;
      history.push(hash.slice(1));
      return true;
    };
    addDeepLinkListener(openPage);
    return () => removeDeepLinkListener(openPage);
  }, [history, addDeepLinkListener, removeDeepLinkListener]);
}

/** Where a saved project opens: at home when it is the one in use, else by its own link. */
export function buildProjectSwitchUrl({
  savedUserConfig,
  projectUserConfig,
  brandConfig,
}: {
  savedUserConfig: Partial<UserConfig>;
  projectUserConfig: UserConfig;
  brandConfig: Pick<BrandConfig, 'domain'>;
}): string {
  if (isSameUserConfig(savedUserConfig, projectUserConfig)) return '/';
  const url = new URL(brandConfig.domain);
  for (const [name, value] of Object.entries(projectUserConfig)) {
    url.searchParams.append(name, value);
  }
  return url.href;
}

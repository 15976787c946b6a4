import { type RefObject, useEffect, useRef, useState } from 'react';
import type { TranslationKey } from '../../../i18n/keys.ts';
import { useLatestCallback } from '../../../kit/foundation/base/callbacks.ts';
import { DefaultBrandId } from '../../brand/choose-brand.ts';
import { useAppContext } from '../../context/app-context.tsx';
import { isSameUserConfig } from '../../domain/project-links.ts';
import { useStoreSelector } from '../../store/hooks.ts';
import type { FederationState } from '../sign-in-record.ts';
import type { SsoStartResult } from '../use-sso-federation.ts';

/** What the sign-in screen needs of the flow behind it. */
export interface SignInProgress {
  isAuthenticated: boolean;
  federationState: FederationState;
  errorMessageKey?: TranslationKey;
  /** Tries again after an error. */
  resetFederationFlow: () => void;
  /** The user may begin anew, or paste a code, while the provider's page is open elsewhere. */
  showResetButton?: boolean;
  resetButtonClicked?: () => void;
  /** Takes the address that a pasted code stands for. False when it holds no answer. */
  handleAuthCode?: (address: string) => boolean;
}

/**
 * Which browser the phone app uses is known only after the start. The flow that began hands the start on
 * to the other one, which goes on with it.
 */
export interface PhoneFlowHandover {
  setSwitchToSystemBrowser: (switchToSystemBrowser: boolean) => void;
  startSSOResponseRef: RefObject<SsoStartResult | undefined>;
}

export function usePhoneFlowHandover() {
  const [switchToSystemBrowser, setSwitchToSystemBrowser] = useState(false);
  const startSSOResponseRef = useRef<SsoStartResult>(undefined);
  return { switchToSystemBrowser, setSwitchToSystemBrowser, startSSOResponseRef };
}

/** Calls back when the user goes over to another project. */
export function useProjectChange(onChange: () => void): void {
  const userConfig = useStoreSelector((state) => state.userConfig);
  const known = useRef(userConfig);
  const handleChange = useLatestCallback(onChange);

  useEffect(() => {
    if (userConfig === known.current || isSameUserConfig(userConfig, known.current)) return;
    known.current = userConfig;
    handleChange();
  }, [userConfig, handleChange]);
}

/** False until what brought the user here, such as a project link, has taken effect. */
export function useIsSettled(): boolean {
  const [isSettled, setIsSettled] = useState(false);

  useEffect(() => {
    const timer = setTimeout(() => setIsSettled(true), 0);
    return () => clearTimeout(timer);
  }, []);

  return isSettled;
}

/** Shows the project's brand while the user is at the provider's page. */
export function useBrandWhileRedirecting(federationState: FederationState): void {
  const { setBrand } = useAppContext();
  const brandId = useStoreSelector(({ projectConfig }) => projectConfig?.projectStyle?.id);

  useEffect(() => {
    if (federationState === 'Redirecting') setBrand(brandId || DefaultBrandId);
  }, [federationState, brandId, setBrand]);
}

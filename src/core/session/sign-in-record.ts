// What a browser keeps of a sign-in while the identity provider's page takes the place of ours.
import type { ProjectConfig, UserConfig } from '../domain/projects.ts';
import type { StartSSOFederationAnswer } from '../service/sign-in.ts';

/** "Initial" also stands for a signed-in user. */
export type FederationState = 'Initial' | 'Redirecting' | 'Error';

/** What the end of a sign-in needs from its start. */
export interface FederationData {
  userConfig: Partial<UserConfig>;
  data: StartSSOFederationAnswer;
}

const SessionStorageKeys = {
  federationState: 'federationState',
  federationData: 'federationData',
  projectConfig: 'projectConfig',
  signInStarted: 'signInStarted',
} as const;

export function getFederationState(): FederationState {
  const state = sessionStorage.getItem(SessionStorageKeys.federationState);
  return state === 'Redirecting' || state === 'Error' ? state : 'Initial';
}

export function saveFederationState(state: FederationState): void {
  sessionStorage.setItem(SessionStorageKeys.federationState, state);
}

/** Empty unless a sign-in was begun in this tab. */
export function getFederationData(): Partial<FederationData> {
  return readJson<FederationData>(SessionStorageKeys.federationData) ?? {};
}

export function saveFederationData(data: FederationData): void {
  sessionStorage.setItem(SessionStorageKeys.federationData, JSON.stringify(data));
}

export function getFederationProjectConfig(): ProjectConfig | null {
  return readJson<ProjectConfig>(SessionStorageKeys.projectConfig);
}

export function saveFederationProjectConfig(projectConfig: ProjectConfig | null): void {
  sessionStorage.setItem(SessionStorageKeys.projectConfig, JSON.stringify(projectConfig));
}

/** In ms. */
export function getSignInStarted(): number | null {
  return readJson<number>(SessionStorageKeys.signInStarted);
}

export function saveSignInStarted(): void {
  sessionStorage.setItem(SessionStorageKeys.signInStarted, JSON.stringify(Date.now()));
}

/** Whether the user has signed out on this page of the browser's history, be it before a reload. */
export function isSignedOutHere(): boolean {
  return Boolean(history.state?.isSignedOut);
}

export function saveSignedOutHere(): void {
  history.replaceState({ ...history.state, isSignedOut: true }, '');
}

function readJson<Value>(key: string): Value | null {
  try {
    return JSON.parse(sessionStorage.getItem(key) ?? 'null');
  } catch (error) {
    console.error(error);
    return null;
  }
}

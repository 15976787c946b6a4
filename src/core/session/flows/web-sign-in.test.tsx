/*
 * Runs useWebSignIn inside a rendered component, against a test service that answers by the end of
 * the request path. No provider page is ever loaded: leaving is checked on browserPage.open, and
 * coming back is staged by writing the address and session storage. The hook reads both when it
 * first renders, so comeBack has to run before renderInApp. Service and store are shared by the
 * tests, and beforeEach puts storage, address, answers and project back.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { initTranslations } from '../../../i18n/translations.ts';
import { browserPage } from '../../context/page.ts';
import { renderInApp } from '../../context/testing.tsx';
import {
  createTestService,
  makeUserConfig,
  type TestAnswer,
  type TestRequest,
} from '../../service/testing.ts';
import { setAccessRights } from '../../store/slices/access-rights.ts';
import { updateAuthIdentity } from '../../store/slices/identity.ts';
import { updateUserConfig } from '../../store/slices/user-config.ts';
import { getFederationState } from '../sign-in-record.ts';
import { useWebSignIn } from './use-web-sign-in.ts';

initTranslations();
const service = await createTestService();
const { store, sentTo } = service;

let progress: ReturnType<typeof useWebSignIn>;

function SignIn() {
  // Overwritten at each render, so assertions on it wait until the hook has reached the expected
  // state.
  progress = useWebSignIn();
  return null;
}

const start = {
  RedirectUrl: 'https://id.example/sign-in',
  Parameters: { a: '1' },
  Method: 'OIDC',
  CSRFToken: 'csrf',
};

/**
 * An undefined argument also gives the token answer. The row where the provider refuses relies on
 * this: its error comes from the address, not from the service.
 */
function answerWith(finish: TestAnswer = { body: { SessionToken: 'token-1' } }) {
  service.answerWith(({ path }: TestRequest) => {
    if (path.endsWith('FinishSSOFederation')) return finish;
    return { body: path.endsWith('StartSSOFederation') ? start : { updates: {} } };
  });
}

/**
 * Gives an unwanted request 50 ms to show up before a test asserts that there was none.
 */
const pause = () => new Promise((resolve) => setTimeout(resolve, 50));

/** The provider has sent the browser back, to the tab that began the sign-in in this project. */
function comeBack(query: string, startedIn?: string) {
  history.replaceState(null, '', `/${query}#/auth/sso`);
  // Without a project the storage stays as it is: either what an earlier render saved, or empty,
  // which makes the answer a foreign one.
  if (!startedIn) return;
  sessionStorage.federationState = 'Redirecting';
  sessionStorage.federationData = JSON.stringify({
    userConfig: makeUserConfig(startedIn),
    data: start,
  });
  sessionStorage.signInStarted = '1';
}

beforeEach(() => {
  sessionStorage.clear();
  history.replaceState(null, '', '/');
  answerWith();
  store.dispatch(updateUserConfig(makeUserConfig('north')));
});

test('the page makes room for that of the provider, and takes its answer', async () => {
  const screen = await renderInApp(<SignIn />);
  await vi.waitFor(() =>
    expect(browserPage.open).toHaveBeenCalledWith('https://id.example/sign-in?a=1'),
  );
  expect(sentTo('StartSSOFederation')).toHaveLength(1);
  // Stands for the page being replaced. Session storage outlives it and carries the sign-in to the
  // second render.
  await screen.unmount();

  comeBack('?code=c1&state=s');
  await renderInApp(<SignIn />);
  await vi.waitFor(() => expect(progress.isAuthenticated).toBe(true));
  expect(sentTo('FinishSSOFederation')).toMatchObject([
    { ProjectId: 'north', AuthParameters: { code: 'c1', state: 's' } },
  ]);
  expect(location.href).toBe(`${location.origin}/#/`);
  expect(getFederationState()).toBe('Initial');
  // Still the one call from the first half: coming back opened no second provider page.
  expect(browserPage.open).toHaveBeenCalledTimes(1);
});

test.each([
  ['the provider refuses', '?error=access_denied', undefined, 'login.oidc_error_access_denied'],
  ['the proxy refuses', '?code=c1', { status: 500 }, 'login.signin_error'],
  ['there is no token', '?code=c1', { body: {} }, 'login.signin_error'],
])('when %s, the error stays and nothing begins anew', async (_, query, finish, message) => {
  answerWith(finish);
  comeBack(query, 'north');
  await renderInApp(<SignIn />);
  await vi.waitFor(() => expect(progress.errorMessageKey).toBe(message));
  await pause();
  // 'Error' is what prevents a loop, because the hook begins a sign-in only in 'Initial'.
  expect(progress).toMatchObject({ federationState: 'Error', isForeignCallback: false });
  expect(location.href).toBe(`${location.origin}/#/`);
  expect(sentTo('StartSSOFederation')).toEqual([]);

  progress.resetFederationFlow();
  await vi.waitFor(() => expect(browserPage.open).toHaveBeenCalled());
});

test('a start that names no page of the provider is a failure', async () => {
  const { RedirectUrl, ...rest } = start;
  service.answerWith(({ path }) => ({
    body: path.endsWith('StartSSOFederation') ? rest : { updates: {} },
  }));
  await renderInApp(<SignIn />);
  await vi.waitFor(() => expect(progress.errorMessageKey).toBe('login.signin_error'));
  expect(browserPage.open).not.toHaveBeenCalled();
});

test("going back from the provider's page begins anew", async () => {
  await renderInApp(<SignIn />);
  await vi.waitFor(() => expect(browserPage.open).toHaveBeenCalled());
  // persisted marks a page restored from the browser's back/forward cache; with false the hook
  // would not reload.
  window.dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  expect(browserPage.reload).toHaveBeenCalled();
});

test('a browser that lost the record of the sign-in says so', async () => {
  comeBack('?code=c1');
  // The state says a sign-in is under way, but there is no federationData. The hook finds no valid
  // project to go over to and lets the exchange fail.
  sessionStorage.federationState = 'Redirecting';
  await renderInApp(<SignIn />);
  await vi.waitFor(() => expect(progress.errorMessageKey).toBe('login.signin_error'));
});

test('the answer opens the project that asked for it', async () => {
  // The store is on 'north'. The first run of the effect only moves it to 'south'; the changed
  // userConfig runs the effect again, and that run sends the code.
  comeBack('?code=c1', 'south');
  await renderInApp(<SignIn />);
  await vi.waitFor(() => expect(progress.isAuthenticated).toBe(true));
  expect(store.getState().userConfig.projectName).toBe('south');
  expect(sentTo('FinishSSOFederation')).toMatchObject([{ ProjectId: 'south' }]);
});

test('who signs in takes over nothing from the one who has signed in meanwhile in another tab', async () => {
  // The foreign token makes the hook dispatch the project again although it is 'north' already,
  // which empties identity and access rights before the code is exchanged.
  store.dispatch(updateAuthIdentity({ sessionToken: 'other', user: { Name: 'maja' } }));
  store.dispatch(setAccessRights({ currentSitePath: '/a', accessRights: { ASSET: 'WRITE' } }));
  comeBack('?code=c1', 'north');
  await renderInApp(<SignIn />);
  await vi.waitFor(() => expect(progress.isAuthenticated).toBe(true));
  expect(store.getState()).toMatchObject({ identity: { sessionToken: 'token-1' } });
  expect(store.getState().accessRights).toEqual({});
  // One request shows that the run which reset the project did not send the code as well.
  expect(sentTo('FinishSSOFederation')).toHaveLength(1);
});

test.each(['north', 'south'])(
  'who calls a sign-in to %s off goes on with the session of another tab',
  async (startedIn) => {
    store.dispatch(updateAuthIdentity({ sessionToken: 'other', user: { Name: 'maja' } }));
    // With a token in the store, an answer that carries an error never changes the project, so
    // 'south' ends like 'north'.
    comeBack('?error=access_denied', startedIn);
    await renderInApp(<SignIn />);
    await vi.waitFor(() => expect(progress.errorMessageKey).toBe('login.oidc_error_access_denied'));
    expect(progress.isAuthenticated).toBe(false);

    // With a session in the store this clears the error and returns to 'Initial' without asking
    // for a new start.
    progress.resetFederationFlow();
    await vi.waitFor(() => expect(progress.isAuthenticated).toBe(true));
    expect(store.getState()).toMatchObject({
      userConfig: { projectName: 'north' },
      identity: { sessionToken: 'other' },
    });
    expect(sentTo('StartSSOFederation')).toEqual([]);
  },
);

test('an answer for the phone app is left to the user', async () => {
  comeBack('?code=c1');
  await renderInApp(<SignIn />);
  expect(progress.isForeignCallback).toBe(true);
  await pause();
  expect(sentTo('StartSSOFederation')).toEqual([]);
});

test.each([
  ['opens', { body: { SessionToken: 'token-1' } }, 1],
  ['shows its error', { status: 500 }, 0],
])('the emulated project %s without a page of the provider', async (_, finish, pages) => {
  answerWith(finish);
  store.dispatch(updateUserConfig(makeUserConfig('demo', 'mock')));
  await renderInApp(<SignIn />);
  await vi.waitFor(() => expect(sentTo('FinishSSOFederation')).toHaveLength(1));
  await pause();
  // Success opens '/' once, giving [['/']]; failure opens nothing, giving an empty list.
  expect(vi.mocked(browserPage.open).mock.calls).toEqual(Array(pages).fill(['/']));
  expect(progress.federationState).toBe(pages ? 'Initial' : 'Error');
});

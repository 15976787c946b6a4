/*
 * Runs both phone sign-in flows against a test service, with fakes for the native shell, the deep
 * links and the in-app browser. SignIn renders one flow at a time, and that flow leaves its latest
 * state in progress, where the tests read it and call its handlers. A test reports page events on
 * the newest window or follows a link; the flow then goes on by itself, so results are waited for.
 * Store and service are shared, which is why beforeEach sets the project, the answers and the
 * globals anew.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { initTranslations } from '../../../i18n/translations.ts';
import { renderInApp } from '../../context/testing.tsx';
import type { DeepLink, InAppWindow } from '../../platform/native-shell.ts';
import { createTestService, makeUserConfig, type TestRequest } from '../../service/testing.ts';
import { updateUserConfig } from '../../store/slices/user-config.ts';
import { pendingSignInReason } from '../federation.ts';
import { type SignInProgress, usePhoneFlowHandover } from './flow.ts';
import { useInAppBrowserSignIn } from './use-in-app-browser-sign-in.ts';
import { useSystemBrowserSignIn } from './use-system-browser-sign-in.ts';

initTranslations();
const service = await createTestService();
const { store, requests, sentTo } = service;

/**
 * Replaced at each render of the flow. Read it afresh inside waitFor: a copy taken earlier would
 * keep showing the old state.
 */
let progress: SignInProgress;

/**
 * The handover lives here, above both flows, because switching unmounts one and mounts the other.
 * State kept inside a flow would be lost with it, and with it the start that has already been
 * answered.
 */
function SignIn() {
  const handover = usePhoneFlowHandover();
  return handover.switchToSystemBrowser ? (
    <InSystemBrowser {...handover} />
  ) : (
    <InApp {...handover} />
  );
}

function InApp(handover: Parameters<typeof useInAppBrowserSignIn>[0]) {
  progress = useInAppBrowserSignIn(handover);
  return null;
}

function InSystemBrowser(handover: ReturnType<typeof usePhoneFlowHandover>) {
  progress = useSystemBrowserSignIn({ ...handover, projectSwitchDisplayed: false });
  return null;
}

/** What the phone was asked to open, newest last. */
const opened: { address: string; target: string; window: FakeWindow }[] = [];

/**
 * Keeps its listeners and calls them synchronously from report, so a test decides which page event
 * comes when. Closing reports an exit too, which lets the tests show that an exit after the answer
 * changes nothing.
 */
class FakeWindow implements InAppWindow {
  isClosed = false;
  private listeners: [string, (event: { url: string }) => void][] = [];

  addEventListener(type: string, listener: (event: { url: string }) => void) {
    this.listeners.push([type, listener]);
  }

  report(type: 'loadstart' | 'loaderror' | 'exit', url = '') {
    for (const [on, listener] of this.listeners) if (on === type) listener({ url });
  }

  close() {
    this.isClosed = true;
    this.report('exit');
  }
}

/**
 * Holds the handler that was last given to deepLinks.route. It can be called only after a flow has
 * registered its links.
 */
let followLink: (link: DeepLink) => void;

/** Answers as the sign-in proxy does; each project has a token of its own. */
const answerAs =
  (projectConfig: object = {}) =>
  ({ path, body }: TestRequest) => {
    // The token is made from the project that asked, so the project north gets token-north and a
    // session of the wrong project would show. Calls other than start and finish get an empty set
    // of updates.
    const { ProjectId } = (body ?? {}) as { ProjectId?: string };
    if (path.endsWith('FinishSSOFederation'))
      return { body: { SessionToken: `token-${ProjectId}` } };
    if (!path.endsWith('StartSSOFederation')) return { body: { updates: {} } };
    return {
      body: {
        RedirectUrl: 'https://id.example/sign-in',
        Parameters: { project: ProjectId, return: 'a b' },
        Method: 'OIDC',
        CSRFToken: 'csrf',
        ProjectConfig: JSON.stringify(projectConfig),
      },
    };
  };

/**
 * The code ends in an encoded "=", to show that it reaches the finishing call as c1%3D and is not
 * decoded on the way.
 */
const callback = `${location.origin}/?code=c1%3D&state=s#/auth/sso`;
const token = () => store.getState().identity.sessionToken;

/** The sign-in events that went to the log: name and parameters. */
const events = () =>
  requests
    .filter(({ path }) => path === '/log')
    .map(({ body }) => (body as { message: { type: string; params: object } }).message)
    .map(({ type, params }) => ({ [type]: params }));

/**
 * The count is of all windows since the test began, not of new ones: after a first window, the
 * next is awaited with windowOpens(2).
 */
async function windowOpens(count = 1) {
  await vi.waitFor(() => expect(opened).toHaveLength(count));
  const newest = opened.at(-1);
  if (!newest) throw new Error('Nothing was opened.');
  return newest;
}

beforeEach(() => {
  opened.length = 0;
  // The reason is held by the module and outlives a test, so it is put back to the value with
  // which the module starts.
  pendingSignInReason.reason = 'auto';
  globalThis.nativeShell = { platformId: 'android', exec: () => {} };
  globalThis.deepLinks = {
    route: (_table, _matched, notMatched) => {
      followLink = notMatched;
    },
  };
  globalThis.inAppBrowser = {
    open(address: string, target: string) {
      const window = new FakeWindow();
      opened.push({ address, target, window });
      return window;
    },
  };
  service.answerWith(answerAs());
  store.dispatch(updateUserConfig(makeUserConfig('north')));
});

afterEach(() => {
  globalThis.nativeShell = undefined;
  globalThis.deepLinks = undefined;
  globalThis.inAppBrowser = undefined;
});

test('the provider answers in a window over the app', async () => {
  // Set before rendering, because the flow starts as soon as it is mounted.
  pendingSignInReason.reason = 'link';
  await renderInApp(<SignIn />);
  const { address, target, window } = await windowOpens();
  expect([address, target]).toEqual([
    'https://id.example/sign-in?project=north&return=a+b',
    '_blank',
  ]);

  // The provider's own page loads first and is no answer. The next address has the form of one,
  // but not a host of the app, so the flow keeps waiting until the callback comes.
  window.report('loadstart', address);
  window.report('loadstart', 'https://evil.example/?code=c2&state=s#/auth/sso');
  // Some phones report the answer twice, and its page has nothing to load.
  window.report('loadstart', callback);
  window.report('loadstart', callback);
  // The outcome is settled by the first callback. This error and the exit below come too late to
  // turn it into a failure or a new start.
  window.report('loaderror');
  window.report('exit');
  await vi.waitFor(() => expect(progress.isAuthenticated).toBe(true));

  expect(token()).toBe('token-north');
  expect(sentTo('StartSSOFederation')).toHaveLength(1);
  expect(sentTo('FinishSSOFederation')).toMatchObject([
    {
      ProjectId: 'north',
      QorAccountId: '1',
      Method: 'OIDC',
      CSRFToken: 'csrf',
      AuthParameters: { code: 'c1%3D', state: 's' },
    },
  ]);
  expect(window.isClosed).toBe(true);
  expect(opened).toHaveLength(1);
  await vi.waitFor(() =>
    expect(events()).toEqual([
      { SIGN_IN_STARTED: { signInReason: 'link' } },
      { SIGN_IN_FINISHED: { signInFlowType: 'default' } },
    ]),
  );
});

test('closing the window begins anew, a page that fails to load does not', async () => {
  await renderInApp(<SignIn />);
  const first = await windowOpens();
  // With no other project to choose, closing puts the state back to Initial, and that makes the
  // effect begin again. A load error leads to Error instead, where the flow rests until it is
  // reset.
  first.window.report('exit');
  const second = await windowOpens(2);
  second.window.report('loaderror');
  await vi.waitFor(() => expect(progress.errorMessageKey).toBe('login.iab_loaderror'));
  expect(progress.federationState).toBe('Error');

  progress.resetFederationFlow();
  await windowOpens(3);
});

test('an answer without a token is an error, not another sign-in', async () => {
  service.answerWith((request) =>
    request.path.endsWith('FinishSSOFederation') ? { body: {} } : answerAs()(request),
  );
  await renderInApp(<SignIn />);
  (await windowOpens()).window.report('loadstart', callback);
  await vi.waitFor(() => expect(progress.errorMessageKey).toBe('login.signin_error'));
  // Still one start: the state did not go back to Initial, which would have sent the user to the
  // provider in a circle.
  expect(sentTo('StartSSOFederation')).toHaveLength(1);
});

test('who comes back from the other projects is let in, whatever has failed before', async () => {
  const refusal = { status: 403, headers: { 'x-hxqn-errortype': 'AccessDeniedException' } };
  service.answerWith((request) =>
    request.path.endsWith('FinishSSOFederation') ? refusal : answerAs()(request),
  );
  const screen = await renderInApp(<SignIn />);
  (await windowOpens()).window.report('loadstart', callback);
  await vi.waitFor(() => expect(progress.federationState).toBe('Error'));
  // Unmounting drops the state of the failed flow, as leaving the sign-in screen would. The list
  // of windows goes on, so the next one is the second.
  await screen.unmount();

  service.answerWith(answerAs());
  await renderInApp(<SignIn />);
  (await windowOpens(2)).window.report('loadstart', callback);
  await vi.waitFor(() => expect(progress.isAuthenticated).toBe(true));
  // The signed-in app would end the session for it.
  expect(store.getState().apiErrors).toEqual([]);
});

test('a session that comes too late does not open the next project', async () => {
  // The finishing call is held back until the test lets it go, which puts the change of project
  // between the request and its answer.
  let answerFinish = () => {};
  service.answerWith(async (request) => {
    if (request.path.endsWith('FinishSSOFederation')) {
      await new Promise<void>((resolve) => {
        answerFinish = resolve;
      });
    }
    return answerAs()(request);
  });
  await renderInApp(<SignIn />);
  (await windowOpens()).window.report('loadstart', callback);
  await vi.waitFor(() => expect(sentTo('FinishSSOFederation')).toHaveLength(1));

  store.dispatch(updateUserConfig(makeUserConfig('south')));
  expect((await windowOpens(2)).address).toContain('project=south');
  answerFinish();
  // That something does not happen cannot be waited for, so the late answer gets 50 ms in which it
  // could do harm. Then there must be no token, and the new project's sign-in must still be under
  // way.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(token()).toBeUndefined();
  expect(progress.federationState).toBe('Redirecting');
});

test('the phone form of the emulated project needs no window', async () => {
  // The stage mock makes the flow finish with empty parameters straight after the start, before a
  // window would be opened.
  store.dispatch(updateUserConfig(makeUserConfig('demo', 'mock')));
  await renderInApp(<SignIn />);
  await vi.waitFor(() => expect(progress.isAuthenticated).toBe(true));
  expect(opened).toEqual([]);
});

test('the task switcher shows no sign-in', async () => {
  const isHidden: boolean[] = [];
  globalThis.hideScreenPlugin = { setHideScreenInBackground: (hide) => isHidden.push(hide) };
  service.answerWith(answerAs({ switchToSystemBrowser: true }));
  await renderInApp(<SignIn />);
  // The first flow hides the screen while nobody is signed in. Handing over unmounts it, and its
  // cleanup reports false, which gives the two entries in this order.
  await windowOpens();
  // The other flow leaves the app as it is: its pages open elsewhere.
  expect(isHidden).toEqual([true, false]);
  globalThis.hideScreenPlugin = undefined;
});

test("a project may ask for the phone's own browser", async () => {
  let answerFinish = () => {};
  // One promise serves every finishing call, so the first one stays open while the test sends the
  // same answer again by other ways.
  const finished = new Promise<void>((resolve) => {
    answerFinish = resolve;
  });
  service.answerWith(async (request) => {
    if (request.path.endsWith('FinishSSOFederation')) await finished;
    return answerAs({ switchToSystemBrowser: true })(request);
  });
  await renderInApp(<SignIn />);
  const { address, target } = await windowOpens();
  expect([address, target]).toEqual([
    'https://id.example/sign-in?project=north&return=a+b',
    '_system',
  ]);
  // The in-app flow made this start and learned from it which browser to use. The other flow opens
  // the same start and does not ask again.
  expect(sentTo('StartSSOFederation')).toHaveLength(1);

  progress.resetButtonClicked?.();
  await windowOpens(2);
  await vi.waitFor(() => expect(progress.federationState).toBe('Redirecting'));
  // None of these three is taken: the first has a foreign host, the second another route, and the
  // third no route in its fragment at all.
  followLink({ url: 'https://evil.example/?code=c2#/auth/sso' });
  followLink({ url: `${location.origin}/#/plant/@assets` });
  expect(progress.handleAuthCode?.(`${location.origin}/?code=c1`)).toBe(false);
  expect(sentTo('FinishSSOFederation')).toEqual([]);

  // The user taps until something happens, and pastes the code as well.
  await vi.waitFor(() => {
    // Each round of waitFor follows the link once more, so the answer may arrive several times
    // before the request is seen. There must still be just one.
    followLink({ url: `${callback}/redirect` });
    expect(sentTo('FinishSSOFederation')).toHaveLength(1);
  });
  // True says that the address holds an answer. It does not mean another request, as the count
  // below shows.
  expect(progress.handleAuthCode?.(callback)).toBe(true);
  answerFinish();
  await vi.waitFor(() => expect(progress.isAuthenticated).toBe(true));
  expect(sentTo('FinishSSOFederation')).toHaveLength(1);
  await vi.waitFor(() =>
    expect(events()).toEqual([
      { SIGN_IN_STARTED: { signInReason: 'auto' } },
      { SIGN_IN_STARTED: { signInReason: 'manual_restart' } },
      { SIGN_IN_FINISHED: { signInFlowType: 'button' } },
    ]),
  );
  await vi.waitFor(() =>
    expect(sentTo('BatchCreateLogEvent')).toMatchObject([
      { LogEventList: [{ EventPayload: expect.stringContaining('"attemptCounter":2') }] },
    ]),
  );
});

test('the answer to an earlier try is left alone', async () => {
  const answer = answerAs({ switchToSystemBrowser: true });
  let tries = 0;
  service.answerWith((request) => {
    const { body } = answer(request);
    // Worked out before tries goes up, so the first start carries try/1 and the second try/2.
    const Parameters = { state: `try/${tries + 1}` };
    if (!request.path.endsWith('StartSSOFederation')) return { body };
    tries++;
    return { body: { ...body, Parameters } };
  });
  await renderInApp(<SignIn />);
  await windowOpens();
  progress.resetButtonClicked?.();
  await windowOpens(2);
  await vi.waitFor(() => expect(progress.federationState).toBe('Redirecting'));
  const answerTo = (state: string) => `${location.origin}/?code=c&state=${state}#/auth/sso`;
  // The state comes back encoded, try%2F1 for try/1, and has to be matched with the one sent in
  // the latest start. Only the second try is still open, so the first answer is refused.
  expect(progress.handleAuthCode?.(answerTo('try%2F1'))).toBe(false);
  expect(progress.handleAuthCode?.(answerTo('try%2F2'))).toBe(true);
  await vi.waitFor(() => expect(progress.isAuthenticated).toBe(true));
});

test('the next project may be content with a window again', async () => {
  service.answerWith(answerAs({ switchToSystemBrowser: true }));
  await renderInApp(<SignIn />);
  await windowOpens();
  // From here on the project's settings no longer ask for the phone's browser, so the start for
  // south has to lead back to the in-app flow and its _blank window.
  service.answerWith(answerAs());
  store.dispatch(updateUserConfig(makeUserConfig('south')));
  const { address, target } = await windowOpens(2);
  expect([address, target]).toEqual([
    'https://id.example/sign-in?project=south&return=a+b',
    '_blank',
  ]);
  expect(sentTo('StartSSOFederation')).toHaveLength(1);
});

test('after three seconds the user may begin anew, until the answer comes', async () => {
  service.answerWith(answerAs({ switchToSystemBrowser: true }));
  // Only these two timers are faked. While they are, vi.waitFor moves the time on at each check,
  // so 2500 ms leaves some room before the limit of 3000.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  try {
    await renderInApp(<SignIn />);
    await windowOpens();
    await vi.advanceTimersByTimeAsync(2500);
    expect(progress.showResetButton).toBe(false);
    await vi.advanceTimersByTimeAsync(500);
    await vi.waitFor(() => expect(progress.showResetButton).toBe(true));
    progress.handleAuthCode?.(callback);
    await vi.waitFor(() => expect(progress.showResetButton).toBe(false));
  } finally {
    // Must run even when an expectation fails, or the following tests would wait on timers that
    // stand still.
    vi.useRealTimers();
  }
});

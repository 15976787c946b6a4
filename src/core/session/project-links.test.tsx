import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { changeLanguage, initTranslations } from '../../i18n/translations.ts';
import { useAppContext } from '../context/app-context.tsx';
import { renderInApp } from '../context/testing.tsx';
import { buildProjectLink } from '../domain/project-links.ts';
import type { UserConfig } from '../domain/projects.ts';
import type { DeepLink } from '../platform/native-shell.ts';
import { createTestService, makeUserConfig } from '../service/testing.ts';
import { updateAuthIdentity } from '../store/slices/identity.ts';
import { updateProjectConfig } from '../store/slices/project-config.ts';
import { updateUserConfig } from '../store/slices/user-config.ts';
import { setBulkUserSettings } from '../store/slices/user-settings.ts';
import { pendingSignInReason } from './federation.ts';
import {
  buildProjectSwitchUrl,
  useInterruptedSignIn,
  usePageDeepLinks,
  useProjectBrand,
  useProjectDeepLinks,
  useProjectLink,
} from './project-links.ts';

initTranslations();
const service = await createTestService();
const { store } = service;

let isAsking: boolean;
let isFallbackBrand: boolean;

/**
 * Effects run in the order of these calls. The page's link is therefore in the store before
 * useInterruptedSignIn looks there, and the interrupted project does not replace it.
 */
function Root() {
  useProjectLink();
  useProjectBrand();
  useInterruptedSignIn();
  isAsking = useProjectDeepLinks();
  usePageDeepLinks();
  isFallbackBrand = useAppContext().brandConfig.isFallbackConfig;
  return null;
}

beforeEach(() => {
  // One object shared by the module's users, so a reason left by an earlier test would leak into
  // the next.
  pendingSignInReason.reason = 'auto';
  sessionStorage.clear();
  history.replaceState(null, '', '/');
  service.answerWith(() => ({ body: { updates: {} } }));
  // Goes before identity and project config, because dispatching a project clears the session.
  store.dispatch(updateUserConfig(makeUserConfig('north')));
  store.dispatch(updateAuthIdentity({ sessionToken: 'token-1' }));
  store.dispatch(updateProjectConfig({ projectStyle: { id: 'KELVARON' } }));
});

describe('in a browser', () => {
  test("the page's own link opens its project, whatever else was begun", async () => {
    sessionStorage.federationData = JSON.stringify({ userConfig: makeUserConfig('west') });
    // With an empty store the record of 'west' could be taken up too, so the test shows that the
    // link wins.
    store.dispatch(updateUserConfig({}));
    // Only the query is taken over, since replaceState cannot move the page to another origin.
    history.replaceState(null, '', new URL(buildProjectLink(makeUserConfig('south'))).search);
    await renderInApp(<Root />);
    expect(store.getState()).toMatchObject({
      userConfig: makeUserConfig('south'),
      projectConfig: null,
      identity: {},
    });
    expect(pendingSignInReason.reason).toBe('link');
    // The brand falls back because the new project's config is null until a sign-in supplies it.
    expect(isFallbackBrand).toBe(true);
  });

  test('a sign-in that left the page finds its project again', async () => {
    sessionStorage.federationData = JSON.stringify({ userConfig: makeUserConfig('west') });
    store.dispatch(updateUserConfig({}));
    await renderInApp(<Root />);
    expect(store.getState().userConfig).toEqual(makeUserConfig('west'));
  });

  // The second address has a query but no valid project in it, which must not count as a project
  // link.
  test.each(['/', '/?source=mail'])(
    'at %s, without a link, the last project and its brand are back',
    async (address) => {
      history.replaceState(null, '', address);
      await renderInApp(<Root />);
      await vi.waitFor(() => expect(isFallbackBrand).toBe(false));
      expect(store.getState().userConfig).toEqual(makeUserConfig('north'));
    },
  );

  test('a saved project opens by its link, the current one at home', () => {
    const switchTo = (projectUserConfig: UserConfig) =>
      buildProjectSwitchUrl({
        savedUserConfig: makeUserConfig('north'),
        projectUserConfig,
        brandConfig: { domain: 'https://app.example/' },
      });
    expect(switchTo(makeUserConfig('north'))).toBe('/');
    // The ampersand has to arrive as %26; unescaped, it would end the value after 'a' and start
    // another parameter.
    expect(switchTo(makeUserConfig('a&b'))).toBe(
      'https://app.example/?qorAccountId=1&projectId=a%26b&projectName=a%26b&region=eu&stage=prod',
    );
  });
});

describe('in the phone app', () => {
  let follow: (link: DeepLink) => void;
  let answer: ((button: number) => void) | undefined;
  let question: string | undefined;

  beforeEach(async () => {
    answer = undefined;
    // The globals are in place before Root renders, so that route has been called and follow is
    // set when a test begins.
    globalThis.nativeShell = { platformId: 'ios', exec: () => {} };
    globalThis.deepLinks = {
      route: (_table, _matched, notMatched) => {
        follow = notMatched;
      },
    };
    globalThis.nativeDialogs = {
      alert: () => {},
      confirm: (_message, answered, title) => {
        // Keeps the callback instead of calling it, which leaves the question open until the test
        // answers: 1 is yes, 2 is no.
        answer = answered;
        question = title;
      },
    };
    await renderInApp(<Root />);
  });

  afterEach(() => {
    // Cleared so that tests elsewhere in this run do not take themselves for the phone app.
    globalThis.nativeShell = undefined;
    globalThis.deepLinks = undefined;
    globalThis.nativeDialogs = undefined;
  });

  test('the link of the open project changes nothing', () => {
    follow({ url: buildProjectLink(makeUserConfig('north')) });
    expect(answer).toBeUndefined();
    expect(store.getState().identity.sessionToken).toBe('token-1');
  });

  test('the link of another project asks first, and ends the session', async () => {
    history.replaceState(null, '', '#/plant/@assets');
    follow({ url: buildProjectLink(makeUserConfig('south')) });
    await vi.waitFor(() => expect(isAsking).toBe(true));
    // No leaves project and session as they were, but must still take the question down.
    answer?.(2);
    await vi.waitFor(() => expect(isAsking).toBe(false));
    expect(store.getState().userConfig).toEqual(makeUserConfig('north'));

    follow({ url: buildProjectLink(makeUserConfig('south')) });
    answer?.(1);
    await vi.waitFor(() => expect(store.getState().userConfig).toEqual(makeUserConfig('south')));
    // The request names 'north' and its token, although the switch is to 'south': the session is
    // revoked before the project changes.
    expect(service.requests).toContainEqual(
      expect.objectContaining({
        path: '/v1/RevokeSSOSession',
        body: { ProjectId: 'north', SessionToken: 'token-1', QorAccountId: '1' },
      }),
    );
    expect(pendingSignInReason.reason).toBe('project_switch');
  });

  test.each(['before', 'after'])(
    'a link that was tapped twice leaves the session alone: the second "Yes" comes %s it began',
    async (time) => {
      // Both links arrive while 'north' is open, so both ask. Each question overwrites answer,
      // hence the two callbacks are collected here.
      const answers = [1, 2].map(() => {
        follow({ url: buildProjectLink(makeUserConfig('south')) });
        return answer;
      });
      let release = () => {};
      const released = new Promise<void>((resolve) => (release = resolve));
      service.answerWith(async () => {
        // Holds back a second revocation until the new session exists, so that its answer comes at
        // the worst moment.
        if (service.sentTo('RevokeSSOSession').length > 1) await released;
        return {};
      });
      answers[0]?.(1);
      // Here both answers pass the first check of openProject, and the check after the revocation
      // has to stop the second. In the 'after' case the first check already does.
      if (time === 'before') answers[1]?.(1);
      await vi.waitFor(() => expect(store.getState().userConfig).toEqual(makeUserConfig('south')));
      store.dispatch(updateAuthIdentity({ sessionToken: 'token-2' }));
      if (time === 'after') answers[1]?.(1);
      release();
      await new Promise((resolve) => setTimeout(resolve, 50));
      expect(store.getState().identity.sessionToken).toBe('token-2');
    },
  );

  test('the first link asks nothing', async () => {
    // Without a valid project there is nothing to leave, so the link opens at once with the reason
    // 'link'.
    store.dispatch(updateUserConfig({}));
    follow({ url: buildProjectLink(makeUserConfig('south')) });
    await vi.waitFor(() => expect(store.getState().userConfig).toEqual(makeUserConfig('south')));
    expect(answer).toBeUndefined();
    expect(pendingSignInReason.reason).toBe('link');
  });

  test('the question about a link that starts the app is in the language of the user', async () => {
    store.dispatch(setBulkUserSettings({ language: 'de' }));
    // As the start of the program does.
    await changeLanguage('de');
    globalThis.deepLinks = {
      // Delivers the link as soon as the route is registered, as when a link starts the app, so
      // the question is put during the render below.
      route: (_table, _matched, notMatched) =>
        notMatched({ url: buildProjectLink(makeUserConfig('south')) }),
    };
    await renderInApp(<Root />);
    expect(question).toBe('Projekt wechseln?');
  });

  test('a link to a page opens the page', () => {
    follow({ url: `${location.origin}/#/plant/@assets/pump/@details` });
    expect(location.hash).toBe('#/plant/@assets/pump/@details');
    // A query next to the hash makes the page listener decline, and this one names no project
    // either, so the route stays.
    follow({ url: `${location.origin}/?code=1#/auth/sso` });
    expect(location.hash).toBe('#/plant/@assets/pump/@details');
  });
});

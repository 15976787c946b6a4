/*
 * Checks that the sign-out page ends the session once and for good, whether the service answers,
 * stays silent or the user leaves first. Each test starts signed in at the sign-out address and
 * then watches the identity in the store. The other half of the rule is tested as well: a session
 * begun after the sign-out must survive a return to this page.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { renderInApp } from '../core/context/testing.tsx';
import { useLocation } from '../core/router/router.tsx';
import { createTestService } from '../core/service/testing.ts';
import { pendingSignInReason } from '../core/session/federation.ts';
import { addSavedProject } from '../core/store/slices/projects.ts';
import { initTranslations } from '../i18n/translations.ts';
import { SignOutPage } from './SignOutPage.tsx';

initTranslations();
const { store, signIn, answerWith, requests } = await createTestService();

beforeEach(() => {
  history.pushState(null, '', '#/signout');
  signIn('North');
});

test('the sign-out page names the project that the user has left', async () => {
  answerWith(() => ({ body: { updates: {} } }));
  await renderInApp(<SignOutPage />);
  await vi.waitFor(() => expect(store.getState().identity).toEqual({}));
  expect(requests.filter(({ path }) => path.endsWith('RevokeSSOSession'))).toHaveLength(1);
  const lastProject = page.getByText('Last project:');
  // Nothing is named while the saved list has no matching project. Once it is added below, the
  // page picks it up from the store and puts the account after the name.
  expect(lastProject.elements()).toEqual([]);

  const UserConfig = {
    qorAccountId: '1',
    projectId: 'p',
    projectName: 'North',
    region: 'eu',
    stage: 'prod',
  };
  store.dispatch(addSavedProject({ Name: 'North plant', Account: 'maja', UserConfig }));
  await expect.element(lastProject).toHaveTextContent('Last project: North plant - maja');

  await page.getByRole('button', { name: 'Sign in again' }).click();
  expect(location.hash).toBe('#/');
  // The reason is kept for the sign-in that follows, which can then tell a return after signing
  // out from a first visit.
  expect(pendingSignInReason.reason).toBe('sign_out');
});

/**
 * Mounts the page at its own route alone, so that going elsewhere unmounts it as it would in the
 * app.
 */
function Routes() {
  return useLocation().pathname === '/signout' && <SignOutPage />;
}
const signInAgain = () => page.getByRole('button', { name: 'Sign in again' }).click();

test.each<[string, () => unknown]>([
  ['signs in again', signInAgain],
  ['goes back', () => history.back()],
  ['closes the page', () => window.dispatchEvent(new Event('pagehide'))],
])('who %s while the service is silent has left for good', async (_, leave) => {
  // A promise that never settles plays the silent service, so the session can end here only
  // because the user leaves.
  answerWith(() => new Promise(() => {}));
  await renderInApp(<Routes />);
  await vi.waitFor(() =>
    expect(requests.map(({ path }) => path)).toContain('/v1/RevokeSSOSession'),
  );
  // The request is out but unanswered, and the token is still there. This shows that it is the
  // leaving below that clears it.
  expect(store.getState().identity.sessionToken).toBe('token-1');
  await leave();
  await vi.waitFor(() => expect(store.getState().identity).toEqual({}));
});

test('Back from the other projects does not end the session that has begun by then', async () => {
  answerWith(() => new Promise(() => {}));
  await renderInApp(<Routes />);
  await page.getByRole('button', { name: 'Other projects' }).click();
  await vi.waitFor(() => expect(location.hash).toBe('#/projects'));
  // The new session begins while the sign-out page is one step back in history. Going back must
  // pass on to the start page instead of signing out again.
  signIn('North');
  history.back();
  await vi.waitFor(() => expect(location.hash).toBe('#/'));
  expect(store.getState().identity.sessionToken).toBe('token-1');
});

test('a reload leaves the session alone that another tab has begun', async () => {
  answerWith(() => ({ body: { updates: {} } }));
  const screen = await renderInApp(<SignOutPage />);
  await vi.waitFor(() => expect(store.getState().identity).toEqual({}));
  // Unmounting and rendering again plays the reload: the address is still that of the sign-out
  // page, but this sign-out has already been carried out, so the page moves on and leaves the new
  // token in place.
  await screen.unmount();
  signIn('North');
  await renderInApp(<SignOutPage />);
  await vi.waitFor(() => expect(location.hash).toBe('#/'));
  expect(store.getState().identity.sessionToken).toBe('token-1');
});

import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { renderInApp } from '../core/context/testing.tsx';
import { createTestService } from '../core/service/testing.ts';
import { pendingSignInReason } from '../core/session/federation.ts';
import { addSavedProject } from '../core/store/slices/projects.ts';
import { initTranslations } from '../i18n/translations.ts';
import { SignOutPage } from './SignOutPage.tsx';

initTranslations();

test('the sign-out page names the project that the user has left', async () => {
  const { store, signIn, answerWith, requests } = await createTestService();
  answerWith(() => ({ body: { updates: {} } }));
  history.replaceState(null, '', '#/signout');
  signIn('North');
  await renderInApp(<SignOutPage />);
  await vi.waitFor(() => expect(store.getState().identity).toEqual({}));
  expect(requests.filter(({ path }) => path.endsWith('RevokeSSOSession'))).toHaveLength(1);
  const lastProject = page.getByText('Last project:');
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
  expect(pendingSignInReason.reason).toBe('sign_out');
});

/*
 * Renders ManualProjectLinkForm in a browser and checks what a submitted text does to the store,
 * the pending sign-in reason and the address. The paste helper resets all three, then fills and
 * submits the form. The first table expects a project to open, the second an error mark that goes
 * away by itself.
 */
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { renderInApp } from '../core/context/testing.tsx';
import { createTestService } from '../core/service/testing.ts';
import { pendingSignInReason } from '../core/session/federation.ts';
import { updateUserConfig } from '../core/store/slices/user-config.ts';
import { initTranslations } from '../i18n/translations.ts';
import { ManualProjectLinkForm } from './ManualProjectLinkForm.tsx';

initTranslations();
/**
 * One store serves all the tests here, so paste has to clear the user config that an earlier test
 * left.
 */
const { store, answerWith } = await createTestService();
answerWith(() => ({ body: { updates: {} } }));

const query = '?qorAccountId=1&projectId=north&projectName=North&region=eu&stage=prod';

async function paste(text: string) {
  // Starting from 'auto' makes the change to 'manual_enter' visible, and shows that a demo code
  // leaves the reason alone.
  pendingSignInReason.reason = 'auto';
  history.replaceState(null, '', '#/welcome');
  store.dispatch(updateUserConfig({}));
  await renderInApp(<ManualProjectLinkForm />);
  // An empty field must not be submittable.
  await expect.element(page.getByRole('button')).toBeDisabled();
  await page.getByRole('textbox').fill(text);
  await page.getByRole('button').click();
}

test.each([
  ['the link of another host', `https://elsewhere.example/${query}`, 'north', 'manual_enter'],
  ['a query alone', ` ${query}\n`, 'north', 'manual_enter'],
  ['the code of a demo project', 'KEHVARQNDJ', 'KEHVARQNDJ', 'auto'],
])('%s opens its project', async (_, text, projectId, reason) => {
  await paste(text);
  expect(store.getState().userConfig.projectId).toBe(projectId);
  expect(pendingSignInReason.reason).toBe(reason);
  expect(location.hash).toBe('#/');
});

test.each([
  ['a link without a query', 'https://app.kelvaron.example/'],
  ['a link that names no project', 'https://app.kelvaron.example/?region=eu'],
])('%s is marked for two seconds', async (_, text) => {
  // Faked before paste, because the timer under test starts with the click inside it.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  try {
    await paste(text);
    const field = page.getByRole('textbox').element();
    expect(field.ariaInvalid).toBe('true');
    await vi.advanceTimersByTimeAsync(2000);
    await vi.waitFor(() => expect(field.ariaInvalid).toBeNull());
  } finally {
    // Restored even after a failed expectation, or the next test would run on the fake clock.
    vi.useRealTimers();
  }
  expect(store.getState().userConfig).toEqual({});
  expect(location.hash).toBe('#/welcome');
});

/*
 * Renders the sign-in screen with different props and checks what it offers: the button and its
 * wait after an error, the brand, the field for a pasted code, the way to other projects and the
 * links to the phone app. Each test passes its own callbacks and reads the result from the page.
 * Fake timers and the native shell are global, so the tests that set them put them back in a
 * finally block.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { renderInApp } from '../core/context/testing.tsx';
import { createTestService } from '../core/service/testing.ts';
import { setViewport } from '../core/store/slices/view.ts';
import { initTranslations } from '../i18n/translations.ts';
import { expectAccessible } from '../kit/testing.ts';
import { showOn } from '../widgets/testing.tsx';
import { SignInScreen } from './SignInScreen.tsx';

initTranslations();
const service = await createTestService();

beforeEach(() => {
  service.answerWith(() => ({ body: { updates: {} } }));
  showOn('desktop');
});

test('after an error, the button waits for five seconds and the text stays', async () => {
  const props = { signInButtonText: 'Sign in', signInClbk: vi.fn(), showFallbackBrand: true };
  // Just these two functions are faked, so the wait can be skipped through while everything else
  // in the browser keeps its real clock.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  try {
    const screen = await renderInApp(
      <SignInScreen {...props} errorMessageKey="login.signin_error" />,
    );
    const button = screen.getByRole('button', { name: 'Sign in' }).element();
    // The async form also lets promises settle between timers, so React can react to what a timer
    // has changed.
    const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

    await pass(4000);
    // A second error starts the wait afresh. Eight seconds after the first error the button is
    // still disabled, because only four have passed since the second; one more makes five and
    // enables it.
    await screen.rerender(<SignInScreen {...props} errorMessageKey="login.project_not_found" />);
    await pass(4000);
    expect(button).toHaveProperty('disabled', true);
    await pass(1000);
    await vi.waitFor(() => expect(button).toHaveProperty('disabled', false));
    await expect.element(page.getByRole('alert')).toHaveTextContent('Could not find the project');
  } finally {
    vi.useRealTimers();
  }
});

test('while nobody knows whose project it is, no brand is named', async () => {
  const screen = await renderInApp(<SignInScreen loading description="Keeps machines running" />);
  await expect.element(page.getByRole('status')).toHaveTextContent('Signing in');
  // The header is there from the start, though without heading or links. Measuring the same
  // element before and after shows that the brand fills space already kept for it, so nothing
  // below jumps.
  const brand = screen.container.querySelector('header');
  const heightBefore = brand?.offsetHeight;
  expect(page.getByRole('heading').elements()).toEqual([]);
  expect(page.getByRole('link').elements()).toEqual([]);

  await screen.rerender(<SignInScreen showFallbackBrand description="Keeps machines running" />);
  await expect.element(page.getByRole('heading', { name: 'Hexmar Kelvaron' })).toBeVisible();
  await expect.element(page.getByRole('link', { name: 'Documentation' })).toBeVisible();
  expect(brand?.offsetHeight).toBe(heightBefore);
});

test('a pasted code becomes an address, and stays when it is wrong', async () => {
  // The first code is refused and the second taken, which lets one test follow both outcomes with
  // the same text.
  const handleAuthCode = vi.fn().mockReturnValueOnce(false).mockReturnValueOnce(true);
  await renderInApp(
    <SignInScreen loading showFallbackBrand showResetButton handleAuthCode={handleAuthCode} />,
  );
  const field = page.getByRole('textbox');
  const submit = page.getByRole('button', { name: 'Use code' });
  await expect.element(submit).toBeDisabled();
  await expectAccessible();

  // The text has neither origin nor leading slash. The screen adds them, so the callback receives
  // a full address of this site.
  await field.fill('?code=1#/auth/sso');
  await submit.click();
  // After a refusal the field is marked invalid and keeps its text, so the user can correct it
  // instead of pasting again.
  await expect.element(field).toBeInvalid();
  await expect.element(field).toHaveValue('?code=1#/auth/sso');
  // Enter submits like the button does. This second attempt is accepted, and the field is emptied.
  await userEvent.type(field, '{Enter}');
  await expect.element(field).toHaveValue('');
  expect(handleAuthCode).toHaveBeenLastCalledWith(`${location.origin}/?code=1#/auth/sso`);
});

test('who waits for another browser can go to his other projects instead', async () => {
  const leave = vi.fn();
  await renderInApp(
    <SignInScreen loading showFallbackBrand showResetButton projectPageClbk={leave} />,
  );
  await page.getByRole('button', { name: 'Other projects' }).click();
  expect(leave).toHaveBeenCalledOnce();
});

// The names are compared in order and number, so an extra link fails the test, and the empty list
// for the app means no links at all. In a phone browser two links whose text contains an address
// follow the two store links.
test.each([
  ['a desktop browser', 1400, false, ['Google Play', 'App Store']],
  ['a phone browser', 390, false, ['Google Play', 'App Store', 'https:', 'https:']],
  ['the phone app', 390, true, []],
])('%s is offered the phone app by %o', async (_, width, isNative, names) => {
  service.store.dispatch(setViewport({ width, height: 844 }));
  if (isNative) globalThis.nativeShell = { platformId: 'ios', exec: () => {} };
  try {
    const screen = await renderInApp(<SignInScreen showFallbackBrand />);
    const links = [...screen.container.querySelectorAll('a')];
    // A link that consists of a picture has no text, so its alternative text stands in.
    const shown = links.map((link) => link.textContent || link.querySelector('img')?.alt);
    expect(shown).toEqual(names.map((name) => expect.stringContaining(name)));
    await expectAccessible();
  } finally {
    globalThis.nativeShell = undefined;
  }
});

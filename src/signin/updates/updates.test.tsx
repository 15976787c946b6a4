/*
 * These browser tests cover the dialog that offers, demands or confirms a version of the app. A
 * test publishes version numbers through the shared test service, renders `Page`, and then works
 * the dialog as a user would, by its name, buttons and keys. What was decided is read back from
 * the `preferences` entry in localStorage, which also carries a choice over to the next start.
 * Service and `open` spy live as long as the module, so versions have to be published before
 * rendering.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { browserPage } from '../../core/context/page.ts';
import { renderInApp } from '../../core/context/testing.tsx';
import { createTestService } from '../../core/service/testing.ts';
import { useAllowInAppUpdate } from '../../core/updates/use-allow-in-app-update.ts';
import { initTranslations } from '../../i18n/translations.ts';
import { expectAccessible } from '../../kit/testing.ts';
import { appStoreLinks } from '../../settings.ts';
import { UpdatePrompts } from './UpdatePrompts.tsx';

initTranslations();
const service = await createTestService();

const open = vi.fn();
const dialog = page.getByRole('dialog');
const button = (name: string) => page.getByRole('button', { name, exact: true });
const savedPreferences = () => JSON.parse(localStorage.getItem('preferences') ?? '');

/**
 * The hook needs a component to run in, so it shares one with the prompts.
 */
function Page() {
  useAllowInAppUpdate();
  return <UpdatePrompts />;
}

/**
 * All three platforms get the same pair, so a test picks its platform through `nativeShell` alone.
 * '0.0.0' lies below the running 1.0.5380.0 and so asks for nothing.
 */
function publish(mandatory: string, recommended: string) {
  const versions = { mandatory, recommended };
  service.answerWith(() => ({
    body: { updates: { browser: versions, android: versions, ios: versions } },
  }));
}

beforeEach(() => {
  localStorage.clear();
  // An earlier test may have left another hash. `pushState` resets it without firing `hashchange`.
  window.history.pushState(null, '', '#/');
  globalThis.kelvaron = { overriddenAppVersion: '1.0.5380.0' };
  globalThis.inAppBrowser = { open };
});
// A shell left in place would turn the next test's browser into a phone.
afterEach(() => {
  globalThis.nativeShell = undefined;
  globalThis.inAppBrowser = undefined;
});

test.each([
  ['recommended', '0.0.0', '1.0.6000'],
  ['mandatory', '1.0.6000', '0.0.0'],
])('a browser gets a %s version by a new start', async (_, mandatory, recommended) => {
  publish(mandatory, recommended);
  await renderInApp(<Page />);
  await expect.element(dialog).toHaveAccessibleName('Update to Version 1.0.6000');
  await userEvent.click(button('Reload'));
  expect(browserPage.reload).toHaveBeenCalledOnce();
  // The target has to outlast the reload, because the next start confirms it from this entry.
  expect(savedPreferences()).toMatchObject({ inAppUpdateTargetVersion: '1.0.6000' });
});

test.each([
  ['recommended', 'android', '0.0.0', '1.0.6000'],
  ['mandatory', 'android', '1.0.6000', '0.0.0'],
  ['mandatory', 'ios', '1.0.6000', '0.0.0'],
] as const)(
  'a %s version comes from the store for %s',
  async (_, platformId, mandatory, recommended) => {
    globalThis.nativeShell = { platformId, exec: () => {} };
    publish(mandatory, recommended);
    await renderInApp(<Page />);
    await expect.element(dialog).toHaveAccessibleName('Update to Version 1.0.6000');
    await expectAccessible();
    await userEvent.click(button('Update'));
    // The rows share one spy, so the last call is the one that counts.
    expect(open).toHaveBeenLastCalledWith(appStoreLinks.kelvaron[platformId], '_system');
  },
);

test('a recommended version is declined by closing the dialog', async () => {
  publish('0.0.0', '1.0.6000');
  await renderInApp(<Page />);
  await expect.element(dialog).toBeVisible();
  await userEvent.keyboard('{Escape}');
  await expect.element(dialog).not.toBeInTheDocument();
  expect(savedPreferences()).toMatchObject({ inAppUpdateSkippedVersion: '1.0.6000' });
});

test('Back declines a version and leaves the page alone, another page declines nothing', async () => {
  publish('0.0.0', '1.0.6000');
  await renderInApp(<Page />);
  await expect.element(dialog).toBeVisible();
  location.hash = '#/notified';
  // The dialog is visible already, so a check made at once would pass before `hashchange` had been
  // handled.
  await new Promise((resolve) => setTimeout(resolve, 100));
  await expect.element(dialog).toBeVisible();
  window.history.back();
  await expect.element(dialog).not.toBeInTheDocument();
  expect(savedPreferences()).toMatchObject({ inAppUpdateSkippedVersion: '1.0.6000' });
  // Going back takes effect later, hence the wait. The address must end at the page reached while
  // the dialog was open, not at '#/'.
  await vi.waitFor(() => expect(location.hash).toBe('#/notified'));
});

test('a mandatory version is put off by the close button alone', async () => {
  publish('1.0.6000', '0.0.0');
  await renderInApp(<Page />);
  await expect.element(dialog).toBeVisible();
  // The key that declines a recommended version must leave this dialog open.
  await userEvent.keyboard('{Escape}');
  await expect.element(dialog).toBeVisible();
  await userEvent.click(button('Close dialog'));
  await expect.element(dialog).not.toBeInTheDocument();
});

test('a new version is confirmed once, also over an open dialog', async () => {
  publish('0.0.0', '0.0.0');
  window.history.pushState(null, '', '#/#addGateway');
  // Three parts have to match the running 1.0.5380.0, which has four.
  localStorage.setItem('preferences', JSON.stringify({ inAppUpdateTargetVersion: '1.0.5380' }));
  await renderInApp(<Page />);
  await expect.element(dialog).toHaveAccessibleName('Updated to Version 1.0.5380');
  await userEvent.click(button('OK'));
  await expect.element(dialog).not.toBeInTheDocument();
  // With the entry gone, a later start has nothing left to confirm.
  expect(savedPreferences()).not.toHaveProperty('inAppUpdateTargetVersion');
});

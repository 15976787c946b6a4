/*
 * Renders the presenter in a browser page and lets a test service refuse calls, then looks at the
 * dialog, the alerts, the address and the store. Each test goes through fail, which sets the
 * service's answer before it sends the request. The service and its store are made once, while the
 * page, flags and site are set up again before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { renderInApp } from '../../core/context/testing.tsx';
import { saveFeatureFlags } from '../../core/domain/flags.ts';
import { createApiRequest } from '../../core/service/execute.ts';
import { type ApiTarget, ApiTargets } from '../../core/service/targets.ts';
import { createTestService } from '../../core/service/testing.ts';
import { AutoRefreshSwitch } from '../../core/service/use-auto-refresh.ts';
import { removeAlert } from '../../core/store/slices/alerts.ts';
import { setCurrentLocationId, setLegacySites } from '../../core/store/slices/locations.ts';
import { initTranslations } from '../../i18n/translations.ts';
import { AlertFlashbar } from '../../widgets/dialogs/AlertFlashbar.tsx';
import { ApiErrorPresenter } from './ApiErrorPresenter.tsx';

initTranslations();

const { store, requests, answerWith, signIn } = await createTestService();

const dialog = page.getByRole('dialog');
const click = (name: string) => userEvent.click(page.getByRole('button', { name, exact: true }));

/** Calls an operation that the service refuses. */
async function fail(target: ApiTarget, type: string, body: object = {}) {
  // After a denial the presenter reads the rights again, so that one call is answered with rights,
  // while any other path is refused with status 400 and the failure's type in a header.
  answerWith(({ path }) =>
    path.endsWith('GetCurrentUser')
      ? { body: { AccessRights: { SITE: 'READ' } } }
      : { status: 400, headers: { 'x-hxqn-errortype': `${type}Exception` }, body },
  );
  // The rejection is swallowed, because the tests look only at what the presenter makes of it.
  await createApiRequest({ target })
    .doRequest()
    .catch(() => {});
}

// The location's id is "/plant//a" but its site path "/plant/a"; the test of the refreshed rights
// relies on the one being turned into the other.
beforeEach(async () => {
  window.history.pushState(null, '', '#/plant/a/@users');
  saveFeatureFlags({});
  signIn();
  store.dispatch(setLegacySites({ SiteList: [{ Path: '/plant/a', DisplayName: 'Hall A' }] }));
  store.dispatch(setCurrentLocationId({ locationId: '/plant//a' }));
  await renderInApp(
    <>
      <AlertFlashbar />
      <ApiErrorPresenter />
    </>,
  );
});

test('who is refused is told so, and his rights are read again', async () => {
  await fail(ApiTargets.DELETE_GATEWAY, 'AccessDenied');
  await expect.element(page.getByText('You are not allowed to do that.')).toBeVisible();
  await expect.poll(() => store.getState().accessRights).toEqual({ '/plant/a': { SITE: 'READ' } });
  // The last request is the refresh, and it names the site by its path, not by the location's id.
  expect(requests.at(-1)?.body).toEqual({ SitePath: '/plant/a', IncludeUserDetails: false });
  // A failure without a dialog leaves the store as soon as it has been told.
  expect(store.getState().apiErrors).toEqual([]);
});

test('a session that has ended is left once, however many calls find out', async () => {
  // The spy comes after the push in beforeEach, so that it counts only the step to the sign-out
  // page.
  const pushState = vi.spyOn(window.history, 'pushState');
  const calls = [ApiTargets.LIST_GATEWAYS, ApiTargets.LIST_USERS, ApiTargets.LIST_SITES];
  await Promise.all(
    calls.map((target) => fail(target, 'AccessDenied', { ErrorCode: 'INVALID_AUTH_SESSION' })),
  );
  await expect.poll(() => window.location.hash).toBe('#/signout');
  expect(pushState).toHaveBeenCalledOnce();
});

test('a full site says so until its dialog is closed', async () => {
  await fail(ApiTargets.CREATE_GATEWAY, 'ServiceQuotaExceeded');
  await expect.element(dialog).toHaveAccessibleName('Cannot add new gateway');
  await expect.element(dialog.getByRole('link')).toBeVisible();
  // The quota dialog has no footer, so its close button is the one to click.
  await click('Close dialog');
  await expect.element(dialog).not.toBeInTheDocument();
  expect(store.getState().apiErrors).toEqual([]);
});

// Of the matchers that rank failures, only the empty one at the end fits this failure.
test('a gateway that the service refuses otherwise has failed', async () => {
  await fail(ApiTargets.CREATE_GATEWAY, 'InvalidRequest');
  await expect.element(page.getByText(/^Gateway commissioning failed!/)).toBeVisible();
});

test('Back closes the dialog, and leaves the page below as it is', async () => {
  window.location.hash = '#/plant/a/@gateways';
  await fail(ApiTargets.CREATE_GATEWAY, 'ServiceQuotaExceeded');
  await expect.element(dialog).toBeVisible();
  window.history.back();
  await expect.element(dialog).not.toBeInTheDocument();
  await expect.poll(() => window.location.hash).toBe('#/plant/a/@gateways');
});

test.each([
  ['android', 1],
  ['ios', 0],
])('on %s a recalled sensor opens a dialog, with %d message beside it', async (platform, count) => {
  saveFeatureFlags({ platform });
  await fail(ApiTargets.START_SENSOR_COMMISSIONING, 'RecalledDevice');
  await expect.element(dialog).toHaveAccessibleName('Important Ex safety notification');
  // A locator searches anew at each call of elements(), so the same one serves for the count
  // before and after.
  const messages = page.getByText('Commissioning has failed.');
  expect(messages.elements()).toHaveLength(count);

  // The message does not come again with the next failure.
  for (const { key } of store.getState().alerts) store.dispatch(removeAlert(key));
  // The recall is still in the store and ranks above this failure, so the selected event stays the
  // same and the presenter's effect does not run again.
  await fail(ApiTargets.LIST_GATEWAYS, 'Validation');
  expect(messages.elements()).toHaveLength(0);
  await click('Done');
  await expect.element(dialog).not.toBeInTheDocument();
});

test('for whom the project is closed, there is only the way out', async () => {
  await fail(ApiTargets.LIST_SITES, 'AccessDenied');
  await expect.element(dialog).toHaveAccessibleName('Access denied');
  // The dialog holds this shared flag for as long as it is mounted.
  expect(AutoRefreshSwitch.isAutoRefreshSuspended).toBe(true);
  await click('OK');
  await expect.poll(() => window.location.hash).toBe('#/signout');
});

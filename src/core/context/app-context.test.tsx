/*
 * Checks what components get from the app context, through a small reader that copies the context
 * into a module variable at each render. The tests change the route, the store, localStorage or
 * the viewport, or call functions of the context directly, and then mostly wait, because the new
 * value arrives with a later render. What has to last is checked in localStorage as well. One
 * service and one store serve the whole file; before each test the storage and the route are reset
 * and the user is signed in.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { initTranslations } from '../../i18n/translations.ts';
import { isFeatureFlagEnabled } from '../domain/flags.ts';
import { createTestService } from '../service/testing.ts';
import { signOut } from '../store/slices/identity.ts';
import { setPathContext } from '../store/slices/path-context.ts';
import { setBulkUserSettings } from '../store/slices/user-settings.ts';
import { setViewport } from '../store/slices/view.ts';
import { type AppContext, useAppContext } from './app-context.tsx';
import { renderInApp } from './testing.tsx';

initTranslations();
const service = await createTestService();
const { store } = service;

let context: AppContext;
let renderCount = 0;

function Reader() {
  context = useAppContext();
  renderCount++;
  return null;
}

beforeEach(() => {
  localStorage.clear();
  location.hash = '#/';
  service.answerWith(() => ({ body: { updates: {} } }));
  service.signIn();
});

const openRoute = (route: string) => {
  // The browser reports a new hash by an event that comes later, so a test has to wait before it
  // sees the effect.
  location.hash = route;
};

test('readers render again only when something changed for them', async () => {
  await renderInApp(<Reader />);
  await vi.waitFor(() => expect(context.preferences.navigationOpen).toBe(true));
  // The count is never reset, so it is read here, once the default preferences have arrived and
  // rendering has settled.
  const before = renderCount;
  openRoute('#/plant/@sites');
  store.dispatch(setPathContext({ LocationId: '//plant' }));
  // A render that must not happen cannot be waited for, so it gets 50 ms in which to show up.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(renderCount).toBe(before);
});

test('flags follow the route and stay', async () => {
  await renderInApp(<Reader />);
  expect(context.isFeatureFlagEnabled('apiv2')).toBe(false);
  openRoute('#/?apiv2=1');
  await vi.waitFor(() => expect(context.isFeatureFlagEnabled('apiv2')).toBe(true));
  // Code outside React reads the flag through this plain function, and both ways must agree.
  expect(isFeatureFlagEnabled('apiv2')).toBe(true);
  expect(localStorage.featureFlags).toBe('{"apiv2":"1"}');
  openRoute('#/?apiv2=0');
  await vi.waitFor(() => expect(context.isFeatureFlagEnabled('apiv2')).toBe(false));
});

test('preferences saved in one go all last', async () => {
  localStorage.preferences = '{"hideProjectInfo":true}';
  await renderInApp(<Reader />);
  const { savePreference, saveBrand } = context;
  // Both functions come from the same render, so the second save must build on what the first one
  // stored, not on the preferences that this render saw.
  savePreference({ appInstallationId: 'a' });
  saveBrand('KELVARON');
  // Written at once: the caller may reload the page.
  expect(JSON.parse(localStorage.preferences)).toMatchObject({
    appInstallationId: 'a',
    lastBrand: 'KELVARON',
    hideProjectInfo: true,
    navigationOpen: true,
  });
  await vi.waitFor(() => expect(context.preferences.lastBrand).toBe('KELVARON'));
});

test('what another tab has saved meanwhile stays', async () => {
  localStorage.clear();
  await renderInApp(<Reader />);
  const other = { ...JSON.parse(localStorage.preferences), hideProjectInfo: true };
  // Written behind the context's back: a window gets no storage event for its own writes. A save
  // must therefore read the storage again, or hideProjectInfo and message 'a' would be lost.
  localStorage.preferences = JSON.stringify(other);
  localStorage.dismissedMessages = '["a"]';
  context.savePreference({ navigationOpen: false });
  context.dontShowAnymore.dismiss('b');
  expect(JSON.parse(localStorage.preferences)).toEqual({ ...other, navigationOpen: false });
  expect(JSON.parse(localStorage.dismissedMessages)).toEqual(['a', 'b']);
});

test('languages and units follow the browser until the user chooses', async () => {
  store.dispatch(setBulkUserSettings({ lengthUnit: 'mm' }));
  await renderInApp(<Reader />);
  // Fahrenheit comes with the browser's en-US, while mm was chosen and wins. Both stay when the
  // language turns to German below.
  const units = { temperatureUnit: 'fahrenheit', lengthUnit: 'mm' };
  await vi.waitFor(() => expect(context.userPreferences).toEqual({ language: 'en-US', ...units }));

  await new Promise<void>((resolve, reject) => {
    context.saveUserPreferences({ language: 'de' }, resolve, reject);
  });
  // Checked without waiting: the page's language must be set by the time the success callback
  // runs.
  expect(document.documentElement.lang).toBe('de');
  await vi.waitFor(() => expect(context.userPreferences).toEqual({ language: 'de', ...units }));
  expect(context.features.temperature.label.value).toBe('°F');
  // The tests share one store and one page, so the language is set back.
  context.saveUserPreferences({ language: 'en-US' });
});

test('the getting-started guide can be forced by the route', async () => {
  await renderInApp(<Reader />);
  expect(context.showGettingStarted).toBe(false);
  openRoute('#/?forceGettingStarted=true');
  await vi.waitFor(() => expect(context.showGettingStarted).toBe(true));
  openRoute('#/?forceGettingStarted=false');
  await vi.waitFor(() => expect(context.showGettingStarted).toBe(false));
});

test('the parts of the page share the height of the window', async () => {
  store.dispatch(setViewport({ width: 1400, height: 900 }));
  openRoute('#/plant/@assets/pump/@details');
  await renderInApp(<Reader />);
  // These 6rem return in three of the four heights below, but not in projectPageHeight. The
  // content of the wide layout gives up 4 + 9 + 6 + 2 * 2 = 23rem in all.
  context.setAlertHeight('6rem');
  await vi.waitFor(() =>
    expect(context).toMatchObject({
      projectPageHeight: 'calc(var(--window-height) - 4rem)',
      appLayoutHeight: 'calc(var(--window-height) - 4rem - 9rem - 6rem)',
      appLayoutContentHeight: 'calc(var(--window-height) - 4rem - 9rem - 6rem - 2 * 2rem)',
      sideNavigationHeight: 'calc(var(--window-height) - 4rem - 6rem)',
    }),
  );
  // On the narrow screen the 9rem and the padding fall to zero, leaving 4.8 + 6 = 10.8rem to take
  // off. The zeros keep their px, since calc cannot subtract a bare number from a length.
  store.dispatch(setViewport({ width: 390, height: 844 }));
  await vi.waitFor(() =>
    expect(context.appLayoutContentHeight).toBe(
      'calc(var(--window-height) - 4.8rem - 0px - 6rem - 2 * 0px)',
    ),
  );
});

describe('notices that the user dismissed', () => {
  test('the oldest of too many is forgotten', async () => {
    const ids = Array.from({ length: 200 }, (_, index) => `message-${index}`);
    localStorage.dismissedMessages = JSON.stringify(ids);
    await renderInApp(<Reader />);
    const { dismiss } = context.dontShowAnymore;
    // Already on the list, so it pushes nothing out. The two new ids then make 202, and message-0
    // and message-1 go to keep the list at 200.
    dismiss('message-5');
    dismiss('new-1');
    dismiss('new-2');
    await vi.waitFor(() => expect(context.dontShowAnymore.isDismissed('new-2')).toBe(true));
    expect(context.dontShowAnymore.isDismissed('message-1')).toBe(false);
    expect(JSON.parse(localStorage.dismissedMessages)).toEqual([...ids.slice(2), 'new-1', 'new-2']);
  });

  test('an unreadable list hides all rather than show all again', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    // Valid JSON, but not a list.
    localStorage.dismissedMessages = 'null';
    await renderInApp(<Reader />);
    expect(context.dontShowAnymore.isDismissed('message-1')).toBe(true);
  });
});

test('one lasting alert says that the device is offline', async () => {
  let isOnline = true;
  vi.spyOn(navigator, 'onLine', 'get').mockImplementation(() => isOnline);
  const change = (online: boolean) => {
    // The value changes before the event, so that a listener reading navigator.onLine sees the new
    // state.
    isOnline = online;
    window.dispatchEvent(new Event(online ? 'online' : 'offline'));
  };
  const alerts = () => store.getState().alerts.map(({ content }) => content);
  await renderInApp(<Reader />);

  change(false);
  // Arrays must match in length too, so a second alert would fail this.
  const expectNotice = () =>
    vi.waitFor(() => expect(alerts()).toMatchObject([[{ phrase: 'errors.no_internet' }]]));
  await expectNotice();
  store.dispatch(signOut());
  await expectNotice();
  change(false);
  // Back before the second alert has come up.
  change(true);
  await vi.waitFor(() => expect(alerts()).toEqual([]));
  expect(context.online).toBe(true);
});

test('overlays lie on each other', async () => {
  await renderInApp(<Reader />);
  const { addOverlay, removeOverlay, setOverlayParameters } = context.overlayManager;
  // A function, because a render with changes replaces context, and a value read once would go
  // stale.
  const current = () => context.overlayManager.currentOverlay;
  addOverlay('menu');
  addOverlay('scanner');
  setOverlayParameters('scanner', { hideUI: true });
  await vi.waitFor(() => expect(current()).toEqual({ id: 'scanner', hideUI: true }));
  removeOverlay('scanner');
  // hideUI belonged to the scanner alone, so the menu comes back without it.
  await vi.waitFor(() => expect(current()).toEqual({ id: 'menu' }));
  removeOverlay('menu');
  await vi.waitFor(() => expect(current()).toBeUndefined());
});

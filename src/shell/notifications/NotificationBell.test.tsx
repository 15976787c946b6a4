/*
 * Tests the notification bell in a browser, together with its panel, its requests and the push
 * listener. The store, the test service and the push stub are set up once and shared by all tests;
 * the hook before each test puts route, list, rights and sites back to a known start. The service
 * answers from NotificationList, so a test changes that list to change what the next request
 * brings. Most checks wait by polling, because requests and rendering end later than the action
 * that starts them.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { renderInApp } from '../../core/context/testing.tsx';
import type { Notification } from '../../core/domain/notifications.ts';
import type { AccessLevel } from '../../core/domain/people.ts';
import type { FcmMessage } from '../../core/platform/native-shell.ts';
import { createTestService, type TestAnswer } from '../../core/service/testing.ts';
import { setAccessRights } from '../../core/store/slices/access-rights.ts';
import { removeAlert } from '../../core/store/slices/alerts.ts';
import { setCurrentLocationId, setLegacySites } from '../../core/store/slices/locations.ts';
import { initTranslations } from '../../i18n/translations.ts';
import { expectAccessible } from '../../kit/testing.ts';
import { devices, showOn } from '../../widgets/testing.tsx';
import { NotificationBell } from './NotificationBell.tsx';
import { refreshNotifications } from './notification-requests.ts';
import { registerPushListener } from './push-listener.ts';

initTranslations();

const { store, answerWith, signIn, requests } = await createTestService();

/**
 * The service's side of the state. What the bell shows is a copy from the last list request, so a
 * change here stays unseen until the next one.
 */
let NotificationList: Notification[];

/**
 * By default an unseen alarm, 90 minutes old, which is shown as '1 hour ago'. The velocity of
 * 0.0045 is shown in inches: 0.0045 / 0.0254 = 0.177.
 */
const createNotification = (change: Partial<Notification> = {}): Notification => ({
  Uuid: 'a1',
  Timestamp: Date.now() - 90 * 60_000,
  Type: 'ALARM',
  Seen: 0,
  SitePath: '/plant',
  AssetPath: '/pump/motor',
  Arguments: {
    assetDisplayName: 'Motor',
    triggeringAlgorithms: 'ISO-v1.0',
    isoRmsVelocity: '0.0045',
  },
  ...change,
});

/** As the service would: what is marked or cleared stays so. */
function answer(path: string, body: unknown): TestAnswer {
  if (path.endsWith('ListNotifications')) return { body: { NotificationList } };
  // Has no return of its own: the list is emptied, and the empty answer at the end is sent.
  if (path.endsWith('ClearAllNotifications')) NotificationList = [];
  if (path.endsWith('UpdateNotification')) {
    const { Notification: changed } = body as { Notification: Notification };
    NotificationList = NotificationList.map((it) => (it.Uuid === changed.Uuid ? changed : it));
    return { body: { Notification: changed } };
  }
  return {};
}

/**
 * Does nothing until a listener is registered; afterwards a call stands for a push from the
 * device.
 */
let receivePush: (message: FcmMessage) => void = () => {};
vi.stubGlobal('FCM', {
  onNotification: (listener: typeof receivePush) => {
    receivePush = listener;
  },
});
// The stub has to be in place before this call, or the listener would not end up in receivePush.
registerPushListener();

/**
 * Matches the beginning only, since the count of unseen notifications follows in the name.
 */
const bell = page.getByRole('button', { name: /^Notifications/ });
const items = page.getByRole('link');
const clearAll = page.getByRole('button', { name: 'Clear all notifications' });
/**
 * Keeps the last part of each path: 'x/ListNotifications' becomes 'ListNotifications'.
 */
const operations = () => requests.map(({ path }) => path.split('/').at(-1));

const allow = (level: AccessLevel) =>
  store.dispatch(
    setAccessRights({ currentSitePath: '/plant', accessRights: { NOTIFICATION: level } }),
  );

afterEach(() => {
  // One test fakes the clock; without this the later ones would run on it too.
  vi.useRealTimers();
});

beforeEach(() => {
  // None of the notifications leads to this route, so a navigation shows as a change of the hash.
  location.hash = '#/plant/@gateways';
  NotificationList = [createNotification()];
  signIn();
  answerWith(({ path, body }) => answer(path, body));
  showOn('desktop');
  store.dispatch(setLegacySites({ SiteList: [{ Path: '/plant', DisplayName: 'Plant' }] }));
  store.dispatch(setCurrentLocationId({ locationId: '//plant' }));
  allow('WRITE');
});

test.each([
  [100, '99+'],
  [99, '99'],
  [0, ''],
])('of %i unseen notifications the bell shows "%s"', async (count, shown) => {
  // The one seen entry tells the two counts apart: with 100 unseen the bell shows '99+', but the
  // panel counts all 101.
  const seen = createNotification({ Uuid: 'seen', Seen: 1 });
  const unseen = Array.from({ length: count }, (_, id) => createNotification({ Uuid: `${id}` }));
  NotificationList = [seen, ...unseen];
  const { container } = await renderInApp(<NotificationBell />);
  await expect.element(bell).toHaveAccessibleName(`Notifications (${count} unseen notifications)`);
  expect(container.textContent).toBe(shown);
  await userEvent.click(bell);
  await expect.element(page.getByRole('status')).toHaveTextContent(`(${count + 1})`);
});

test.each(devices)('on a %s a long list grows as the user nears its end', async (device) => {
  NotificationList = Array.from({ length: 60 }, (_, id) => createNotification({ Uuid: `${id}` }));
  showOn(device);
  await renderInApp(<NotificationBell />);
  await userEvent.click(bell);
  await expect.poll(() => items.elements().length).toBeGreaterThan(0);
  expect(items.elements().length).toBeLessThan(60);
  await expect
    .poll(() => {
      // Each round of polling scrolls to the last entry rendered so far, which makes the list add
      // more until all 60 are there.
      items.elements().at(-1)?.scrollIntoView();
      return items.elements().length;
    })
    .toBe(60);
});

test('an opened notification counts as seen, and leads to its position', async () => {
  await renderInApp(<NotificationBell />);
  await userEvent.click(bell);
  await expectAccessible();
  await expect
    .element(items)
    .toHaveAccessibleName(/^Unseen notification Alarm Alarm: Motor .*0\.177\sinch\/s 1 hour ago$/);
  await userEvent.click(items);
  expect(location.hash).toBe('#/plant/@assets/pump/motor/@details');
  await expect.element(items).not.toBeInTheDocument();
  await expect.element(bell).toHaveFocus();
  await expect.element(bell).toHaveAccessibleName('Notifications (0 unseen notifications)');

  // The second opening finds the notification already seen, so the number of updates stays at one.
  await userEvent.click(bell);
  await userEvent.click(items);
  expect(operations().filter((name) => name === 'UpdateNotification')).toHaveLength(1);
});

test('a notification that was cleared elsewhere opens its position all the same, without a word', async () => {
  answerWith(({ path, body }) =>
    path.endsWith('UpdateNotification')
      ? { status: 404, headers: { 'x-hxqn-errortype': 'ResourceNotFoundException' } }
      : answer(path, body),
  );
  await renderInApp(<NotificationBell />);
  await userEvent.click(bell);
  await userEvent.click(items);
  expect(location.hash).toBe('#/plant/@assets/pump/motor/@details');
  // Without this wait the check of the store could pass before the failing request was even sent.
  await expect.poll(operations).toContain('UpdateNotification');
  await refreshNotifications();
  expect(store.getState()).toMatchObject({ apiErrors: [], alerts: [] });
});

test('a list that fails again and again is told of once, until it has arrived or the user comes back', async () => {
  // Removes the old alerts first, so the result is the number raised by this one refresh. A
  // rejected refresh is expected here and swallowed.
  const countTold = async (status: number, isComingBack = false) => {
    for (const { key } of store.getState().alerts) store.dispatch(removeAlert(key));
    answerWith(() => ({ status, body: { NotificationList } }));
    await refreshNotifications(isComingBack).catch(() => {});
    return store.getState().alerts.length;
  };
  // The order matters, as each call builds on those before: the first failure is told, the second
  // is not, coming back tells it again, and the success in between makes the last failure count as
  // new.
  expect(await countTold(500)).toBe(1);
  expect(await countTold(500)).toBe(0);
  expect(await countTold(500, true)).toBe(1);
  expect(await countTold(200)).toBe(0);
  expect(await countTold(500)).toBe(1);
});

test('ages grow while the service is silent', async () => {
  // setTimeout is left out of the faked functions and keeps running in real time.
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
  // 59 seconds are less than a minute; with the 60 added below the age is 119 seconds, shown as
  // one minute.
  NotificationList = [createNotification({ Timestamp: Date.now() - 59_000 })];
  await renderInApp(<NotificationBell />);
  await userEvent.click(bell);
  await expect.element(items).toHaveTextContent('Just now');
  // No answer comes from here on, so the new age cannot stem from a fresh list.
  answerWith(() => undefined);
  vi.advanceTimersByTime(60_000);
  await expect.element(items).toHaveTextContent('1 minute ago');
});

test('a list that was under way does not bring back what has been cleared', async () => {
  await renderInApp(<NotificationBell />);
  await userEvent.click(bell);
  // Sends the list answers that are held back. Their content is fixed when the request arrives:
  // the first still has the notification, the second, asked for after the clearing, is empty.
  const held: (() => void)[] = [];
  answerWith(({ path, body }) => {
    const current = answer(path, body);
    if (!path.endsWith('ListNotifications')) return current;
    return new Promise((resolve) => held.push(() => resolve(current)));
  });
  refreshNotifications().catch(() => {});
  await expect.poll(() => held).toHaveLength(1);

  await userEvent.click(clearAll);
  await userEvent.click(page.getByRole('dialog').getByRole('button', { name: 'Clear all' }));
  await expect.poll(() => held).toHaveLength(2);
  // The newer, empty list goes out first and the outdated one last, which must not overwrite it.
  for (const send of held.reverse()) send();
  // That something does not come back cannot be polled for, so the late answer gets a moment to do
  // its harm.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(items.elements()).toEqual([]);
  await expect.element(clearAll).toBeDisabled();
  // Its button has lost the focus.
  await expect.element(page.getByRole('region')).toHaveFocus();
});

test('Escape closes one thing after the other', async () => {
  await renderInApp(<NotificationBell />);
  await userEvent.click(bell);
  // The focus is on this button as soon as the panel opens, so Enter brings up the question.
  await expect.element(clearAll).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  const question = page.getByRole('dialog');
  await expect.element(question).toBeVisible();
  await userEvent.keyboard('{Escape}');
  await expect.element(question).not.toBeInTheDocument();
  // The first Escape has closed the dialog alone; the panel is still there and has its focus back
  // for the second.
  await expect.element(clearAll).toHaveFocus();
  await userEvent.keyboard('{Escape}');
  await expect.element(clearAll).not.toBeInTheDocument();
  await expect.element(bell).toHaveFocus();
});

test('who may only read cannot clear', async () => {
  allow('READ');
  await renderInApp(<NotificationBell />);
  await userEvent.click(bell);
  // An empty list disables the button as well, so the entry must be there before the check says
  // anything about the rights.
  await expect.element(items).toBeVisible();
  await expect.element(clearAll).toBeDisabled();
});

/**
 * Plays a push for an asset of the given site. The doubled slash in the resource is deliberate
 * input: the routes expected below have a single one.
 */
const push = (SitePath: string, wasTapped: boolean) =>
  receivePush({
    type: 'ALARM',
    uuid: 'a1',
    date: '1',
    origin: JSON.stringify({ resource: `asset:${SitePath}/@asset/pump//motor` }),
    arguments: '{}',
    wasTapped,
  });

test('a push tells the bell that there is news', async () => {
  await renderInApp(<NotificationBell />);
  await expect.element(bell).toHaveAccessibleName('Notifications (1 unseen notification)');
  // The service has a second notification now, but the bell learns of it only through the push. As
  // that was not tapped, the route stays.
  NotificationList = [...NotificationList, createNotification({ Uuid: 'a2' })];
  push('/plant', false);
  await expect.element(bell).toHaveAccessibleName('Notifications (2 unseen notifications)');
  expect(location.hash).toBe('#/plant/@gateways');
});

test.each([
  ['/plant', '#/plant/@assets/pump/motor/@details'],
  ['/plant/new', '#/plant/new/@assets/pump/motor/@details'],
  ['/plant/closed', '#/plant/@gateways'],
  ['/elsewhere', '#/plant/@gateways'],
])('a tapped push from %s leads to %s', async (SitePath, route) => {
  await renderInApp(<NotificationBell />);
  await expect.poll(operations).toContain('ListNotifications');
  // Only '/plant' is known at this point, so for the other sites the decision has to wait for the
  // full list.
  push(SitePath, true);
  await expect.poll(operations).toContain('BatchCreateLogEvent');
  const SiteList = [
    { Path: '/plant', DisplayName: 'Plant' },
    { Path: '/plant/new', DisplayName: 'New hall' },
    { Path: '/plant/closed', DisplayName: 'Laboratory', Restricted: true },
  ];
  // Now '/plant/new' is known and its position opens, while the restricted site and the one
  // missing from the list leave the route alone.
  store.dispatch(setLegacySites({ SiteList }));
  await expect.poll(() => location.hash).toBe(route);
});

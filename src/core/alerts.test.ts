/*
 * Checks how long alerts stay, what takes them away and when two become one. All tests share one
 * store, so each begins by signing out and counts on an empty list; fake timers let minutes pass
 * at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  addAlertContentTransformer,
  showAlert,
  showContentAlert,
  showErrorAlert,
  showInfoAlert,
  showWarningAlert,
} from './alerts.ts';
import { createTestService } from './service/testing.ts';
import { signOut } from './store/slices/identity.ts';

const { store } = await createTestService();
/** What the user sees, newest first. */
const shown = () => store.getState().alerts.map(({ content }) => content);

beforeEach(() => {
  vi.useFakeTimers();
  store.dispatch(signOut());
});
afterEach(() => {
  vi.useRealTimers();
});

test('an alert goes when its time is over', async () => {
  await showErrorAlert('errors.apierror', { message: 'a' });
  await showWarningAlert('errors.apierror', {}, 60_000);
  await showContentAlert(['stays'], 'info', 0, false);
  // The error has no time of its own and gets the configured one: it is still there after 4999 ms
  // and gone at 5000.
  vi.advanceTimersByTime(4999);
  expect(shown()).toHaveLength(3);
  vi.advanceTimersByTime(1);
  expect(shown()).toEqual([['stays'], [{ phrase: 'errors.apierror', args: {} }]]);
  vi.advanceTimersByTime(1e9);
  expect(shown()).toEqual([['stays']]);
});

test('code takes an alert away, once', async () => {
  const dismiss = await showAlert({ content: ['first'], ttl: 0 });
  await showAlert({ content: ['second'], ttl: 0 });
  dismiss();
  dismiss();
  expect(shown()).toEqual([['second']]);
});

test('an error that comes again is shown once, for its full time', async () => {
  await showErrorAlert('errors.apierror', { message: 'a' });
  vi.advanceTimersByTime(3000);
  await showErrorAlert('errors.apierror', { message: 'a' });
  // 6000 ms after the first error its timer has fired, but for a key already replaced. The second
  // has had only 3000 ms.
  vi.advanceTimersByTime(3000);
  expect(shown()).toEqual([[{ phrase: 'errors.apierror', args: { message: 'a' } }]]);
  await showErrorAlert('errors.apierror', { message: 'b' });
  await showInfoAlert('errors.apierror');
  await showInfoAlert('errors.apierror');
  // Errors "a" and "b" differ in content, and equal infos are not merged: 2 + 2.
  expect(shown()).toHaveLength(4);
});

test('an alert with an element that has no text of its own is still shown', async () => {
  const element: { owner?: object } = {};
  // An object that contains itself makes JSON.stringify throw, so the two count as different.
  element.owner = element;
  await showContentAlert([element as never], 'error');
  await showContentAlert([element as never], 'error');
  expect(shown()).toHaveLength(2);
});

test('a screen extends alerts until it goes', async () => {
  const remove = addAlertContentTransformer((content) => [...content, 'next step']);
  await showContentAlert(['done']);
  remove();
  await showContentAlert(['done']);
  // Content is transformed when an alert is shown; the older one keeps its extension.
  expect(shown()).toEqual([['done'], ['done', 'next step']]);
});

/*
 * These tests cover what happens around the start of the app: whether storage can be used, what
 * the user reads if it can't, and how large texts are on iOS. Browser functions are replaced by
 * spies to play the different browsers, and the results are read from the real page.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { renderInApp } from './core/context/testing.tsx';
import { createTestService } from './core/service/testing.ts';
import { IosFontScaling } from './IosFontScaling.tsx';
import { initTranslations, loadLanguage } from './i18n/translations.ts';
import { isStorageAvailable, StorageCheck } from './StorageCheck.tsx';

initTranslations();
await loadLanguage('de');

afterEach(() => localStorage.clear());

// A full storage still counts as available if it holds something: the same QuotaExceededError
// gives true with one entry and false with none. A SecurityError gives false even with an entry.
test.each([
  ['works', undefined, 0, true],
  ['is full', 'QuotaExceededError', 1, true],
  ['has no room at all', 'QuotaExceededError', 0, false],
  ['is forbidden', 'SecurityError', 1, false],
])('a storage that %s', (_, error, entries, isAvailable) => {
  localStorage.clear();
  if (entries) localStorage.setItem('preferences', '{}');
  if (error) {
    vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new DOMException('', error);
    });
  }
  expect(isStorageAvailable('localStorage')).toBe(isAvailable);
  // The check must leave no trial entry behind and remove none that was there.
  expect(localStorage).toHaveLength(entries);
});

test('a browser that keeps nothing is told what it takes, in its language', async () => {
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('', 'SecurityError');
  });
  vi.spyOn(navigator, 'language', 'get').mockReturnValue('de-AT');
  const { container } = await render(<StorageCheck>The program</StorageCheck>);
  expect(container.textContent).toBe('Erlauben Sie Cookies, um die App zu verwenden.');
});

test.each([
  [true, '10.625px'],
  [false, '10px'],
])('on iOS the size of texts follows the phone, if it tells: %s', async (tells, size) => {
  const { answerWith } = await createTestService();
  answerWith(() => ({ body: { updates: {} } }));
  // This answer decides whether the phone's font size is used. 17px is 1.0625 times the usual
  // 16px, and 10px times 1.0625 makes 10.625px; otherwise the size stays at 10px.
  vi.spyOn(CSS, 'supports').mockReturnValue(tells);
  globalThis.nativeShell = { platformId: 'ios', exec: () => {} };
  // What the phone's own font would bring.
  document.body.style.fontSize = '17px';
  // Shell and inline styles belong to the whole page, so they are removed even when the
  // expectation fails.
  try {
    await renderInApp(<IosFontScaling />);
    expect(getComputedStyle(document.documentElement).fontSize).toBe(size);
  } finally {
    globalThis.nativeShell = undefined;
    document.body.removeAttribute('style');
    document.documentElement.removeAttribute('style');
  }
});

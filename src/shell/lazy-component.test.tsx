/*
 * Follows a lazily loaded page whose file did not arrive. `showLostPage` renders it up to the
 * failure with its button, and hands back the means to leave and to return. The tests then take
 * the ways that may end in a reload, the button and a second visit, and the cases that must not:
 * the user has left, or there is no connection.
 */
import { Suspense } from 'react';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { browserPage } from '../core/context/page.ts';
import { initTranslations } from '../i18n/translations.ts';
import { lazyComponent } from './lazy-component.ts';

initTranslations();

const tryAgain = page.getByRole('button', { name: 'Try again' });

/** As in a browser that remembers what did not arrive. */
async function showLostPage() {
  const importFile = vi.fn().mockRejectedValue(new TypeError('Failed to fetch'));
  const UsersPage = lazyComponent('UsersPage', importFile);
  // This failure is caught and forgotten, so the render below imports a second time before it
  // shows the button.
  await UsersPage.load();
  const usersPage = (
    <Suspense>
      <UsersPage />
    </Suspense>
  );
  const { rerender } = await render(usersPage);
  await expect.element(tryAgain).toBeVisible();
  return {
    importFile,
    UsersPage,
    leave: () => rerender(null),
    comeBack: () => rerender(usersPage),
  };
}

test('what a browser never asks for again comes back with the whole page', async () => {
  await showLostPage();
  expect(browserPage.reload).not.toHaveBeenCalled();
  await tryAgain.click();
  await vi.waitFor(() => expect(browserPage.reload).toHaveBeenCalledOnce());
  // Who has unsaved changes may have stayed.
  await tryAgain.click();
  await vi.waitFor(() => expect(browserPage.reload).toHaveBeenCalledTimes(2));
});

test('who has gone on elsewhere is not interrupted, whatever is loaded meanwhile', async () => {
  const { UsersPage, leave, comeBack } = await showLostPage();
  await leave();
  // Fails again, but the reload belongs to an effect of the mounted component and so waits for
  // `comeBack`.
  await UsersPage.load();
  expect(browserPage.reload).not.toHaveBeenCalled();
  await comeBack();
  await vi.waitFor(() => expect(browserPage.reload).toHaveBeenCalledOnce());
});

test('nor is he by an answer that comes late', async () => {
  const { leave } = await showLostPage();
  let answerLate = () => {};
  vi.spyOn(window, 'fetch').mockReturnValue(
    new Promise((resolve) => {
      answerLate = () => resolve(new Response());
    }),
  );
  await tryAgain.click();
  // Leaving before the request is under way would not test a late answer.
  await vi.waitFor(() => expect(fetch).toHaveBeenCalled());
  await leave();
  answerLate();
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(browserPage.reload).not.toHaveBeenCalled();
});

test('without a connection the page stays, and can be asked for again', async () => {
  const { importFile } = await showLostPage();
  vi.spyOn(window, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'));
  await tryAgain.click();
  await expect.element(tryAgain).toBeVisible();
  // Each click drops the failed promise, so the next one really calls `importFile` again and gets
  // this answer.
  importFile.mockResolvedValue({ UsersPage: () => 'The users' });
  await tryAgain.click();
  await expect.element(page.getByText('The users')).toBeVisible();
  expect(browserPage.reload).not.toHaveBeenCalled();
});

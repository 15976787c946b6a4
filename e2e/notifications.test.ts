/*
 * Checks that notifications are read and cleared, and that tapping a push on a phone opens its
 * position and marks it as read. The counter at the bell is the common measure: it starts at 5 and
 * falls by one with each notification read. The phone journeys take real entries from the
 * program's own `ListNotifications` answer and turn them into pushes, so that a push and its entry
 * share one `Uuid`.
 */
import { expect, type Page, test } from '@playwright/test';
import { getCalls, receivePush } from '../emulator/journey.ts';
import type { Push } from '../emulator/shell/phone.ts';
import type { Notification } from '../src/core/domain/notifications.ts';
import { button, openPlant, welcomeProject } from './testing.ts';

const bell = (page: Page) => page.locator('[data-cy=notification-bell]');
const count = (page: Page) => page.locator('[data-cy=notification-bell-counter]');
const items = (page: Page) => page.locator('[data-cy=notification-item]');

test('notifications are read, and cleared', async ({ page, isMobile }) => {
  await openPlant(page);
  await expect(count(page)).toHaveText('5');
  await bell(page).click();
  await items(page).filter({ hasText: 'Warning: Roll 7' }).click();
  // A click on an entry also closes the list, so none is left on the screen.
  await expect(items(page)).toHaveCount(0);
  await expect(count(page)).toHaveText('4');

  // The count must come back from the service as 4, not just be lowered on the screen.
  await page.reload();
  await expect(count(page)).toHaveText('4');
  await bell(page).click();
  await button(page, isMobile ? 'Clear all' : 'Clear all notifications').click();
  // The confirmation is the dialog opened last. Searching only there avoids the button of the same
  // name that a phone has in the list.
  await page.getByRole('dialog').last().getByRole('button', { name: 'Clear all' }).click();
  await expect(page.getByText('No notifications')).toBeVisible();
  await page.reload();
  // The bell shows that the page is up again; without it the missing counter would prove nothing.
  await expect(bell(page)).toBeVisible();
  await expect(count(page)).toHaveCount(0);
});

test.describe('in the phone app', () => {
  test.skip(({ isMobile }) => !isMobile, 'A phone is as large as a phone.');

  for (const platform of ['android', 'ios']) {
    test(`a tapped push opens its position, also when it starts the app, on ${platform}`, async ({
      page,
    }) => {
      const routes: string[] = [];
      // Routes are collected as they occur, so one that is soon replaced is not missed. The list
      // outlives the reload below, which works because the two pushes lead to different positions,
      // p3 and p2.
      page.on('framenavigated', (frame) => routes.push(new URL(frame.url()).hash));
      // The wait starts before signing in and is awaited later, as the answer may arrive while the
      // sign-in is still going on.
      const listed = page.waitForResponse('**/ListNotifications');
      await signIn(page, platform);
      const { NotificationList } = await (await listed).json();
      const [first, second] = NotificationList as Notification[];

      await receivePush(page, toPush(first));
      await expect.poll(() => routes).toContain('#/plant/hall-a/@assets/press1/p3/@details');
      await expect(count(page)).toHaveText('4');

      // The phone has the push before the program runs.
      await page.addInitScript((push) => {
        document.addEventListener('DOMContentLoaded', () => simulatedPhone.receivePush(push));
      }, toPush(second));
      await page.reload();
      await expect.poll(() => routes).toContain('#/plant/hall-a/@assets/press1/p2/@details');
      await expect(count(page)).toHaveText('3');
      // One update for each push: also the one that started the program was marked as read.
      expect(await getCalls(page, 'UpdateNotification')).toHaveLength(2);
    });
  }

  async function signIn(page: Page, platform: string) {
    // The redirect is not followed, because its target is needed as text: it names Android, which
    // is exchanged for the wanted platform before the page opens.
    const answer = await page.request.get('/emulator/phone', { maxRedirects: 0 });
    await page.goto(answer.headers().location?.replace('android', platform) ?? '');
    const window = page.frameLocator('iframe[title="In-app browser"]');
    await window.getByRole('button', { name: 'Technician' }).click();
    await welcomeProject(page);
  }

  function toPush(notification: Notification | undefined): Push {
    // A list with fewer than two entries leaves `first` or `second` undefined, and the journey
    // ends here with a clear message.
    if (!notification) throw new Error('The plant has no notification.');
    const { Type, Uuid, Timestamp, SitePath, AssetPath } = notification;
    return {
      type: Type.toLowerCase(),
      uuid: Uuid,
      date: Timestamp,
      resource: `asset:${SitePath}/@asset${AssetPath}`,
      arguments: {},
      wasTapped: true,
    };
  }
});

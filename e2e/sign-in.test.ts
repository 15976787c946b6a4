/*
 * Walks through signing in and out in a browser, by project link, demo plant and partner's
 * project, and on phones through a window over the app or a separate browser tab. The tests go to
 * an address below `/emulator/`, pick a role on the provider's page and take the site button as
 * the sign that the session stands. Faults are set up before the step that runs into them. The
 * calls the emulator has noted then tell whether a session was started or revoked, and how often.
 */
import { expect, type Page, test } from '@playwright/test';
import { cutOffNext, failNext, getCalls, openLink, startPlant } from '../emulator/journey.ts';
import { siteButton, welcomeProject } from './testing.ts';

/**
 * The id serves as the name too and goes in unescaped, so it must not hold characters such as `&`
 * or `#`. `projectLink('riverside')` ends in
 * `projectId=riverside&projectName=riverside&region=eu&stage=local`.
 */
const projectLink = (projectId: string, stage = 'local') =>
  `/?qorAccountId=000000000000&projectId=${projectId}&projectName=${projectId}&region=eu&stage=${stage}`;

/**
 * A plain name matches any part of a button's label, whatever its case. The `button` of testing.ts
 * wants the exact label, so the two are not interchangeable.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name });
const chooseTechnician = (page: Page) => button(page, 'Technician').click();
const expectSignedIn = (page: Page) => expect(siteButton(page)).toBeVisible();

/**
 * Works only while the greeting of a new project is still open, because `welcomeProject` starts by
 * clicking it away. On a phone the way out is an entry of the menu, elsewhere a link behind the
 * user's name.
 */
async function signOut(page: Page, isMobile: boolean) {
  await welcomeProject(page);
  await button(page, isMobile ? 'Menu' : 'Tobe Okafor').click();
  await page.getByRole(isMobile ? 'menuitem' : 'link', { name: 'Sign out' }).click();
}

test('a project link leads to a session that lasts until the user signs out', async ({
  page,
  isMobile,
}) => {
  await page.goto('/emulator/sign-in');
  await chooseTechnician(page);
  await expectSignedIn(page);
  // Nothing of a link's query is left in the address, so the reload below cannot sign in by it
  // again and depends on what the browser has kept.
  expect(new URL(page.url()).search).toBe('');
  await page.reload();
  await expectSignedIn(page);

  await signOut(page, isMobile);
  await expect(page.getByText("You're signed out of Hexmar Kelvaron.")).toBeVisible();
  // Polled, because the text above may already show before the emulator has noted the call.
  await expect.poll(() => getCalls(page, 'RevokeSSOSession')).toHaveLength(1);
  await button(page, 'Sign in again').click();
  await chooseTechnician(page);
  await expectSignedIn(page);
});

test('the demo plant opens without the page of a provider', async ({ page }) => {
  await page.goto('/emulator/demo');
  await expectSignedIn(page);
});

test.describe('a sign-in that fails says why, and waits for the user', () => {
  const failures = [
    ['StartSSOFederation', 'ResourceNotFoundException', undefined, 'Could not find the project'],
    ['StartSSOFederation', 'ValidationException', undefined, 'The project link you have opened'],
    ['StartSSOFederation', 'InternalServerException', 'DFQ_KEY_NOT_USABLE', 'The DFQ key'],
    ['StartSSOFederation', 'InternalServerException', undefined, 'Could not sign-in to the Hexmar'],
    ['FinishSSOFederation', 'ValidationException', undefined, 'Could not sign-in to the Hexmar'],
  ] as const;
  for (const [operation, type, code, text] of failures) {
    // The code wins over the type in the title, since two rows share operation and type and
    // Playwright refuses equal titles. The third row becomes `StartSSOFederation:
    // DFQ_KEY_NOT_USABLE`, the fourth `StartSSOFederation: InternalServerException`.
    test(`${operation}: ${code ?? type}`, async ({ page }) => {
      await page.goto('/');
      // Has to come before the next navigation, which calls StartSSOFederation without any click.
      await failNext(page, operation, { type, code });
      await page.goto('/emulator/sign-in');
      // The sign-in is finished only after the provider has answered, so this failure needs a role
      // to be chosen first. The others show before there is anything to choose.
      if (operation === 'FinishSSOFederation') await chooseTechnician(page);
      await expectFailure(page, text);
    });
  }

  test('no connection', async ({ page }) => {
    await page.goto('/');
    // Asks for three cut-offs, so that a second and a third attempt fail like the first. With
    // fewer, a retry could get through and no alert would appear. The alert is checked directly,
    // without the count of calls in `expectFailure`.
    for (let attempt = 1; attempt <= 3; attempt++) await cutOffNext(page, 'StartSSOFederation');
    await page.goto('/emulator/sign-in');
    await expect(page.getByRole('alert')).toContainText('Please check your internet connection');
  });

  test('the provider refuses', async ({ page }) => {
    await page.goto('/emulator/sign-in');
    await button(page, 'Don’t sign in').click();
    await expectFailure(page, "You don't have access");

    const signIn = button(page, 'Sign in with QOR access portal');
    await expect(signIn).toBeDisabled();
    // The click itself waits until the button is enabled again, here for at most ten seconds.
    await signIn.click({ timeout: 10_000 });
    await chooseTechnician(page);
    await expectSignedIn(page);
  });

  async function expectFailure(page: Page, text: string) {
    await expect(page.getByRole('alert')).toContainText(text);
    // Leaves time for a second attempt that nobody asked for. The calls are then read once and not
    // polled, because a poll would be content with the first call and miss a later one.
    await page.waitForTimeout(500);
    expect(await getCalls(page, 'StartSSOFederation')).toHaveLength(1);
  }
});

test("a partner's project has the partner's face", async ({ page, isMobile }) => {
  const readIcon = () => page.locator('#faviconLinkTag').getAttribute('href');
  await page.goto('/');
  // Read before the partner's project is opened, to have something to compare with.
  const ownIcon = await readIcon();
  await page.goto('/emulator/partner');
  await chooseTechnician(page);
  await expectSignedIn(page);
  await expect(page).toHaveTitle('Dwo Brevan');
  expect(await readIcon()).not.toBe(ownIcon);
  await signOut(page, isMobile);
  // The session is over by now, but the partner's name and the note below have to stay.
  await expect(page.getByRole('heading', { name: 'Dwo Brevan' })).toBeVisible();
  await expect(page.getByAltText('Powered by QOR')).toBeVisible();
});

test.describe('in the phone app', () => {
  // Applies to the whole group, which runs only in the mobile projects of the configuration.
  test.skip(({ isMobile }) => !isMobile, 'A phone is as large as a phone.');

  // Locators of the page do not look into frames, so `chooseTechnician` would not find the
  // provider's button in here.
  const inAppWindow = (page: Page) => page.frameLocator('iframe[title="In-app browser"]');

  async function signInThroughWindow(page: Page) {
    await inAppWindow(page).getByRole('button', { name: 'Technician' }).click();
    await expectSignedIn(page);
  }

  /** Gives the tab of the phone's own browser in which the provider has answered. */
  async function answerInBrowser(page: Page) {
    // Starts listening before the navigation and is awaited after it, as the tab may open while
    // the page is still loading.
    const opened = page.context().waitForEvent('page');
    await page.goto('/emulator/system-browser');
    const browser = await opened;
    await chooseTechnician(browser);
    await expect(browser.getByRole('heading', { name: 'Finish signing in' })).toBeVisible();
    return browser;
  }

  test('the provider answers in a window over the app', async ({ page }) => {
    await page.goto('/emulator/phone');
    await signInThroughWindow(page);
    await page.reload();
    await expectSignedIn(page);
  });

  test('the way back from the browser is a button', async ({ page }) => {
    const browser = await answerInBrowser(page);
    await browser.getByRole('link', { name: 'Open app' }).click();
    await expectSignedIn(page);
  });

  test('the way back from the browser may be a code', async ({ page, context }) => {
    // Without these permissions the test could not read back what the button has copied.
    await context.grantPermissions(['clipboard-read', 'clipboard-write']);
    const browser = await answerInBrowser(page);
    await button(browser, 'Copy code').click();
    await expect(browser.getByText('Authentication code copied')).toBeVisible();
    const code = await browser.evaluate(() => navigator.clipboard.readText());
    // The copied text has the form `?code=abc#/auth/sso`: a query and the route that takes it.
    expect(code).toMatch(/^\?code=.+#\/auth\/sso$/);

    const field = page.getByRole('textbox');
    // Without its route the text is only `?code=abc` and has to be refused as incomplete. The
    // refusal must leave the sign-in waiting, since the same code is used in full right after.
    await field.fill(code.replace('#/auth/sso', ''));
    await button(page, 'Use code').click();
    await expect(field).toHaveAttribute('aria-invalid', 'true');
    await field.fill(code);
    await button(page, 'Use code').click();
    await expectSignedIn(page);
  });

  test('a pasted project link opens its project', async ({ page }) => {
    await page.goto('/emulator/android/');
    await page.getByRole('link', { name: 'here' }).click();
    // The host is not the program's own, so the project has to be found by the query alone.
    await page.getByRole('textbox').fill(`https://elsewhere.example${projectLink('riverside')}`);
    await button(page, 'Sign in').click();
    await signInThroughWindow(page);
  });

  test('the link of another project asks before it ends the session', async ({ page }) => {
    await page.goto('/emulator/phone');
    await signInThroughWindow(page);
    const question = page.getByRole('alertdialog');

    await openLink(page, projectLink('riverside-partner'));
    await expect(question).toContainText('the project "riverside-partner"');
    await question.getByRole('button', { name: 'No' }).click();
    await expectSignedIn(page);
    // Saying no must leave the session untouched, at the service as well as on the screen.
    expect(await getCalls(page, 'RevokeSSOSession')).toHaveLength(0);

    // The same link asks again, so the earlier no is not remembered.
    await openLink(page, projectLink('riverside-partner'));
    await question.getByRole('button', { name: 'Yes' }).click();
    await signInThroughWindow(page);
    expect(await getCalls(page, 'RevokeSSOSession')).toHaveLength(1);
    await expect(page).toHaveTitle('Dwo Brevan');
  });

  test('who is not let into another project finds the way back', async ({ page }) => {
    await page.goto('/emulator/phone');
    await signInThroughWindow(page);
    await welcomeProject(page);
    await openLink(page, projectLink('riverside-partner'));
    await page.getByRole('alertdialog').getByRole('button', { name: 'Yes' }).click();
    await expect(inAppWindow(page).getByRole('button', { name: 'Technician' })).toBeVisible();
    // Gives up at the provider's window. The yes above has already ended the old session, which is
    // why the way back needs a new sign-in at the end.
    await button(page, 'Close').click();
    await button(page, 'Other projects').click();
    await page.getByRole('link', { name: 'Riverside' }).click();
    await button(page, 'Switch project').click();
    await signInThroughWindow(page);
  });

  test('an alarm that is tapped after the session has ended opens after the next sign-in', async ({
    page,
  }) => {
    await page.goto('/emulator/phone');
    await signInThroughWindow(page);
    await welcomeProject(page);
    await startPlant(page);
    // The phone has the push before the program runs.
    await page.addInitScript(() => {
      const push = {
        type: 'alarm',
        uuid: '1',
        date: Date.now(),
        resource: 'asset:/plant//hall-a/@asset/press1//p3',
        arguments: {},
        wasTapped: true,
      };
      // An init script runs before the scripts of the page, at each load from here on. It takes
      // effect with the reload below and hands over the push once the document is parsed.
      document.addEventListener('DOMContentLoaded', () => simulatedPhone.receivePush(push));
    });
    await page.reload();
    await button(page, 'Sign in again').click();
    await signInThroughWindow(page);
    // The tap came before the sign-in, so the program has to keep it until there is a session and
    // then open its page.
    await expect(page.getByRole('heading', { name: 'Roll 3' })).toBeVisible();
  });

  test('a link to a page opens the page', async ({ page }) => {
    await page.goto('/emulator/phone');
    await signInThroughWindow(page);
    await openLink(page, '/#/signout');
    await expect(button(page, 'Sign in again')).toBeVisible();
  });
});

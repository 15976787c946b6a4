/*
 * Tests the emulator itself: the sign-in, calls that are held, refused or cut off, a separate
 * plant for each browser, and the native shell of the phone form. Calls to the service are made
 * with fetch inside the page, so they come from that browser. Tests that need a session get a
 * token from the two federation calls, start and finish, and pass it on with the calls that
 * follow. What the emulator received is then read with getCalls.
 */
import { expect, type Page, test } from '@playwright/test';
import {
  cutOffNext,
  failNext,
  getCalls,
  holdNext,
  openLink,
  switchScenario,
} from '../emulator/journey.ts';

const project = { ProjectId: 'demo-plant', QorAccountId: '000000000000' };

/** Calls as the program does: from the page, and with the service's own content encoding. */
function call(page: Page, path: string, body: object, token = '') {
  // evaluate hands over a single value, hence the array. The answer is taken apart in the page,
  // since a Response cannot be passed back to the test.
  return page.evaluate(
    async ([address, sent, sessionToken]) => {
      const headers = { 'content-encoding': 'hxq-1.0', 'x-hxq-session-token': sessionToken };
      const answer = await fetch(`/emulator/${address}`, { method: 'POST', headers, body: sent });
      // The type of an error is in a header and not in the body; where the header is missing this
      // is null.
      const type = answer.headers.get('x-hxqn-errortype');
      return { status: answer.status, type, body: await answer.json() };
    },
    [path, JSON.stringify(body), token] as const,
  );
}

async function startSignIn(page: Page) {
  const { body: start } = await call(page, 'proxy/v1/StartSSOFederation', project);
  // The address of the identity page is the redirect URL with the start parameters as its query.
  const address: string = `${start.RedirectUrl}?${new URLSearchParams(start.Parameters)}`;
  // Method and CSRFToken come from this very start, so a sign-in is always finished with the
  // values it was begun with. It can be called repeatedly, which the test for a used code relies
  // on.
  const finish = (AuthParameters: object) =>
    call(page, 'proxy/v1/FinishSSOFederation', {
      ...project,
      Method: start.Method,
      CSRFToken: start.CSRFToken,
      AuthParameters,
    });
  return { address, finish };
}

async function signInWithoutPage(page: Page): Promise<string> {
  const { finish } = await startSignIn(page);
  // Empty parameters are enough to get a token here, without anyone being chosen on the identity
  // page.
  return (await finish({})).body.SessionToken;
}

const listSites = (page: Page, token: string) =>
  call(page, 'api/v1/ListSites', { Recursive: true, MaxResults: 50 }, token);

// The relative addresses in call() need a page of the emulator's origin to start from.
test.beforeEach(({ page }) => page.goto('/'));

test('whoever is chosen on the identity page comes back signed in, once', async ({ page }) => {
  const { address, finish } = await startSignIn(page);
  await page.goto(address);
  await page.getByRole('button', { name: 'Technician' }).click();
  await page.waitForURL(/\/\?code=[^&]+&state=[^&]+#\/auth\/sso$/);

  // The query stands before the hash, so searchParams holds code and state, which go back to the
  // service as they came.
  const parameters = Object.fromEntries(new URL(page.url()).searchParams);
  const { body } = await finish(parameters);
  const details = { IncludeUserDetails: true };
  const user = await call(page, 'api/v1/GetCurrentUser', details, body.SessionToken);
  expect(user.body.User.DisplayName).toBe('Tobe Okafor');
  // The same code and state are refused the second time.
  expect(await finish(parameters)).toMatchObject({ status: 400, type: 'ValidationException' });
});

test('who does not sign in comes back with a refusal', async ({ page }) => {
  const { address } = await startSignIn(page);
  await page.goto(address);
  await page.getByRole('button', { name: 'Don’t sign in' }).click();
  await page.waitForURL(/\/\?error=access_denied#\/auth\/sso$/);
});

test('the identity page sends nobody to an app that did not ask', async ({ page, browser }) => {
  const { address } = await startSignIn(page);
  // A page opened from the browser has a context of its own. It knows the address, but shares no
  // storage with the page that began the sign-in.
  const stranger = await browser.newPage();
  await stranger.goto(address);
  await expect(stranger.getByRole('heading', { name: 'This sign-in is over' })).toBeVisible();
});

test('an answer is held while a later one passes, until it is released', async ({ page }) => {
  const token = await signInWithoutPage(page);
  const release = await holdNext(page, 'ListSites');
  const order: string[] = [];

  const held = listSites(page, token).then(() => order.push('held'));
  // Waits until the first call has arrived. Otherwise the second could overtake it and be the one
  // that is held.
  await expect.poll(() => getCalls(page, 'ListSites')).toHaveLength(1);
  await listSites(page, token).then(() => order.push('later'));
  await release();
  await held;

  expect(order).toEqual(['later', 'held']);
});

test('a call fails or breaks off as arranged, and the next one is answered', async ({ page }) => {
  const token = await signInWithoutPage(page);
  const failure = { type: 'ThrottlingException', status: 429, message: 'Too many calls' };
  await failNext(page, 'ListSites', failure);
  expect(await listSites(page, token)).toMatchObject({
    status: 429,
    type: 'ThrottlingException',
    body: { Message: 'Too many calls' },
  });

  await cutOffNext(page, 'ListSites');
  // A call that is cut off has no status at all: fetch rejects, and evaluate passes that on.
  await expect(listSites(page, token)).rejects.toThrow();
  expect((await listSites(page, token)).status).toBe(200);
  // The browser did not ask again by itself.
  expect(await getCalls(page, 'ListSites')).toHaveLength(3);
});

test('each browser has a plant of its own', async ({ page, browser }) => {
  const other = await browser.newPage();
  await other.goto('/');
  await switchScenario(other, 'empty');

  const countSites = async (where: Page) =>
    (await listSites(where, await signInWithoutPage(where))).body.SiteList.length;
  // Even the empty scenario has one site, so 1 is expected and not 0.
  expect(await countSites(other)).toBe(1);
  expect(await countSites(page)).toBeGreaterThan(1);
});

test('the list of calls tells no session token', async ({ page }) => {
  const token = await signInWithoutPage(page);
  // This call carries the token in its body, so it would show up in the list if bodies were kept
  // unchanged.
  await call(page, 'proxy/v1/RevokeSSOSession', { ...project, SessionToken: token });
  const calls = await getCalls(page);
  expect(calls.map(({ operation }) => operation)).toContain('RevokeSSOSession');
  expect(JSON.stringify(calls)).not.toContain(token);
});

test('the native shell is there in the phone form only', async ({ page }) => {
  const readPlatform = () => page.evaluate(() => globalThis.nativeShell?.platformId);
  expect(await readPlatform()).toBeUndefined();
  for (const platform of ['android', 'ios']) {
    await page.goto(`/emulator/${platform}/`);
    expect(await readPlatform()).toBe(platform);
  }
});

test("the phone's in-app window leads through the identity page back to the app", async ({
  page,
}) => {
  const { address } = await startSignIn(page);
  await page.goto('/emulator/android/');
  // The handle keeps the array in the page. Events that are pushed later are therefore seen each
  // time jsonValue reads it.
  const events = await page.evaluateHandle((url) => {
    const seen: string[] = [];
    const options = {
      addressBar: false,
      clearCache: true,
      clearSessionCache: true,
      hardwareBack: false,
    };
    const view = globalThis.inAppBrowser?.open(url, '_blank', options);
    view?.addEventListener('exit', () => seen.push('exit'));
    view?.addEventListener('loadstart', (event) => {
      seen.push(event.url);
      // Closes the window as soon as the way back begins to load. The address is noted before
      // that, so "exit" comes last.
      if (event.url.endsWith('#/auth/sso')) view.close();
    });
    return seen;
  }, address);

  const view = page.frameLocator('iframe[title="In-app browser"]');
  await view.getByRole('button', { name: 'Viewer' }).click();
  await expect
    .poll(() => events.jsonValue())
    .toEqual([address, expect.stringMatching(/\/\?code=.+&state=.+#\/auth\/sso$/), 'exit']);
});

test('a link reaches the app that runs already', async ({ page, context }) => {
  await page.goto('/emulator/android/');
  // Links go to whoever asked for them last: the program has to have done so.
  await expect(page.getByRole('heading', { name: 'Hexmar Kelvaron' })).toBeVisible();
  const received = await page.evaluateHandle(() => {
    const links: string[] = [];
    // With no routes to match, the links arrive at the third function.
    globalThis.deepLinks?.route(
      {},
      () => {},
      ({ url }) => links.push(url),
    );
    return links;
  });
  await openLink(page, '/#/sites');
  const tab = await context.newPage();
  // The second tab belongs to the same context. It hands its link to the app in the first tab and
  // shows only a notice.
  await tab.goto('/emulator/android/?code=1#/auth/sso/redirect');
  await expect(tab.getByRole('heading', { name: 'The app has opened the link' })).toBeVisible();

  const { origin } = new URL(page.url());
  // Both links arrive in the same form, without the /emulator/android part of the address.
  expect(await received.jsonValue()).toEqual([
    `${origin}/#/sites`,
    `${origin}/?code=1#/auth/sso/redirect`,
  ]);
});

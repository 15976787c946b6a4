/*
 * Runs the program under the address of the phone's shell and answers its telemetry requests from
 * the test. An identity leads to temporary keys, and the keys sign the upload. The uploads are
 * collected in one array, from which the page views are picked.
 */
import { expect, test } from '@playwright/test';

interface Upload {
  AppMonitorDetails: { version: string };
  RumEvents: { type: string; details: string; metadata: string }[];
}

test('where the deployment wants it, the program reports its page views, signed', async ({
  page,
  baseURL,
}) => {
  const uploads: { authorization?: string; body: Upload }[] = [];
  const headers = { 'access-control-allow-origin': '*', 'access-control-allow-headers': '*' };
  // The address under which the phone's shell serves the program.
  await page.route('http://localhost/**', async (route) => {
    const { pathname, search } = new URL(route.request().url());
    // Fetches the same path and query from the test's server, while the page keeps `localhost` as
    // its origin.
    await route.fulfill({ response: await route.fetch({ url: `${baseURL}${pathname}${search}` }) });
  });
  await page.route('https://zephyd-identity.eu.skeinlog.example/', (route) =>
    route.fulfill({ headers, json: { IdentityId: 'eu:anyone', Token: 'a-token' } }),
  );
  await page.route('https://jxt.eu.skeinlog.example/', (route) =>
    route.fulfill({
      headers,
      contentType: 'text/xml',
      body: `<AccessKeyId>KEY-ID</AccessKeyId><SecretAccessKey>secret</SecretAccessKey>
        <SessionToken>session</SessionToken><Expiration>2099-01-01T00:00:00Z</Expiration>`,
    }),
  );
  await page.route('https://dataplane.rum.eu.skeinlog.example/**', async (route) => {
    const request = route.request();
    const { authorization } = await request.allHeaders();
    uploads.push({ authorization, body: request.postDataJSON() });
    await route.fulfill({ headers });
  });
  // One session in ten is recorded: this one.
  await page.addInitScript(() => {
    // 0.05 lies below one in ten. It is set before the program's scripts run, so their first draw
    // gets it too.
    Math.random = () => 0.05;
  });

  await page.goto('http://localhost/');

  const pageViews = () =>
    uploads
      .flatMap(({ body }) => body.RumEvents)
      .filter(({ type }) => type === 'com.hexmar.rum.page_view_event')
      .map(({ details }) => JSON.parse(details));
  // The list is empty until the first upload arrives, hence the poll.
  await expect.poll(pageViews).toEqual([{ version: '1.0.0', pageId: 'welcome' }]);
  // `KEY-ID` proves that the keys handed out above were used.
  expect(uploads[0]?.authorization).toMatch(
    /^QOR4-HMAC-SHA256 Credential=KEY-ID\/\d{8}\/eu\/rum\/qor4_request, SignedHeaders=content-type;host;/,
  );
  expect(uploads[0]?.body.AppMonitorDetails.version).toMatch(/^\d+(\.\d+){3}$/);
});

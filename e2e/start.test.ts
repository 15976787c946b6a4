import { expect, test } from '@playwright/test';

test('the built page draws the program and has nothing to complain of', async ({ page }) => {
  const complaints: string[] = [];
  page.on('console', (message) => complaints.push(message.text()));
  page.on('pageerror', (error) => complaints.push(error.message));
  page.on('requestfailed', (request) => complaints.push(request.url()));

  await page.goto('/');

  await expect(page.getByRole('heading', { name: 'Kelvaron' })).toBeVisible();
  await expect(page.locator('#faviconLinkTag')).toHaveAttribute('href', /favicon.*\.svg$/);
  expect(complaints).toEqual([]);
});

test('the built page runs no inline script and calls no foreign host', async ({ page }) => {
  await page.goto('/');
  const refused = await page.evaluateHandle(() => {
    const directives: string[] = [];
    document.addEventListener('securitypolicyviolation', (event) => {
      directives.push(event.effectiveDirective);
    });
    const script = document.createElement('script');
    script.textContent = 'document.title = "An inline script ran"';
    document.body.append(script);
    fetch('https://elsewhere.example/').catch(() => {});
    return directives;
  });
  await expect.poll(() => refused.jsonValue()).toEqual(['script-src-elem', 'connect-src']);
});

/*
 * Checks what the link shows, how it is read out and where it leads, in a browser and in the phone
 * app. The phone app is mimicked by two globals, set between two clicks on the same link.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { initTranslations } from '../../i18n/translations.ts';
import { ExternalLink, type ExternalLinkProps } from './ExternalLink.tsx';

initTranslations();

// Takes the phone's globals away again, so that the next test starts in a plain browser.
afterEach(() => {
  globalThis.nativeShell = undefined;
  globalThis.inAppBrowser = undefined;
});

const address = 'https://docs.example/gateways';

// `text` wins over the children and also serves as the accessible name; children alone leave the
// fixed label in place.
test.each<[Partial<ExternalLinkProps>, string, string]>([
  [{}, 'Learn more', 'Learn more (external link)'],
  [{ children: 'ISO standards' }, 'ISO standards', 'Learn more (external link)'],
  [{ children: 'ISO standards', text: 'Forum' }, 'Forum', 'Forum'],
])('given %j it shows "%s" and is read out as "%s"', async (props, shown, name) => {
  const screen = await render(<ExternalLink href={address} {...props} />);
  const link = screen.getByRole('link');
  await expect.element(link).toHaveTextContent(shown);
  await expect.element(link).toHaveAccessibleName(name);
});

test('it leads to a new tab that knows nothing of the page, on a phone to its browser', async () => {
  // Keeps a real tab from opening; with "noopener" the browser's own `open` returns null as well.
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  const openOnPhone = vi.fn();
  const screen = await render(<ExternalLink href={address} />);
  await screen.getByRole('link').click();
  expect(open).toHaveBeenCalledWith(address, '_blank', 'noopener,noreferrer');

  globalThis.nativeShell = { platformId: 'ios', exec() {} };
  globalThis.inAppBrowser = { open: openOnPhone };
  await screen.getByRole('link').click();
  expect(openOnPhone).toHaveBeenCalledWith(address, '_system');
  // The count is still that of the first click: the phone does not use `window.open`.
  expect(open).toHaveBeenCalledOnce();
});

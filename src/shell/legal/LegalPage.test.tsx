/*
 * Renders the legal page, checks its version line, clicks through its links and ends with an
 * accessibility check.
 */
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { renderInApp } from '../../core/context/testing.tsx';
import { getShortAppVersion } from '../../core/platform/platform.ts';
import { initTranslations } from '../../i18n/translations.ts';
import { expectAccessible } from '../../kit/testing.ts';
import { LegalPage } from './LegalPage.tsx';

initTranslations();

test('it names the version, and each document opens outside of the program', async () => {
  // Stubbed, so that no window opens and the addresses can be read from the recorded calls.
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  await renderInApp(<LegalPage />);
  await expect.element(page.getByText(`Version ${getShortAppVersion()}`)).toBeVisible();
  for (const link of page.getByRole('link').all()) await userEvent.click(link);
  // The order counts too: it is that of `documents` in `LegalPage`.
  expect(open.mock.calls.map(([address]) => address)).toEqual([
    'https://www.kelvaron.example/terms',
    'https://www.kelvaron.example/privacy',
    'https://www.kelvaron.example/attributions',
    'https://www.kelvaron.example/device-terms',
  ]);
  await expectAccessible();
});

import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { renderInApp } from '../../core/context/testing.tsx';
import { initTranslations } from '../../i18n/translations.ts';
import { expectAccessible } from '../../kit/testing.ts';
import { SupportPage } from './SupportPage.tsx';

initTranslations();

test('each topic opens outside of the program', async () => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  await renderInApp(<SupportPage />);
  for (const link of page.getByRole('link').all()) await userEvent.click(link);
  expect(open.mock.calls.map(([address]) => address)).toEqual([
    'https://docs.kelvaron.example/',
    'https://forum.kelvaron.example/',
    'mailto:feedback@kelvaron.example?subject=Support/Feedback Request for Hexmar Kelvaron App&body=Hi Hexmar Kelvaron Team,',
  ]);
  await expectAccessible();
});

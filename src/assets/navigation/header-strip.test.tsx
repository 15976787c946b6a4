/*
 * Checks in the laid-out page that the name gets more than half of the header's width and is not
 * cut off, although details and two action buttons compete for the room.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { renderPage } from '../../widgets/testing.tsx';
import { HeaderStrip } from './HeaderStrip.tsx';

test.each([
  ['beside the menus of a small window', '44rem'],
  ['in a large window', '90rem'],
])('%s most of the title is the name', async (_, width) => {
  const { container } = await renderPage(
    <HeaderStrip
      data-cy="header"
      name="Kühlwasserpumpe 1"
      details="Halle A"
      actions={['Messstelle hinzufügen', 'Aktionen'].map((text) => (
        <AppButton key={text}>{text}</AppButton>
      ))}
    />,
    { address: '/' },
  );
  container.style.width = width;
  const name = page.getByRole('heading').element();
  expect(name.clientWidth).toBeGreaterThan(container.clientWidth / 2);
  // A clipped or shortened name would leave scrollWidth above clientWidth.
  expect(name.scrollWidth).toBe(name.clientWidth);
});

/*
 * Measures in a real browser which button colours a brand changes, and that they go again with the
 * brand. The same four buttons are rendered without a brand, with the partner's and without one
 * again.
 */
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Button } from '../../kit/index.ts';
import { PartnerBrandId } from '../../settings.ts';
import { chooseBrandConfig } from './choose-brand.ts';
import { useGlobalStyle } from './use-global-style.ts';

function Buttons({ brandId }: { brandId?: string }) {
  useGlobalStyle(chooseBrandConfig(brandId));
  return (
    <>
      <Button variant="primary">Save</Button>
      <Button>Cancel</Button>
      <Button variant="primary" disabled>
        Wait
      </Button>
      <Button className="do-not-overwrite-style">Menu</Button>
    </>
  );
}

test('the partner colours the buttons that bring no colours of their own', async () => {
  const screen = await render(<Buttons />);
  const styleOf = (name: string) => {
    const { color, backgroundColor } = getComputedStyle(
      screen.getByRole('button', { name }).element(),
    );
    return { color, backgroundColor };
  };
  // A button under the pointer has colours of its own.
  await userEvent.hover(screen.getByRole('button', { name: 'Menu' }));
  const names = ['Save', 'Cancel', 'Wait', 'Menu'];
  // The kit's own colours, measured before the partner's arrive, are the yardstick for both later
  // comparisons. The pointer stays on Menu throughout, so its hover colours are the same each
  // time.
  const own = names.map(styleOf);

  await screen.rerender(<Buttons brandId={PartnerBrandId} />);
  expect(names.map(styleOf)).toEqual([
    { color: 'rgb(255, 255, 255)', backgroundColor: 'rgb(15, 88, 214)' },
    { color: 'rgb(15, 88, 214)', backgroundColor: 'rgb(255, 255, 255)' },
    { color: 'rgb(170, 175, 184)', backgroundColor: 'rgb(235, 236, 238)' },
    own[3],
  ]);

  // Without an id the fallback brand applies, which has no globalStyle: what the partner set must
  // be taken back, not merely left alone.
  await screen.rerender(<Buttons />);
  expect(names.map(styleOf)).toEqual(own);
});

/*
 * Measures buttons in a real browser, in desktop and phone view, so that gaps, widths, heights and
 * colours from the style sheets are held to exact values. Buttons are found by their accessible
 * names. After a change of view or brand the checks poll until the layout has followed.
 */
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { useAppContext } from '../../core/context/app-context.tsx';
import { renderInApp } from '../../core/context/testing.tsx';
import { PartnerBrandId } from '../../settings.ts';
import { showOn } from '../testing.tsx';
import { AppButton, type AppButtonProps } from './AppButton.tsx';
import { HeaderButton } from './HeaderButton.tsx';

// Every test starts on the desktop, as some end on the phone. `void` hides the result of `showOn`
// from vitest, which would take a returned function for a cleanup.
beforeEach(() => void showOn('desktop'));

const boxOf = (name: string) =>
  page.getByRole('button', { name }).element().getBoundingClientRect();

test.each([false, true])('two buttons stand apart; the first is loading: %s', async (loading) => {
  await renderInApp(
    <div>
      <AppButton loading={loading} loadingText="Saving">
        Save
      </AppButton>
      <AppButton>Cancel</AppButton>
    </div>,
  );
  expect(boxOf('Cancel').left - boxOf('Save').right).toBe(10);
});

test.each<[AppButtonProps, number, number]>([
  [{ variant: 'icon' }, 12, 16],
  [{ variant: 'primary' }, 30, 16],
])('%j around a mere icon leaves %i px at its sides', async (props, sides, icon) => {
  await renderInApp(<AppButton {...props} iconName="close" ariaLabel="Close" />);
  const lines = 2;
  // For the primary button that is 30 + 16 + 2 = 48; on the phone the icon grows to 24, which
  // makes 56.
  expect(boxOf('Close').width).toBe(sides + icon + lines);
  showOn('phone');
  await expect.poll(() => boxOf('Close').width).toBe(sides + 1.5 * icon + lines);
});

test('a long label is cut where its place ends', async () => {
  await renderInApp(
    <div style={{ width: 150 }}>
      <AppButton iconName="settings">Measurement frequency</AppButton>
    </div>,
  );
  expect(boxOf('Measurement frequency')).toMatchObject({ width: 150, height: 32 });
});

let setBrand: (id?: string) => void;

function Header() {
  // The hook works only inside a component, so this one hands the setter out to the test.
  ({ setBrand } = useAppContext());
  return <HeaderButton iconName="menu" ariaLabel="Menu" />;
}

test("a header button is as high as the brand's header, and of its colour", async () => {
  await renderInApp(<Header />);
  const look = () => [
    boxOf('Menu').height,
    getComputedStyle(page.getByRole('button').element()).backgroundColor,
  ];
  expect(look()).toEqual([40, 'rgb(35, 47, 62)']);
  setBrand(PartnerBrandId);
  await expect.poll(look).toEqual([64, 'rgb(15, 88, 214)']);
  showOn('phone');
  // On the phone the height no longer comes from the brand, so 64 becomes 48, while the colour
  // stays.
  await expect.poll(look).toEqual([48, 'rgb(15, 88, 214)']);
});

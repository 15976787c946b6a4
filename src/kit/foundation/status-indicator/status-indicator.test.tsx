/*
 * Covers what the status indicator tells a screen reader, which drawing belongs to a type, and how
 * icon and text behave where space is short. The layout tests compare measured boxes, so they need
 * the real stylesheet. The inline display is tested on the core component, as the public one has
 * no prop for it.
 */
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { byKey, expectAccessible } from '../../testing.ts';
import { StatusIndicator, type StatusIndicatorType } from './StatusIndicator.tsx';
import { StatusIndicatorCore } from './StatusIndicatorCore.tsx';

test('the icon is read out when it has a name', async () => {
  const screen = await render(
    <StatusIndicator type="error" iconAriaLabel="Error">
      Sensor lost
    </StatusIndicator>,
  );
  await expect.element(screen.getByRole('img', { name: 'Error' })).toBeInTheDocument();
  await expectAccessible(screen.container);
  // Without the label the role goes too, so no image is left to find.
  await screen.rerender(<StatusIndicator type="error">Sensor lost</StatusIndicator>);
  await expect.element(screen.getByRole('img')).not.toBeInTheDocument();
  await expectAccessible(screen.container);
});

test.each([
  [undefined, 'svg'],
  ['loading', '[class*="circle-left"]'],
  ['on fire', null],
])('the type "%s" is drawn as %s', async (type, drawing) => {
  const { container } = await render(
    <StatusIndicator type={type as StatusIndicatorType}>Pump 1</StatusIndicator>,
  );
  // Both sides say "nothing drawn". For "on fire" the selector becomes "*", which must find no
  // element at all in the icon; for the others the drawing must be found.
  expect(byKey(container, 'icon')?.querySelector(drawing ?? '*') === null).toBe(drawing === null);
  expect(container).toHaveTextContent('Pump 1');
});

test.each([true, false])('with wrapText %s a long text stays in its place', async (wrapText) => {
  const { container } = await render(
    <div style={{ width: 150 }}>
      <StatusIndicator type="warning" wrapText={wrapText}>
        Schwingungsüberwachungsgerät nicht erreichbar
      </StatusIndicator>
    </div>,
  );
  const text = byKey(container, 'container') as HTMLElement;
  expect(text.offsetWidth).toBeLessThanOrEqual(150);
  // More than 22 px of height means that the text has gone on to a second line.
  expect(text.offsetHeight > 22).toBe(wrapText);
  // Text that is cut is still laid out in full, so its scroll width exceeds the visible width;
  // wrapped text fits.
  expect(text.scrollWidth > text.clientWidth).toBe(!wrapText);
});

// The 115 px have no room for the words before it, the icon and "Alarm" in one line. The icon must
// then go down with its word: its top lies at least 20 px below that of the div.
test('in running text the icon stays with the first word', async () => {
  const { container } = await render(
    <div style={{ width: 115 }}>
      State since today:{' '}
      <StatusIndicatorCore type="warning" __display="inline">
        Alarm
      </StatusIndicatorCore>
    </div>,
  );
  const icon = byKey(container, 'icon')?.getBoundingClientRect();
  expect(icon?.top).toBeGreaterThanOrEqual(
    (container.firstElementChild?.getBoundingClientRect().top ?? 0) + 20,
  );
});

/*
 * Renders the badge and the list of models inside the app context, and compares their texts,
 * markers and widths. The translations are set up once for the file, since the expected texts are
 * the translated ones, not their keys.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { renderInApp } from '../../core/context/testing.tsx';
import { setBulkUserSettings } from '../../core/store/slices/user-settings.ts';
import { getStore } from '../../core/store/store.ts';
import { initTranslations } from '../../i18n/translations.ts';
import { expectAccessible } from '../../kit/testing.ts';
import { AssetStateBadge } from './AssetStateBadge.tsx';
import { ModelStatusList } from './ModelStatusList.tsx';

initTranslations();

test('a badge names the state, and marks who is offline', async () => {
  const states = ['ALARM', 'WARNING', 'NEEDS_MAINTENANCE', 'HEALTHY', 'UNKNOWN'] as const;
  const { container } = await renderInApp(
    states.map((state) => <AssetStateBadge key={state} assetState={state} />),
  );
  expect([...container.children].map((badge) => badge.textContent)).toEqual([
    'Alarm',
    'Warning',
    'Maintenance',
    'Healthy',
    'No sensor',
  ]);
  await expectAccessible();
  // The marker is an image, which adds nothing to `textContent`, so it is looked for by its
  // alternative text.
  expect(page.getByAltText('Offline').elements()).toEqual([]);
});

// An unknown state is drawn by a branch of its own that returns before the connection is looked
// at, hence no marker even when offline.
test.each([
  ['ALARM', 1],
  ['UNKNOWN', 0],
] as const)('offline, the state %s has %i markers', async (assetState, count) => {
  await renderInApp(<AssetStateBadge assetState={assetState} connectivityState="OFFLINE" />);
  expect(page.getByAltText('Offline').elements()).toHaveLength(count);
});

test('an invisible badge keeps its place', async () => {
  const { container, rerender } = await renderInApp(<AssetStateBadge assetState="WARNING" />);
  const width = () => container.firstElementChild?.getBoundingClientRect().width;
  const before = width();
  await rerender(<AssetStateBadge assetState="WARNING" isVisible={false} />);
  await expect.element(page.getByText('Warning')).not.toBeVisible();
  // Hiding must not take the badge out of the layout, or the text around it would move.
  expect(width()).toBe(before);
});

test.each([
  ['mm', 'celsius', '4.50\u00a0mm/s', '20.0\u00a0°C'],
  ['inch', 'fahrenheit', '0.177\u00a0inch/s', '68.0\u00a0°F'],
] as const)('in %s and %s models found %s and %s', async (length, temperature, speed, heat) => {
  const store = await getStore();
  // The units are set before the render, so the first output already uses them.
  store.dispatch(setBulkUserSettings({ lengthUnit: length, temperatureUnit: temperature }));
  await renderInApp(
    <ModelStatusList
      modelStatus={{
        TEMPERATURE_ML: { value: 20 },
        VIBRATION_ML: {},
        VIBRATION_ISO: { value: 0.0045 },
      }}
    />,
  );
  const texts = page
    .getByRole('listitem')
    .elements()
    .map((item) => item.textContent);
  // The order differs from that of the statuses passed in, because the list follows its own table.
  // The middle line has no value, as its entry is empty.
  expect(texts).toEqual([
    `Class vibration threshold detected at ${speed}`,
    'Total vibration ML detected',
    `Temperature ML detected at ${heat}`,
  ]);
});

/*
 * Checks both faces of the scan button: the hint when it is disabled, and the way from the press
 * through the dialogs to the page of the sensor. Plain buttons take the place of the dialogs, so a
 * test decides when a sensor is found.
 */
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import type { Sensor } from '../../core/domain/sensors.ts';
import { expectAccessible } from '../../kit/testing.ts';
import { button, renderPage } from '../testing.tsx';
import { NfcSensorSearchButton } from './NfcSensorSearchButton.tsx';

const address = '/plant/a/@assets';
/**
 * These two paths are all that the address expected below is made of.
 */
const sensor = { SitePath: '/plant/b', AssetPath: '/pump/de' } as Sensor;

test('with nothing to find, the search says what is missing', async () => {
  await renderPage(<NfcSensorSearchButton isDisabled />, { address });
  await expectAccessible();
  await button('Scan sensor').click();
  await expect.element(page.getByText('You can scan sensors after')).toBeVisible();
  expect(location.hash).toBe(`#${address}`);
});

// The first entry names the callback that the scan dialog calls; 1000 equals successTime, and 0
// means at once.
test.each([
  ['onSuccess', 1000],
  ['onNavigationConfirm', 0],
] as const)('a sensor that is told by %s has its page opened after %i ms', async (name, delay) => {
  const dialogs = {
    scanSensorInstruction: ({ onConfirm }: { onConfirm: () => void }) => (
      <button type="button" onClick={onConfirm}>
        Go on
      </button>
    ),
    scanSensorByNFC: (props: Record<typeof name, (found: Sensor) => void>) => (
      <button type="button" onClick={() => props[name](sensor)}>
        Touch
      </button>
    ),
  };
  // Starts without stored settings, because the 'Go on' step needs the instruction to show.
  localStorage.clear();
  await renderPage(<NfcSensorSearchButton isDisabled={false} />, { address, dialogs });
  await button('Scan sensor').click();
  await button('Go on').click();
  await expect.element(button('Touch')).toBeVisible();
  // Taken before the click, so that the time measured includes the whole delay.
  const start = performance.now();
  await button('Touch').click();
  await vi.waitFor(() => expect(location.hash).toBe('#/plant/b/@assets/pump/de/@details'));
  expect(performance.now() - start).toBeGreaterThanOrEqual(delay);
});

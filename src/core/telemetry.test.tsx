/*
 * Checks that telemetry starts only on a configured host and that a page is recorded when its id
 * changes, with the network mocked.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { appTelemetryClient, startTelemetry, useRecordPageView } from './telemetry.ts';

afterEach(() => appTelemetryClient?.disable());

test('each page is recorded once when it is shown, on the hosts that report', async () => {
  vi.spyOn(window, 'fetch').mockResolvedValue(new Response('{}'));
  // The unconfigured host goes first, because the client stays set once it exists.
  await startTelemetry('localhost:5173');
  expect(appTelemetryClient).toBeUndefined();
  await startTelemetry('app.kelvaron.example');
  const recordPageView = vi.spyOn(
    appTelemetryClient as object as { recordPageView(): void },
    'recordPageView',
  );

  const { rerender } = await renderHook((id: string = '') => useRecordPageView(id));
  for (const id of ['', 'assets', 'assets', 'sites']) await rerender(id);
  // The empty id records nothing, and the repeated "assets" does not run the effect again.
  expect(recordPageView.mock.calls).toEqual([['assets'], ['sites']]);
});

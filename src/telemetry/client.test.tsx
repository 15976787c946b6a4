/*
 * These tests run the whole telemetry client, with its real buffer, dispatcher and plugins,
 * against a fetch function that just notes its calls. `startClient` builds the client, the test
 * records something and triggers an upload, and `sentTypes` reads the event types out of the
 * uploaded bodies. Uploads are asynchronous, so those expectations are retried until they hold.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { TelemetryClient } from './client.ts';
import type { TelemetrySettings } from './config.ts';
import { TelemetryPlugin } from './plugin.ts';
import type { TelemetryBatch } from './records.ts';

let client: TelemetryClient | undefined;
// Without this, the listeners of one test's client would still react to events that a later test
// fires. If a constructor throws, the variable still holds the client before it.
afterEach(() => client?.disable());

/**
 * The test's own settings are spread last and so win over these. Unsigned uploads spare the tests
 * any credentials.
 */
function startClient(settings: TelemetrySettings) {
  const fetchFunction = vi.fn(async (..._request: Parameters<typeof fetch>) => new Response());
  client = new TelemetryClient('monitor', '1.2.3.4', 'eu', {
    fetchFunction,
    signing: false,
    disableAutoPageView: true,
    ...settings,
  });
  // Types from all uploads are joined in the order of the calls, so a test need not know how
  // events were split into batches.
  const sentTypes = () =>
    fetchFunction.mock.calls
      .flatMap(([, init]) => (JSON.parse(String(init?.body)) as TelemetryBatch).RumEvents)
      .map(({ type }) => type.replace('com.hexmar.rum.', ''));
  return { client, fetchFunction, sentTypes };
}

test('what a page does is sent to the service of the region', async () => {
  // The name of a set is matched whatever its case, and an unknown one is passed over.
  const { client, fetchFunction, sentTypes } = startClient({ telemetries: ['Errors', 'unknown'] });
  client.recordPageView('start');
  // The same page again adds no second page view event.
  client.recordPageView('start');
  client.recordError(new Error('lost'));
  client.dispatch();
  await vi.waitFor(() =>
    expect(sentTypes()).toEqual(['session_start_event', 'page_view_event', 'js_error_event']),
  );
  expect(fetchFunction.mock.calls[0]?.[0]).toBe(
    'https://dataplane.rum.eu.skeinlog.example/appmonitors/monitor',
  );
});

test('a client that is disabled records nothing until it is enabled', async () => {
  const { client, sentTypes } = startClient({ enableRumClient: false });
  client.recordEvent('one', {});
  client.enable();
  client.recordEvent('two', {});
  client.dispatch();
  await vi.waitFor(() => expect(sentTypes()).toEqual(['session_start_event', 'two']));
});

test('what a plugin records when the page is left goes along', async () => {
  // Without beacons the last upload goes through the noted fetch function too, and without an
  // interval no timer can send the events early.
  const { client, sentTypes } = startClient({ useBeacon: false, dispatchInterval: 0 });
  class Farewell extends TelemetryPlugin {
    override enable() {}
    override disable() {}
    override onload() {
      window.addEventListener('pagehide', () => this.context.record('farewell', {}));
    }
  }
  // The client has been enabled since its construction. What a plugin added later records on
  // `pagehide` must still get into that upload.
  client.addPlugin(new Farewell('farewell'));
  client.enable();
  client.recordEvent('one', {});
  window.dispatchEvent(new Event('pagehide'));
  await vi.waitFor(() => expect(sentTypes()).toEqual(['session_start_event', 'one', 'farewell']));
});

test('plugin sets take their settings, and come once', () => {
  const ignore = vi.fn(() => true);
  vi.spyOn(console, 'error').mockImplementation(() => {});
  startClient({ telemetries: [['errors', { ignore }]] });
  window.dispatchEvent(new ErrorEvent('error'));
  expect(ignore).toHaveBeenCalledOnce();
  expect(() => startClient({ telemetries: ['errors', 'errors'] })).toThrow(
    'Plugin "com.hexmarqor.rum.js-error" already defined in the PluginManager',
  );
});

test('an error that no plugin takes is refused', () => {
  const { client } = startClient({});
  expect(() => client.recordError('lost')).toThrow('QOR RUM Client record: Invalid plugin ID');
  // Unlike `recordError`, this must pass without an exception when its plugin is absent.
  client.registerDomEvents([{ event: 'click' }]);
});

import { afterEach, expect, test, vi } from 'vitest';
import type { PageIdFormat } from '../config.ts';
import type { PluginContext } from '../plugin.ts';
import { testConfig } from '../testing.ts';
import { PageViewPlugin } from './page-view-plugin.ts';

const address = window.location.href;
let plugin: PageViewPlugin;
afterEach(() => {
  plugin.disable();
  window.history.replaceState(null, '', address);
});

function loadPlugin(pageIdFormat: PageIdFormat) {
  const recordPageView = vi.fn<PluginContext['recordPageView']>();
  plugin = new PageViewPlugin();
  // The plugin is patched in but has no context yet, so this change goes unreported. The first
  // "/start" comes from load.
  window.history.replaceState(null, '', '/start');
  plugin.load({ config: testConfig({ pageIdFormat }), recordPageView } as unknown as PluginContext);
  return recordPageView;
}

// The query is in none of the ids. With HASH, an address without a hash gives an empty id.
test.each<[PageIdFormat, string[]]>([
  ['PATH', ['/start', '/pumps', '/pumps']],
  ['HASH', ['', '#/7', '']],
  ['PATH_AND_HASH', ['/start', '/pumps#/7', '/pumps']],
])('with "%s" the pages are %j', (pageIdFormat, pages) => {
  const recordPageView = loadPlugin(pageIdFormat);
  window.history.pushState({ kept: true }, '', '/pumps?site=1#/7');
  expect(window.history.state).toEqual({ kept: true });
  window.history.replaceState(null, '', '/pumps');
  expect(recordPageView.mock.calls.flat()).toEqual(pages);
});

test('going back is a page view, too', async () => {
  const recordPageView = loadPlugin('PATH');
  window.history.pushState(null, '', '/pumps');
  window.history.back();
  // The browser goes back asynchronously, so the popstate event has to be waited for.
  await vi.waitFor(() => expect(recordPageView.mock.lastCall).toEqual(['/start']));
});

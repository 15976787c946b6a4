import { beforeEach, expect, test, vi } from 'vitest';
import { saveFeatureFlags } from '../../core/domain/flags.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { findRoute } from './find-route.ts';

vi.stubGlobal('localStorage', { setItem() {} });
beforeEach(() => saveFeatureFlags({}));

function show(path: string) {
  const [pathname = '', query = ''] = path.split('?');
  const route = findRoute({ pathname, search: query && `?${query}` });
  return route && [route.page.name, route.context.LocationId];
}

test.each([
  ['/plant/@gateways', ['gateways', '//plant']],
  ['/plant/hall-a/@users', ['users', '/plant//hall-a']],
  ['/plant/area/hall-a/@support', ['support', '/plant/area//hall-a']],
  ['/plant/@sites', ['sites', '//plant']],
  ['/plant/hall-a/@sites', undefined],
  ['/plant/@gateways/G1', undefined],
  ['/@gateways', undefined],
  ['/gateways', undefined],
  ['/plant', undefined],
])('%s shows %j', (path, page) => {
  expect(show(path)).toEqual(page);
});

test('with ids in routes, both forms lead to the same page', () => {
  const sitePath = PagePaths.gatewayList({ Id: '/plant//hall-a' });
  saveFeatureFlags({ apiv2: '1' });
  const idPath = PagePaths.gatewayList({ Id: '/plant//hall-a' });
  expect(idPath).not.toBe(sitePath);
  expect([sitePath, idPath].map(show)).toEqual([
    ['gateways', '/plant//hall-a'],
    ['gateways', '/plant//hall-a'],
  ]);
  expect(show('/settings')).toEqual(['settings', undefined]);
});

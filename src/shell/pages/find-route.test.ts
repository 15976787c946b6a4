import { beforeEach, expect, test, vi } from 'vitest';
import { saveFeatureFlags } from '../../core/domain/flags.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { findAddressWithIds, findRoute } from './find-route.ts';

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
  ['/plant/hall-a/@assets', ['assets', '/plant//hall-a']],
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

const pump = '/plant/hall-a/@asset//pump';
const motor = '/plant/hall-a/@asset/pump//motor';

test.each(['', '1'])('a machine and its position have an address each (apiv2: "%s")', (apiv2) => {
  saveFeatureFlags({ apiv2 });
  const find = (pathname: string) => {
    const route = findRoute({ pathname, search: '' });
    return [route?.page.name, route?.context];
  };
  expect(find(PagePaths.assetDetails({ Id: pump }))).toEqual(['assetDetails', { AssetId: pump }]);
  expect(find(PagePaths.positionDetails({ Id: motor }))).toEqual([
    'positionDetails',
    { PositionId: motor },
  ]);
});

test('an id that was cut off in the middle names nothing', () => {
  saveFeatureFlags({ apiv2: '1' });
  const route = findRoute({ pathname: '/assets/%2Fplant%2', search: '' });
  expect([route?.page.name, route?.context.AssetId]).toEqual(['assetDetails', undefined]);
});

test.each([
  ['/plant/hall-a/@assets', '/assets?location-id=%2Fplant%2F%2Fhall-a'],
  ['/plant/hall-a/@assets/pump/@details', `/assets/${encodeURIComponent(pump)}`],
  ['/plant/hall-a/@assets/pump/motor/@details', `/positions/${encodeURIComponent(motor)}`],
  [`/assets/${encodeURIComponent(pump)}`, undefined],
  ['/plant/hall-a/@gateways', undefined],
])('a link from before there were ids still leads on: %s', (pathname, address) => {
  saveFeatureFlags({ apiv2: '1' });
  const route = findRoute({ pathname, search: '' });
  expect(route && findAddressWithIds(pathname, route)).toBe(address);
});

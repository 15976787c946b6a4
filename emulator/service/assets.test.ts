/*
 * Tests assets and positions through service calls: the order and scope of lists, updates,
 * deletion, moves and state changes. A small helper enters a plant and adds shortcuts for listing
 * paths and reading one asset. Every test enters for itself, because several of them change the
 * plant.
 */
import { expect, test } from 'vitest';
import type { AssetStateTransition } from '../../src/core/domain/asset-state-transitions.ts';
import type { Asset } from '../../src/core/domain/assets.ts';
import type { ListAssetsAnswer } from '../../src/core/service/assets.ts';
import type { Scenario } from './contract.ts';
import { enterPlant } from './enter-plant.ts';

const hall = { SitePath: '/plant/hall-a' };
const pump = { ...hall, AssetPath: '/pump1' };
const alarming = { ...hall, AssetPath: '/pump1/motor-de' };
const healthy = { ...hall, AssetPath: '/fan2/de' };

/**
 * The question is spread after MaxResults, so 500 is only the default, large enough for these
 * lists to fit on one page. A case can still send its own value, as those with 1 do.
 */
function enter(scenario?: Scenario) {
  const entered = enterPlant({ scenario });
  const list = (question: object) =>
    entered
      .call<ListAssetsAnswer>('ListAssets', { MaxResults: 500, ...question })
      .body.AssetList.map(({ AssetPath }) => AssetPath);
  const get = (key: object) => entered.call<{ Asset: Asset }>('GetAsset', key).body.Asset;
  return { ...entered, list, get };
}

// The list operation does not sort; it keeps the order of the asset register, so this test pins
// down that order.
test('a list begins with the worst state, offline assets first', () => {
  const paths = enter().list(hall);
  expect(paths.slice(0, 5)).toEqual(['/pump1', '/press1', '/extruder1', '/compressor1', '/mill1']);
  expect(paths.slice(-2)).toEqual(['/gearbox1', '/conveyor1']);
});

const positions = ['/pump1/motor-de', '/pump1/motor-nde', '/pump1/impeller', '/pump1/bearing'];

// The names /pump1 and /pump10 share their beginning, so a filter that compared mere text prefixes
// would let the positions of pump 10 in.
test.each([
  ['an asset has its own positions, not those of pump 10', pump, positions],
  ['nor is it among them when asked for all below', { ...pump, Recursive: true }, positions],
  [
    'a prefix is taken as it is written',
    { ...hall, DisplayNamePrefix: 'Pump' },
    ['/pump10', '/pump1'],
  ],
])('%s', (_, question, paths) => {
  // Both sides are sorted because only membership matters here; the order has its own test.
  expect(enter().list(question).toSorted()).toEqual(paths.toSorted());
});

// The same site can give different scopes: /plant spans the project, but with MaxResults 1 and no
// Recursive it covers the root's own assets only. That gives 0 in the standard plant and 1 in
// rootAssets.
test.each<[scenario: Scenario, question: object, assets: number, positions: boolean]>([
  ['standard', hall, 14, false],
  ['standard', { ...hall, Recursive: true }, 14, true],
  // The whole project, but nothing from the laboratory, which is closed.
  ['standard', { SitePath: '/plant' }, 84, false],
  ['standard', { SitePath: '/plant', Recursive: true }, 84, true],
  // Has the root any of its own?
  ['standard', { SitePath: '/plant', MaxResults: 1 }, 0, false],
  ['rootAssets', { SitePath: '/plant', MaxResults: 1 }, 1, false],
  ['empty', { SitePath: '/plant', Recursive: true }, 0, false],
])(
  'in the plant "%s" %o lists %i assets; positions: %s',
  (scenario, question, assets, hasPositions) => {
    const paths = enter(scenario).list(question);
    // A position has a second slash: the last one is at index 0 in /pump1 but at index 6 in
    // /pump1/motor-de.
    const isPosition = (path: string) => path.lastIndexOf('/') > 0;
    expect(paths.filter((path) => !isPosition(path))).toHaveLength(assets);
    expect(paths.some(isPosition)).toBe(hasPositions);
  },
);

test('an update changes what it names and leaves the rest', () => {
  const { call, get } = enter();
  const before = get(healthy);
  const ModelProperties = { VibrationISOProperties: { IsMuted: false } };
  call('UpdateAsset', { Asset: { ...healthy, DisplayName: 'Fan', ModelProperties } });
  // Comparing with the whole earlier asset also catches fields that the update should not have
  // touched. ModelProperties is expected exactly as sent, since it is replaced as a whole.
  expect(get(healthy)).toEqual({ ...before, DisplayName: 'Fan', ModelProperties });
});

test('a new class names itself, and only comes to a position without an issue', () => {
  const { call, get } = enter();
  // Borrows the class id of another position, which turns out to be CLASS2, so that the test need
  // not spell out an id.
  const { AssetClassId } = get({ ...hall, AssetPath: '/pump10/de' });
  const custom = get(healthy);
  expect(custom).toMatchObject({ IsoClass: 'CUSTOM', AssetClassName: 'Fans <15 kW' });

  call('UpdateAsset', { Asset: { ...healthy, AssetClassId } });
  expect(get(healthy)).toMatchObject({ IsoClass: 'CLASS2', AssetClassName: 'CLASS2' });

  // This position has an open alarm, and the id sent differs from its present class; both are
  // needed for the refusal, since sending the same class again would pass.
  const refused = call('UpdateAsset', {
    Asset: { ...alarming, AssetClassId: custom.AssetClassId },
  });
  expect(refused).toMatchObject({
    type: 'InvalidRequestException',
    body: {
      Message:
        'To update the ISO class, the target asset position must be in a healthy or unknown state.',
    },
  });
});

test('an asset that has positions stays', () => {
  const { call, get } = enter();
  expect(call('DeleteAsset', pump).type).toBe('InvalidRequestException');
  // The count still covers the four positions listed above, so the refused deletion removed
  // nothing.
  expect(get(pump).AssetPositionCount).toBe(4);
});

test('a moved asset is listed at its new site with its positions, and keeps its path', () => {
  const { call, list, get } = enter();
  call('PUT /v2/projects/:Project/assets/:AssetId/parentLocation', {
    Project: 'demo',
    AssetId: '/plant/hall-a/@asset//pump1',
    ParentId: '/plant//hall-b',
  });
  expect(list({ ...hall, Recursive: true })).not.toContain('/pump1');
  const moved = list({ SitePath: '/plant/hall-b', Recursive: true });
  expect(moved).toEqual(expect.arrayContaining(['/pump1', ...positions]));
  // The asset is still found under hall-a, because a move changes the parent and not the key; only
  // lists follow the parent.
  expect(get(pump).ParentId).toBe('/plant//hall-b');
});

test('a person acknowledges and resolves an alarm; the asset follows its worst position', () => {
  const { clock, call, get } = enter();
  expect(
    call('CreateAssetStateTransition', { ...alarming, State: 'NEEDS_MAINTENANCE' }).body,
  ).toEqual({ State: 'NEEDS_MAINTENANCE' });
  // The alarm has been acknowledged, so the WARNING that the asset now shows comes from another of
  // its positions.
  expect(get(pump).State).toBe('WARNING');

  // Moving the clock by a minute gives the two transitions different times, which the list below
  // has to show.
  clock.now += 60_000;
  call('CreateAssetStateTransition', { ...alarming, State: 'HEALTHY' });
  expect(get(alarming).State).toBe('HEALTHY');
  const again = call('CreateAssetStateTransition', { ...alarming, State: 'HEALTHY' });
  expect(again.type).toBe('InvalidRequestException');

  // Descending order with a limit of 2 picks the two latest entries, however many came before. The
  // refused repeat must not appear among them.
  const { body } = call<{ AssetStateTransitionList: AssetStateTransition[] }>(
    'ListAssetStateTransitions',
    { ...alarming, Order: 'DESCENDING', MaxResults: 2 },
  );
  expect(body.AssetStateTransitionList).toEqual([
    { NewState: 'HEALTHY', Timestamp: clock.now },
    { NewState: 'NEEDS_MAINTENANCE', Timestamp: clock.now - 60_000 },
  ]);
});

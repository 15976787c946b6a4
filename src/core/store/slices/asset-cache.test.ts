/*
 * Runs the reducer of the asset cache without a store: `after` folds actions over the initial
 * state, and `names` shortens the resulting lists to strings that are easy to compare. The table
 * of cases starts from `loaded`, a whole answer for site /a that also tells of /a/hall below it.
 * The other tests look at coverage, at answers that come late, at a lost sensor and at the feature
 * flag.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { expect, test, vi } from 'vitest';
import type { Asset } from '../../domain/assets.ts';
import { saveFeatureFlags } from '../../domain/flags.ts';
import { assetCache } from './asset-cache.ts';
import {
  deleteAsset,
  findAsset,
  setAssets,
  updateAsset,
  updateAssetDeletePositions,
  updatePositionDeleteSensor,
} from './asset-lists.ts';

vi.stubGlobal('localStorage', { setItem() {} });

/**
 * The name is the path without its first slash, so '/p/x' shows as 'p/x' in the expected lists.
 */
const asset = (AssetPath: string, SitePath = '/a'): Asset => ({
  SitePath,
  AssetPath,
  DisplayName: AssetPath.slice(1),
  State: 'ALARM',
});

/**
 * Undefined and an action that nothing matches give the initial state to start from.
 */
const after = (...actions: UnknownAction[]) =>
  actions.reduce(assetCache, assetCache(undefined, { type: 'start' }));

/**
 * /p and /p1 begin alike, so a comparison of bare text would count /p1/z among the positions of
 * /p.
 */
const plant = [
  ...['/p', '/p/x', '/p/y', '/p1', '/p1/z'].map((path) => asset(path)),
  asset('/q', '/a/hall'),
  asset('/q/x', '/a/hall'),
];
const loaded = setAssets({ SitePath: '/a', AssetList: plant });

const names = ({ assetLists, positionLists }: ReturnType<typeof after>) =>
  Object.fromEntries(
    Object.entries({ ...assetLists, ...positionLists }).map(([key, list]) => [
      key.replace('/@assets', ''),
      list.map(({ DisplayName }) => DisplayName).join(' '),
    ]),
  );

test.each<[string, UnknownAction, Record<string, string>]>([
  ['a new asset joins its list', updateAsset({ asset: asset('/r') }), { '/a': 'p p1 r' }],
  [
    'a changed one keeps its place',
    updateAsset({ asset: { ...asset('/p'), DisplayName: 'new' } }),
    { '/a': 'new p1' },
  ],
  ['one alone makes no list', updateAsset({ asset: asset('/r/x') }), {}],
  ['a position can go', deleteAsset({ asset: asset('/p/x') }), { '/a/p': 'p/y' }],
  ['all positions can go', updateAssetDeletePositions({ asset: asset('/p') }), { '/a/p': '' }],
  [
    'what the service says of an asset leaves others alone',
    setAssets({ SitePath: '/a', AssetPath: '/p', AssetList: [] }),
    { '/a/p': '' },
  ],
  [
    'what it says of a site replaces all that lies below',
    setAssets({ SitePath: '/a', AssetList: [asset('/p')] }),
    { '/a': 'p', '/a/p': '', '/a/p1': '', '/a/hall': '', '/a/hall/q': '' },
  ],
  [
    'but for what it did not come to',
    setAssets({ SitePath: '/a', AssetList: [asset('/p'), asset('/p/y')], hasNextToken: true }),
    { '/a': 'p' },
  ],
  [
    'where it counts the positions of an asset, others have gone',
    setAssets({
      SitePath: '/a',
      AssetList: [
        { ...asset('/p'), AssetPositionCount: 1 },
        asset('/p/y'),
        { ...asset('/p1'), AssetPositionCount: 0 },
      ],
      hasNextToken: true,
    }),
    { '/a/p': 'p/y', '/a/p1': '' },
  ],
])('%s', (_, action, changed) => {
  // The case is spread last, so it names only the lists that differ; the rest must be as `loaded`
  // left them, and no further list may appear.
  expect(names(after(loaded, action))).toEqual({
    '/a': 'p p1',
    '/a/p': 'p/x p/y',
    '/a/p1': 'p1/z',
    '/a/hall': 'q',
    '/a/hall/q': 'q/x',
    ...changed,
  });
});

test('a part of a site never passes for the whole', () => {
  // Tells for /a and /a/hall, in this order, whether any coverage is noted; 'part' counts as well
  // as 'whole'.
  const isKnown = (...actions: UnknownAction[]) => {
    const { coverage } = after(...actions);
    return ['/a/@assets', '/a/hall/@assets'].map((key) => coverage[key] !== undefined);
  };
  const hall = setAssets({ SitePath: '/a/hall', AssetList: [asset('/q', '/a/hall')] });
  const cutOff = setAssets({ SitePath: '/a', AssetList: plant, hasNextToken: true });
  expect(isKnown(updateAsset({ asset: asset('/p') }))).toEqual([false, false]);
  expect(isKnown(hall)).toEqual([false, true]);
  expect(isKnown(loaded)).toEqual([true, true]);
  // The cut-off answer names /q of the hall but may lack others, so it takes back the 'whole' that
  // the hall's own answer had set.
  expect(isKnown(hall, cutOff)).toEqual([true, false]);
});

test('a late answer for a site takes back nothing that was asked for since', () => {
  const SitePath = '/a/hall';
  const recovered: Asset = { ...asset('/q/x', SitePath), State: 'HEALTHY' };
  // The answers arrive in reverse: the one asked for at 2 is in place when that of 1 comes. The
  // hall's lists are then newer and stay, while those of /a are taken over.
  const state = after(
    setAssets({ SitePath, AssetList: [asset('/q', SitePath), recovered], askedAt: 2 }),
    setAssets({ SitePath: '/a', AssetList: plant, askedAt: 1 }),
  );
  expect(findAsset(state, recovered)?.State).toBe('HEALTHY');
});

test('a position that lost its sensor shows it', () => {
  const state = after(loaded, updatePositionDeleteSensor({ position: asset('/p/x') }));
  const withoutSensor = { State: 'UNKNOWN', ConnectivityState: 'ONLINE' };
  // The changed position keeps its place before /p/y, which is still in ALARM.
  expect(state.positionLists['/a/@assets/p']).toMatchObject([withoutSensor, { State: 'ALARM' }]);
  expect(findAsset(state, asset('/p/x'))).toMatchObject(withoutSensor);
});

test('the cache rests while the reworked lists are on', () => {
  const state = after(loaded);
  // With the flag on, the very same state object must come back, though the update would otherwise
  // add /r. The flags are emptied afterwards for whatever runs next.
  saveFeatureFlags({ listAssetsRework: '1' });
  expect(assetCache(state, updateAsset({ asset: asset('/r') }))).toBe(state);
  saveFeatureFlags({});
});

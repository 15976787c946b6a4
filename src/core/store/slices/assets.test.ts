import type { UnknownAction } from '@reduxjs/toolkit';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { Asset, AssetState } from '../../domain/assets.ts';
import { saveFeatureFlags } from '../../domain/flags.ts';
import { toAssetId } from '../../domain/ids.ts';
import {
  type AssetListsState,
  addAssets,
  assets,
  createAsset,
  deleteAsset,
  moveAsset,
  removeAssets,
  setAssetFilter,
  setAssets,
  setCurrentAsset,
  updateAsset,
  updateAssetDeletePositions,
  updatePositionDeleteSensor,
} from './assets.ts';

vi.stubGlobal('localStorage', { setItem() {} });
beforeEach(() => {
  saveFeatureFlags({ listAssetsRework: '1', assetMovement: '1' });
  vi.useFakeTimers();
});

const SitePath = '/a';
const asset = (name: string, State?: AssetState, more: Partial<Asset> = {}): Asset => ({
  SitePath,
  AssetPath: `/${name}`,
  DisplayName: name,
  State,
  ...more,
});
const position = (name: string, State?: AssetState, more: Partial<Asset> = {}) =>
  asset(name, State, { AssetPath: `/pump/${name}`, ...more });
const parentAssetId = toAssetId(asset('pump'));

const after = (...actions: UnknownAction[]) =>
  actions.reduce<AssetListsState>(assets, assets(undefined, { type: 'start' }));

const names = (list?: Asset[]) => list?.map(({ DisplayName }) => DisplayName).join(' ');
const siteAssets = (state: AssetListsState) => names(state.assetLists['/a/@assets']);
const positionStates = (state: AssetListsState) =>
  state.positionLists['/a/@assets/pump']?.map(({ State }) => State);

const list = (...AssetList: Asset[]) => setAssets({ SitePath, AssetList });
const fan = asset('fan', 'WARNING');
const mill = asset('mill', 'HEALTHY');
const saw = asset('saw', 'HEALTHY');

describe('a list stands in order of state', () => {
  test.each<[string, Asset, string]>([
    ['the worst comes first', asset('new', 'ALARM'), 'new fan saw mill'],
    ['an unknown state comes last', asset('new'), 'fan saw mill new'],
    [
      'offline comes before online',
      asset('new', 'HEALTHY', { ConnectivityState: 'OFFLINE' }),
      'fan new saw mill',
    ],
    ['equal states descend by id', asset('new', 'HEALTHY'), 'fan saw new mill'],
    ['an asset is listed once', fan, 'fan saw mill'],
  ])('%s', (_, created, expected) => {
    const state = after(list(fan, saw, mill), createAsset({ sitePath: SitePath, asset: created }));
    expect(siteAssets(state)).toBe(expected);
  });

  test('an update moves an asset only when its state changed', () => {
    const change = (changed: Asset) =>
      siteAssets(after(list(fan, saw, mill), updateAsset({ sitePath: SitePath, asset: changed })));
    expect(change({ ...saw, DisplayName: 'blade' })).toBe('fan blade mill');
    expect(change({ ...mill, State: 'ALARM' })).toBe('mill fan saw');
    expect(change(asset('unlisted', 'ALARM'))).toBe('fan saw mill');
  });

  test.each([
    [true, 'fan saw mill'],
    [false, 'fan saw mill new'],
  ])('with more pages to come (%s) the end is left to them', (hasNextToken, expected) => {
    const state = after(
      setAssets({ SitePath, AssetList: [fan, saw, mill], hasNextToken }),
      createAsset({ sitePath: SitePath, asset: asset('new') }),
    );
    expect(siteAssets(state)).toBe(expected);
  });

  test('what has moved to a further page meanwhile stands there alone', () => {
    const page = [mill, asset('saw', 'UNKNOWN')];
    const state = after(list(fan, saw), addAssets({ SitePath, AssetList: page }));
    expect(siteAssets(state)).toBe('fan mill saw');
  });
});

test('a change reaches the lists of site and project, also of a site above', () => {
  const state = after(
    list(fan, mill),
    setAssets({ AssetList: [fan, mill] }),
    createAsset({ sitePath: SitePath, asset: { ...saw, SitePath: '/a/hall' } }),
    deleteAsset({ sitePath: SitePath, asset: mill }),
  );
  expect(siteAssets(state)).toBe('fan saw');
  expect(names(state.assetLists['@all'])).toBe('fan saw');
});

test.each([
  ['changed', updateAsset({ sitePath: SitePath, asset: { ...mill, DisplayName: 'new' } }), 'b new'],
  ['deleted', deleteAsset({ sitePath: SitePath, asset: mill }), 'b'],
])('an asset of another site that has the same path is not %s along', (_, action, expected) => {
  const other = { ...mill, SitePath: '/b', DisplayName: 'b' };
  const state = after(setAssets({ AssetList: [other, mill] }), action);
  expect(names(state.assetLists['@all'])).toBe(expected);
});

describe('an asset follows its positions', () => {
  const pump = asset('pump', 'ALARM', { AssetPositionCount: 2 });
  const positions = setAssets({
    SitePath,
    AssetPath: '/pump',
    AssetList: [position('x', 'ALARM'), position('y', 'HEALTHY')],
  });
  const start = [list(pump, fan, mill), positions, setCurrentAsset({ asset: pump })];
  const health = ({ currentAsset }: AssetListsState) => [
    currentAsset?.State,
    currentAsset?.ConnectivityState,
    currentAsset?.AssetPositionCount,
  ];

  test.each<[string, UnknownAction, (AssetState | undefined)[], unknown[], string]>([
    [
      'when one recovers',
      updateAsset({ sitePath: SitePath, asset: position('x', 'HEALTHY'), parentAssetId }),
      ['HEALTHY', 'HEALTHY'],
      ['HEALTHY', 'ONLINE', 2],
      'fan pump mill',
    ],
    [
      'when one is added',
      createAsset({
        sitePath: SitePath,
        asset: position('z', 'HEALTHY', { ConnectivityState: 'OFFLINE' }),
        parentAssetId,
      }),
      ['ALARM', 'HEALTHY', 'HEALTHY'],
      ['ALARM', 'OFFLINE', 3],
      'pump fan mill',
    ],
    [
      'when one is deleted',
      deleteAsset({ sitePath: SitePath, asset: position('x'), parentAssetId }),
      ['HEALTHY'],
      ['HEALTHY', 'ONLINE', 1],
      'fan pump mill',
    ],
    [
      'when one loses its sensor',
      updatePositionDeleteSensor({ sitePath: SitePath, position: position('x'), parentAssetId }),
      ['UNKNOWN', 'HEALTHY'],
      ['HEALTHY', 'ONLINE', 2],
      'fan pump mill',
    ],
    [
      'when all are deleted',
      updateAssetDeletePositions({ sitePath: SitePath, asset: pump }),
      [],
      ['UNKNOWN', 'ONLINE', 0],
      'fan mill pump',
    ],
  ])('%s', (_, action, positionsAfter, healthAfter, siteAfter) => {
    const state = after(...start, action);
    expect(positionStates(state)?.toSorted()).toEqual(positionsAfter.toSorted());
    expect(health(state)).toEqual(healthAfter);
    expect(siteAssets(state)).toBe(siteAfter);
  });

  test.each([
    ['HEALTHY', 'ALARM'],
    ['ALARM', 'ALARM'],
  ] as const)(
    'one position, read anew as %s, never hides an alarm that another raised',
    (State, shown) => {
      const state = after(
        setAssets({ SitePath, AssetList: [{ ...pump, State: 'HEALTHY' }] }),
        positions,
        setAssets({ SitePath, AssetList: [{ ...pump, State: 'ALARM' }] }),
        updateAsset({
          sitePath: SitePath,
          asset: position('x', State),
          parentAssetId,
          isEventualConsistent: true,
        }),
      );
      expect(state.assetLists[`${SitePath}/@assets`]?.[0]?.State).toBe(shown);
    },
  );

  test('a new position hides no alarm of those that were not loaded', () => {
    const state = after(
      list(pump, fan),
      createAsset({ sitePath: SitePath, asset: position('z', 'UNKNOWN'), parentAssetId }),
    );
    expect(state.assetLists[`${SitePath}/@assets`]?.[0]).toMatchObject(pump);
  });

  test('one that turns into an alarm appears in a list that had not come to it', () => {
    const state = after(
      setAssets({ SitePath, AssetList: [fan], hasNextToken: true }),
      positions,
      setCurrentAsset({ asset: { ...pump, State: 'HEALTHY' } }),
      updateAsset({ sitePath: SitePath, asset: position('x', 'ALARM'), parentAssetId }),
    );
    expect(siteAssets(state)).toBe('pump fan');
  });
});

describe('right after a change of the user', () => {
  const stale = { ...mill, DisplayName: 'stale' };
  const change = updateAsset({ sitePath: SitePath, asset: { ...mill, DisplayName: 'new' } });

  test.each([
    ['a refresh', setAssets({ SitePath, AssetList: [stale], isAutoRefresh: true })],
    [
      'a record read again',
      updateAsset({ asset: stale, sitePath: SitePath, isEventualConsistent: true }),
    ],
  ])('%s does not undo it', (_, refresh) => {
    const changed = after(list(mill), change);
    vi.advanceTimersByTime(5000);
    expect(siteAssets(assets(changed, refresh))).toBe('new');
    vi.advanceTimersByTime(1);
    expect(siteAssets(assets(changed, refresh))).toBe('stale');
  });

  test('its open page keeps it, and others open as ever', () => {
    const read = (asset: Asset) => setCurrentAsset({ asset, isEventualConsistent: true });
    const changed = after(setCurrentAsset({ asset: mill }), change);
    expect(assets(changed, read(stale)).currentAsset?.DisplayName).toBe('new');
    expect(assets(changed, read(fan)).currentAsset?.DisplayName).toBe('fan');
  });

  test.each([
    ['deleted', deleteAsset({ sitePath: SitePath, asset: mill })],
    ['moved', moveAsset({ sourceSitePath: SitePath, asset: mill })],
  ])('a refresh does not bring back what was %s', (_, action) => {
    const refresh = setAssets({ SitePath, AssetList: [fan, mill], isAutoRefresh: true });
    expect(siteAssets(after(list(fan, mill), action, refresh))).toBe('fan');
  });

  test('a list that the user asked for is shown', () => {
    expect(siteAssets(after(list(mill), change, list(stale)))).toBe('stale');
  });
});

describe('a search', () => {
  const found = (...actions: UnknownAction[]) =>
    names(after(setAssetFilter({ assetFilter: 'a' }), ...actions).assetLists['@search']);

  test.each<[string, UnknownAction[], string]>([
    ['finds names that contain it', [], 'fan saw'],
    [
      'finds new assets',
      [createAsset({ sitePath: SitePath, asset: asset('crane') })],
      'fan saw crane',
    ],
    ['passes over others', [createAsset({ sitePath: SitePath, asset: asset('lift') })], 'fan saw'],
    [
      'shows the new name of a renamed asset',
      [updateAsset({ sitePath: SitePath, asset: { ...saw, DisplayName: 'tool' } })],
      'fan tool',
    ],
    [
      'looks through further pages',
      [addAssets({ SitePath, AssetList: [asset('lift'), asset('crane')] })],
      'fan saw crane',
    ],
    [
      'takes what the service found',
      [addAssets({ AssetList: [asset('Arm')], isSearch: true })],
      'fan saw Arm',
    ],
    ['ends with an empty text', [setAssetFilter({ assetFilter: '' })], ''],
  ])('%s', (_, actions, expected) => {
    expect(found(list(fan, saw, mill), ...actions)).toBe(expected);
  });
});

test('the lists of other locations are loaded anew once an asset has moved there', () => {
  const state = after(
    list(fan),
    setAssets({ AssetList: [fan] }),
    removeAssets({ sitePaths: ['/a'] }),
  );
  expect(siteAssets(state)).toBe('');
  expect(names(state.assetLists['@all'])).toBe('fan');
});

test('without its flag the slice rests, and assets stay where they are', () => {
  saveFeatureFlags({ listAssetsRework: '1' });
  const state = after(list(fan));
  expect(assets(state, moveAsset({ sourceSitePath: SitePath, asset: fan }))).toBe(state);
  saveFeatureFlags({});
  expect(assets(state, list(mill))).toBe(state);
});

import type { UnknownAction } from '@reduxjs/toolkit';
import { expect, test, vi } from 'vitest';
import type { Asset } from '../../domain/assets.ts';
import { saveFeatureFlags } from '../../domain/flags.ts';
import {
  addAssets,
  assetCache,
  createAsset,
  deleteAsset,
  setAssets,
  setCurrentPosition,
  updateAsset,
  updateAssetDeletePositions,
  updatePositionDeleteSensor,
} from './asset-cache.ts';

vi.stubGlobal('localStorage', { setItem() {} });

const asset = (AssetPath: string, DisplayName = AssetPath.slice(1)): Asset => ({
  SitePath: '/a',
  AssetPath,
  DisplayName,
  State: 'ALARM',
});

const loaded = [
  setAssets({
    SitePath: '/a',
    Recursive: true,
    AssetList: [asset('/p'), asset('/p/x'), asset('/p/y'), asset('/p1'), asset('/p1/z')],
  }),
  setCurrentPosition({ asset: asset('/p/x') }),
].reduce(assetCache, assetCache(undefined, { type: 'start' }));

const names = ({ assetLists, positionLists }: typeof loaded) =>
  Object.fromEntries(
    Object.entries({ ...assetLists, ...positionLists }).map(([key, list]) => [
      key.replace('/a/@assets', ''),
      list.map(({ DisplayName }) => DisplayName).join(' '),
    ]),
  );

test.each<[string, UnknownAction, Record<string, string>]>([
  ['a new asset comes last', createAsset({ asset: asset('/q') }), { '': 'p p1 q' }],
  ['a changed one moves to the end', updateAsset({ asset: asset('/p', 'new') }), { '': 'p1 new' }],
  ['one alone makes no list', updateAsset({ asset: asset('/q/x') }), {}],
  ['a position can go', deleteAsset({ asset: asset('/p/x') }), { '/p': 'p/y' }],
  ['all positions can go', updateAssetDeletePositions({ asset: asset('/p') }), { '/p': '' }],
  ['further pages follow', addAssets({ AssetList: [asset('/q')] }), { '': 'p p1 q' }],
  [
    'and replace what comes a second time',
    addAssets({ AssetList: [asset('/q'), asset('/p', 'new')] }),
    { '': 'p1 q new' },
  ],
  [
    'what the service says of an asset leaves others alone',
    setAssets({ SitePath: '/a', AssetPath: '/p', Recursive: true, AssetList: [] }),
    { '/p': '' },
  ],
  [
    'what it says of a site replaces everything in it',
    setAssets({ SitePath: '/a', Recursive: true, AssetList: [asset('/q')] }),
    { '': 'q', '/p': '', '/p1': '' },
  ],
  ['without a site nothing changes', setAssets({ AssetList: [] }), {}],
])('%s', (_, action, changed) => {
  expect(names(assetCache(loaded, action))).toEqual({
    '': 'p p1',
    '/p': 'p/x p/y',
    '/p1': 'p1/z',
    ...changed,
  });
});

test('a position that lost its sensor shows it, also on its open page', () => {
  const { positionLists, currentPosition } = assetCache(
    loaded,
    updatePositionDeleteSensor({ position: asset('/p/x') }),
  );
  const withoutSensor = { State: 'UNKNOWN', ConnectivityState: 'ONLINE' };
  expect(positionLists['/a/@assets/p']).toMatchObject([withoutSensor, { State: 'ALARM' }]);
  expect(currentPosition).toMatchObject(withoutSensor);
});

test('positions that were asked for before a change of the user do not undo it', () => {
  const askedAt = Date.now() - 1;
  const answer = (AssetPath: string) =>
    setAssets({ SitePath: '/a', AssetPath, AssetList: [asset(`${AssetPath}/x`)], askedAt });
  const deleted = assetCache(loaded, deleteAsset({ asset: asset('/p/x') }));
  expect(names(assetCache(deleted, answer('/p')))['/p']).toBe('p/y');
  // Better old than none at all.
  expect(names(assetCache(deleted, answer('/p2')))['/p2']).toBe('p2/x');
});

test('the cache rests while the reworked lists are on', () => {
  saveFeatureFlags({ listAssetsRework: '1' });
  expect(assetCache(loaded, createAsset({ asset: asset('/q') }))).toBe(loaded);
});

/*
 * Checks what the reworked slice `assets` adds to the common rules: the order of its lists, which
 * lists an asset belongs to, how an asset takes its state from its positions, and the search. Each
 * test builds a state by sending actions through the reducer from its initial state, then compares
 * the names of a list as one string, so that order and membership are checked together. The flag
 * has to be on before the first action, or the reducer hands back its state untouched.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { Asset, AssetState } from '../../domain/assets.ts';
import { saveFeatureFlags } from '../../domain/flags.ts';
import {
  type AssetListsState,
  addAssets,
  changeAsset,
  deleteAsset,
  findAsset,
  setAssetFilter,
  setAssets,
  updateAsset,
  updateAssetDeletePositions,
  updatePositionDeleteSensor,
} from './asset-lists.ts';
import { assets } from './assets.ts';

vi.stubGlobal('localStorage', { setItem() {} });
beforeEach(() => {
  saveFeatureFlags({ listAssetsRework: '1' });
  // The clock stands still during a test, so actions without `askedAt` share one time and none is
  // dropped as older than another.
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

const after = (...actions: UnknownAction[]) =>
  actions.reduce<AssetListsState>(assets, assets(undefined, { type: 'start' }));

const names = (list?: Asset[]) => list?.map(({ DisplayName }) => DisplayName).join(' ');
const siteAssets = (state: AssetListsState) => names(state.assetLists['/a/@assets']);
const positionStates = (state: AssetListsState) =>
  state.positionLists['/a/@assets/pump']?.map(({ State }) => State);

const list = (...AssetList: Asset[]) => setAssets({ SitePath, AssetList });
/**
 * Fan, saw, mill is the sorted order of these three: the warning is worst, and of the two healthy
 * ones '/saw' has the greater id.
 */
const fan = asset('fan', 'WARNING');
const mill = asset('mill', 'HEALTHY');
const saw = asset('saw', 'HEALTHY');

describe('a list stands in order of state', () => {
  // Each expectation follows from the order key, made of state, connectivity and id, with the
  // greatest first. The offline 'new' has the same state as saw and mill but connectivity rank 1
  // against their 0, so it goes before both. Online, only the id decides, and 'new' falls between
  // saw and mill.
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
    const state = after(list(fan, saw, mill), updateAsset({ asset: created }));
    expect(siteAssets(state)).toBe(expected);
  });

  test('an update moves an asset only when its state changed', () => {
    const change = (changed: Asset) =>
      siteAssets(after(list(fan, saw, mill), updateAsset({ asset: changed })));
    // The copy keeps the path '/saw', and the key has the id in it but not the name, so 'blade'
    // stays second.
    expect(change({ ...saw, DisplayName: 'blade' })).toBe('fan blade mill');
    expect(change({ ...mill, State: 'ALARM' })).toBe('mill fan saw');
  });

  // An asset of unknown state sorts behind mill, the last one listed. While pages are missing,
  // others may belong in between, so it is left out until its page comes; in a whole list it can
  // be appended.
  test.each([
    [true, 'fan saw mill'],
    [false, 'fan saw mill new'],
  ])('with more pages to come (%s) the end is left to them', (hasNextToken, expected) => {
    const state = after(
      setAssets({ SitePath, AssetList: [fan, saw, mill], hasNextToken }),
      updateAsset({ asset: asset('new') }),
    );
    expect(siteAssets(state)).toBe(expected);
  });

  test('what has moved to a further page meanwhile stands there alone', () => {
    const page = [mill, asset('saw', 'UNKNOWN')];
    // The page has saw again, now unknown. Its earlier entry is dropped before the page is
    // appended: fan remains, then come mill and saw. Keeping both would show saw twice.
    const state = after(list(fan, saw), addAssets({ SitePath, AssetList: page }));
    expect(siteAssets(state)).toBe('fan mill saw');
  });
});

test('a change reaches the lists of site and project', () => {
  const state = after(
    list(fan, mill),
    setAssets({ AssetList: [fan, mill] }),
    updateAsset({ asset: saw }),
    deleteAsset({ asset: mill }),
  );
  expect(siteAssets(state)).toBe('fan saw');
  expect(names(state.assetLists['@all'])).toBe('fan saw');
});

// Both machines belong to '/a/hall', yet the list is that of '/a'. Mill was in the answer, so its
// update is shown there; saw was not, and its site alone does not let it in.
test('a machine of a level below is in the list only where the service has put it there', () => {
  const below = { SitePath: '/a/hall' };
  const state = after(
    list(fan, { ...mill, ...below }),
    updateAsset({ asset: { ...mill, ...below, DisplayName: 'new' } }),
    updateAsset({ asset: { ...saw, ...below } }),
  );
  expect(siteAssets(state)).toBe('fan new');
});

test('a machine that moves to a level below leaves the list of its own', () => {
  // Unlike a machine that was listed from below, mill stood in this list as one of '/a' itself.
  // Its new site lies below '/a', but that is not enough to keep it.
  const move = changeAsset({ asset: mill, change: { ParentId: '/a//hall' } });
  expect(siteAssets(after(list(fan, mill), move))).toBe('fan');
});

test.each([
  ['changed', updateAsset({ asset: { ...mill, DisplayName: 'new' } }), 'b new'],
  ['deleted', deleteAsset({ asset: mill }), 'b'],
])('an asset of another site that has the same path is not %s along', (_, action, expected) => {
  // Both have the path '/mill', so only the site tells them apart in the project list. Comparing
  // `AssetPath` alone would change or delete both.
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
  const start = [list(pump, fan, mill), positions];
  const health = (state: AssetListsState) => {
    const { State, ConnectivityState, AssetPositionCount } = findAsset(state, pump) ?? {};
    return [State, ConnectivityState, AssetPositionCount];
  };

  // The asset takes the worst state of its positions, is offline if one of them is, and counts
  // them. With x healthy, y decides nothing worse, so the pump drops from ALARM to HEALTHY and
  // from first place to between fan and mill. An unknown position does not outweigh a healthy one,
  // but with no positions left the asset itself becomes unknown and goes last.
  test.each<[string, UnknownAction, (AssetState | undefined)[], unknown[], string]>([
    [
      'when one recovers',
      updateAsset({ asset: position('x', 'HEALTHY') }),
      ['HEALTHY', 'HEALTHY'],
      ['HEALTHY', 'ONLINE', 2],
      'fan pump mill',
    ],
    [
      'when one is added',
      updateAsset({
        asset: position('z', 'HEALTHY', { ConnectivityState: 'OFFLINE' }),
      }),
      ['ALARM', 'HEALTHY', 'HEALTHY'],
      ['ALARM', 'OFFLINE', 3],
      'pump fan mill',
    ],
    [
      'when one is deleted',
      deleteAsset({ asset: position('x') }),
      ['HEALTHY'],
      ['HEALTHY', 'ONLINE', 1],
      'fan pump mill',
    ],
    [
      'when one loses its sensor',
      updatePositionDeleteSensor({ position: position('x') }),
      ['UNKNOWN', 'HEALTHY'],
      ['HEALTHY', 'ONLINE', 2],
      'fan pump mill',
    ],
    [
      'when all are deleted',
      updateAssetDeletePositions({ asset: pump }),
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
      // The last list says ALARM for the pump, while both loaded positions may be healthy by then.
      // Since a single position was read, the better summary is not taken over; the alarm may come
      // from a position that this client has not heard of. `askedAt` marks the update as such an
      // answer and not as a change by the user.
      const state = after(
        setAssets({ SitePath, AssetList: [{ ...pump, State: 'HEALTHY' }] }),
        positions,
        setAssets({ SitePath, AssetList: [{ ...pump, State: 'ALARM' }] }),
        updateAsset({ asset: position('x', State), askedAt: performance.now() }),
      );
      expect(state.assetLists[`${SitePath}/@assets`]?.[0]?.State).toBe(shown);
    },
  );

  test('a new position hides no alarm of those that were not loaded', () => {
    // Only z is known of the positions here. A summary of it alone would turn the pump from ALARM
    // with two positions into UNKNOWN with one.
    const state = after(list(pump, fan), updateAsset({ asset: position('z', 'UNKNOWN') }));
    expect(state.assetLists[`${SitePath}/@assets`]?.[0]).toMatchObject(pump);
  });

  test('one that turns into an alarm appears in a list that had not come to it', () => {
    // The pump is on a page still to come and is known only from its own update. Healthy, it would
    // sort behind fan, the end of what is loaded, and stays out; as an alarm it sorts before fan,
    // where its place is certain.
    const state = after(
      setAssets({ SitePath, AssetList: [fan], hasNextToken: true }),
      positions,
      updateAsset({ asset: { ...pump, State: 'HEALTHY' } }),
      updateAsset({ asset: position('x', 'ALARM') }),
    );
    expect(siteAssets(state)).toBe('pump fan');
  });
});

test('a further page without a first one is no list', () => {
  const state = after(addAssets({ SitePath, AssetList: [fan] }));
  // `undefined` means that there is no list yet; an empty list would give an empty string.
  expect(siteAssets(state)).toBeUndefined();
});

test('a moved asset leaves the list of its old site, and stands in that of the new one', () => {
  // The list of '/b' has to be there, though empty, for mill to enter it. The last action repeats
  // the old answer with mill still in '/a', and the user's move must outlast it. `SitePath` stays
  // '/a' throughout: `ParentId` decides.
  const state = after(
    list(fan, mill),
    setAssets({ SitePath: '/b', AssetList: [] }),
    setAssets({ AssetList: [fan, mill] }),
    updateAsset({ asset: { ...mill, ParentId: '//b' } }),
    list(fan, mill),
  );
  expect(siteAssets(state)).toBe('fan');
  expect(names(state.assetLists['/b/@assets'])).toBe('mill');
  expect(names(state.assetLists['@all'])).toBe('fan mill');
});

describe('a search', () => {
  const search = setAssetFilter({ assetFilter: 'a' });
  const answer = setAssets({ AssetList: [fan, saw], isSearch: true });
  const found = (...actions: UnknownAction[]) =>
    names(after(search, ...actions).assetLists['@search']);

  // The filter 'a' is compared with regard to case and only for assets that were not listed
  // before: 'crane' enters, 'lift' does not. What is already listed stays, so 'tool' remains
  // without an 'a', and so does 'Arm', which the service itself has found. A new text removes the
  // list, hence `undefined`.
  test.each<[string, UnknownAction[], string | undefined]>([
    ['shows what the service has found', [answer], 'fan saw'],
    ['is not answered by other lists', [list(fan, saw, mill)], undefined],
    ['finds new assets', [answer, updateAsset({ asset: asset('crane') })], 'fan saw crane'],
    ['passes over others', [answer, updateAsset({ asset: asset('lift') })], 'fan saw'],
    [
      'shows the new name of a renamed asset',
      [answer, updateAsset({ asset: { ...saw, DisplayName: 'tool' } })],
      'fan tool',
    ],
    [
      'goes on with further pages',
      [answer, addAssets({ AssetList: [asset('Arm')], isSearch: true })],
      'fan saw Arm',
    ],
    ['begins anew with another text', [answer, setAssetFilter({ assetFilter: 'b' })], undefined],
  ])('%s', (_, actions, expected) => {
    expect(found(...actions)).toBe(expected);
  });
});

test('without its flag the slice rests', () => {
  const state = after(list(fan));
  saveFeatureFlags({});
  // `toBe` asks for the very same object, since a copy would look like a change to whoever
  // compares states by reference.
  expect(assets(state, list(mill))).toBe(state);
});

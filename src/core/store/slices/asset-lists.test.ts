/*
 * Holds both slices, `assetCache` and `assets`, to the same expectations, each under the flag that
 * lets it change, so that they agree on which of two conflicting accounts wins. Actions go through
 * a reducer in the order of their arrival, while `askedAt` says when the service was asked, and
 * the cases let these two orders differ. What comes out is read both from the lists and through
 * `findAsset`, since a page may use either.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { Asset } from '../../domain/assets.ts';
import { saveFeatureFlags } from '../../domain/flags.ts';
import { assetCache } from './asset-cache.ts';
import { changeAsset, deleteAsset, findAsset, setAssets, updateAsset } from './asset-lists.ts';
import { assets } from './assets.ts';

vi.stubGlobal('localStorage', { setItem() {} });

const SitePath = '/a';
const make = (AssetPath: string, DisplayName: string): Asset => ({
  SitePath,
  AssetPath,
  DisplayName,
});
const start = 1_000_000;

describe.each([
  ['the first', assetCache, {}],
  ['the reworked', assets, { listAssetsRework: '1' }],
])('in %s lists', (_, reducer, flags) => {
  beforeEach(() => {
    saveFeatureFlags(flags);
    vi.useFakeTimers();
    // Without `askedAt` an action counts as done now, which is `start`; the list asked for at
    // `start - 1` is then older than the user's change.
    vi.advanceTimersByTime(start);
  });

  const after = (...actions: UnknownAction[]) =>
    actions.reduce(reducer, reducer(undefined, { type: 'start' }));

  test('a device whose clock is set back goes on learning', () => {
    const list = (name: string) => setAssets({ SitePath, AssetList: [make('/pump', name)] });
    const known = after(list('old'));
    // Sets back `Date` alone, while the fake `performance.now()` keeps its value. If times came
    // from `Date`, the second list would seem older than the first and 'old' would stay.
    vi.setSystemTime(0);
    expect(findAsset(reducer(known, list('new')), make('/pump', ''))?.DisplayName).toBe('new');
  });

  describe.each([
    ['an asset', '/pump', undefined],
    ['a position', '/pump/de', '/pump'],
  ])('%s', (_, path, AssetPath) => {
    const old = make(path, 'old');
    const changed = make(path, 'new');
    // Its path begins with that of `old`, as '/pump2' does with '/pump', so a match by prefix
    // would hit both.
    const other = make(`${path}2`, 'other');
    const list = (AssetList: Asset[], askedAt = start) =>
      setAssets({ SitePath, AssetPath, AssetList, askedAt });
    const shown = (...actions: UnknownAction[]) => {
      const state = after(list([old, other], start - 1), ...actions);
      const key = `${SitePath}/@assets${AssetPath ?? ''}`;
      const names = { ...state.assetLists, ...state.positionLists }[key]?.map(
        ({ DisplayName }) => DisplayName,
      );
      return [names?.toSorted().join(' '), findAsset(state, old)?.DisplayName];
    };

    test.each<[string, UnknownAction, unknown[]]>([
      ['changed', updateAsset({ asset: changed }), ['new other', 'new']],
      ['deleted', deleteAsset({ asset: old }), ['other', undefined]],
    ])('that the user has %s stays so until the service can know', (_, change, expected) => {
      const stale = [old, other];
      expect(shown(change)).toEqual(expected);
      expect(shown(change, list(stale, start - 1))).toEqual(expected);
      // A change made at `start` outweighs answers asked for up to 5000 ms later, that bound
      // included. At 5001 the service is believed again, and even a deleted asset returns.
      expect(shown(change, list(stale, start + 5000))).toEqual(expected);
      expect(shown(change, updateAsset({ asset: old, askedAt: start }))).toEqual(expected);
      expect(shown(change, list(stale, start + 5001))).toEqual(['old other', 'old']);
    });

    test('of which the user has changed a part keeps what has become known of the rest', () => {
      const renamed = updateAsset({ asset: changed, askedAt: start });
      // `old` gives only its paths to `changeAsset`; its own name must not undo 'new'.
      const state = after(
        list([old]),
        renamed,
        changeAsset({ asset: old, change: { State: 'HEALTHY' } }),
      );
      expect(findAsset(state, old)).toMatchObject({ DisplayName: 'new', State: 'HEALTHY' });
    });

    test('that the user has added stays in a list that was asked for before', () => {
      const added = updateAsset({ asset: make(`${path}3`, 'added') });
      expect(shown(added, list([old, other]))[0]).toBe('added old other');
      expect(shown(added, list([old, other], start + 5001))[0]).toBe('old other');
    });

    test('that somebody else has changed or deleted follows the newest answer', () => {
      // An answer of the service has no such head start: the later question wins, whichever
      // arrives last. The one of `start + 2` beats the list of `start + 1` and yields to that of
      // `start + 3`.
      const read = updateAsset({ asset: changed, askedAt: start + 2 });
      expect(shown(read, list([old, other], start + 1))).toEqual(['new other', 'new']);
      expect(shown(read, list([old, other], start + 3))).toEqual(['old other', 'old']);
      expect(shown(list([other], start + 3), list([old, other], start + 1))[0]).toBe('other');
      const late = updateAsset({ asset: old, askedAt: start + 1 });
      expect(shown(list([other], start + 3), late)[0]).toBe('other');
      expect(shown(deleteAsset({ asset: old, askedAt: start }))).toEqual(['other', undefined]);
    });
  });
});

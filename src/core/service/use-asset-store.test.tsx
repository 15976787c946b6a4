/*
 * Checks that `useAssetStore` shows what is dispatched to a real store, and gives back the same
 * objects for what did not change. The store is made once for the file, while the feature flag is
 * cleared after each test.
 */
import { Provider } from 'react-redux';
import { afterEach, expect, test } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { saveFeatureFlags } from '../domain/flags.ts';
import { setAssets } from '../store/slices/asset-lists.ts';
import { createTestService } from './testing.ts';
import { useAssetStore } from './use-asset-store.ts';

const { store } = await createTestService();
afterEach(() => saveFeatureFlags({}));

const listOf = (SitePath: string) => {
  const asset = { SitePath, AssetPath: '/pump', DisplayName: 'Pump', AssetPositionCount: 2 };
  return { SitePath, AssetList: [asset] };
};

test('shows the lists that are in use, and keeps those that did not change', async () => {
  store.dispatch(setAssets(listOf('/a')));
  const { result, rerender, act } = await renderHook(() => useAssetStore(), {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  const pump = { Id: '/a/@asset//pump', DisplayName: 'Pump', PositionCount: 2 };
  const { assetLists } = result.current;
  expect(assetLists).toMatchObject({ '/a/@assets': [pump] });
  await act(() => store.dispatch(setAssets(listOf('/b'))));
  expect(Object.keys(result.current.assetLists)).toEqual(['/a/@assets', '/b/@assets']);
  // `toBe` compares identity: the record of lists is new, but the array for `/a` is not, so its
  // memoized items are found again.
  expect(result.current.assetLists['/a/@assets']).toBe(assetLists['/a/@assets']);

  const before = result.current;
  // `listOf` builds new objects, so equal content with a later `askedAt` must not reach the hook
  // as a change.
  await act(() => store.dispatch(setAssets({ ...listOf('/b'), askedAt: performance.now() + 1 })));
  expect(result.current).toBe(before);

  saveFeatureFlags({ listAssetsRework: '1' });
  await rerender();
  // The flag turns the hook to another slice, which is empty because both lists went to the first
  // one.
  expect(result.current.assetLists).toEqual({});
  await act(() => store.dispatch(setAssets(listOf('/c'))));
  expect(result.current.assetLists['/c/@assets']).toHaveLength(1);
});

import { Provider } from 'react-redux';
import { afterEach, expect, test } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { saveFeatureFlags } from '../domain/flags.ts';
import { setAssets as setCachedAssets } from '../store/slices/asset-cache.ts';
import { setAssets, setCurrentPosition } from '../store/slices/assets.ts';
import { createTestService } from './testing.ts';
import { useAssetStore } from './use-asset-store.ts';

const { store } = await createTestService();
afterEach(() => saveFeatureFlags({}));

const listOf = (SitePath: string) => {
  const asset = { SitePath, AssetPath: '/pump', DisplayName: 'Pump', AssetPositionCount: 2 };
  return { SitePath, AssetList: [asset] };
};

test('shows the lists that are in use, and keeps those that did not change', async () => {
  store.dispatch(setCachedAssets(listOf('/a')));
  const { result, rerender, act } = await renderHook(() => useAssetStore(), {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  const pump = { Id: '/a/@asset//pump', DisplayName: 'Pump', PositionCount: 2 };
  const { assetLists } = result.current;
  expect(assetLists).toMatchObject({ '/a/@assets': [pump] });
  await act(() => store.dispatch(setCachedAssets(listOf('/b'))));
  expect(Object.keys(result.current.assetLists)).toEqual(['/a/@assets', '/b/@assets']);
  expect(result.current.assetLists['/a/@assets']).toBe(assetLists['/a/@assets']);

  saveFeatureFlags({ listAssetsRework: '1' });
  await rerender();
  expect(result.current.assetLists).toEqual({});
  const [asset] = listOf('/c').AssetList;
  await act(() => {
    store.dispatch(setAssets(listOf('/c')));
    store.dispatch(setCurrentPosition({ asset: asset && { ...asset, AssetPath: '/pump/de' } }));
  });
  expect(result.current.assetLists['/c/@assets']).toHaveLength(1);
  expect(result.current.currentPosition?.AssetId).toBe('/c/@asset//pump');
});

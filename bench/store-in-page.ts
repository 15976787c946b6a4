// What `measureStore` runs in a page.
import type { UnknownAction } from '@reduxjs/toolkit';
import type { Asset } from '../src/core/domain/assets.ts';
import { setAssets, updateAsset } from '../src/core/store/slices/asset-lists.ts';
import { setLoading } from '../src/core/store/slices/loading.ts';
import { setSensors } from '../src/core/store/slices/sensors.ts';
import { rootReducer } from '../src/core/store/state.ts';
import { getStore } from '../src/core/store/store.ts';

const assets = Array.from(
  { length: 3600 },
  (_, index): Asset => ({
    SitePath: '/plant',
    AssetPath: `/asset-${index}`,
    DisplayName: `Pump ${index}`,
    Type: 'PUMP',
    State: 'HEALTHY',
    ConnectivityState: 'ONLINE',
    AssetPositionCount: 4,
  }),
);
/**
 * One sensor for each asset, on a part below it: `/asset-7` gets the sensor `sensor/asset-7` at
 * `/asset-7/bearing`.
 */
const sensors = assets.map(({ SitePath, AssetPath }) => ({
  PhysicalId: `sensor${AssetPath}`,
  SitePath,
  AssetPath: `${AssetPath}/bearing`,
  Created: 0,
}));

export async function run() {
  const store = await getStore();
  store.dispatch(setAssets({ SitePath: '/plant', AssetList: assets }));
  store.dispatch(setSensors({ SitePath: '/plant', Recursive: true, sensors }));

  // Counting begins after the lists have been put into the store. The replacement still stores the
  // text, so the time of a write remains in the figures.
  let writes = 0;
  const setItem = Storage.prototype.setItem;
  Storage.prototype.setItem = function (key, text) {
    writes += 1;
    setItem.call(this, key, text);
  };

  const changed = assets.slice(0, 300).map((asset) => updateAsset({ asset }));
  // The value alternates, and as the number is even, the next repetition again starts with a
  // change. `reduce` drops its result and leaves the store as it is, so `dispatchMs` less
  // `reducersMs` is roughly what the store adds around the reducers.
  const counted = Array.from({ length: 50_000 }, (_, index) => setLoading(index % 2 === 0));
  const reduce = (action: UnknownAction) => rootReducer(store.getState(), action);
  const figures = {
    reducersMs: time(counted, reduce),
    dispatchMs: time(counted, store.dispatch),
    updateMs: time(changed, store.dispatch),
  };
  return { ...figures, writes };
}

/** The median of some runs, for one action. */
function time(actions: UnknownAction[], handle: (action: UnknownAction) => unknown): number {
  // Five repetitions, of which index 2 is the middle one after sorting. Dividing by the number of
  // actions turns 100 ms for 50,000 into 0.002 ms.
  const times = Array.from({ length: 5 }, () => {
    const start = performance.now();
    for (const action of actions) handle(action);
    return (performance.now() - start) / actions.length;
  });
  return times.toSorted((a, b) => a - b)[2] ?? 0;
}

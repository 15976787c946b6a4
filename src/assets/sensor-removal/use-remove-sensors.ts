import { useState } from 'react';
import { type AssetItem, fromAssetItem, type PositionItem } from '../../core/domain/assets.ts';
import { parseAssetId } from '../../core/domain/ids.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import { waitMs } from '../../core/platform/platform.ts';
import { requestDeleteAsset } from '../../core/service/assets.ts';
import { runRequestsInSequence } from '../../core/service/execute.ts';
import { requestGetProject } from '../../core/service/projects.ts';
import { requestDeleteSensor } from '../../core/service/sensors.ts';
import { useStoreDispatch } from '../../core/store/hooks.ts';
import {
  updateAssetDeletePositions,
  updatePositionDeleteSensor,
} from '../../core/store/slices/asset-lists.ts';

interface Removal {
  phase: 'button' | 'deleting' | 'succeeded';
  withPositions: boolean;
}

interface RemovalTarget {
  asset?: AssetItem;
  sensors: readonly Sensor[];
  positions: readonly PositionItem[];
  onRemoved: () => void;
}

/**
 * Removes the sensors one by one, then the positions. A failure ends it, and it stays unfinished for as
 * long as its dialog is open.
 */
export function useRemoveSensors({ asset, sensors, positions, onRemoved }: RemovalTarget) {
  const dispatch = useStoreDispatch();
  const [begun, setBegun] = useState<Removal>();

  async function removeAll() {
    const withPositions = positions.length > 0;
    setBegun({ phase: 'deleting', withPositions });
    const sensorIds = sensors.map(({ PhysicalId }) => ({ PhysicalId }));
    await runRequestsInSequence(requestDeleteSensor, sensorIds);
    void reloadProject();
    if (withPositions) {
      const paths = positions.map(({ Id }) => parseAssetId(Id) ?? { SitePath: '', AssetPath: '' });
      await runRequestsInSequence(requestDeleteAsset, paths);
      if (asset) dispatch(updateAssetDeletePositions({ asset: fromAssetItem(asset) }));
    } else {
      for (const position of sensors) dispatch(updatePositionDeleteSensor({ position }));
    }
    setBegun({ phase: 'succeeded', withPositions });
    onRemoved();
  }

  return {
    // Once begun, the removal itself changes what is left to remove.
    ...(begun ?? { phase: 'button', withPositions: positions.length > 0 }),
    // The user has been told of a failure.
    removeAll: () => removeAll().catch(() => {}),
  };
}

/** A recall may have been for one of the sensors. The service takes a moment to know. */
async function reloadProject(): Promise<void> {
  await waitMs(1000);
  await requestGetProject()
    .doRequest()
    .catch(() => {});
}

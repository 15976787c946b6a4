import { useEffect, useMemo, useState } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { getAssetPositions } from '../../core/domain/asset-health.ts';
import type { AssetItem } from '../../core/domain/assets.ts';
import { getAssetsPagePath, isPathOrBelow, parseAssetId } from '../../core/domain/ids.ts';
import { requestListPositions } from '../../core/service/assets.ts';
import { requestListSensors } from '../../core/service/sensors.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';

/** What still belongs to an asset, read afresh. Until `isRead`, it may be more than this. */
export function useAssetContents(asset: AssetItem) {
  const { assetsSlice, isFeatureFlagEnabled } = useAppContext();
  const hasFullLists = !isFeatureFlagEnabled('listAssetsRework');
  const positions = getAssetPositions(assetsSlice.positionLists, asset);
  const paths = useMemo(() => parseAssetId(asset.Id), [asset.Id]);
  const sensorLists = useStoreSelector((state) => state.sensors);
  const sensors = useMemo(() => {
    const path = paths && getAssetsPagePath(paths);
    const keys = Object.keys(sensorLists).filter((key) => path && isPathOrBelow(key, path));
    return keys.flatMap((key) => sensorLists[key] ?? []);
  }, [sensorLists, paths]);

  const { doRequest: readPositions } = useRequest(requestListPositions);
  const { doRequest: readSensors } = useRequest(requestListSensors);
  const [arePositionsRead, setArePositionsRead] = useState(hasFullLists);
  const [areSensorsRead, setAreSensorsRead] = useState(false);

  useEffect(() => {
    if (!paths || arePositionsRead) return;
    // The user is told of a failure. Then nothing is known, and nothing can be deleted.
    readPositions({ ...paths, Recursive: false }).then(
      () => setArePositionsRead(true),
      () => {},
    );
  }, [paths, arePositionsRead, readPositions]);

  const needsSensors = arePositionsRead && !areSensorsRead && positions.length > 0;
  useEffect(() => {
    if (!paths || !needsSensors) return;
    readSensors({ ...paths, Recursive: true }).then(
      () => setAreSensorsRead(true),
      () => {},
    );
  }, [paths, needsSensors, readSensors]);

  return { positions, sensors, isRead: arePositionsRead && !needsSensors };
}

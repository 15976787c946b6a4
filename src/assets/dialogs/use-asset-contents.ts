/*
 * Reads an asset's positions from the service, and after them its sensors if there are positions
 * at all. The answers themselves are not kept here: what is returned comes from the shared
 * position lists and the sensor store, and the hook's own state only notes how far the reading has
 * come. A failure stops both effects until `retry` clears it, and then just the step that is still
 * undone runs again.
 */
import { useEffect, useMemo, useState } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { getAssetPositions } from '../../core/domain/asset-health.ts';
import type { AssetItem } from '../../core/domain/assets.ts';
import { getAssetsPagePath, isPathOrBelow, parseAssetId } from '../../core/domain/ids.ts';
import { requestListPositions } from '../../core/service/assets.ts';
import { isCancelled } from '../../core/service/errors.ts';
import { requestListSensors } from '../../core/service/sensors.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';

/** What still belongs to an asset, read afresh. Until `isRead`, it may be more than this. */
export function useAssetContents(asset: AssetItem) {
  const positions = getAssetPositions(useAppContext().assetsSlice.positionLists, asset);
  const paths = useMemo(() => parseAssetId(asset.Id), [asset.Id]);
  const sensorLists = useStoreSelector((state) => state.sensors);
  const sensors = useMemo(() => {
    // An id that can't be parsed gives no path: no sensor list matches, nothing is requested and
    // `isRead` stays false.
    const path = paths && getAssetsPagePath(paths);
    const keys = Object.keys(sensorLists).filter((key) => path && isPathOrBelow(key, path));
    return keys.flatMap((key) => sensorLists[key] ?? []);
  }, [sensorLists, paths]);

  const { doRequest: readPositions } = useRequest(requestListPositions);
  const { doRequest: readSensors } = useRequest(requestListSensors);
  const [arePositionsRead, setArePositionsRead] = useState(false);
  const [areSensorsRead, setAreSensorsRead] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  // A cancelled request isn't a failure, so it leaves `hasFailed` false.
  const onFailure = useLatestCallback((error: unknown) => setHasFailed(!isCancelled(error)));

  useEffect(() => {
    if (!paths || arePositionsRead || hasFailed) return;
    readPositions({ ...paths, Recursive: false }).then(() => setArePositionsRead(true), onFailure);
  }, [paths, arePositionsRead, hasFailed, readPositions, onFailure]);

  // With no positions after the first answer this is false, and `isRead` is true without a sensor
  // request. With two positions it holds `isRead` back until the sensors have come.
  const needsSensors = arePositionsRead && !areSensorsRead && positions.length > 0;
  useEffect(() => {
    if (!paths || !needsSensors || hasFailed) return;
    readSensors({ ...paths, Recursive: true }).then(() => setAreSensorsRead(true), onFailure);
  }, [paths, needsSensors, hasFailed, readSensors, onFailure]);

  return {
    positions,
    sensors,
    isRead: arePositionsRead && !needsSensors,
    /** The user has been told why. */
    hasFailed,
    retry: () => setHasFailed(false),
  };
}

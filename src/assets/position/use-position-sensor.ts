import { useState } from 'react';
import type { PositionItem } from '../../core/domain/assets.ts';
import { getAssetsPagePath, parseAssetId } from '../../core/domain/ids.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import { requestListSensors } from '../../core/service/sensors.ts';
import { useAutoRefresh } from '../../core/service/use-auto-refresh.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';

const SensorRefreshInterval = 10_000;

/** The sensor that is paired with a position, kept fresh. */
export function usePositionSensor({ Id }: Pick<PositionItem, 'Id'>): {
  sensor?: Sensor;
  /** The service has said that there is none. */
  isMissing: boolean;
  /** The sensor is the one of an earlier visit, if there is any. */
  isLoading: boolean;
} {
  const sensors = useStoredSensors(Id);
  const sensor = sensors?.[0];
  const { doRequest } = useRequest(requestListSensors);

  const question = `${Id} ${sensor?.PhysicalId}`;
  const [settled, setSettled] = useState<string>();
  useAutoRefresh(
    async () => {
      const paths = parseAssetId(Id);
      if (!paths) return;
      try {
        await doRequest(paths);
      } finally {
        setSettled(question);
      }
    },
    { interval: SensorRefreshInterval, restartOn: [question] },
  );
  return { sensor, isMissing: sensors?.length === 0, isLoading: settled !== question };
}

/** The sensor of a position as far as it was loaded: whoever shows it has to load it. */
export function useStoredSensor(positionId: string): Sensor | undefined {
  return useStoredSensors(positionId)?.[0];
}

function useStoredSensors(positionId: string): Sensor[] | undefined {
  const paths = parseAssetId(positionId);
  return useStoreSelector(({ sensors }) => paths && sensors[getAssetsPagePath(paths)]);
}

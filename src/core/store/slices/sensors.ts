/*
 * Keeps sensors in lists by the page path of their position. An answer from loading replaces the
 * lists that it covers, while single sensors are added, updated or removed by `PhysicalId`. Adding
 * and updating look only at the list of the sensor's own path; removal gets just an id and so
 * searches all lists.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { getAssetsPagePath, isPathOrBelow } from '../../domain/ids.ts';
import { groupBy } from '../../domain/lists.ts';
import type { Sensor } from '../../domain/sensors.ts';

interface SetSensorsPayload {
  SitePath?: string;
  AssetPath?: string;
  Recursive?: boolean;
  sensors: Sensor[];
}

/** By the page path of the position that they are paired with. A loaded list may be empty. */
const initialState: Record<string, Sensor[]> = {};

const slice = createSlice({
  name: 'sensors',
  initialState,
  reducers: {
    setSensors: (lists, { payload }: PayloadAction<SetSensorsPayload>) => {
      const { SitePath, AssetPath, Recursive, sensors } = payload;
      const askedKey = SitePath ? getAssetsPagePath({ SitePath, AssetPath }) : '';
      if (Recursive) {
        // Lists below the asked path are emptied, not deleted, so they still count as loaded.
        for (const key of Object.keys(lists)) if (isPathOrBelow(key, askedKey)) lists[key] = [];
      }
      // Stands before the grouped sensors are assigned: an answer without sensors for this path
      // leaves an empty list, and one that has some overwrites it.
      lists[askedKey] = [];
      Object.assign(lists, groupBy(sensors, getAssetsPagePath));
    },
    addSensor: (lists, { payload: sensor }: PayloadAction<Sensor>) => {
      const key = getAssetsPagePath(sensor);
      // Filtering first keeps a known sensor from being listed twice: adding 2 to the list 1, 2
      // gives 2, 1.
      lists[key] = [sensor, ...(lists[key] ?? []).filter(isOther(sensor))];
    },
    updateSensor: (lists, { payload: sensor }: PayloadAction<Sensor>) => {
      const list = lists[getAssetsPagePath(sensor)] ?? [];
      const index = list.findIndex(({ PhysicalId }) => PhysicalId === sensor.PhysicalId);
      if (index >= 0) list[index] = sensor;
    },
    removeSensor: (lists, { payload: sensor }: PayloadAction<Pick<Sensor, 'PhysicalId'>>) => {
      for (const [key, list] of Object.entries(lists)) lists[key] = list.filter(isOther(sensor));
    },
  },
});

const isOther =
  (sensor: Pick<Sensor, 'PhysicalId'>) =>
  ({ PhysicalId }: Sensor) =>
    PhysicalId !== sensor.PhysicalId;

export const { setSensors, addSensor, updateSensor, removeSensor } = slice.actions;
export const sensors = slice.reducer;

import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { LengthUnit, TemperatureUnit } from '../../domain/units.ts';

/** How far the user has come with the getting-started checklist. */
export type GettingStartedState =
  'SHOW' | 'EXECUTE_STEP1' | 'EXECUTE_STEP2' | 'EXECUTE_STEP3' | 'ADD_SENSOR_CLICKED' | 'DISMISSED';

/** The time that the measurement charts show: up to now, or between two moments. */
export type MeasurementRange =
  | {
      type: 'relative';
      amount: number;
      unit: 'second' | 'minute' | 'hour' | 'day' | 'week' | 'month' | 'year';
      /** Names a preset. */
      key?: string;
    }
  | {
      type: 'absolute';
      /** ISO 8601, as is the end. */
      startDate: string;
      endDate: string;
    };

export interface UserSettings {
  /** By the path of the chart. No chart zooms today, but stored settings hold it. */
  measurementsChartZoomLevel: Record<string, number>;
  measurementsRange?: MeasurementRange;
  gettingStartedState?: GettingStartedState;
  language?: string;
  temperatureUnit?: TemperatureUnit;
  lengthUnit?: LengthUnit;
}

const initialState: UserSettings = { measurementsChartZoomLevel: {} };

const slice = createSlice({
  name: 'userSettings',
  initialState,
  reducers: {
    setMeasurementsChartZoomLevel: (
      settings,
      { payload }: PayloadAction<{ path: string; zoomLevel: number }>,
    ) => {
      settings.measurementsChartZoomLevel ??= {};
      settings.measurementsChartZoomLevel[payload.path] = payload.zoomLevel;
    },
    setMeasurementsRange: (settings, { payload }: PayloadAction<MeasurementRange | undefined>) => {
      settings.measurementsRange = payload;
    },
    setGettingStartedState: (settings, { payload }: PayloadAction<GettingStartedState>) => {
      settings.gettingStartedState = payload;
    },
    setBulkUserSettings: (settings, { payload }: PayloadAction<Partial<UserSettings>>) => {
      Object.assign(settings, payload);
    },
  },
});

/** What is left after sign-out; a change of project leaves even less. */
export function keepUserSettings(
  settings: UserSettings | undefined,
  isSignOut: boolean,
): UserSettings {
  const { gettingStartedState, ...others } = settings ?? initialState;
  return {
    ...(isSignOut ? others : initialState),
    ...(gettingStartedState === 'DISMISSED' && { gettingStartedState }),
  };
}

export const {
  setMeasurementsChartZoomLevel,
  setMeasurementsRange,
  setGettingStartedState,
  setBulkUserSettings,
} = slice.actions;
export const userSettings = slice.reducer;

// What the tabs with charts have in common on every screen.
import type { AssetClass } from '../../../core/domain/asset-classes.ts';
import type { PositionItem } from '../../../core/domain/assets.ts';
import type { MeasurementFeature } from '../../../core/domain/measurements.ts';
import { parseIntOr } from '../../../core/domain/numbers.ts';
import type { Sensor } from '../../../core/domain/sensors.ts';
import type { MeasurementData } from '../loading/measurement-data.ts';
import {
  type FirstMeasurement,
  isRangeEnded,
  type MeasurementRange,
  toRangeWindow,
} from '../ranges/ranges.ts';

type MeasurementTabId = 'vibration' | 'temperature';

/** A chart for each. */
export const TabFeatures: Record<MeasurementTabId, readonly MeasurementFeature[]> = {
  vibration: ['rmsVelocity', 'isoRmsVelocity'],
  temperature: ['temperature'],
};

export interface MeasurementTabProps {
  position: PositionItem;
  sensor?: Sensor;
  /** The project's own class that the position has, once it is loaded. */
  assetClass?: AssetClass;
  selectedTab: MeasurementTabId;
  rawData: MeasurementData;
  /** It is not known yet whether there are measurements. */
  initialLoad: boolean;
  firstMeasurement?: FirstMeasurement;
  /** Loads once more what could not be loaded. */
  retryClicked: () => void;
}

/** From when on an offline position shows as such, in ms; 0 when it has not measured in the range. */
export function getOfflineStart({
  position,
  sensor,
  data,
  measurementsRange,
}: {
  position: Pick<PositionItem, 'ConnectivityState'>;
  sensor?: Pick<Sensor, 'Properties'>;
  data: Pick<MeasurementData, 'isLoaded' | 'measurements'>;
  measurementsRange: MeasurementRange;
}): number | undefined {
  if (position.ConnectivityState !== 'OFFLINE' || !data.isLoaded) return undefined;
  // A position that went offline after a range was online in it, however seldom it measures.
  const lastMeasured = parseIntOr(sensor?.Properties?.lastMeasurement);
  const { ToTimeMS } = toRangeWindow(measurementsRange);
  if (isRangeEnded(measurementsRange) && lastMeasured > ToTimeMS) return undefined;
  return data.measurements.at(-1)?.Timestamp ?? 0;
}

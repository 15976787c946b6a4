import { useMemo } from 'react';
import { useAppContext } from '../../../core/context/app-context.tsx';
import type { AssetStateTransition } from '../../../core/domain/asset-state-transitions.ts';
import type { PositionItem } from '../../../core/domain/assets.ts';
import {
  flattenMeasurement,
  type Measurement,
  type MeasurementPoint,
  makeFeatureValueConverter,
} from '../../../core/domain/measurements.ts';
import { getSteadyTime, isNativeApp } from '../../../core/platform/platform.ts';
import { requestListAssetStateTransitions } from '../../../core/service/asset-state-transitions.ts';
import {
  requestListMeasurements,
  requestListMeasurementsPaged,
} from '../../../core/service/measurements.ts';
import { useRequest } from '../../../core/service/use-request.ts';
import { type FirstMeasurement, type MeasurementRange, toRangeQuery } from '../ranges/ranges.ts';
import { usePositionLoad } from './use-position-load.ts';

/** What the charts of a position show. */
export interface MeasurementData {
  /** In the user's units, the oldest first. */
  measurements: MeasurementPoint[];
  /** The oldest first: the last one before the range, then those within it. */
  transitions: AssetStateTransition[];
  /** All that belongs to the range has arrived; until then there may be that of another one. */
  isLoaded: boolean;
  /** Something that the charts need could not be loaded. */
  errorLoading: boolean;
}

export const EmptyMeasurementData: MeasurementData = {
  measurements: [],
  transitions: [],
  isLoaded: false,
  errorLoading: false,
};

const MeasurementRefreshInterval = 60_000;
/** In between only what is new is asked for. But sensors that were out of reach deliver late. */
const FullLoadInterval = 10 * 60_000;
/** For the web app; a phone has less room. */
const WebPageBudget = 16;

/** What the service has of a range. */
interface Recording {
  newestFirst: readonly Measurement[];
  /** By `getSteadyTime`: when all of it was asked for. */
  fullyLoadedAt: number;
}

interface MeasurementDataOptions {
  position: PositionItem;
  measurementsRange: MeasurementRange;
  /** Measurements of a page. */
  MaxResults?: number;
  /** Pages of a load on a phone. The newest measurements come first. */
  MaxRequests?: number;
  /** A change of any of these loads everything anew. */
  refreshDependencies?: readonly unknown[];
}

export interface PositionMeasurements {
  /** The oldest one that the position has. */
  firstMeasurement?: FirstMeasurement;
  data: MeasurementData;
  /** It is not known yet whether the position has any measurements. */
  initialLoad: boolean;
}

/** Loads the measurements of a position and its changes of state, and keeps them fresh. */
export function useMeasurementData({
  position,
  measurementsRange,
  MaxResults = 500,
  MaxRequests = 4,
  refreshDependencies = [],
}: MeasurementDataOptions): PositionMeasurements {
  const { features } = useAppContext();
  const { doRequest: listFirst } = useRequest(requestListMeasurements);
  const { doRequest: listMeasurements } = useRequest(requestListMeasurementsPaged);
  const { doRequest: listLatestState } = useRequest(requestListAssetStateTransitions);
  const { doRequest: listTransitions } = useRequest(requestListAssetStateTransitions);

  const shared = {
    positionId: position.Id,
    interval: MeasurementRefreshInterval,
    restartOn: [position.State, ...refreshDependencies],
  };
  const first = usePositionLoad({
    ...shared,
    isConstant: true,
    load: async (paths) => {
      const answer = await listFirst({ ...paths, MaxResults: 1, Order: 'ASCENDING' });
      return answer.MeasurementList;
    },
  });
  const measurements = usePositionLoad({
    ...shared,
    subject: measurementsRange,
    load: async (paths, known?: Recording) => {
      const askedAt = getSteadyTime();
      const range = toRangeQuery(measurementsRange);
      const pages = isNativeApp() ? MaxRequests : WebPageBudget;
      const isRecent = known && askedAt - known.fullyLoadedAt < FullLoadInterval;
      const older = isRecent ? known.newestFirst : [];
      const FromTimeMS = Math.max(range.FromTimeMS, older[0]?.Timestamp ?? 0);
      const answer = await listMeasurements({
        ...paths,
        ...range,
        FromTimeMS,
        MaxResults,
        Order: 'DESCENDING',
        pages,
      });
      const kept = older.filter(
        ({ Timestamp }) => range.FromTimeMS <= Timestamp && Timestamp < FromTimeMS,
      );
      return {
        newestFirst: [...answer.MeasurementList, ...kept].slice(0, pages * MaxResults),
        fullyLoadedAt: isRecent ? known.fullyLoadedAt : askedAt,
      };
    },
  });
  const transitions = usePositionLoad({
    ...shared,
    subject: measurementsRange,
    load: async (paths) => {
      const query = toRangeQuery(measurementsRange);
      const body = { ...paths, Order: 'DESCENDING' } as const;
      const [before, within] = await Promise.all([
        listLatestState({ ...body, MaxResults: 1, ToTimeMS: query.FromTimeMS - 1 }),
        listTransitions({ ...body, ...query }),
      ]);
      return joinTransitions(before.AssetStateTransitionList, within.AssetStateTransitionList);
    },
  });

  // The service's own values are kept, so that a number and its unit change together.
  const points = useMemo(
    () =>
      measurements.value &&
      cleanMeasurements(measurements.value.newestFirst)
        .map(makeFeatureValueConverter(features))
        .map(flattenMeasurement),
    [measurements.value, features],
  );
  const firstMeasurement = first.value?.[0] ?? points?.[0];
  const hasNone = points !== undefined && first.value !== undefined && !firstMeasurement;

  const errorLoading =
    measurements.status === 'FAILED' ||
    transitions.status === 'FAILED' ||
    // Without it nobody knows whether there are measurements outside the range.
    (first.status === 'FAILED' && points?.length === 0);
  // Without its alarms a chart would look healthy.
  const isLoaded =
    measurements.status === 'LOADED' && transitions.status === 'LOADED' && !errorLoading;

  const data = useMemo(
    () => ({
      measurements: points ?? EmptyMeasurementData.measurements,
      transitions: transitions.value ?? EmptyMeasurementData.transitions,
      isLoaded,
      errorLoading,
    }),
    [points, transitions.value, isLoaded, errorLoading],
  );
  return { firstMeasurement, data, initialLoad: !firstMeasurement && !hasNone && !errorLoading };
}

/** What charts can plot, the oldest first. A sensor may report one measurement twice. */
function cleanMeasurements(newestFirst: readonly Measurement[]): Measurement[] {
  const reported = new Set<number>();
  return newestFirst.toReversed().filter(({ Timestamp, FeatureValues, SensorTimestamp = -1 }) => {
    if (!Timestamp || !FeatureValues || reported.has(SensorTimestamp)) return false;
    if (SensorTimestamp !== -1) reported.add(SensorTimestamp);
    return true;
  });
}

/** The state in which the range begins, and its changes within the range; each newest first. */
function joinTransitions(
  before: readonly AssetStateTransition[] = [],
  within: readonly AssetStateTransition[] = [],
): AssetStateTransition[] {
  return [...before.slice(0, 1), ...within.toReversed()];
}

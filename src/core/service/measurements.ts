import { createApiRequest, createPagedApiRequest } from './execute.ts';
import { ApiTargets, type PageParameters } from './targets.ts';

export type MeasurementFeature =
  | 'rmsVelocity'
  | 'isoRmsVelocity'
  | 'xAxisVelocityRms'
  | 'yAxisVelocityRms'
  | 'zAxisVelocityRms'
  | 'temperature';

export interface Measurement {
  /** In ms. */
  Timestamp: number;
  /** The sensor's own time; absent or -1 when it gave none. */
  SensorTimestamp?: number;
  /** Decimal texts: velocities in m/s, temperature in degrees Celsius. */
  FeatureValues?: Partial<Record<MeasurementFeature, string>>;
}

export interface ListMeasurementsBody extends PageParameters {
  SitePath: string;
  AssetPath: string;
  /** In ms. */
  FromTimeMS?: number;
  /** In ms. */
  ToTimeMS?: number;
  Order?: 'ASCENDING' | 'DESCENDING';
}

export interface ListMeasurementsAnswer {
  MeasurementList: Measurement[];
  NextToken?: string;
}

export const requestListMeasurements = (body: ListMeasurementsBody) =>
  createApiRequest<ListMeasurementsAnswer>(toListRequest(body));

/** Joins up to `pages` pages into one answer. */
export const requestListMeasurementsPaged = ({
  pages = 1,
  ...body
}: ListMeasurementsBody & { pages?: number }) =>
  createPagedApiRequest<ListMeasurementsAnswer>({
    ...toListRequest(body),
    pages,
    mergeData: (answer, page) => ({
      MeasurementList: [...answer.MeasurementList, ...page.MeasurementList],
    }),
  });

const toListRequest = ({ Order = 'ASCENDING', ...body }: ListMeasurementsBody) => ({
  target: ApiTargets.LIST_MEASUREMENTS,
  body: { ...body, Order },
  isBackground: true,
  isAlertOnError: false,
});

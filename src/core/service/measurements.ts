/*
 * Builds the calls that read measurements, either one page or several joined. Both share
 * `toListRequest` and have no action, so the measurements reach only the caller, who also has to
 * handle failures.
 */
import type { Measurement } from '../domain/measurements.ts';
import { createApiRequest, createPagedApiRequest } from './execute.ts';
import { ApiTargets, type PageParameters } from './targets.ts';

interface ListMeasurementsBody extends PageParameters {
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
    // Needs no `NextToken`: the paged request adds that of the last page read. With `pages` 3 and
    // pages of 100, 100 and 40 items, the answer holds 240, in the order they were read.
    mergeData: (answer, page) => ({
      MeasurementList: [...answer.MeasurementList, ...page.MeasurementList],
    }),
  });

/**
 * `as const` keeps the literal type, which `expects` needs as a key of the answer.
 */
const toListRequest = ({ Order = 'ASCENDING', ...body }: ListMeasurementsBody) => ({
  target: ApiTargets.LIST_MEASUREMENTS,
  expects: 'MeasurementList' as const,
  body: { ...body, Order },
  isBackground: true,
  isAlertOnError: false,
});

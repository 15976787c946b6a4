/*
 * Answers with one page of a position's recording, in either order of time. The token for the next
 * page is itself a time that narrows the range, so nothing has to be remembered between calls.
 */
import { toAssetId } from '../../src/core/domain/ids.ts';
import type { Measurement } from '../../src/core/domain/measurements.ts';
import { findAsset } from './assets.ts';
import { notFound } from './errors.ts';
import { key, number, oneOf, optional } from './input.ts';
import { operation } from './operation.ts';
import { pageInput, readPageSize, readToken, writeToken } from './paging.ts';
import { readMeasurements } from './plant/recording.ts';

/** A full page always names a next one, even if that turns out to be empty. */
export const listMeasurements = operation(
  {
    SitePath: key,
    AssetPath: key,
    FromTimeMS: optional(number),
    ToTimeMS: optional(number),
    Order: optional(oneOf('ASCENDING', 'DESCENDING')),
    ...pageInput,
  },
  {
    right: ['READ', 'MEASUREMENT'],
    run: (asked, { plant, now }) => {
      // Called only for its refusal. A position that exists but has no recording gets an empty
      // page instead.
      findAsset(plant, asked, notFound);
      const recording = plant.recordings.get(toAssetId(asked));
      const isDescending = asked.Order === 'DESCENDING';
      const next = asked.NextToken === undefined ? undefined : readToken(asked.NextToken);
      const from = Math.max(asked.FromTimeMS ?? 0, isDescending ? 0 : (next ?? 0));
      // Nothing after `now` is listed, even if `ToTimeMS` is later.
      const to = Math.min(asked.ToTimeMS ?? now, now, isDescending ? (next ?? now) : now);

      const size = readPageSize(asked.MaxResults, 50);
      const page: Measurement[] = [];
      if (recording) {
        for (const measurement of readMeasurements(recording, { from, to, isDescending })) {
          if (page.push(measurement) === size) break;
        }
      }
      const last = page.length === size ? page.at(-1) : undefined;
      // Both ends of a range are inclusive, so the next page starts one millisecond further: after
      // 1000 comes 1001, or 999 when descending. Two measurements with the same time could be torn
      // apart here and the second lost.
      const NextToken = last && writeToken(last.Timestamp + (isDescending ? -1 : 1));
      return { MeasurementList: page, NextToken };
    },
  },
);

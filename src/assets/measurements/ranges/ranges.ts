// The time that the measurement charts show. The user chooses it once for all positions.
import type { TFunction } from 'i18next';
import { useCallback, useMemo } from 'react';
import { useAppContext } from '../../../core/context/app-context.tsx';
import type { Measurement } from '../../../core/domain/measurements.ts';
import { useStoreDispatch, useStoreSelector } from '../../../core/store/hooks.ts';
import {
  type MeasurementRange,
  setMeasurementsRange as storeMeasurementsRange,
} from '../../../core/store/slices/user-settings.ts';
import type { TranslationKey } from '../../../i18n/keys.ts';
import type { ValidRangeResult } from '../../../kit/index.ts';

export type { MeasurementRange };

type RelativeRange = Extract<MeasurementRange, { type: 'relative' }>;
type AbsoluteRange = Extract<MeasurementRange, { type: 'absolute' }>;
export type RangeUnit = RelativeRange['unit'];

/** Only its time counts. */
export type FirstMeasurement = Pick<Measurement, 'Timestamp'>;

const MinuteMs = 60_000;
const HourMs = 60 * MinuteMs;
const DayMs = 24 * HourMs;
const WeekMs = 7 * DayMs;
const MonthMs = (365 / 12) * DayMs;

const UnitLengths: Record<RangeUnit, number> = {
  second: 1000,
  minute: MinuteMs,
  hour: HourMs,
  day: DayMs,
  week: WeekMs,
  month: MonthMs,
  year: 12 * MonthMs,
};

/** A range that is offered by name. */
export interface MeasurementRangeOption extends RelativeRange {
  key: string;
  shortText: TranslationKey;
  ariaLabel: TranslationKey;
}

const DefaultRange = defineOption('previous-1-day', 1, 'day', '1d');

const MeasurementRangeOptions = {
  /** For sensors that can measure every minute. */
  hours: [
    defineOption('previous-1-hour', 1, 'hour', '1h'),
    defineOption('previous-4-hour', 4, 'hour', '4h'),
  ],
  base: [
    DefaultRange,
    defineOption('previous-1-week', 1, 'week', '1w'),
    defineOption('previous-2-weeks', 2, 'week', '2w'),
    defineOption('previous-1-month', 1, 'month', '1m'),
  ],
  /** More than a phone loads. */
  long: [defineOption('previous-6-months', 6, 'month', '6m')],
} satisfies Record<string, MeasurementRangeOption[]>;

function defineOption(
  key: string,
  amount: number,
  unit: RangeUnit,
  name: '1h' | '4h' | '1d' | '1w' | '2w' | '1m' | '6m',
): MeasurementRangeOption {
  return {
    type: 'relative',
    key,
    amount,
    unit,
    shortText: `measurement.rangeButtonOptions.${name}`,
    ariaLabel: `measurement.rangeButtonLabels.${name}`,
  };
}

export function useMeasurementsRange(): {
  measurementsRange: MeasurementRange;
  /** Nothing brings the default back. */
  setMeasurementsRange: (range?: MeasurementRange | null) => void;
} {
  const dispatch = useStoreDispatch();
  const stored = useStoreSelector(({ userSettings }) => userSettings.measurementsRange);
  const setMeasurementsRange = useCallback(
    (range?: MeasurementRange | null) => {
      dispatch(storeMeasurementsRange(range ?? DefaultRange));
    },
    [dispatch],
  );
  // Older versions stored ranges whose length was left empty.
  const measurementsRange = getRangeLength(stored) > 0 && stored ? stored : DefaultRange;
  return useMemo(
    () => ({ measurementsRange, setMeasurementsRange }),
    [measurementsRange, setMeasurementsRange],
  );
}

/** The presets on offer. */
export function useRangeOptions({ isLong = false } = {}): MeasurementRangeOption[] {
  const { isFeatureFlagEnabled } = useAppContext();
  const hasHours = isFeatureFlagEnabled('sensorFrequencyMode');
  return useMemo(
    () => [
      ...(hasHours ? MeasurementRangeOptions.hours : []),
      ...MeasurementRangeOptions.base,
      ...(isLong ? MeasurementRangeOptions.long : []),
    ],
    [hasHours, isLong],
  );
}

/** In ms. */
export function getRangeLength(range?: MeasurementRange | null): number {
  if (!range) return 0;
  if (range.type === 'relative') return range.amount * UnitLengths[range.unit];
  return Date.parse(range.endDate) - Date.parse(range.startDate);
}

interface RangeQuery {
  /** In ms. */
  FromTimeMS: number;
  /** In ms; without it up to now. */
  ToTimeMS?: number;
}

/** What the service is asked for. */
export function toRangeQuery(range?: MeasurementRange | null, now = Date.now()): RangeQuery {
  if (!range) return { FromTimeMS: 0 };
  if (range.type === 'relative') return { FromTimeMS: now - getRangeLength(range) };
  return { FromTimeMS: Date.parse(range.startDate), ToTimeMS: Date.parse(range.endDate) };
}

/** What a chart spans. */
export function toRangeWindow(
  range?: MeasurementRange | null,
  now = Date.now(),
): Required<RangeQuery> {
  return { ToTimeMS: now, ...toRangeQuery(range, now) };
}

export function canStepBack(range: MeasurementRange, firstMeasurement?: FirstMeasurement): boolean {
  return (
    firstMeasurement !== undefined && toRangeQuery(range).FromTimeMS > firstMeasurement.Timestamp
  );
}

export function isRangeEnded(range: MeasurementRange): boolean {
  return range.type === 'absolute' && Date.parse(range.endDate) < Date.now();
}

/** As long a time right before the range, but none before the first measurement. */
export function getPreviousRange(
  range: MeasurementRange,
  firstMeasurement?: FirstMeasurement,
): AbsoluteRange {
  const length = getRangeLength(range);
  const start = Math.max(
    toRangeQuery(range).FromTimeMS - length,
    firstMeasurement?.Timestamp ?? Number.NEGATIVE_INFINITY,
  );
  return {
    type: 'absolute',
    startDate: new Date(start).toISOString(),
    endDate: new Date(start + length).toISOString(),
  };
}

/** As long a time right after the range. One that would reach into the future goes up to now. */
export function getNextRange(range: MeasurementRange): MeasurementRange | undefined {
  if (range.type === 'relative') return undefined;
  const length = getRangeLength(range);
  const end = Date.parse(range.endDate) + length;
  if (end < Date.now()) {
    return { type: 'absolute', startDate: range.endDate, endDate: new Date(end).toISOString() };
  }
  const unit = chooseUnit(length);
  const amount = Math.max(1, Math.round(length / UnitLengths[unit]));
  return { type: 'relative', amount, unit };
}

function chooseUnit(length: number): RangeUnit {
  if (length < HourMs) return 'minute';
  if (length < 2 * DayMs) return 'hour';
  if (length < 2 * WeekMs) return 'day';
  return length < MonthMs ? 'week' : 'month';
}

/** So many months, and a day, may a range have. */
const getMonthLimit = (isWebApp: boolean) => (isWebApp ? 6 : 1);

/** Returns what says why a range cannot be shown. Phones load less of it. */
export function makeRangeValidator(
  translate: (key: TranslationKey) => string,
  isWebApp: boolean,
): (range: MeasurementRange | null) => ValidRangeResult {
  const months = getMonthLimit(isWebApp);
  const refuse = (key: TranslationKey) => ({ valid: false, errorMessage: translate(key) }) as const;
  return (range) => {
    const length = getRangeLength(range);
    if (Number.isNaN(length) || (range?.type !== 'absolute' && length <= 0)) {
      return refuse('measurement.invalid_range_incomplete');
    }
    if (length <= 0) return refuse('measurement.invalid_range_end_before_start');
    if (length > months * MonthMs + DayMs && !isWithinCalendarMonths(range, months)) {
      return refuse(
        isWebApp
          ? 'measurement.invalid_range_too_large'
          : 'measurement.invalid_range_too_large_one_month',
      );
    }
    return { valid: true };
  };
}

/** From July to December there are 184 days, which is more than half a year. */
function isWithinCalendarMonths(range: MeasurementRange | null, months: number): boolean {
  if (range?.type !== 'absolute') return false;
  const latestEnd = new Date(range.startDate);
  latestEnd.setMonth(latestEnd.getMonth() + months, latestEnd.getDate() + 1);
  return Date.parse(range.endDate) <= latestEnd.getTime();
}

/** Returns whether a day, given as its start, may be picked. */
export function makeDateEnabledTest(firstMeasurement?: FirstMeasurement): (day: Date) => boolean {
  if (!firstMeasurement) return () => true;
  return (day) => day.getTime() >= firstMeasurement.Timestamp && day.getTime() <= Date.now();
}

/** "hours", for 4 of them. */
export function makeUnitFormatter(
  translate: TFunction,
): (unit: RangeUnit, count: number) => string {
  return (unit, count) => translate(`measurement.date_range_picker.${unit}`, { count });
}

/** Also lights up for a range that only happens to be as long. */
export function isRangeOptionActive(
  option: Pick<RelativeRange, 'amount' | 'unit'>,
  range: MeasurementRange,
): boolean {
  return range.type === 'relative' && range.amount === option.amount && range.unit === option.unit;
}

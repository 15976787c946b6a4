/*
 * Combines a date range picker with two buttons that step back and forth by the length of the
 * current range. It keeps no range of its own: the picker and both buttons report to
 * `setMeasurementsRange` and are drawn from `measurementsRange`. Whether it runs in the native app
 * decides the presets, the longest range accepted and the text that explains this limit, so the
 * three have to change together.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../../core/context/app-context.tsx';
import { isNativeApp } from '../../../core/platform/platform.ts';
import { DateRangePicker, type DateRangePickerProps } from '../../../kit/index.ts';
import { AppButton } from '../../../widgets/buttons/AppButton.tsx';
import styles from './measurement-range-picker.module.css';
import {
  canStepBack,
  type FirstMeasurement,
  getNextRange,
  getPreviousRange,
  isRangeEnded,
  type MeasurementRange,
  makeDateEnabledTest,
  makeRangeValidator,
  makeUnitFormatter,
  useRangeOptions,
} from './ranges.ts';

interface MeasurementRangePickerProps {
  measurementsRange: MeasurementRange;
  /**
   * Null and undefined are allowed because the picker's value is passed on as it is. The setter of
   * `useMeasurementsRange` turns either into the default range.
   */
  setMeasurementsRange: (range?: MeasurementRange | null) => void;
  /**
   * Bounds the days that can be picked and the steps back. While it is undefined the two differ:
   * every day can be picked, but there is no stepping back.
   */
  firstMeasurement?: FirstMeasurement;
  ariaLabelledby?: string;
}

/** Chooses what the charts show, and goes back and forth in it. */
export function MeasurementRangePicker({
  measurementsRange,
  setMeasurementsRange,
  firstMeasurement,
  ariaLabelledby,
}: MeasurementRangePickerProps) {
  const { t } = useTranslation();
  const { userPreferences } = useAppContext();
  // One flag for presets, validator and texts. The web app accepts ranges of up to 6 months, the
  // native app of up to one, each with a day to spare.
  const isWebApp = !isNativeApp();
  // The preset of 6 months is offered only where the validator accepts it. It counts as 182.5
  // days, below the web limit of 183.5; in the native app it would be refused.
  const relativeOptions = useRangeOptions({ isLong: isWebApp });
  // Some of the props below call hooks. They have to run on every render and in the same order, so
  // this element must not be put behind a condition or an early return. The memoized functions
  // keep their identity until the language, the platform or the first measurement changes.
  return (
    <div className={styles.row}>
      <DateRangePicker
        className={styles.picker}
        value={measurementsRange}
        relativeOptions={relativeOptions}
        isValidRange={useMemo(() => makeRangeValidator(t, isWebApp), [t, isWebApp])}
        isDateEnabled={useMemo(() => makeDateEnabledTest(firstMeasurement), [firstMeasurement])}
        locale={userPreferences.language}
        placeholder={t('measurement.date_range_picker.placeholder')}
        ariaLabelledby={ariaLabelledby}
        i18nStrings={usePickerTexts(isWebApp)}
        onChange={({ detail }) => setMeasurementsRange(detail.value)}
      />
      <AppButton
        iconName="angle-left"
        ariaLabel={t('measurement.fullscreen_chart.previous_button')}
        disabled={!canStepBack(measurementsRange, firstMeasurement)}
        onClick={() => setMeasurementsRange(getPreviousRange(measurementsRange, firstMeasurement))}
      />
      <AppButton
        iconName="angle-right"
        ariaLabel={t('measurement.fullscreen_chart.next_button')}
        disabled={!isRangeEnded(measurementsRange)}
        onClick={() => setMeasurementsRange(getNextRange(measurementsRange))}
      />
    </div>
  );
}

/**
 * Collects the picker's texts. Only the constraint text depends on the platform, and it has to
 * name the same limit that `makeRangeValidator` enforces.
 */
function usePickerTexts(isWebApp: boolean): DateRangePickerProps['i18nStrings'] {
  const { t } = useTranslation();
  // The object is rebuilt when `t` changes, as it does with the language, and otherwise stays the
  // same one between renders.
  return useMemo(() => {
    // Used twice: by the picker itself and within the sentence for a relative range, so that both
    // name a unit alike.
    const formatUnit = makeUnitFormatter(t);
    return {
      todayAriaLabel: t('measurement.date_range_picker.today'),
      nextMonthAriaLabel: t('measurement.date_range_picker.next_month'),
      previousMonthAriaLabel: t('measurement.date_range_picker.previous_month'),
      customRelativeRangeDurationLabel: t('measurement.date_range_picker.duration'),
      customRelativeRangeDurationPlaceholder: t(
        'measurement.date_range_picker.duration_placeholder',
      ),
      customRelativeRangeOptionLabel: t('measurement.date_range_picker.option_label'),
      customRelativeRangeOptionDescription: t('measurement.date_range_picker.option_description'),
      customRelativeRangeUnitLabel: t('measurement.date_range_picker.unit_label'),
      dateTimeConstraintText: t(
        isWebApp
          ? 'measurement.date_range_picker.time_constraint'
          : 'measurement.date_range_picker.time_constraint_one_month',
      ),
      relativeModeTitle: t('measurement.date_range_picker.relative_range'),
      absoluteModeTitle: t('measurement.date_range_picker.absolute_range'),
      relativeRangeSelectionHeading: t(
        'measurement.date_range_picker.relative_range_selection_heading',
      ),
      startDateLabel: t('measurement.date_range_picker.start_date_label'),
      endDateLabel: t('measurement.date_range_picker.end_date_label'),
      startTimeLabel: t('measurement.date_range_picker.start_time_label'),
      endTimeLabel: t('measurement.date_range_picker.end_time_label'),
      clearButtonLabel: t('measurement.date_range_picker.clear_button_label'),
      cancelButtonLabel: t('measurement.date_range_picker.cancel_button_label'),
      applyButtonLabel: t('measurement.date_range_picker.apply_button_label'),
      formatUnit,
      // The count goes in twice. For 4 hours `formatUnit` first picks the plural of the unit, then
      // the sentence gets that word along with the 4. Weeks have a sentence of their own, for
      // languages where the words around the unit have to differ.
      formatRelativeRange: ({ amount, unit }) =>
        t(
          unit === 'week'
            ? 'measurement.date_range_picker.relative_range_format_week'
            : 'measurement.date_range_picker.relative_range_format',
          { count: amount, unit: formatUnit(unit, amount) },
        ),
    };
  }, [t, isWebApp]);
}

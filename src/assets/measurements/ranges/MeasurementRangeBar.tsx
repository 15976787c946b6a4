/*
 * Shows a row with the dates of the loaded data and two buttons that step through time; its
 * calendar button puts a list of presets in their place. The range is not kept here: a choice or a
 * step goes out through `setMeasurementsRange`, and the bar follows the `measurementsRange` that
 * comes back as a prop. Its own state is only whether the list is open. The functions of
 * `ranges.ts` work out the steps and their limits, while the visible dates and the spoken values
 * come from the measurements, which may cover less time than the range.
 */
import clsx from 'clsx';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { formatDate } from '../../../core/domain/dates.ts';
import type {
  FeatureTable,
  MeasurementFeature,
  MeasurementPoint,
} from '../../../core/domain/measurements.ts';
import type { FocusHandle } from '../../../kit/foundation/base/refs.ts';
import { AppButton } from '../../../widgets/buttons/AppButton.tsx';
import { UnstyledButton } from '../../../widgets/buttons/UnstyledButton.tsx';
import { BackButtonLayer } from '../../../widgets/dialogs/BackButtonLayer.tsx';
import { VisuallyHidden } from '../../../widgets/VisuallyHidden.tsx';
import styles from './measurement-range-bar.module.css';
import {
  canStepBack,
  type FirstMeasurement,
  getNextRange,
  getPreviousRange,
  isRangeEnded,
  isRangeOptionActive,
  type MeasurementRange,
  type MeasurementRangeOption,
  useRangeOptions,
} from './ranges.ts';

interface MeasurementRangeBarProps {
  measurementsRange: MeasurementRange;
  /**
   * The setter of `useMeasurementsRange` fits here: it takes null or undefined as a wish for the
   * default of one day. `getNextRange` gives undefined for a relative range, but the button that
   * calls it is disabled then.
   */
  setMeasurementsRange: (range?: MeasurementRange | null) => void;
  /**
   * As long as it is undefined, `canStepBack` says no and the back button stays disabled.
   */
  firstMeasurement?: FirstMeasurement;
  /** Those loaded, the oldest first. */
  measurements: readonly MeasurementPoint[];
  /** Those that the page shows. */
  tabFeatures: readonly MeasurementFeature[];
  /**
   * Gives the spoken values their title and unit, looked up by the name of the feature.
   */
  features: FeatureTable;
}

/** Chooses what the charts of a phone show, and goes back and forth in it. */
export function MeasurementRangeBar({
  measurementsRange,
  setMeasurementsRange,
  firstMeasurement,
  measurements,
  tabFeatures,
  features,
}: MeasurementRangeBarProps) {
  const { t } = useTranslation();
  // Drives three things at once: the expanded state that the button announces, the layer that
  // closes the list on "back", and whether the list or the dates and step buttons are rendered.
  const [isListOpen, setIsListOpen] = useState(false);
  // The chosen option vanishes together with the list. Without a way back to this button, which is
  // rendered in both states, the keyboard focus would be lost.
  const opener = useRef<FocusHandle>(null);
  // Without `isLong` the preset of 6 months is left out, so the longest one here is a month. That
  // is also the most `makeRangeValidator` lets through for a phone.
  const options = useRangeOptions();
  return (
    <div className={styles.bar}>
      <RangeStatus options={options} range={measurementsRange} />
      <NewestValues newest={measurements.at(-1)} {...{ tabFeatures, features }} />
      <AppButton
        ref={opener}
        variant="icon"
        iconName="calendar"
        ariaLabel={t('measurement.date_range_picker.relative_range_selection_heading')}
        ariaExpanded={isListOpen}
        onClick={() => setIsListOpen(!isListOpen)}
      />
      {isListOpen && <BackButtonLayer close={() => setIsListOpen(false)} />}
      {isListOpen ? (
        <RangeList
          options={options}
          range={measurementsRange}
          onChoose={(option) => {
            // The whole option is handed on, its `key` included. `RangeStatus` needs that key to
            // name the range later.
            setMeasurementsRange(option);
            setIsListOpen(false);
            opener.current?.focus();
          }}
        />
      ) : (
        <>
          <span className={styles.dates}>{formatDates(measurements)}</span>
          <AppButton
            variant="icon"
            iconName="angle-left"
            ariaLabel={t('pagination.prev_page')}
            disabled={!canStepBack(measurementsRange, firstMeasurement)}
            onClick={() =>
              setMeasurementsRange(getPreviousRange(measurementsRange, firstMeasurement))
            }
          />
          <AppButton
            variant="icon"
            iconName="angle-right"
            ariaLabel={t('pagination.next_page')}
            disabled={!isRangeEnded(measurementsRange)}
            onClick={() => setMeasurementsRange(getNextRange(measurementsRange))}
          />
        </>
      )}
    </div>
  );
}

interface RangeListProps {
  options: readonly MeasurementRangeOption[];
  range: MeasurementRange;
  onChoose: (option: MeasurementRangeOption) => void;
}

/**
 * Marks the current preset and leaves it to `onChoose` to store the choice and close the list.
 */
function RangeList({ options, range, onChoose }: RangeListProps) {
  const { t } = useTranslation();
  return (
    <div
      role="listbox"
      className={styles.options}
      aria-label={t('measurement.date_range_picker.relative_range_selection_heading')}
    >
      {options.map((option) => {
        // Amount and unit are compared, not the key. A step forward that ends in 24 hours marks
        // nothing, although the preset of 1 day is as long; one that ends in 1 month marks that
        // preset, although the range has no key.
        const isActive = isRangeOptionActive(option, range);
        const marker = isActive ? ` ${t('measurement.rangeButtonCurrentMarker')}` : '';
        return (
          <UnstyledButton
            key={option.key}
            role="option"
            className={clsx(styles.option, isActive && styles.active)}
            aria-selected={isActive}
            aria-label={t(option.ariaLabel) + marker}
            onClick={() => onChoose(option)}
          >
            {t(option.shortText)}
          </UnstyledButton>
        );
      })}
    </div>
  );
}

/**
 * Tells screen readers which preset was chosen. It goes by the key, so absolute ranges, and
 * relative ones that came from a step forward or were entered by hand, are not announced.
 */
function RangeStatus({ options, range }: Pick<RangeListProps, 'options' | 'range'>) {
  const { t } = useTranslation();
  const chosen =
    range.type === 'relative' ? options.find(({ key }) => key === range.key) : undefined;
  if (!chosen) return null;
  const dateRangeText = t(chosen.ariaLabel);
  return (
    <LiveStatus status={t('measurement.date_range_picker.current_range_aria', { dateRangeText })} />
  );
}

/**
 * Announces the newest value of each feature on the page. A feature that the newest measurement
 * lacks is passed over, even if an older one has it; with no measurements nothing is rendered.
 */
function NewestValues({
  newest,
  tabFeatures,
  features,
}: Pick<MeasurementRangeBarProps, 'tabFeatures' | 'features'> & { newest?: MeasurementPoint }) {
  const { t } = useTranslation();
  return tabFeatures.map((name) => {
    // The values are text. A missing one is parsed as an empty text, which gives NaN, so that one
    // check covers both missing and unreadable values.
    const value = Number.parseFloat(newest?.[name] ?? '');
    if (Number.isNaN(value)) return null;
    const { titleMobile, label } = features[name];
    // The text is rounded to three digits, so 21.5 is read as 21.500 where a point is the decimal
    // sign. A change too small to alter these digits leaves the text alone and is not announced.
    const status = t('measurement.date_range_picker.last_measurement_aria', {
      value: value.toLocaleString(undefined, {
        minimumFractionDigits: 3,
        maximumFractionDigits: 3,
      }),
      feature: titleMobile,
      unit: label.value,
    });
    return <LiveStatus key={name} status={status} />;
  });
}

/** Read out when it changes, as soon as the screen reader has a pause. */
function LiveStatus({ status }: { status: string }) {
  // The element has to stay mounted while its text changes, since screen readers watch live
  // regions that already exist and may miss one that appears with its text.
  return (
    <VisuallyHidden>
      <span role="status" aria-live="polite">
        {status}
      </span>
    </VisuallyHidden>
  );
}

/** From the first to the last day with data. */
function formatDates(measurements: readonly MeasurementPoint[]): string {
  // A single measurement is both the first and the last; without any, both entries are undefined.
  const days = [measurements[0], measurements.at(-1)].map(
    (it) => it && formatDate(new Date(it.Timestamp)),
  );
  // The set keeps the order and drops a repeated day, so data from one day gives one date instead
  // of the same date twice. No data gives an empty text.
  return [...new Set(days)].filter(Boolean).join(' - ');
}

/*
 * Lays out the date and time fields for the start and the end of a range and keeps no state of its
 * own. Each text comes in as a prop, and each edit goes out through the callback for that one
 * part. The owner has to pass the new text back in for the fields to stay in step.
 */
import { DateInputCore } from '../date-input/DateInputCore.tsx';
import { FormFieldCore } from '../form-field/FormFieldCore.tsx';
import type { TimeFormat } from '../time-input/TimeInput.tsx';
import { TimeInputCore } from '../time-input/TimeInputCore.tsx';
import styles from './date-range-picker.module.css';
import type { DateRangePickerTexts } from './range-texts.ts';

interface DateTimeRangeInputsProps {
  startDate: string;
  onChangeStartDate: (date: string) => void;
  startTime: string;
  onChangeStartTime: (time: string) => void;
  endDate: string;
  onChangeEndDate: (date: string) => void;
  endTime: string;
  onChangeEndTime: (time: string) => void;
  i18nStrings: DateRangePickerTexts;
  /**
   * Leaves out both time fields. The times are still passed in, but they are neither shown nor
   * changed here.
   */
  dateOnly: boolean;
  /**
   * Serves as the format and, letter for letter, as the placeholder: with 'hh:mm:ss' an empty time
   * field shows "hh:mm:ss".
   */
  timeInputFormat: TimeFormat;
}

/** The fields in which the two ends of a range are typed. */
export function DateTimeRangeInputs({
  startDate,
  onChangeStartDate,
  startTime,
  onChangeStartTime,
  endDate,
  onChangeEndDate,
  endTime,
  onChangeEndTime,
  i18nStrings: texts,
  dateOnly,
  timeInputFormat,
}: DateTimeRangeInputsProps) {
  // The outer form field carries the constraint text for the whole group, while each input has a
  // form field of its own for its label. A wrapper around each end keeps its date and time
  // together. The ends aren't compared here: an end before the start is passed on like any other
  // edit.
  return (
    <FormFieldCore constraintText={texts.dateTimeConstraintText} stretch>
      <div className={styles['date-and-time-container']}>
        <div className={styles['date-and-time-wrapper']}>
          <FormFieldCore label={texts.startDateLabel} stretch>
            <DateInputCore
              className={styles['start-date-input']}
              value={startDate}
              placeholder="YYYY/MM/DD"
              onChange={(event) => onChangeStartDate(event.detail.value)}
            />
          </FormFieldCore>
          {!dateOnly && (
            <FormFieldCore label={texts.startTimeLabel} stretch>
              <TimeInputCore
                className={styles['start-time-input']}
                value={startTime}
                format={timeInputFormat}
                placeholder={timeInputFormat}
                onChange={(event) => onChangeStartTime(event.detail.value)}
              />
            </FormFieldCore>
          )}
        </div>
        <div className={styles['date-and-time-wrapper']}>
          <FormFieldCore label={texts.endDateLabel} stretch>
            <DateInputCore
              className={styles['end-date-input']}
              value={endDate}
              placeholder="YYYY/MM/DD"
              onChange={(event) => onChangeEndDate(event.detail.value)}
            />
          </FormFieldCore>
          {!dateOnly && (
            <FormFieldCore label={texts.endTimeLabel} stretch>
              <TimeInputCore
                className={styles['end-time-input']}
                value={endTime}
                format={timeInputFormat}
                placeholder={timeInputFormat}
                onChange={(event) => onChangeEndTime(event.detail.value)}
              />
            </FormFieldCore>
          )}
        </div>
      </div>
    </FormFieldCore>
  );
}

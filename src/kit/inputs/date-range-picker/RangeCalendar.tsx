/*
 * Draws the month of `baseDate`, with the month before it unless there is a single grid, and lets
 * the keyboard move through the days. The owner holds the base month, the focused day and the
 * selection; the only state here is whether the focus is inside. A key that moves reports a new
 * focused day, and a new month if needed, and after the next render an effect focuses the cell.
 * Both grids share the same range ends and cell ref, so a range can run across the two months.
 */
import { type FocusEvent, type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { containsNode } from '../../foundation/base/elements.ts';
import { addMonths, type DateTest, startOfMonth } from '../dates/calendar-days.ts';
import { useDateCache } from '../dates/date-cache.ts';
import { handleDayKey } from '../dates/day-keys.ts';
import styles from './date-range-picker.module.css';
import { RangeCalendarGrid } from './RangeCalendarGrid.tsx';
import { baseDateFrom, isInShownMonths } from './shown-months.ts';

interface RangeCalendarProps {
  baseDate: Date;
  selectedStartDate: Date | null;
  selectedEndDate: Date | null;
  /** Where the keyboard stands, or enters. */
  focusedDate: Date | null;
  onFocusedDateChange: (date: Date) => void;
  isDateEnabled: DateTest;
  isSingleGrid: boolean;
  onSelectDate: (date: Date) => void;
  onChangeMonth: (date: Date) => void;
  locale: string;
  startOfWeek: number;
  todayAriaLabel?: string;
  /**
   * Has to match the prefix given to the header, whose month names label the grids.
   */
  headingIdPrefix: string;
}

/** Two months side by side, or one, in which a range is picked. */
export function RangeCalendar({
  baseDate,
  selectedStartDate,
  selectedEndDate,
  onFocusedDateChange,
  isSingleGrid,
  onChangeMonth,
  headingIdPrefix,
  ...props
}: RangeCalendarProps) {
  const cacheDate = useDateCache();
  // The effect below compares by identity. A new `Date` for the same day would set the focus
  // again, which the cached one avoids.
  const focusedDate = props.focusedDate && cacheDate(props.focusedDate);
  const focusedDateRef = useRef<HTMLTableCellElement>(null);
  const [isGridFocused, setIsGridFocused] = useState(false);
  // The focus follows the day only while it is already in the grids, so a change made elsewhere
  // doesn't pull it in.
  useEffect(() => {
    if (isGridFocused && focusedDate) focusedDateRef.current?.focus();
  }, [isGridFocused, focusedDate]);

  const pressKey = (press: KeyboardEvent) =>
    handleDayKey(press, {
      date: focusedDate,
      isDateEnabled: props.isDateEnabled,
      onSelect: props.onSelectDate,
      onMove: (date) => {
        // With May as the base, April and May are on show. Moving from 31 May to 1 June makes June
        // the base, and May goes to the left.
        if (!isInShownMonths(date, baseDate, isSingleGrid)) {
          // A later month comes in on the right, an earlier one on the left.
          onChangeMonth(date < baseDate ? baseDateFrom(date, isSingleGrid) : startOfMonth(date));
        }
        onFocusedDateChange(date);
      },
    });

  // Until the range has both ends, it is drawn as far as the focus.
  const isRangeDrawn = (selectedStartDate && selectedEndDate) || isGridFocused;
  // A missing end is replaced by the focused day, and sorting puts the two in order: a start on 10
  // May with the focus on 6 May is drawn from 6 to 10 May. With no dates at all the list is empty
  // and both range ends become null.
  const ends = [selectedStartDate ?? focusedDate, selectedEndDate ?? focusedDate]
    .filter((date) => date !== null)
    .sort((one, other) => one.getTime() - other.getTime());
  const grid = {
    ...props,
    ...{ selectedStartDate, selectedEndDate, focusedDate, focusedDateRef, onFocusedDateChange },
    rangeStartDate: (isRangeDrawn && ends[0]) || null,
    rangeEndDate: (isRangeDrawn && ends.at(-1)) || null,
    onGridKeyDownHandler: pressKey,
  };
  // In React a blur also arrives here when the focus goes from one day to another. `relatedTarget`
  // is the element that receives it, so the flag stays true as long as that lies inside.
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only hears of the focus moving inside
    <div
      className={styles['calendar-grids']}
      onFocus={() => setIsGridFocused(true)}
      onBlur={({ currentTarget, relatedTarget }: FocusEvent) =>
        setIsGridFocused(containsNode(currentTarget, relatedTarget))
      }
    >
      {!isSingleGrid && (
        <RangeCalendarGrid
          {...grid}
          baseDate={addMonths(baseDate, -1)}
          className={styles['first-grid']}
          ariaLabelledby={`${headingIdPrefix}-prevmonth`}
        />
      )}
      <RangeCalendarGrid
        {...grid}
        baseDate={baseDate}
        className={styles['second-grid']}
        ariaLabelledby={`${headingIdPrefix}-currentmonth`}
      />
    </div>
  );
}

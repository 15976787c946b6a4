/*
 * Turns key presses in a month's grid into calls to the owner, which holds the focused day and is
 * told of a move or a choice. Arrow keys look up a step function that skips days that can't be
 * chosen.
 */
import type { KeyboardEvent } from 'react';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import {
  type DateTest,
  nextEnabledDate,
  nextEnabledDateByWeek,
  previousEnabledDate,
  previousEnabledDateByWeek,
} from './calendar-days.ts';

const arrowSteps: Partial<Record<number, (date: Date, test: DateTest) => Date>> = {
  [KeyboardKeyCodes.right]: nextEnabledDate,
  [KeyboardKeyCodes.left]: previousEnabledDate,
  [KeyboardKeyCodes.down]: nextEnabledDateByWeek,
  [KeyboardKeyCodes.up]: previousEnabledDateByWeek,
};

interface DayKeyOptions {
  /** Where the keyboard stands. */
  date: Date | null;
  isDateEnabled: DateTest;
  onSelect: (date: Date) => void;
  onMove: (date: Date) => void;
}

/** The keys of a month's grid: the arrows move, Space and Enter choose. */
export function handleDayKey(
  press: KeyboardEvent,
  { date, isDateEnabled, onSelect, onMove }: DayKeyOptions,
) {
  const isSelecting =
    press.keyCode === KeyboardKeyCodes.space || press.keyCode === KeyboardKeyCodes.enter;
  const step = arrowSteps[press.keyCode];
  if (!date || !(isSelecting || step)) return;
  // Comes after the guard, so other keys keep their usual effect; without it, arrows and Space
  // would also scroll the page.
  press.preventDefault();
  if (step) onMove(step(date, isDateEnabled));
  else onSelect(date);
}

/*
 * Moves the focus between editable cells by reading the table's DOM alone. The attribute
 * `data-inline-editing-active` marks an editable cell whatever its value; "true" means that its
 * editor is open, and then the arrow keys are left alone. Sideways, other cells are skipped; up
 * and down, only the adjacent row is tried.
 */
import type { KeyboardEvent } from 'react';
import { scrollIntoViewNearest } from '../../../foundation/base/elements.ts';
import { KeyboardKeyCodes } from '../../../foundation/base/keys.ts';
import { isPressInside } from '../../../foundation/base/presses.ts';

const { up, down, left, right } = KeyboardKeyCodes;

/** Rows, then columns. */
const Steps: Record<number, [number, number] | undefined> = {
  [up]: [-1, 0],
  [down]: [1, 0],
  [left]: [0, -1],
  [right]: [0, 1],
};

/** With the arrow keys the focus goes from one editable cell to the next, over all others. */
export function moveBetweenEditableCells(press: KeyboardEvent<HTMLTableElement>) {
  if (!isPressInside(press)) return;
  const step = Steps[press.keyCode];
  const table = press.currentTarget;
  const start = (press.target as Element).closest<HTMLTableCellElement>('td, th');
  const row = start?.parentElement;
  if (!step || !start || !isEditable(start) || !(row instanceof HTMLTableRowElement)) return;
  if (table.querySelector('[data-inline-editing-active="true"]')) return;
  press.preventDefault();

  const [rowStep, columnStep] = step;
  const cells = table.rows[row.rowIndex + rowStep]?.cells;
  let index = start.cellIndex + columnStep;
  // With a `columnStep` of 0 the index would never change and the loop not end. From index 1 a
  // step right passes a plain cell at 2 and stops at 3.
  while (columnStep && cells?.[index] && !isEditable(cells[index])) index += columnStep;
  const target = cells?.[index];
  if (!isEditable(target)) return;
  [...(target?.querySelectorAll('button') ?? [])].at(-1)?.focus();
  scrollIntoViewNearest(target);
}

/** Only editable cells bear the mark. */
function isEditable(cell: Element | undefined): boolean {
  return !!cell?.hasAttribute('data-inline-editing-active');
}

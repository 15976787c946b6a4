import { type KeyboardEvent, type MouseEvent, memo, type ReactNode } from 'react';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import { CheckboxCore } from '../../inputs/checkbox/CheckboxCore.tsx';
import { RadioButton } from '../../inputs/radio-group/RadioButton.tsx';
import styles from './selection-control.module.css';
import type { SelectionType } from './use-selection.ts';

interface SelectionControlProps<Item> {
  /** Missing when it selects all. */
  item?: Item;
  selectionType: SelectionType;
  /** The radio buttons of one collection share it. */
  name: string;
  checked: boolean;
  indeterminate?: boolean;
  disabled: boolean;
  ariaLabel: string | undefined;
  onChange: (item: Item) => void;
  /** Hears of the shift key before each change. */
  onShiftToggle: (isPressed: boolean) => void;
  tabIndex?: number;
  /** In the copy of a head row: the control of the real one that has the focus. */
  focusedComponent?: string | null;
}

const FocusId = 'selection-control';

/**
 * Selects one item, or all. It fills the cell that it stands in. The up and down keys go to the next
 * check box of the collection, whose elements bear "data-selection-root" and "data-selection-item".
 * There may be thousands: a press draws only those anew that it changes.
 */
export const SelectionControl = memo(function SelectionControl<Item>({
  item,
  selectionType,
  indeterminate,
  ariaLabel,
  onShiftToggle,
  tabIndex,
  focusedComponent,
  onChange,
  ...state
}: SelectionControlProps<Item>) {
  const controlId = useGeneratedId();
  const isMulti = selectionType === 'multi';
  const control = { ...state, controlId, onChange: () => onChange(item as Item) };
  const reportShift = (event: KeyboardEvent | MouseEvent) => onShiftToggle(event.shiftKey);
  return (
    <>
      <label
        htmlFor={controlId}
        aria-label={ariaLabel}
        title={ariaLabel}
        className={styles.label}
        {...(isMulti && {
          onMouseDown: (press) => {
            reportShift(press);
            // With the shift key it would mark text.
            press.preventDefault();
          },
          onMouseUp: reportShift,
          onKeyDown: (press) => {
            reportShift(press);
            moveFocus(press);
          },
          onKeyUp: reportShift,
        })}
      >
        {isMulti ? (
          <CheckboxCore
            {...control}
            indeterminate={indeterminate}
            tabIndex={tabIndex}
            showOutline={focusedComponent === FocusId}
            data-focus-id={FocusId}
          />
        ) : (
          <RadioButton {...control} value="" />
        )}
      </label>
      {/* The label covers the cell; this makes the cell as high as a line. */}
      <span className={styles.stud} aria-hidden="true">
        &nbsp;
      </span>
    </>
  );
}) as <Item>(props: SelectionControlProps<Item>) => ReactNode;

function moveFocus(press: KeyboardEvent<HTMLElement>) {
  const step = { [KeyboardKeyCodes.up]: -1, [KeyboardKeyCodes.down]: 1 }[press.keyCode];
  const root = press.currentTarget.closest('[data-selection-root]');
  if (!step || !root) return;
  press.preventDefault();
  const controls = [
    ...root.querySelectorAll<HTMLInputElement>(`[data-selection-item] .${styles.label} input`),
  ];
  const position = controls.findIndex((it) => press.currentTarget.contains(it));
  const following = step > 0 ? controls.slice(position + 1) : controls.slice(0, position).reverse();
  following.find((it) => !it.disabled)?.focus();
}

/*
 * Draws the form that edits one cell and takes its value from entry through validation to saving.
 * The value is kept in local state and also as a draft in the shared editing store, so it can
 * outlast this component. A submit waits for the store to save, then drops the draft and completes
 * the edit. Cancelling drops the draft too, while a click outside closes the editor and leaves it.
 * During a save, changes, cancelling and further submits have no effect.
 */
import {
  type FormEvent,
  type KeyboardEvent,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { AriaLiveAnnouncer } from '../../../foundation/base/announcer.tsx';
import { useLatestCallback } from '../../../foundation/base/callbacks.ts';
import { containsNode, scrollIntoViewNearest } from '../../../foundation/base/elements.ts';
import { FocusTrap, type FocusTrapHandle, isFocusFree } from '../../../foundation/base/focus.tsx';
import { KeyboardKeyCodes } from '../../../foundation/base/keys.ts';
import { useClickOutside } from '../../../foundation/base/presses.ts';
import { useReactiveStoreSelector } from '../../../foundation/base/store.ts';
import { useComponentStrings } from '../../../foundation/base/strings.ts';
import { ButtonCore } from '../../../foundation/button/ButtonCore.tsx';
import { FormFieldCore } from '../../../inputs/form-field/FormFieldCore.tsx';
import type { ColumnDefinition, EditConfig } from '../columns.ts';
import type { TableProps } from '../Table.tsx';
import { type CellEditing, type CellId, isSameCell } from './cell-editing.ts';
import styles from './editing.module.css';

export interface EditableCellProps<Item> {
  item: Item;
  column: ColumnDefinition<Item>;
  editConfig: EditConfig<Item>;
  cell: CellId;
  editing: CellEditing<Item>;
  ariaLabels: TableProps<Item>['ariaLabels'];
}

/** The form that stands in a cell while its value is edited. */
export function InlineCellEditor<Item>(props: EditableCellProps<Item>) {
  const { column, editConfig, cell, editing, ariaLabels } = props;
  // As long as the store holds an edited item, a new `item` prop doesn't change what is being
  // edited or validated.
  const item = editing.get().editedItem ?? props.item;
  const strings = useComponentStrings('table');
  const root = useRef<HTMLDivElement>(null);
  const trap = useRef<FocusTrapHandle>(null);
  // The draft is read only when the editor appears. From then on `setValue` writes to both places,
  // which keeps them in step.
  const [currentValue, setCurrentValue] = useState(() => editing.getDraft(item, cell));
  const isSubmitting = useReactiveStoreSelector(editing, (it) => !!it.isSubmitting);
  // Worked out on each render, so `validation` also runs before anything was entered and must cope
  // with undefined.
  const errorText = editConfig.validation?.(item, currentValue);

  const setValue = (value: unknown) => {
    // What is being saved can't change any more.
    if (isSubmitting) return;
    setCurrentValue(value);
    editing.keepDraft(item, cell, value);
  };
  // An undefined value stands for no draft. The callback is registered with the store below, and
  // it has to drop the draft of the present item and cell, not of those at the time of
  // registering.
  const dropDraft = useLatestCallback(() => editing.keepDraft(item, cell, undefined));
  useEffect(() => editing.registerEditor({ dropDraft }), [editing, dropDraft]);

  // It also appears when its row comes back; by then the user may type elsewhere.
  useLayoutEffect(() => {
    // A function, because it is asked again after `focusFirst` may have moved the focus.
    const hasFocus = () => containsNode(root.current, document.activeElement);
    if (!hasFocus() && isFocusFree(root.current)) trap.current?.focusFirst();
    // With the field, its buttons come into view.
    if (hasFocus()) scrollIntoViewNearest(root.current?.firstElementChild);
  }, []);

  const submit = async (event: FormEvent) => {
    // Without this the browser would send the form itself and leave the page.
    event.preventDefault();
    // The table may stand in a form of its owner's.
    event.stopPropagation();
    if (isSubmitting) return;
    // Nothing was entered, so the edit closes without a save. Only undefined counts as nothing: 0,
    // false and null go on to validation and are saved.
    if (currentValue === undefined) {
      editing.completeEdit(cell);
      return;
    }
    // The form stays open with its message, and the focus returns to the first control.
    if (errorText) {
      trap.current?.focusFirst();
      return;
    }
    try {
      await editing.submitEdit(item, column, currentValue);
    } catch {
      // After a failed save the value and its draft are kept, so the user can submit again. The
      // focus is fetched back only if it is free, as the user may have moved on during the wait.
      if (isFocusFree(root.current)) trap.current?.focusFirst();
      return;
    }
    // The draft goes once the save has succeeded, whether or not this cell is still the edited
    // one; otherwise the saved value would come up as unsaved input at the next edit.
    setCurrentValue(undefined);
    dropDraft();
    // The owner may have closed the editor meanwhile.
    if (isSameCell(editing.get().editedCell, cell)) editing.completeEdit(cell);
  };
  const cancel = () => {
    // The draft is dropped only if `completeEdit` reports success, so a refused cancel loses no
    // input.
    if (!isSubmitting && editing.completeEdit(cell, { isCancelled: true })) dropDraft();
  };
  // What was typed is there again when the user comes back to the cell.
  useClickOutside(root, !isSubmitting, () =>
    editing.completeEdit(cell, { isCancelled: true, keepsFocus: false }),
  );

  const cancelByKey = (press: KeyboardEvent) => {
    if (press.keyCode !== KeyboardKeyCodes.escape) return;
    // A dialog around the table stays open.
    press.stopPropagation();
    // During a save this does nothing, yet the key press is still kept from rising further.
    cancel();
  };
  return (
    <FocusTrap ref={trap} className={styles['focus-trap']}>
      <div
        ref={root}
        role="dialog"
        aria-label={ariaLabels?.activateEditLabel?.(column, item)}
        className={styles.editor}
        onKeyDown={cancelByKey}
      >
        <form
          className={styles['body-cell-editor-form']}
          data-inline-editing-submitting={isSubmitting || undefined}
          // A browser lets this event rise no further than to a form around the table.
          onSubmitCapture={submit}
        >
          <FormFieldCore
            stretch
            label={editConfig.ariaLabel}
            __hideLabel
            __disableGutters
            constraintText={editConfig.constraintText}
            errorText={errorText}
            i18nStrings={{ errorIconAriaLabel: editConfig.errorIconAriaLabel }}
          >
            <div className={styles['body-cell-editor-row']}>
              <div className={styles['body-cell-editor-control']}>
                {editConfig.editingCell(item, { currentValue, setValue })}
              </div>
              <span className={styles['body-cell-editor-buttons']}>
                {!isSubmitting && (
                  <ButtonCore
                    variant="inline-icon"
                    iconName="close"
                    formAction="none"
                    ariaLabel={ariaLabels?.cancelEditLabel?.(column)}
                    onClick={cancel}
                  />
                )}
                <ButtonCore
                  variant="inline-icon"
                  iconName="check"
                  loading={isSubmitting}
                  ariaLabel={ariaLabels?.submitEditLabel?.(column)}
                />
              </span>
            </div>
          </FormFieldCore>
          <AriaLiveAnnouncer>
            {isSubmitting &&
              strings('ariaLabels.submittingEditText', ariaLabels?.submittingEditText?.(column))}
          </AriaLiveAnnouncer>
        </form>
      </div>
    </FocusTrap>
  );
}

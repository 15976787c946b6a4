import { type FormEvent, type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { AriaLiveAnnouncer } from '../../../foundation/base/announcer.tsx';
import { useLatestCallback } from '../../../foundation/base/callbacks.ts';
import { containsAcrossPortals } from '../../../foundation/base/elements.ts';
import { FocusTrap, type FocusTrapHandle } from '../../../foundation/base/focus.tsx';
import { KeyboardKeyCodes } from '../../../foundation/base/keys.ts';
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

interface InlineCellEditorProps<Item> extends EditableCellProps<Item> {
  /** The editor is about to close; the focus goes back to the cell unless it has gone elsewhere. */
  onEditEnd: (end: { takesFocus: boolean }) => void;
}

/** The form that stands in a cell while its value is edited. */
export function InlineCellEditor<Item>(props: InlineCellEditorProps<Item>) {
  const { item, column, editConfig, cell, editing, ariaLabels, onEditEnd } = props;
  const strings = useComponentStrings('table');
  const root = useRef<HTMLDivElement>(null);
  const trap = useRef<FocusTrapHandle>(null);
  const [currentValue, setCurrentValue] = useState(() => editing.getDraft(item, cell));
  const [isSubmitting, setIsSubmitting] = useState(false);

  const setValue = (value: unknown) => {
    // What is being saved can't change any more.
    if (isSubmitting) return;
    setCurrentValue(value);
    editing.keepDraft(item, cell, value);
  };
  const dropDraft = useLatestCallback(() => editing.keepDraft(item, cell, undefined));
  useEffect(() => editing.registerEditor({ dropDraft }), [editing, dropDraft]);

  const end = (isCancelled: boolean, takesFocus = true) => {
    onEditEnd({ takesFocus });
    return editing.completeEdit(cell, isCancelled);
  };
  const submit = async (event: FormEvent) => {
    event.preventDefault();
    // The table may stand in a form of its owner's.
    event.stopPropagation();
    if (isSubmitting) return;
    if (currentValue === undefined) {
      end(false);
      return;
    }
    setIsSubmitting(true);
    try {
      await editing.submitEdit(item, column, currentValue);
    } catch {
      setIsSubmitting(false);
      trap.current?.focusFirst();
      return;
    }
    setIsSubmitting(false);
    setCurrentValue(undefined);
    dropDraft();
    // The owner may have closed the editor meanwhile.
    if (isSameCell(editing.get().editedCell, cell)) end(false);
  };
  const cancel = () => {
    if (!isSubmitting && end(true)) dropDraft();
  };
  // What was typed is there again when the user comes back to the cell.
  useClickOutside(root, () => !isSubmitting && end(true, false));

  const cancelByKey = (press: KeyboardEvent) => {
    if (press.keyCode !== KeyboardKeyCodes.escape) return;
    // A dialog around the table stays open.
    press.stopPropagation();
    cancel();
  };
  return (
    <FocusTrap ref={trap} autoFocus className={styles['focus-trap']}>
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
          onSubmit={submit}
        >
          <FormFieldCore
            stretch
            label={editConfig.ariaLabel}
            __hideLabel
            __disableGutters
            constraintText={editConfig.constraintText}
            errorText={editConfig.validation?.(item, currentValue)}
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

/** Layers of what stands inside count as inside, and so does a press that only ends outside. */
function useClickOutside(root: { current: HTMLElement | null }, callback: () => void) {
  const leave = useLatestCallback(callback);
  useEffect(() => {
    let beganInside = false;
    const isInside = ({ target }: MouseEvent) => containsAcrossPortals(root.current, target);
    const press = (event: MouseEvent) => {
      beganInside = isInside(event);
    };
    const click = (event: MouseEvent) => {
      if (!beganInside && !isInside(event)) leave();
      beganInside = false;
    };
    document.addEventListener('mousedown', press, true);
    document.addEventListener('click', click, true);
    return () => {
      document.removeEventListener('mousedown', press, true);
      document.removeEventListener('click', click, true);
    };
  }, [root, leave]);
}

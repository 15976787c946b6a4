/*
 * Draws a body cell that shows either its value with an edit button or the inline editor. The
 * shared editing store decides which, by comparing its edited cell with this one; the cell keeps
 * no state of its own for it. A press starts the edit through the store, and once the editor is
 * gone the cell may claim the focus for its button. After a successful save a mark is shown and
 * announced until the button loses the focus.
 */
import clsx from 'clsx';
import { type MouseEvent, useLayoutEffect, useRef } from 'react';
import { AriaLiveAnnouncer } from '../../../foundation/base/announcer.tsx';
import { containsNode } from '../../../foundation/base/elements.ts';
import { isFocusFree } from '../../../foundation/base/focus.tsx';
import { endsTextMarking, isOwnPress } from '../../../foundation/base/presses.ts';
import { useReactiveStoreSelector } from '../../../foundation/base/store.ts';
import { useComponentStrings } from '../../../foundation/base/strings.ts';
import { IconCore } from '../../../foundation/icon/IconCore.tsx';
import { StickyBodyCell } from '../sticky-columns/StickyBodyCell.tsx';
import type { StickyColumns } from '../sticky-columns/use-sticky-columns.ts';
import type { TableBodyCellProps } from '../TableBodyCell.tsx';
import { isSameCell } from './cell-editing.ts';
import styles from './editing.module.css';
import { type EditableCellProps, InlineCellEditor } from './InlineCellEditor.tsx';

interface EditableBodyCellProps<Item>
  extends Omit<TableBodyCellProps, 'children'>,
    EditableCellProps<Item> {
  stickyColumns: StickyColumns | undefined;
}

/** A cell whose value can be edited in place: a press on it opens the form. */
export function EditableBodyCell<Item>({
  stickyColumns,
  item,
  column,
  editConfig,
  cell,
  editing,
  ariaLabels,
  ...bodyCell
}: EditableBodyCellProps<Item>) {
  const strings = useComponentStrings('table');
  // Compared by `isSameCell` and not by identity, because the row builds a new `cell` object each
  // time it is drawn.
  const isEditing = useReactiveStoreSelector(editing, (it) => isSameCell(it.editedCell, cell));
  const hasSuccess = useReactiveStoreSelector(editing, (it) =>
    isSameCell(it.lastSuccessfulCell, cell),
  );
  const button = useRef<HTMLButtonElement>(null);
  // A new `cell` object also sets this off, so it runs more often than an edit ends; `claimFocus`
  // has to tell whether the focus is due. While the editor is open the button isn't there, so
  // nothing is claimed.
  useLayoutEffect(() => {
    if (isEditing || !editing.claimFocus(cell)) return;
    if (isFocusFree(button.current)) button.current?.focus();
  }, [isEditing, editing, cell]);

  const startEdit = (click: MouseEvent) => {
    // There are two ways in: a press on the cell itself that doesn't end the marking of text, or a
    // press anywhere in the button, icon included. Marking text to copy it thus leaves the editor
    // closed.
    const isOnText = isOwnPress(click) && !endsTextMarking(click);
    if (!isOnText && !containsNode(button.current, click.target)) return;
    // Wherever the user was typing: the editor takes the focus over.
    button.current?.focus();
    // The item goes along with the cell, since the editor prefers the item held by the store to
    // the one in its props.
    editing.startEdit(cell, item);
  };
  const successLabel = ariaLabels?.successfulEditLabel?.(column);
  // The click handler is taken off while editing, so that presses inside the editor, which bubble
  // to this cell, don't start the edit again.
  return (
    <StickyBodyCell
      {...bodyCell}
      stickyColumns={stickyColumns}
      columnKey={cell.column}
      data-inline-editing-active={isEditing}
      className={clsx(
        bodyCell.className,
        styles['body-cell-editable'],
        isEditing && styles['body-cell-edit-active'],
        hasSuccess && styles['body-cell-has-success'],
      )}
      onClick={isEditing ? undefined : startEdit}
    >
      {isEditing ? (
        <InlineCellEditor {...{ item, column, editConfig, cell, editing, ariaLabels }} />
      ) : (
        <>
          {column.cell(item)}
          {hasSuccess && (
            <>
              <span
                role="img"
                aria-label={successLabel}
                className={styles['body-cell-success']}
                // The focus stays on the button, for as long as it does this shows.
                onMouseDown={(press) => press.preventDefault()}
              >
                <IconCore name="status-positive" variant="success" />
              </span>
              <AriaLiveAnnouncer>
                {strings('ariaLabels.successfulEditLabel', successLabel)}
              </AriaLiveAnnouncer>
            </>
          )}
          <button
            ref={button}
            type="button"
            className={styles['body-cell-editor']}
            aria-label={ariaLabels?.activateEditLabel?.(column, item)}
            onBlur={() => hasSuccess && editing.forgetSuccess()}
          >
            <IconCore name="edit" />
          </button>
        </>
      )}
    </StickyBodyCell>
  );
}

import { useState } from 'react';
import { useLatestCallback } from '../../../foundation/base/callbacks.ts';
import { emitCancelableEvent } from '../../../foundation/base/events.ts';
import { SubscribableStore } from '../../../foundation/base/store.ts';
import { getItemTrackingKey } from '../../collection-state/tracking-key.ts';
import type { ColumnDefinition } from '../columns.ts';
import type { TableProps } from '../Table.tsx';

/** A cell by its row's and its column's key, so that it is found again when the rows move. */
export interface CellId {
  row: string | number;
  column: string | number;
}

interface EditingState<Item> {
  editedCell?: CellId;
  /**
   * What the editor was opened on, where only its place tells a row: another item may stand there by
   * now. Missing where items have keys.
   */
  editedItem?: Item;
  lastSuccessfulCell?: CellId;
  /** While the owner saves, no other cell can be edited. */
  isSubmitting?: boolean;
}

type EditableTable<Item> = Pick<TableProps<Item>, 'submitEdit' | 'onEditCancel' | 'trackBy'>;

/** Which cell of a table is edited: one at a time. Cells listen to it, each for itself. */
export class CellEditing<Item> extends SubscribableStore<EditingState<Item>> {
  private readonly getTable: () => EditableTable<Item>;
  /** What is on the page now. Its row may go and come back. */
  private editor: { dropDraft: () => void } | undefined;
  private focusedCell: CellId | undefined;
  private drafts: { item: unknown; column: CellId['column']; value: unknown }[] = [];

  constructor(getTable: () => EditableTable<Item>) {
    super({});
    this.getTable = getTable;
  }

  startEdit(cell: CellId, item: Item) {
    const { editedCell, isSubmitting } = this.get();
    // An owner may keep the last editor open.
    if (isSubmitting || (this.editor && editedCell)) return;
    const editedItem = this.getTable().trackBy ? undefined : item;
    this.set(() => ({ editedCell: cell, editedItem }));
  }

  /** Fails when the owner can't save the value. */
  async submitEdit(item: Item, column: ColumnDefinition<Item>, value: unknown) {
    const { submitEdit } = this.getTable();
    if (!submitEdit) {
      throw new Error('The function `handleSubmit` is required for editable columns');
    }
    const setSubmitting = (isSubmitting: boolean) => this.set((it) => ({ ...it, isSubmitting }));
    setSubmitting(true);
    try {
      await submitEdit(item, column, value);
    } finally {
      setSubmitting(false);
    }
  }

  /**
   * Asks the owner, who may keep the editor open; the answer says whether it has closed. The cell keeps
   * the focus unless the user has pressed elsewhere.
   */
  completeEdit(cell: CellId, { isCancelled = false, keepsFocus = true } = {}): boolean {
    if (emitCancelableEvent(this.getTable().onEditCancel, null)) return false;
    this.focusedCell = keepsFocus ? cell : undefined;
    this.set(() => (isCancelled ? {} : { lastSuccessfulCell: cell }));
    return true;
  }

  /** Whether the editor of the cell has just left the focus to it. */
  claimFocus(cell: CellId): boolean {
    const isClaimed = isSameCell(this.focusedCell, cell);
    if (isClaimed) this.focusedCell = undefined;
    return isClaimed;
  }

  /** Closes the editor without asking anybody, and drops what was typed. */
  cancelEdit() {
    this.editor?.dropDraft();
    this.set(({ isSubmitting }) => ({ isSubmitting }));
  }

  forgetSuccess() {
    this.set((it) => ({ ...it, lastSuccessfulCell: undefined }));
  }

  /** The editor tells when it is there; the answer says that it has gone. */
  registerEditor(editor: { dropDraft: () => void }): () => void {
    this.editor = editor;
    return () => {
      this.editor = undefined;
    };
  }

  /** What was typed into a cell and neither saved nor cancelled. */
  getDraft(item: Item, { column }: CellId): unknown {
    const key = getItemTrackingKey(item, this.getTable().trackBy);
    return this.drafts.find((it) => it.item === key && it.column === column)?.value;
  }

  keepDraft(item: Item, { column }: CellId, value: unknown) {
    const key = getItemTrackingKey(item, this.getTable().trackBy);
    this.drafts = this.drafts.filter((it) => it.item !== key || it.column !== column);
    if (value !== undefined) this.drafts.push({ item: key, column, value });
  }
}

export function useCellEditing<Item>(table: EditableTable<Item>): CellEditing<Item> {
  const getTable = useLatestCallback(() => table);
  return useState(() => new CellEditing(getTable))[0];
}

export function isSameCell(one: CellId | undefined, other: CellId): boolean {
  return one?.row === other.row && one.column === other.column;
}

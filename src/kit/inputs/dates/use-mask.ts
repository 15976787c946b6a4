import type { ClipboardEvent, RefObject } from 'react';
import {
  type ComponentEvent,
  type ComponentEventHandler,
  emitEvent,
  type KeyDetail,
} from '../../foundation/base/events.ts';
import { warnOnce } from '../../foundation/base/warnings.ts';
import type { MaskedText, MaskFormat } from './mask-format.ts';

interface MaskOptions {
  value?: string | null;
  /** Receives the new text, if it fits. */
  onChange: (value: string) => void;
  onBlur?: ComponentEventHandler;
  onKeyDown?: ComponentEventHandler<KeyDetail>;
  format: MaskFormat;
  /** The text element, for its selection. */
  inputRef: RefObject<HTMLInputElement | null>;
  /** Brings numbers into their limits that an earlier number has changed. */
  autofix?: boolean;
  disableAutocompleteOnBlur?: boolean;
  /** The text can't be changed, though the element still reports keys. */
  readOnly?: boolean;
  /** Places the caret once the new text is shown. */
  setPosition: (position: number) => void;
}

/** Makes a text field follow a mask: the text to show, and the field's handlers. */
export function useMask({
  value: givenValue,
  onChange,
  onBlur,
  onKeyDown,
  format,
  inputRef,
  autofix = false,
  disableAutocompleteOnBlur = false,
  readOnly = false,
  setPosition,
}: MaskOptions) {
  const given = givenValue ?? '';
  if (!format.isValid(given)) warnOnce('MaskedInput', `Invalid string "${given}" provided`);
  const correct = (text: string) => (autofix ? format.correctMinMaxValues(text) : text);
  const value = format.getValidValue(correct(given));

  const setValue = (text: string) => {
    const corrected = correct(text);
    if (!readOnly && corrected !== given && format.isValid(corrected)) onChange(corrected);
  };
  const readSelection = (): Selection => ({
    start: inputRef.current?.selectionStart ?? 0,
    end: inputRef.current?.selectionEnd ?? 0,
  });

  const edit = (result: MaskedText | undefined) => {
    if (!result) return;
    setValue(result.value);
    setPosition(result.position);
  };

  const pressKey = (press: ComponentEvent<KeyDetail>) => {
    const { key, ctrlKey, metaKey } = press.detail;
    if (readOnly || ctrlKey || metaKey) return;
    // Other keys with names of one character would write it; the rest move the caret or the focus.
    if (key.length === 1 || key === 'Backspace') press.preventDefault();
    edit(editByKey(format, value, key, readSelection()));
  };

  return {
    value,
    onKeyDown: (press: ComponentEvent<KeyDetail>) => {
      pressKey(press);
      onKeyDown?.(press);
    },
    /** Hears of what came without a key: cut, Delete, and everything from an on-screen keyboard. */
    onChange: (text: string) => edit(repeatEdit(format, value, text, readSelection().end)),
    onBlur: () => {
      const completed = value && format.autoComplete(value);
      if (completed !== value && !readOnly && !disableAutocompleteOnBlur) onChange(completed);
      emitEvent(onBlur);
    },
    onPaste: (event: ClipboardEvent) => {
      event.preventDefault();
      const { start, end } = readSelection();
      edit(format.formatPastedText(event.clipboardData.getData('text'), value, start, end));
    },
  };
}

interface Selection {
  start: number;
  end: number;
}

/** The text that a key makes; nothing for keys that have no part in it. */
function editByKey(
  format: MaskFormat,
  text: string,
  key: string,
  selection: Selection,
): MaskedText | undefined {
  if (/^\d$/.test(key) || format.isSeparator(key)) return typeKey(format, text, key, selection);
  if (key === 'Backspace') return deleteBackwards(format, text, selection);
  if (key === 'Enter') {
    const value = text && format.autoComplete(text);
    return { value, position: value.length };
  }
  return undefined;
}

/**
 * Does by the rules of the mask what the browser has done to the text without them. What stands behind
 * the caret was there before; what has changed before it was typed, or taken away.
 */
function repeatEdit(
  format: MaskFormat,
  text: string,
  newText: string,
  caret: number,
): MaskedText | undefined {
  const end = text.length - (newText.length - caret);
  let start = 0;
  while (start < Math.min(caret, end) && text[start] === newText[start]) start++;
  const typed = newText.slice(start, caret);
  if (typed) return format.formatPastedText(typed, text, start, end);
  return deleteBackwards(format, text, { start: end - start === 1 ? end : start, end });
}

function typeKey(
  format: MaskFormat,
  text: string,
  key: string,
  { start, end }: Selection,
): MaskedText | undefined {
  if (start === format.getMaxLength()) return undefined;
  const isAtSeparator = format.isCursorAtSeparator(start);
  const position = isAtSeparator ? start + 1 : start;
  const kept = start < end && end === text.length ? text.slice(0, position) : text;
  return isAtSeparator ? { value: kept, position } : format.processKey(kept, key, position);
}

function deleteBackwards(
  format: MaskFormat,
  text: string,
  { start, end }: Selection,
): MaskedText | undefined {
  const isAfterSeparator = format.isCursorAtSeparator(start - 1);
  if (start < end) {
    return end === text.length
      ? { value: text.slice(0, start), position: start }
      : format.replaceDigitsWithZeroes(text, start, end);
  }
  if (start === 0) return undefined;
  if (start === text.length) {
    const position = start - (isAfterSeparator ? 2 : 1);
    return { value: text.slice(0, position), position };
  }
  return isAfterSeparator ? format.deleteSeparator(text, start) : format.deleteDigit(text, start);
}

/*
 * Puts the browser's file input behind a button that is out of the tab order and hidden from
 * screen readers; a click on the button is passed on to the input. What the user chooses goes to
 * the owner through `onChange`, while the input's own list is written back from `value`. So the
 * input shows the owner's files, not the last choice.
 */
import clsx from 'clsx';
import { type ReactNode, type Ref, useEffect, useRef, useState } from 'react';
import type { FieldAttributes } from '../../foundation/base/field-context.ts';
import { joinTexts, useGeneratedId } from '../../foundation/base/ids.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import { ScreenReaderText } from '../../foundation/base/screen-reader-text.tsx';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import styles from './file-upload.module.css';

interface FileInputButtonProps extends FieldAttributes {
  accept?: string;
  ariaRequired?: boolean;
  multiple: boolean;
  value: readonly File[];
  children: ReactNode;
  onChange: (files: File[]) => void;
  ref?: Ref<HTMLInputElement>;
}

/** The browser's own field for files, which takes focus and keys, behind a button of the kit. */
export function FileInputButton({
  ref,
  accept,
  ariaRequired,
  multiple,
  value,
  children,
  controlId,
  ariaLabelledby,
  ariaDescribedby,
  invalid,
  onChange,
}: FileInputButtonProps) {
  const input = useRef<HTMLInputElement>(null);
  // Used only where no `controlId` is given from outside.
  const inputId = useGeneratedId('upload-input');
  // Names the hidden copy of the button's text, which labels the input because the button itself
  // is hidden from screen readers.
  const labelId = useGeneratedId('upload-button-label');
  const [isFocused, setIsFocused] = useState(false);
  // Compares the array by identity, so a list changed in place would not reach the input.
  useEffect(() => showFiles(input.current, value), [value]);
  return (
    <div className={styles['file-input-container']}>
      {/* biome-ignore lint/a11y/useAriaPropsSupportedByRole: screen readers tell it all the same */}
      <input
        ref={combineRefs(ref, input)}
        id={controlId ?? inputId}
        type="file"
        hidden={false}
        className={styles['upload-input']}
        {...{ accept, multiple }}
        aria-labelledby={joinTexts([ariaLabelledby, labelId])}
        aria-describedby={ariaDescribedby}
        aria-invalid={invalid || undefined}
        aria-required={ariaRequired || undefined}
        onChange={({ target }) => {
          // The files are copied before the list is replaced below. With a.txt in `value` and
          // b.txt chosen, the owner gets b.txt and the input returns to a.txt until a new `value`
          // arrives.
          onChange([...(target.files ?? [])]);
          // Until the owner has answered, and when the chooser was left without a choice.
          showFiles(target, value);
        }}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
      />
      <ButtonCore
        iconName="upload"
        formAction="none"
        className={clsx(styles['upload-button'], isFocused && styles['force-focus-outline'])}
        __nativeAttributes={{ tabIndex: -1, 'aria-hidden': true }}
        onClick={() => input.current?.click()}
      >
        {children}
      </ButtonCore>
      <ScreenReaderText id={labelId}>{children}</ScreenReaderText>
    </div>
  );
}

/** A form around sends what the browser's field holds. */
function showFiles(input: HTMLInputElement | null, files: readonly File[]) {
  // A FileList can't be constructed directly, so a DataTransfer supplies one. Where that class
  // doesn't exist, the input keeps its own list.
  if (!input || typeof DataTransfer !== 'function') return;
  const transfer = new DataTransfer();
  for (const file of files) transfer.items.add(file);
  input.files = transfer.files;
}

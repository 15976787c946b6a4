/*
 * Puts a text input and a scan button in one row and joins both to a single onChange that takes
 * plain text. A scanned code arrives as the whole new value, so it replaces what was typed.
 */
import clsx from 'clsx';
import type { InputProps } from '../../kit/index.ts';
import { AppInput } from './AppInput.tsx';
import { QrScanButton } from './QrScanButton.tsx';
import styles from './scannable-input.module.css';

interface ScannableInputProps extends Omit<InputProps, 'onChange'> {
  onChange: (text: string) => void;
}

/** A text field that can also be filled from a QR code. */
export function ScannableInput({ onChange, className, ...props }: ScannableInputProps) {
  return (
    <div className={styles.row}>
      <AppInput
        {...props}
        className={clsx(styles.input, className)}
        onChange={(event) => onChange(event.detail.value)}
      />
      <QrScanButton className={styles.scan} disabled={props.disabled} onResult={onChange} />
    </div>
  );
}

import clsx from 'clsx';
import { useEffect, useRef } from 'react';
import type { BaseComponentProps, SelectOption } from '../../kit/index.ts';
import { AppButton } from '../buttons/AppButton.tsx';
import styles from './selected-option-box.module.css';

interface SelectedOptionBoxProps extends BaseComponentProps {
  option: Pick<SelectOption, 'label' | 'description'>;
  clearAriaLabel?: string;
  /** Without it the choice stays. */
  onClear?: () => void;
}

/** All there is to say of a choice. */
export function SelectedOptionBox({
  option,
  clearAriaLabel,
  onClear,
  className,
  ...attributes
}: SelectedOptionBoxProps) {
  // The text field that the choice was made in has gone, and the focus with it.
  const clearButton = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    if (document.activeElement === document.body) clearButton.current?.focus();
  }, []);
  return (
    <div {...attributes} className={clsx(styles.box, !onClear && styles['read-only'], className)}>
      <div className={styles.text}>
        <div className={styles.label}>{option.label}</div>
        {option.description && <div className={styles.description}>{option.description}</div>}
      </div>
      {onClear && (
        <AppButton
          ref={clearButton}
          variant="icon"
          iconName="close"
          ariaLabel={clearAriaLabel}
          onClick={onClear}
        />
      )}
    </div>
  );
}

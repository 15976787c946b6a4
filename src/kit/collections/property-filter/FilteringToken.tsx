import clsx from 'clsx';
import type { ReactNode } from 'react';
import { SelectCore } from '../../inputs/select/SelectCore.tsx';
import { TokenDismissButton } from '../../inputs/token-group/TokenDismissButton.tsx';
import styles from './filtering-token.module.css';

interface FilteringTokenProps {
  ariaLabel: string;
  /** How it is joined with the others can be seen and changed here. */
  showOperation: boolean;
  operation: 'and' | 'or';
  andText?: string;
  orText?: string;
  operatorAriaLabel?: string;
  dismissAriaLabel?: string;
  disabled?: boolean;
  children: ReactNode;
  onChange: (operation: 'and' | 'or') => void;
  onDismiss: () => void;
}

/** The box of a token, with the word that joins it to the one before. */
export function FilteringToken({
  ariaLabel,
  showOperation,
  operation,
  andText,
  orText,
  operatorAriaLabel,
  dismissAriaLabel,
  disabled = false,
  children,
  onChange,
  onDismiss,
}: FilteringTokenProps) {
  const options = [
    { value: 'and', label: andText },
    { value: 'or', label: orText },
  ] as const;
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset groups fields, not a thing with its buttons
    <div className={styles.root} role="group" aria-label={ariaLabel}>
      {showOperation && (
        <SelectCore
          __inFilteringToken
          className={styles.select}
          options={options}
          selectedOption={options.find((it) => it.value === operation)}
          onChange={({ detail }) => onChange(detail.selectedOption.value === 'or' ? 'or' : 'and')}
          disabled={disabled}
          ariaLabel={operatorAriaLabel}
        />
      )}
      <div
        className={clsx(
          styles.token,
          showOperation && styles['show-operation'],
          disabled && styles['token-disabled'],
        )}
        aria-disabled={disabled || undefined}
      >
        <div className={styles['token-content']}>{children}</div>
        <TokenDismissButton
          disabled={disabled}
          dismissLabel={dismissAriaLabel}
          onDismiss={onDismiss}
        />
      </div>
    </div>
  );
}

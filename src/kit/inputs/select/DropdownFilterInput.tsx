/*
 * Sets up the kit's input as the search field of a list, with the role of a combobox and without
 * the browser's own completion and correction.
 */
import type { InputCoreProps } from '../input/InputCore.tsx';
import { InputCore } from '../input/InputCore.tsx';
import styles from './select.module.css';

interface DropdownFilterInputProps extends InputCoreProps {
  filteringType: 'none' | 'auto' | 'manual';
}

/** The field over a list that the list is searched with. */
export function DropdownFilterInput({ filteringType, ...props }: DropdownFilterInputProps) {
  if (filteringType === 'none') return null;
  // The fixed settings follow the spread and can't be overridden; the caller's native attributes
  // come last and can override the ones here.
  return (
    <InputCore
      {...props}
      type="visualSearch"
      className={styles.filter}
      autoComplete={false}
      disableBrowserAutocorrect
      invalid={false}
      __noBorderRadius
      __nativeAttributes={{
        role: 'combobox',
        'aria-expanded': true,
        'aria-haspopup': true,
        autoCorrect: 'off',
        autoCapitalize: 'off',
        ...props.__nativeAttributes,
      }}
    />
  );
}

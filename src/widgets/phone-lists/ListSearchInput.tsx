/*
 * Draws a search field that keeps no text of its own: the caller hands in the text and gets each
 * change back at once. Gaining and losing focus go out as one boolean, and Enter drops the focus,
 * so it ends in the same report as a tap elsewhere.
 */
import { useTranslation } from 'react-i18next';
import type { InputProps } from '../../kit/index.ts';
import { AppInput } from '../forms/AppInput.tsx';

export interface ListSearchInputProps extends Pick<InputProps, 'placeholder' | 'ref'> {
  dataCy?: string;
  searchText?: string;
  setSearchText?: (text: string) => void;
  setIsFocused: (isFocused: boolean) => void;
}

export function ListSearchInput({
  searchText = '',
  setSearchText,
  setIsFocused,
  placeholder,
  dataCy,
  ref,
}: ListSearchInputProps) {
  const { t } = useTranslation();
  // An empty placeholder falls back as well, so the field is not left without a name for screen
  // readers.
  const label = placeholder || t('common.search');
  return (
    <AppInput
      ref={ref}
      data-cy={dataCy}
      type="search"
      placeholder={label}
      ariaLabel={label}
      clearAriaLabel={t('common.clear_search')}
      value={searchText}
      onChange={({ detail }) => setSearchText?.(detail.value)}
      onFocus={() => setIsFocused(true)}
      onBlur={() => setIsFocused(false)}
      onKeyDown={blurOnEnter}
    />
  );
}

/** The list has followed every letter: what is left to do is to put the keyboard away. */
function blurOnEnter({ detail }: { detail: { key: string } }) {
  // `activeElement` can be null or an element that is no HTMLElement; the check leaves those
  // alone.
  if (detail.key === 'Enter' && document.activeElement instanceof HTMLElement) {
    document.activeElement.blur();
  }
}

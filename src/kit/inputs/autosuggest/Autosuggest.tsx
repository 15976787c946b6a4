import type { Ref } from 'react';
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import { omitInternalProps, usePublicComponent } from '../../foundation/base/public-component.ts';
import type { SelectOption, SelectOptionGroup } from '../options/option-model.ts';
import type { DropdownStatusTexts, StatusType } from '../options/use-dropdown-status.tsx';
import type { LoadItemsDetail } from '../options/use-load-items.ts';
import type { TextFieldProps } from '../text-field.ts';
import { AutosuggestCore } from './AutosuggestCore.tsx';

export interface AutosuggestHandle {
  focus(options?: FocusOptions): void;
  select(): void;
}

export interface AutosuggestProps
  extends Omit<TextFieldProps, 'ref' | 'autoComplete' | 'spellcheck'>,
    Omit<DropdownStatusTexts, 'noMatch'> {
  options?: readonly (SelectOption | SelectOptionGroup)[];
  /** "auto" filters the suggestions by the text typed; "manual" leaves that to the owner. */
  filteringType?: 'auto' | 'manual';
  /** "pending": there are more suggestions to load. */
  statusType?: StatusType;
  /** The first suggestion: to take the text as it is typed. */
  enteredTextLabel?: (value: string) => string;
  /** Only the suggestions are right answers: the text as typed is none of them. */
  hideEnteredTextLabel?: boolean;
  /** Says how many suggestions there are; headings and the text typed count too. */
  filteringResultsText?: (matchesCount: number, totalCount: number) => string;
  /** Read out before the suggestion that is in the field already. */
  selectedAriaLabel?: string;
  /** What is read out for a suggestion, in place of its texts. The group comes when it is a new one. */
  renderHighlightedAriaLive?: (option: SelectOption, group?: SelectOptionGroup) => string;
  clearAriaLabel?: string;
  /** For long lists: only the suggestions in view are on the page. */
  virtualScroll?: boolean;
  /** The list may reach out of whatever would cut it off. */
  expandToViewport?: boolean;
  /** After `onChange`, when a suggestion was taken. The text as typed has no option. */
  onSelect?: ComponentEventHandler<{ value: string; selectedOption?: SelectOption }>;
  /** The suggestions for a text, or further ones, are wanted. */
  onLoadItems?: ComponentEventHandler<LoadItemsDetail>;
  ref?: Ref<AutosuggestHandle>;
}

/** A field for free text that suggests what may be meant. */
export function Autosuggest({
  filteringType = 'auto',
  statusType = 'finished',
  disableBrowserAutocorrect = false,
  ...props
}: AutosuggestProps) {
  const base = usePublicComponent('Autosuggest');
  return (
    <AutosuggestCore
      {...{ filteringType, statusType, disableBrowserAutocorrect }}
      {...omitInternalProps(props)}
      {...base}
    />
  );
}

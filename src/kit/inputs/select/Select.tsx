import type { Ref } from 'react';
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import type { FieldAttributes } from '../../foundation/base/field-context.ts';
import {
  type BaseComponentProps,
  omitInternalProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import type { SelectOption, SelectOptionGroup } from '../options/option-model.ts';
import type { DropdownStatusTexts, StatusType } from '../options/use-dropdown-status.tsx';
import type { LoadItemsDetail } from '../options/use-load-items.ts';
import { SelectCore } from './SelectCore.tsx';

/** What the fields for one choice and for several have in common. */
export interface ChoiceFieldProps extends BaseComponentProps, FieldAttributes, DropdownStatusTexts {
  options?: readonly (SelectOption | SelectOptionGroup)[];
  /** "auto" filters the list by the text typed; "manual" leaves that to the owner. */
  filteringType?: 'none' | 'auto' | 'manual';
  filteringPlaceholder?: string;
  filteringAriaLabel?: string;
  filteringClearAriaLabel?: string;
  /** Says how many options match; group headings count too. */
  filteringResultsText?: (matchesCount: number, totalCount: number) => string;
  placeholder?: string;
  disabled?: boolean;
  ariaLabel?: string;
  ariaRequired?: boolean;
  /** "pending": there are more options to load. */
  statusType?: StatusType;
  /** Read out before a chosen option. */
  selectedAriaLabel?: string;
  /** What is read out for an option, in place of its texts. The group comes when it is a new one. */
  renderHighlightedAriaLive?: (option: SelectOption, group?: SelectOptionGroup) => string;
  /** For long lists: only the options in view are on the page. */
  virtualScroll?: boolean;
  /** The list may reach out of whatever would cut it off. */
  expandToViewport?: boolean;
  autoFocus?: boolean;
  onFocus?: ComponentEventHandler<object>;
  onBlur?: ComponentEventHandler<object>;
  /** The options for a text, or further ones, are wanted. */
  onLoadItems?: ComponentEventHandler<LoadItemsDetail>;
  ref?: Ref<FocusHandle>;
}

export interface SelectProps extends ChoiceFieldProps {
  /** It changes only when the owner answers `onChange`. */
  selectedOption?: SelectOption | null;
  /** "option" shows all of the chosen option, not just its label. */
  triggerVariant?: 'label' | 'option';
  onChange?: ComponentEventHandler<{ selectedOption: SelectOption }>;
}

/** Chooses one option of a list that opens. */
export function Select({
  options = [],
  filteringType = 'none',
  statusType = 'finished',
  triggerVariant = 'label',
  ...props
}: SelectProps) {
  const { placeholder, disabled } = props;
  const base = usePublicComponent('Select', { placeholder, disabled });
  return (
    <SelectCore
      {...{ options, filteringType, statusType, triggerVariant }}
      {...omitInternalProps(props)}
      {...base}
    />
  );
}

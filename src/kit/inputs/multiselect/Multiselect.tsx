import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import { omitInternalProps, usePublicComponent } from '../../foundation/base/public-component.ts';
import type { SelectOption } from '../options/option-model.ts';
import type { ChoiceFieldProps } from '../select/Select.tsx';
import { MultiselectCore } from './MultiselectCore.tsx';

export interface MultiselectProps extends ChoiceFieldProps {
  /** In the order of choosing. They change only when the owner answers `onChange`. */
  selectedOptions?: readonly SelectOption[];
  /** The list stays open after a choice; it does unless this is false. */
  keepOpen?: boolean;
  /** Shows what is chosen inside the field, on one line. */
  inlineTokens?: boolean;
  /** Doesn't show below the field what is chosen. */
  hideTokens?: boolean;
  /** So many tokens show at first. */
  tokenLimit?: number;
  /** Names the button that takes an option out of the choice. */
  deselectAriaLabel?: (option: SelectOption) => string;
  i18nStrings?: { tokenLimitShowMore?: string; tokenLimitShowFewer?: string };
  onChange?: ComponentEventHandler<{ selectedOptions: readonly SelectOption[] }>;
}

/** Chooses any number of options of a list that opens. */
export function Multiselect({
  options = [],
  filteringType = 'none',
  statusType = 'finished',
  selectedOptions = [],
  keepOpen = true,
  hideTokens = false,
  inlineTokens = false,
  ...props
}: MultiselectProps) {
  const base = usePublicComponent('Multiselect');
  return (
    <MultiselectCore
      {...{ options, filteringType, statusType, selectedOptions }}
      {...{ keepOpen, hideTokens, inlineTokens }}
      {...omitInternalProps(props)}
      {...base}
    />
  );
}

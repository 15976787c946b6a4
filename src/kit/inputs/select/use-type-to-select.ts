import { type KeyboardEvent, useEffect, useRef } from 'react';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import { filterOptions } from '../options/filter-options.ts';
import { isEnabledOption, isSelectableOption, type OptionEntry } from '../options/option-model.ts';

interface TypeToSelectInput {
  isEnabled: boolean;
  options: readonly OptionEntry[];
  /** Where a search starts for a letter that is pressed again. */
  highlightedOption: OptionEntry | undefined;
  /** Takes the option found. */
  highlightOption: (entry: OptionEntry) => void;
  useInteractiveGroups?: boolean;
}

/** In ms. After a longer pause a new word begins. */
const longestPause = 500;

const { enter, space, tab } = KeyboardKeyCodes;
const silentKeys: readonly number[] = [0, enter, space, tab];

/** Finds an option by its first letters, as a native select does: handlers for all of the field. */
export function useTypeToSelect(input: TypeToSelectInput) {
  const typed = useRef('');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const type = (character: string) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      typed.current = '';
    }, longestPause);
    typed.current += character;
    const found = findTyped(typed.current, input);
    if (found) input.highlightOption(found);
  };
  return {
    onKeyPress: ({ charCode }: KeyboardEvent) => {
      if (input.isEnabled && !silentKeys.includes(charCode)) type(String.fromCharCode(charCode));
    },
    /** Between the words of a name the space bar types a blank, and neither opens nor chooses. */
    onKeyDownCapture: (press: KeyboardEvent) => {
      if (press.keyCode !== space || !typed.current || !input.isEnabled) return;
      press.preventDefault();
      press.stopPropagation();
      type(' ');
    },
  };
}

function findTyped(
  text: string,
  { options, highlightedOption, useInteractiveGroups = false }: TypeToSelectInput,
): OptionEntry | undefined {
  const isSelectable = useInteractiveGroups ? isEnabledOption : isSelectableOption;
  const findAll = (start: string) => filterOptions(options, start, true).filter(isSelectable);

  const matches = findAll(text);
  const [letter = ''] = text;
  const isOneLetter = text.length > 1 && text === letter.repeat(text.length);
  if (matches.length === 1 || !isOneLetter || !highlightedOption) return matches[0];

  const round = findAll(letter);
  const current = round.findIndex((it) => isSameChoice(it, highlightedOption));
  return round[(current + 1) % round.length] ?? matches[0];
}

function isSameChoice(one: OptionEntry, other: OptionEntry): boolean {
  return one.type === 'parent'
    ? one.option === other.option
    : one.option.value === other.option.value;
}

import type { ReactElement } from 'react';
import { isDevelopmentBuild, warnOnce } from '../../foundation/base/warnings.ts';
import type { IconProps } from '../../foundation/icon/Icon.tsx';

/** One of the choices in a list. */
export interface SelectOption {
  /** Tells the options apart. Every option needs one; a group doesn't. */
  value?: string;
  /** The value when left out. */
  label?: string;
  description?: string;
  /** A short text at the end of the label's line. */
  labelTag?: string;
  tags?: readonly string[];
  /** What else the option can be found by: each shows only while it matches the text typed. */
  filteringTags?: readonly string[];
  iconName?: IconProps['name'];
  iconUrl?: string;
  iconSvg?: IconProps['svg'];
  iconAlt?: string;
  disabled?: boolean;
  /** The language of its texts. */
  lang?: string;
  /** Shown and read out before the label. */
  __labelPrefix?: string;
  /** Takes the place of the icon. */
  __customIcon?: ReactElement;
}

export interface SelectOptionGroup extends SelectOption {
  options: readonly SelectOption[];
}

/** A line of a list: an option, an option of a group, or the heading of a group. */
export interface OptionEntry {
  type?: 'parent' | 'child';
  /** The owner's own record. */
  option: SelectOption | SelectOptionGroup;
  disabled?: boolean;
}

export function isOptionGroup(option: SelectOption): option is SelectOptionGroup {
  return 'options' in option;
}

/** Whether an entry can be chosen, in lists where headings only stand over their options. */
export function isSelectableOption(entry: { type?: string; disabled?: boolean } | undefined) {
  return isEnabledOption(entry) && entry?.type !== 'parent';
}

export function isEnabledOption(entry: { disabled?: boolean } | undefined): boolean {
  return !!entry && !entry.disabled;
}

export function getOptionId(listId: string, index: number): string | undefined {
  return index < 0 ? undefined : `${listId}-option-${index}`;
}

export function warnMissingOptionValue(
  componentName: string,
  propertyName: string,
  options: readonly SelectOption[] | undefined,
) {
  const hasNoValue = (it: SelectOption) => !isOptionGroup(it) && it.value === undefined;
  if (!isDevelopmentBuild || !options?.some(hasNoValue)) return;
  warnOnce(
    componentName,
    `You provided an \`${propertyName}\` prop where at least one non-group array element is missing the \`value\` field. This field is required for all options without sub-items.`,
  );
}

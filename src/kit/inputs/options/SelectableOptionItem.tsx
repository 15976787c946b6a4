/*
 * Turns a list entry into a line of a list where one option is chosen. An option gets its full
 * content and a sign that it is selected, while a heading is reduced to its bare text. The
 * remaining props go on to the line unchanged, and what follows from the entry is set after them.
 */
import clsx from 'clsx';
import { memo } from 'react';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import { CheckboxIcon } from '../checkbox/CheckboxIcon.tsx';
import { DropdownOption } from './DropdownOption.tsx';
import { OptionsListItem, type OptionsListItemProps } from './OptionsListItem.tsx';
import styles from './option-item.module.css';
import type { OptionEntry } from './option-model.ts';

/**
 * The omitted props are those the item components work out from the entry themselves, so a caller
 * can't pass a state that contradicts it.
 */
export interface OptionItemProps
  extends Omit<OptionsListItemProps, 'children' | 'ariaSelected' | 'ariaChecked' | 'disabled'> {
  /**
   * The list's entry around an option, which adds its `type` and the `disabled` state that applies
   * in the list.
   */
  option: OptionEntry;
  filteringValue?: string;
  hasCheckbox?: boolean;
}

/** An option in a list for one choice. Group headings only stand over their options. */
export const SelectableOptionItem = memo(function SelectableOptionItem({
  option: entry,
  filteringValue,
  hasCheckbox = false,
  ...props
}: OptionItemProps) {
  // The entry's `disabled` replaces the option's own, so the line, the checkbox and the content
  // agree.
  const { option, type, disabled } = entry;
  const { selected = false, highlighted } = props;
  // A heading gets neither checkbox nor check mark. For options the two exclude each other: with
  // `hasCheckbox` the box shows the selection, without it the check icon does.
  const isParent = type === 'parent';
  return (
    <OptionsListItem
      {...props}
      ariaSelected={selected}
      disabled={disabled}
      isParent={isParent}
      isChild={type === 'child'}
    >
      <div className={clsx(styles.item, !isParent && option.labelTag && styles['show-label-tag'])}>
        {hasCheckbox && !isParent && (
          <span className={styles.checkbox}>
            <CheckboxIcon checked={selected} disabled={disabled} />
          </span>
        )}
        {isParent ? (
          option.label || option.value
        ) : (
          <DropdownOption
            option={{ ...option, disabled }}
            highlightedOption={highlighted}
            selectedOption={selected}
            highlightText={filteringValue}
          />
        )}
        {selected && !isParent && !hasCheckbox && (
          <span className={styles['selected-icon']}>
            <IconCore name="check" />
          </span>
        )}
      </div>
    </OptionsListItem>
  );
});

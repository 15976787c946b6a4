/*
 * Turns a list entry into a line that can be checked, with the option's content and, if asked for,
 * a checkbox inside. Headings take the same path as options, because here they can be pressed,
 * too. The state goes to the line for assistive technology and to the checkbox and content for the
 * eye, so all three have to be fed from the same values.
 */
import clsx from 'clsx';
import { memo } from 'react';
import { CheckboxIcon } from '../checkbox/CheckboxIcon.tsx';
import { DropdownOption } from './DropdownOption.tsx';
import { OptionsListItem } from './OptionsListItem.tsx';
import styles from './option-item.module.css';
import type { OptionItemProps } from './SelectableOptionItem.tsx';

interface MultiselectOptionItemProps extends OptionItemProps {
  /** Some options of the group are chosen. */
  indeterminate?: boolean;
}

/** An option in a list for several choices, or a heading that stands for all options of its group. */
export const MultiselectOptionItem = memo(function MultiselectOptionItem({
  option: entry,
  filteringValue,
  hasCheckbox = false,
  indeterminate,
  ...props
}: MultiselectOptionItemProps) {
  // `disabled` is read from the entry, not from the option, and is written over the option's own
  // flag before drawing.
  const { option, type, disabled } = entry;
  const { selected = false, highlighted } = props;
  const isParent = type === 'parent';
  // Only a heading can be mixed; `indeterminate` on a plain option has no effect. For a heading it
  // outranks `selected` in `ariaChecked`.
  const isMixed = isParent && indeterminate;
  return (
    <OptionsListItem
      {...props}
      ariaChecked={isMixed ? 'mixed' : selected}
      disabled={disabled}
      isParent={isParent}
      isChild={type === 'child'}
      useInteractiveGroups
    >
      <div className={clsx(styles.item, !isParent && option.labelTag && styles['show-label-tag'])}>
        {hasCheckbox && (
          <span className={styles.checkbox}>
            <CheckboxIcon checked={selected} indeterminate={isMixed} disabled={disabled} />
          </span>
        )}
        <DropdownOption
          option={{ ...option, disabled }}
          highlightedOption={highlighted}
          selectedOption={selected}
          highlightText={filteringValue}
          isGroupOption={isParent}
        />
      </div>
    </OptionsListItem>
  );
});

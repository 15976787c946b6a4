import clsx from 'clsx';
import type { ReactNode, Ref } from 'react';
import {
  type BaseComponentProps,
  pickRootAttributes,
} from '../../foundation/base/public-component.ts';
import { ScreenReaderText } from '../../foundation/base/screen-reader-text.tsx';
import styles from './options-list-item.module.css';
import type { HighlightType } from './use-option-highlight.ts';

export interface OptionsListItemProps extends BaseComponentProps {
  children?: ReactNode;
  ariaSelected?: boolean;
  ariaChecked?: boolean | 'mixed';
  selected?: boolean;
  isNextSelected?: boolean;
  highlighted?: boolean;
  highlightType?: HighlightType['type'];
  disabled?: boolean;
  hasBackground?: boolean;
  isParent?: boolean;
  isChild?: boolean;
  /** Its distance from the list's top in px, when only the items in view are on the page. */
  virtualPosition?: number;
  padBottom?: boolean;
  /** Group headings can be chosen, too. */
  useInteractiveGroups?: boolean;
  /** What is read out in place of the content while the item is highlighted. */
  screenReaderContent?: string;
  ariaPosinset?: number;
  ariaSetsize?: number;
  /** For an element as high as the item. */
  ref?: Ref<HTMLDivElement>;
}

/** One line of a dropdown's list. */
export function OptionsListItem({
  children,
  ariaSelected,
  ariaChecked,
  selected,
  isNextSelected,
  highlighted,
  highlightType,
  disabled,
  hasBackground,
  isParent,
  isChild,
  virtualPosition,
  padBottom,
  useInteractiveGroups,
  screenReaderContent,
  ariaPosinset,
  ariaSetsize,
  ref,
  ...props
}: OptionsListItemProps) {
  const announcement = highlighted && screenReaderContent;
  const isVirtual = virtualPosition !== undefined;
  const place =
    ariaPosinset && ariaSetsize
      ? { 'aria-posinset': ariaPosinset, 'aria-setsize': ariaSetsize }
      : undefined;
  return (
    // biome-ignore lint/a11y/useFocusableInteractive: the focus stays with the list or its field
    <li
      {...pickRootAttributes(props)}
      {...place}
      // biome-ignore lint/a11y/noNoninteractiveElementToInteractiveRole: the list around it is a listbox
      role="option"
      className={clsx(
        props.className,
        styles['selectable-item'],
        selected && styles.selected,
        highlighted && styles.highlighted,
        hasBackground && styles['has-background'],
        isParent && styles.parent,
        isChild && styles.child,
        highlightType === 'keyboard' && styles['is-keyboard'],
        disabled && styles.disabled,
        isVirtual && styles.virtual,
        padBottom && styles['pad-bottom'],
        isNextSelected && styles['next-item-selected'],
        useInteractiveGroups && styles.interactiveGroups,
      )}
      style={isVirtual ? { transform: `translateY(${virtualPosition}px)` } : undefined}
      aria-disabled={disabled}
      aria-hidden={(isParent && !useInteractiveGroups) || undefined}
      aria-selected={ariaSelected}
      aria-checked={ariaChecked}
    >
      <div className={styles['option-content']} aria-hidden={announcement ? true : undefined}>
        {children}
      </div>
      <div ref={ref} className={styles['measure-strut']} />
      <ScreenReaderText className={styles['screenreader-content']}>{announcement}</ScreenReaderText>
    </li>
  );
}

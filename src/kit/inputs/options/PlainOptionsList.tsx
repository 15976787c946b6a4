import { type ReactNode, type Ref, useImperativeHandle, useRef } from 'react';
import { scrollIntoViewNearest } from '../../foundation/base/elements.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import { OptionListBox, type OptionListBoxProps } from '../../layout/dropdown/OptionListBox.tsx';
import styles from './options-list.module.css';
import type { HighlightType } from './use-option-highlight.ts';
import type { VirtualRow } from './use-virtual-rows.ts';

/** Scrolls to an entry, if the way it was highlighted asks for that. */
export type ScrollToOption = (index: number) => void;

export interface OptionsListProps<Entry extends object> {
  menuProps: OptionListBoxProps;
  entries: readonly Entry[];
  /** The rows say where the entries go that they are given with. */
  renderEntries: (entries: readonly Entry[], rows?: readonly VirtualRow[]) => ReactNode;
  /** What the user has typed. */
  filteringValue: string;
  highlightType: HighlightType;
  /** The list's last line. */
  listBottom?: ReactNode;
  ref?: Ref<ScrollToOption>;
}

/** Draws all entries. */
export function PlainOptionsList<Entry extends object>({
  menuProps,
  entries,
  renderEntries,
  highlightType,
  listBottom,
  ref,
}: OptionsListProps<Entry>) {
  const list = useRef<HTMLUListElement>(null);
  useImperativeHandle(ref, () => (index) => {
    if (!highlightType.moveFocus) return;
    scrollIntoViewNearest(list.current?.querySelector(`[data-mouse-target="${index}"]`));
  });
  return (
    <OptionListBox {...menuProps} ref={combineRefs(menuProps.ref, list)}>
      {renderEntries(entries)}
      {listBottom && <ListBottom>{listBottom}</ListBottom>}
    </OptionListBox>
  );
}

export function ListBottom({ children }: { children: ReactNode }) {
  return (
    // biome-ignore lint/a11y: a list of options holds nothing else
    <li role="option" className={styles['list-bottom']}>
      {children}
    </li>
  );
}

/*
 * Draws the row of tabs and turns clicks and keys into requests for another tab; the selection
 * itself stays with the caller. One tab, the entry, carries `tabIndex` 0, the key handler and the
 * ref: it is the selected tab, or else the first enabled one. An arrow key picks a neighbour,
 * `onChange` reports it, and once the caller passes the new `selectedId` the entry moves and an
 * effect brings the focus after it. `useTabsOverflow` supplies whether the paging buttons are
 * shown and which way the row can scroll.
 */
import clsx from 'clsx';
import { type KeyboardEvent, type MouseEvent, type Ref, useEffect, useRef } from 'react';
import { containsNode } from '../../../foundation/base/elements.ts';
import { isPlainPrimaryClick } from '../../../foundation/base/events.ts';
import { useFocusLoss } from '../../../foundation/base/focus.tsx';
import { KeyboardKeyCodes } from '../../../foundation/base/keys.ts';
import { leadsNowhere } from '../../../foundation/base/links.ts';
import { useComponentStrings } from '../../../foundation/base/strings.ts';
import { isVisualRefreshTheme } from '../../../foundation/base/visual-mode.ts';
import { ButtonCore } from '../../../foundation/button/ButtonCore.tsx';
import type { Tab, TabsProps } from './Tabs.tsx';
import { getTabElementId, getTabPanelId } from './tab-ids.ts';
import styles from './tabs.module.css';
import { useTabsOverflow } from './use-tabs-overflow.ts';

interface TabHeaderBarProps
  extends Pick<TabsProps, 'tabs' | 'variant' | 'ariaLabel' | 'ariaLabelledby' | 'i18nStrings'> {
  /**
   * Has to be the one that the panels are named with, or `aria-controls` would point at nothing.
   */
  namespace: string;
  selectedId: string;
  /** The user wants another tab. */
  onChange: (tab: Tab) => void;
}

/** The row of tabs. It is one stop of the Tab key; arrows go from tab to tab. */
export function TabHeaderBar(props: TabHeaderBarProps) {
  const { tabs, selectedId, i18nStrings } = props;
  const strings = useComponentStrings('tabs');
  const isSelected = (tab: Tab) => tab.id === selectedId;
  /** Where the keyboard enters the row: a selected tab may have gone away. */
  const entryId = (tabs.find(isSelected) ?? tabs.find((tab) => !tab.disabled))?.id;
  // Stays null while no tab can be entered: in an empty row, or where none is selected and the
  // tabs are disabled.
  const entry = useRef<HTMLElement>(null);
  const overflow = useTabsOverflow(tabs, selectedId, entry);
  const { listRef, isOverflowing, isLeftScrollable, isRightScrollable, scrollPage } = overflow;

  const { hasLostFocus, focusHandlers } = useFocusLoss();
  // biome-ignore lint/correctness/useExhaustiveDependencies: the focus goes along with the selection
  useEffect(() => {
    // The focus moves only if it was in the row or was lost from it; otherwise a selection changed
    // from outside would pull the user out of another field.
    const isInside = containsNode(listRef.current, document.activeElement);
    if (isInside || hasLostFocus()) entry.current?.focus({ preventScroll: true });
  }, [entryId]);

  const select = (tab: Tab | undefined) => {
    // A click on the selected tab, or an arrow in a row with one reachable tab, reports nothing.
    if (tab && tab.id !== selectedId) props.onChange(tab);
  };

  const handleKeyDown = (press: KeyboardEvent) => {
    // Combinations such as Alt with an arrow are left to the browser.
    if (press.ctrlKey || press.altKey || press.shiftKey || press.metaKey) return;
    // Disabled tabs are skipped, but a selected one stays in as the place to go on from. The
    // handler sits on the entry tab, which is thus always found here, so `position` is never -1.
    const reachable = tabs.filter((tab) => !tab.disabled || isSelected(tab));
    const position = reachable.findIndex((tab) => tab.id === entryId);
    const actions: { [keyCode: number]: () => void } = {
      // Past the last tab the lookup gives undefined, and the first one steps in.
      [KeyboardKeyCodes.right]: () => select(reachable[position + 1] ?? reachable[0]),
      // At position 0 this asks for `at(-1)`, the last tab, so the row wraps round here as well.
      [KeyboardKeyCodes.left]: () => select(reachable.at(position - 1)),
      [KeyboardKeyCodes.home]: () => select(reachable[0]),
      [KeyboardKeyCodes.end]: () => select(reachable.at(-1)),
      // Paging moves the view and not the selection; at the end of the row it does nothing.
      [KeyboardKeyCodes.pageDown]: () => isRightScrollable && scrollPage(1),
      [KeyboardKeyCodes.pageUp]: () => isLeftScrollable && scrollPage(-1),
    };
    const act = actions[press.keyCode];
    // Keys that are not listed keep their usual effect: Tab leaves the row, and Enter clicks the
    // tab.
    if (!act) return;
    press.preventDefault();
    act();
  };

  return (
    <div
      ref={overflow.rowRef}
      className={clsx(
        styles['tabs-header'],
        (props.variant === 'default' || isVisualRefreshTheme()) &&
          styles['tabs-header-with-divider'],
      )}
    >
      {isOverflowing && (
        <div
          ref={overflow.leftButtonRef}
          className={clsx(
            styles['pagination-button'],
            styles['pagination-button-left'],
            isLeftScrollable && styles['pagination-button-left-scrollable'],
          )}
        >
          <ButtonCore
            variant="icon"
            iconName="angle-left"
            formAction="none"
            disabled={!isLeftScrollable}
            ariaLabel={strings('i18nStrings.scrollLeftAriaLabel', i18nStrings?.scrollLeftAriaLabel)}
            onClick={() => scrollPage(-1)}
          />
        </div>
      )}
      <ul
        ref={listRef}
        // biome-ignore lint/a11y/noNoninteractiveElementToInteractiveRole: its items are presentational
        role="tablist"
        className={styles['tabs-header-list']}
        aria-label={props.ariaLabel}
        aria-labelledby={props.ariaLabelledby}
        onScroll={overflow.updateScrollable}
        {...focusHandlers}
      >
        {tabs.map((tab) => (
          <li key={tab.id} role="presentation" className={styles['tabs-tab']}>
            <TabHeader
              tab={tab}
              namespace={props.namespace}
              isSelected={isSelected(tab)}
              onSelect={() => select(tab)}
              {...(tab.id === entryId && { ref: entry, tabIndex: 0, onKeyDown: handleKeyDown })}
            />
          </li>
        ))}
      </ul>
      {isOverflowing && (
        <div
          className={clsx(
            styles['pagination-button'],
            styles['pagination-button-right'],
            isRightScrollable && styles['pagination-button-right-scrollable'],
          )}
        >
          <ButtonCore
            variant="icon"
            iconName="angle-right"
            formAction="none"
            disabled={!isRightScrollable}
            ariaLabel={strings(
              'i18nStrings.scrollRightAriaLabel',
              i18nStrings?.scrollRightAriaLabel,
            )}
            onClick={() => scrollPage(1)}
          />
        </div>
      )}
    </div>
  );
}

interface TabHeaderProps {
  tab: Tab;
  namespace: string;
  isSelected: boolean;
  onSelect: () => void;
  /**
   * Given to the entry tab, as are the two below; the others fall back to -1, and the Tab key
   * passes them over.
   */
  tabIndex?: number;
  onKeyDown?: (press: KeyboardEvent) => void;
  ref?: Ref<HTMLElement>;
}

function TabHeader({ tab, namespace, isSelected, onSelect, ...props }: TabHeaderProps) {
  const handleClick = (click: MouseEvent<HTMLElement>) => {
    // The browser opens links in other windows by itself.
    if (tab.href && !isPlainPrimaryClick(click)) return;
    // A plain click on a tab with an address selects it here instead of following the address.
    click.preventDefault();
    // Not every browser gives the focus to a button that is clicked.
    if (!tab.href) click.currentTarget.focus({ preventScroll: true });
    onSelect();
  };

  // Shared by the link and the button. `onClick` is dropped for a disabled tab because the element
  // alone would not stop it: a link has no disabled state, and a selected button stays enabled to
  // hold the focus.
  const attributes = {
    role: 'tab',
    id: getTabElementId(namespace, tab.id),
    'data-testid': tab.id,
    'aria-selected': isSelected,
    'aria-controls': getTabPanelId(namespace, tab.id),
    'aria-disabled': tab.disabled || undefined,
    tabIndex: props.tabIndex ?? -1,
    onClick: tab.disabled ? undefined : handleClick,
    onKeyDown: props.onKeyDown,
    className: clsx(
      styles['tabs-tab-link'],
      isVisualRefreshTheme() && styles.refresh,
      isSelected && !tab.disabled && styles['tabs-tab-active'],
      tab.disabled && styles['tabs-tab-disabled'],
    ),
    children: <span className={styles['tabs-tab-label']}>{tab.label}</span>,
  };
  if (tab.href) {
    const href = leadsNowhere(tab.href) ? '#' : tab.href;
    // Without `href` a disabled link cannot be followed, yet `tabIndex` still lets it take the
    // focus as the entry.
    return (
      <a
        {...attributes}
        ref={props.ref as Ref<HTMLAnchorElement>}
        href={tab.disabled ? undefined : href}
      />
    );
  }
  return (
    <button
      {...attributes}
      ref={props.ref as Ref<HTMLButtonElement>}
      type="button"
      // The selected one has to take the focus, or the keyboard would find no tab at all.
      disabled={tab.disabled && !isSelected}
    />
  );
}

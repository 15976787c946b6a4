/*
 * Shows the content of one tab under a row of tab headers, with the selection held here or by the
 * owner. `Tabs` settles the selected id and passes it to `TabHeaderBar`; on a request from there
 * it stores the new id and then tells the owner. A namespace kept from the first render ties
 * headers and panels together by element id. The variant decides whether both stand in a plain
 * `div` or in `ContainerCore`.
 */
import clsx from 'clsx';
import { type ReactNode, useState } from 'react';
import { usePropOrLocalState } from '../../../foundation/base/controllable.ts';
import { type ComponentEventHandler, emitEvent } from '../../../foundation/base/events.ts';
import { rejectScriptUrl } from '../../../foundation/base/links.ts';
import {
  type BaseComponentProps,
  pickRootAttributes,
  usePublicComponent,
} from '../../../foundation/base/public-component.ts';
import { ContainerCore } from '../../container/ContainerCore.tsx';
import { TabHeaderBar } from './TabHeaderBar.tsx';
import { createTabsNamespace, getTabElementId, getTabPanelId } from './tab-ids.ts';
import styles from './tabs.module.css';

export interface Tab {
  /**
   * Has to be unique among the tabs: it is the React key, part of the element ids and what the
   * selection is compared with.
   */
  id: string;
  label?: ReactNode;
  /** On the page only while the tab is selected. */
  content?: ReactNode;
  /**
   * Such a tab is passed over for the first selection; if the owner selects it all the same, its
   * panel stays empty.
   */
  disabled?: boolean;
  /** Makes the tab a link, which other windows can open. */
  href?: string;
}

export interface TabsChangeDetail {
  activeTabId: string;
  activeTabHref: string | undefined;
}

export interface TabsProps extends BaseComponentProps {
  tabs: readonly Tab[];
  /** Given at the first render, the owner keeps the selection. */
  activeTabId?: string;
  onChange?: ComponentEventHandler<TabsChangeDetail>;
  /** "container" and "stacked" stand in a box. */
  variant?: 'default' | 'container' | 'stacked';
  ariaLabel?: string;
  ariaLabelledby?: string;
  disableContentPaddings?: boolean;
  i18nStrings?: { scrollLeftAriaLabel?: string; scrollRightAriaLabel?: string };
}

/** Shows one of several contents, under a row with the names of all. */
export function Tabs({
  tabs,
  activeTabId,
  onChange,
  variant = 'default',
  ariaLabel,
  ariaLabelledby,
  disableContentPaddings = false,
  i18nStrings,
  ...props
}: TabsProps) {
  const { __internalRootRef } = usePublicComponent('Tabs');
  // Runs at each render, so an address that comes later is checked too, before a link is drawn
  // from it.
  for (const { href } of tabs) rejectScriptUrl('Tabs', href);
  // The function is passed, not its result, so one namespace lasts over the renders; a fresh one
  // would change the element ids each time.
  const [namespace] = useState(createTabsNamespace);
  const [selectedId, setSelectedId] = usePropOrLocalState(
    activeTabId,
    onChange,
    tabs.find((tab) => !tab.disabled)?.id ?? '',
    { componentName: 'Tabs', controlledProp: 'activeTabId', changeHandler: 'onChange' },
  );

  const header = (
    <TabHeaderBar
      {...{ tabs, variant, ariaLabel, ariaLabelledby, i18nStrings, namespace, selectedId }}
      onChange={(tab) => {
        setSelectedId(tab.id);
        emitEvent(onChange, { activeTabId: tab.id, activeTabHref: tab.href });
      }}
    />
  );

  const isInContainer = variant === 'container' || variant === 'stacked';
  // Undefined when the id names no tab, and then no panel is active.
  const selected = tabs.find((tab) => tab.id === selectedId);
  // Each tab has a panel, so that `aria-controls` finds its target, but the content of a tab left
  // behind is unmounted and loses its state.
  const panels = (
    <div
      className={clsx(
        styles[isInContainer ? 'tabs-container-content-wrapper' : 'tabs-content-wrapper'],
        !disableContentPaddings && styles['with-paddings'],
      )}
    >
      {tabs.map((tab) => (
        <div
          key={tab.id}
          role="tabpanel"
          id={getTabPanelId(namespace, tab.id)}
          // biome-ignore lint/a11y/noNoninteractiveTabindex: the next stop after the tabs, also for text
          tabIndex={0}
          aria-labelledby={getTabElementId(namespace, tab.id)}
          className={clsx(
            styles['tabs-content'],
            tab === selected && styles['tabs-content-active'],
          )}
        >
          {tab === selected && !tab.disabled && tab.content}
        </div>
      ))}
    </div>
  );

  if (!isInContainer) {
    return (
      <div
        {...pickRootAttributes(props)}
        ref={__internalRootRef}
        className={clsx(props.className, styles.root, styles.tabs)}
      >
        {header}
        {panels}
      </div>
    );
  }
  // The container's own content paddings are off because the wrapper around the panels brings
  // them.
  return (
    <ContainerCore
      {...pickRootAttributes(props)}
      __internalRootRef={__internalRootRef}
      className={clsx(props.className, styles.root)}
      variant={variant === 'stacked' ? 'stacked' : 'default'}
      header={header}
      disableHeaderPaddings
      disableContentPaddings
    >
      {panels}
    </ContainerCore>
  );
}

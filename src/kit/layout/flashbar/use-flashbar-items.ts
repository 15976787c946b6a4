/*
 * Prepares what the plain and the stacked flashbar have in common. While rendering it compares the
 * ids of the items with those it knew before; if some came or went, it tells the caller and
 * remembers a new alert, and an effect then focuses that alert. The refs of the root, the width
 * breakpoint and the public component are merged into one for the root element.
 */
import clsx from 'clsx';
import { useEffect, useRef, useState } from 'react';
import { pickRootAttributes, usePublicComponent } from '../../foundation/base/public-component.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import { useWidthBreakpoint } from '../../foundation/base/sizes.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { isVisualRefreshTheme, useMotionPreference } from '../../foundation/base/visual-mode.ts';
import type { FlashbarItem, FlashbarProps, FlashbarStrings } from './Flashbar.tsx';
import styles from './flashbar.module.css';
import { focusFlashItem } from './focus-flash-item.ts';

interface FlashbarItemsOptions extends Omit<FlashbarProps, 'stackItems'> {
  /** Called while rendering, when messages have come or gone: the page still shows the old ones. */
  onItemsChanged?: (change: { allItemsHaveId: boolean; isReducedMotion: boolean }) => void;
}

/** What both kinds of flashbar share: the root element, the texts, and an eye on new messages. */
export function useFlashbarItems({
  items,
  i18nStrings,
  onItemsChanged,
  ...props
}: FlashbarItemsOptions) {
  const { __internalRootRef } = usePublicComponent('Flashbar');
  const root = useRef<HTMLDivElement>(null);
  const [breakpoint, sizeRef] = useWidthBreakpoint(['xs']);
  const isReducedMotion = useMotionPreference(root);
  const allItemsHaveId = items.every((item) => 'id' in item);

  // The first items are known from the start, so an alert that is there on the first render
  // doesn't take the focus.
  const [knownItems, setKnownItems] = useState(items);
  const [alert, setAlert] = useState<FlashbarItem>();
  const addedItems = listMissing(items, knownItems);
  // Compares ids and not arrays, so a new array with the same ids changes nothing. It also ends
  // the repeated render: once knownItems is items, nothing is missing on either side.
  if (addedItems.length > 0 || listMissing(knownItems, items).length > 0) {
    setKnownItems(items);
    onItemsChanged?.({ allItemsHaveId, isReducedMotion });
    // If several alerts come at once, the first in the list gets the focus.
    const newAlert = addedItems.find(({ ariaRole }) => ariaRole === 'alert');
    if (newAlert) setAlert(newAlert);
  }
  // The new message is on the page only after the commit, so the focus has to wait for an effect.
  useEffect(() => {
    if (alert?.id) focusFlashItem(root.current, alert.id);
  }, [alert]);

  const baseProps = pickRootAttributes(props);
  return {
    root,
    rootProps: {
      ...baseProps,
      ref: combineRefs(root, sizeRef, __internalRootRef),
      className: clsx(baseProps.className, styles.flashbar, styles[`breakpoint-${breakpoint}`]),
    },
    strings: useFlashbarStrings(i18nStrings),
    allItemsHaveId,
    isReducedMotion,
    isVisualRefresh: isVisualRefreshTheme(),
  };
}

/** The items with an id that none of the others has. */
function listMissing(items: readonly FlashbarItem[], others: readonly FlashbarItem[]) {
  // Items a and b against b and c give a. An item without an id is left out of the result, so it
  // counts neither as new nor as gone.
  const ids = new Set(others.map(({ id }) => id));
  return items.filter(({ id }) => id && !ids.has(id));
}

const stringKeys = [
  'ariaLabel',
  'notificationBarText',
  'notificationBarAriaLabel',
  'errorIconAriaLabel',
  'warningIconAriaLabel',
  'successIconAriaLabel',
  'infoIconAriaLabel',
  'inProgressIconAriaLabel',
] as const;

/**
 * Builds the texts from stringKeys alone: a text whose key isn't in that list doesn't reach the
 * components, even if the caller provides it.
 */
function useFlashbarStrings(provided: FlashbarStrings = {}): FlashbarStrings {
  const strings = useComponentStrings('flashbar');
  return Object.fromEntries(
    stringKeys.map((key) => [key, strings(`i18nStrings.${key}`, provided[key])]),
  );
}

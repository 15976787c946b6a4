/*
 * Subscribes to the drawers that plugins register and turns them into drawer items, split into
 * those that go before and after the page's own. Each delivery is sorted, converted and takes the
 * place of the whole earlier one. A drawer marked as active by default is opened through
 * `activate`, but only while no drawer has been open yet. Disabling the hook ends the subscription
 * and empties both lists.
 */
import { useEffect, useRef, useState } from 'react';
import { useLatestCallback } from '../../../foundation/base/callbacks.ts';
import { emitEvent } from '../../../foundation/base/events.ts';
import { pluginApi } from '../../../foundation/plugins/plugin-api.ts';
import {
  type RuntimeDrawer,
  sortByPriorityThenId,
} from '../../../foundation/plugins/registries.ts';
import { RuntimeContentHost } from '../../../foundation/plugins/runtime-actions.tsx';
import { type DrawerItem, type DrawerResizeDetail, nameByContent } from './drawer-items.ts';

/** A drawer as code from outside the screens registers it: it fills the content by its own means. */
interface RegisteredDrawer extends Omit<DrawerItem, 'content' | 'trigger' | 'onResize'> {
  trigger?: { iconSvg?: string };
  mountContent: (container: HTMLElement) => void;
  unmountContent: (container: HTMLElement) => void;
  onResize?: (event: { detail: DrawerResizeDetail }) => void;
}

export interface RegisteredDrawers {
  before: DrawerItem[];
  after: DrawerItem[];
}

/**
 * Compared by identity in `receive`, so the empty state has to stay this one object.
 */
const none: RegisteredDrawers = { before: [], after: [] };

/** The drawers from outside the screens, before and after the page's own. */
export function useRegisteredDrawers(
  disabled: boolean,
  activeDrawerId: string | null | undefined,
  activate: (id: string) => void,
): RegisteredDrawers {
  const [registered, setRegistered] = useState(none);
  // Never goes back to false: once a drawer has been open, later default ones stay shut even after
  // it closes.
  const hadActiveDrawer = useRef(false);
  // Stands before the subscribing effect, since effects run in order: a drawer open at mount
  // already counts if the registered ones arrive during the subscription.
  useEffect(() => {
    if (activeDrawerId) hadActiveDrawer.current = true;
  }, [activeDrawerId]);

  const receive = useLatestCallback((drawers: RuntimeDrawer[]) => {
    const items = sortByPriorityThenId(drawers).map((it) => toDrawerItem(it as never));
    // A priority of 5 goes before the page's drawers; 0, a negative one or none at all goes after.
    const isBefore = (it: DrawerItem) => (it.orderPriority ?? 0) > 0;
    setRegistered((current) =>
      // Nearly always there are none: then nothing renders again.
      current === none && items.length === 0
        ? none
        : { before: items.filter(isBefore), after: items.filter((it) => !isBefore(it)) },
    );
    // With several default drawers the first in sorted order wins.
    const opened = !hadActiveDrawer.current && items.find((it) => it.defaultActive);
    if (opened) activate(opened.id);
  });
  useEffect(() => {
    if (disabled) return;
    const stop = pluginApi.qoruiPluginsInternal.appLayout.onDrawersRegistered(receive);
    return () => {
      stop();
      setRegistered(none);
    };
  }, [disabled, receive]);
  return registered;
}

function toDrawerItem({
  mountContent,
  unmountContent,
  trigger,
  ariaLabels,
  onResize,
  ...drawer
}: RegisteredDrawer): DrawerItem {
  // The mount functions are taken out of the rest and go to the content host. Its key makes React
  // build a new host when another drawer takes the place.
  return {
    ...drawer,
    ariaLabels: nameByContent(ariaLabels),
    trigger: {
      // biome-ignore lint/security/noDangerouslySetInnerHtml: from code that runs in this page anyway
      iconSvg: <span dangerouslySetInnerHTML={{ __html: trigger?.iconSvg ?? '' }} />,
    },
    content: <RuntimeContentHost key={drawer.id} {...{ mountContent, unmountContent }} />,
    onResize: ({ detail: { id, size } }) => emitEvent(onResize, { size, id }),
  };
}

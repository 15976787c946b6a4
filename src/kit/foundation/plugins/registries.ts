import type { RefObject } from 'react';
import { debounceCall } from '../base/callbacks.ts';

interface Registered {
  id: string;
  /** The larger, the further to the front. */
  orderPriority?: number;
}

/** A further drawer beside the page, drawn by code from outside the screens. */
export interface RuntimeDrawer extends Registered {
  [field: string]: unknown;
}

/** What an action may read of the message that shows it. */
interface RuntimeActionContext {
  type: string;
  headerRef: RefObject<HTMLElement | null>;
  contentRef: RefObject<HTMLElement | null>;
}

/** A further control in every alert or flash message, drawn by code from outside the screens. */
interface RuntimeAction extends Registered {
  mountContent: (container: HTMLElement, context: RuntimeActionContext) => void;
  unmountContent: (container: HTMLElement) => void;
}

type Listener<Item> = (items: Item[]) => void;

export function createDrawerRegistry() {
  let drawers: RuntimeDrawer[] = [];
  let listener: Listener<RuntimeDrawer> | undefined;
  const scheduleUpdate = debounceCall(() => listener?.(drawers), 0);
  return {
    registerDrawer(drawer: RuntimeDrawer) {
      drawers = [...drawers, drawer];
      scheduleUpdate();
    },
    clearRegisteredDrawers() {
      drawers = [];
    },
    /** Only one page frame at a time is told. */
    onDrawersRegistered(newListener: Listener<RuntimeDrawer>) {
      if (listener) {
        console.warn('[QorUi] [runtime drawers] multiple app layout instances detected');
      }
      listener = newListener;
      scheduleUpdate();
      return () => {
        if (listener === newListener) listener = undefined;
      };
    },
  };
}

export function createActionRegistry() {
  let actions: RuntimeAction[] = [];
  let listeners: Listener<RuntimeAction>[] = [];
  const scheduleUpdate = debounceCall(() => {
    for (const listener of listeners) listener(actions);
  }, 0);
  return {
    registerAction(action: RuntimeAction) {
      actions = sortByPriorityThenId([...actions, action]);
      scheduleUpdate();
    },
    clearRegisteredActions() {
      actions = [];
    },
    onActionRegistered(listener: Listener<RuntimeAction>) {
      listeners = [...listeners, listener];
      scheduleUpdate();
      return () => {
        listeners = listeners.filter((it) => it !== listener);
      };
    },
  };
}

export function sortByPriorityThenId<Item extends Registered>(items: Item[]): Item[] {
  return [...items].sort(
    (a, b) => (b.orderPriority ?? 0) - (a.orderPriority ?? 0) || (a.id < b.id ? -1 : 1),
  );
}

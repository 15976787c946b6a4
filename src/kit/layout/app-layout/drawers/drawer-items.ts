import type { ReactElement, ReactNode } from 'react';
import { type ComponentEventHandler, emitEvent } from '../../../foundation/base/events.ts';
import type { IconName } from '../../../foundation/icon/IconSvgTable.tsx';

interface DrawerLabels {
  /** Names the open drawer, and its entry in the menu. */
  drawerName?: string;
  triggerButton?: string;
  closeButton?: string;
  resizeHandle?: string;
  /** Stands in for `drawerName` where the drawers come as a record. */
  content?: string;
}

export interface DrawerResizeDetail {
  id: string;
  /** In px. */
  size: number;
}

/** A panel at the page's right side, with a button of its own. */
export interface DrawerItem {
  id: string;
  content?: ReactNode;
  trigger?: { iconName?: IconName; iconSvg?: ReactElement };
  ariaLabels?: DrawerLabels;
  badge?: boolean;
  /** Only in wide windows. */
  resizable?: boolean;
  /** In px, until the user gives it another. */
  defaultSize?: number;
  onResize?: ComponentEventHandler<DrawerResizeDetail>;
  /** Of registered drawers: those above 0 stand before the page's own, the largest first. */
  orderPriority?: number;
  /** Of registered drawers: open from the start. */
  defaultActive?: boolean;
}

/** The drawers with all that concerns them in one record. */
export interface DrawersWithItems {
  items: readonly DrawerItem[];
  activeDrawerId?: string | null;
  /** The detail is the id itself. */
  onChange?: ComponentEventHandler<string | null>;
  onResize?: ComponentEventHandler<DrawerResizeDetail>;
  ariaLabel?: string;
  overflowAriaLabel?: string;
  overflowWithBadgeAriaLabel?: string;
}

/** The drawer that the tools panel becomes beside others. */
export const InternalToolsDrawerId = 'qorui-internal-tools';

export function isDrawersWithItems(
  drawers: readonly DrawerItem[] | DrawersWithItems | null | undefined,
): drawers is DrawersWithItems {
  return typeof drawers === 'object' && drawers !== null && 'items' in drawers;
}

export function nameByContent(ariaLabels: DrawerLabels = {}): DrawerLabels {
  return { drawerName: ariaLabels.content ?? '', ...ariaLabels };
}

export function listItems({ items, onResize }: DrawersWithItems): DrawerItem[] {
  return items.map((item) => ({
    ...item,
    ariaLabels: nameByContent(item.ariaLabels),
    onResize: ({ detail: { id, size } }) => {
      emitEvent(item.onResize, { size, id });
      emitEvent(onResize, { size, id });
    },
  }));
}

/** Which drawers have a button of their own, and which stand in a menu. */
export function splitOverflowDrawers(
  drawers: readonly DrawerItem[] | null | undefined,
  visibleCount: number,
  activeId?: string | null,
): { visibleItems: readonly DrawerItem[]; overflowItems: readonly DrawerItem[] } {
  const all = drawers ?? [];
  // A menu for a single drawer takes the room of its button.
  if (all.length === visibleCount + 1) return { visibleItems: all, overflowItems: [] };
  const visibleItems = all.slice(0, visibleCount);
  const overflowItems = all.slice(visibleCount);
  const active = overflowItems.find((it) => it.id === activeId);
  const last = visibleItems.at(-1);
  if (!active || !last) return { visibleItems, overflowItems };
  return {
    visibleItems: [...visibleItems.slice(0, -1), active],
    overflowItems: [last, ...overflowItems.filter((it) => it !== active)],
  };
}

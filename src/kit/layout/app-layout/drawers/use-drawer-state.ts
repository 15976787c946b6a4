/*
 * Merges the page's own drawers, or else the tools panel, with the drawers registered from
 * outside, and works out which one is open and how wide it is. The open id and the sizes are kept
 * here, while the open state of the tools panel belongs to the caller and is changed through
 * onToolsToggle. All choices go through onActiveDrawerChange, which keeps the two in step.
 */
import type { ReactNode } from 'react';
import { useState } from 'react';
import { useLatestCallback } from '../../../foundation/base/callbacks.ts';
import { usePropOrLocalState } from '../../../foundation/base/controllable.ts';
import { emitEvent } from '../../../foundation/base/events.ts';
import type { AppLayoutCoreProps, AppLayoutLabels } from '../frame/layout-props.ts';
import { PanelToggleDefinitions } from '../frame/panel-toggles.ts';
import {
  type DrawerItem,
  type DrawerResizeDetail,
  InternalToolsDrawerId,
  isDrawersWithItems,
  listItems,
} from './drawer-items.ts';
import { type RegisteredDrawers, useRegisteredDrawers } from './use-registered-drawers.tsx';

/** The tools panel, as the drawers need to know it. */
interface ToolsBinding {
  ariaLabels?: AppLayoutLabels;
  tools?: ReactNode;
  toolsOpen?: boolean;
  toolsHide?: boolean;
  toolsWidth: number;
  onToolsToggle: (open: boolean) => void;
}

type DrawerProps = Pick<
  AppLayoutCoreProps,
  'drawers' | 'activeDrawerId' | 'onDrawerChange' | '__disableRuntimeDrawers'
>;

/** Which drawers there are, which one is open, and how large it is. */
export function useDrawerState(
  props: DrawerProps,
  ariaLabels: AppLayoutLabels | undefined,
  tools: ToolsBinding,
) {
  const own = readOwnDrawers(props);
  const [stateId, setActiveId] = usePropOrLocalState<string | null>(
    own.activeDrawerId,
    own.onChange,
    null,
    {
      componentName: 'AppLayout',
      controlledProp: 'activeDrawerId',
      changeHandler: 'onChange',
    },
  );
  const [sizes, setSizes] = useState<ReadonlyMap<string, number>>(new Map());

  const onActiveDrawerChange = useLatestCallback((id: string | null) => {
    setActiveId(id);
    // Without drawers of the page's own, another drawer or null also closes the tools. If they
    // stayed open, they would still win over the new id below.
    if (own.items) own.onChange?.(id);
    else if (!tools.toolsHide) tools.onToolsToggle(id === InternalToolsDrawerId);
  });
  const registered = useRegisteredDrawers(
    !!props.__disableRuntimeDrawers,
    stateId,
    onActiveDrawerChange,
  );
  // An empty list counts as the page's own too, so the tools panel doesn't become a drawer then.
  const drawers = own.items
    ? [...registered.before, ...own.items, ...registered.after]
    : registeredDrawersWithTools(tools, registered);

  // Hidden tools may be open all the same: they are no drawer then.
  const showsTools = !own.items && tools.toolsOpen && !tools.toolsHide;
  // Open tools go before the remembered id.
  const wantedId = showsTools ? InternalToolsDrawerId : stateId;
  // An id without a matching drawer opens nothing and is given out as null. It stays in stateId,
  // so it takes effect if such a drawer appears later.
  const activeDrawer = drawers?.find((it) => it.id === wantedId);
  const onActiveDrawerResize = useLatestCallback(({ id, size }: DrawerResizeDetail) => {
    // The copy gives React a new object to notice, and building on `current` keeps updates that
    // are still pending.
    setSizes((current) => new Map(current).set(id, size));
    // For drawers from a record this handler is the one made by listItems, which tells both the
    // item and the record.
    emitEvent(activeDrawer?.onResize, { id, size });
  });
  // The user's size comes first, then defaultSize, then the tools width. A drawer with a default
  // of 300 that was dragged to 460 opens with 460 again, as sizes are kept by id after closing.
  return {
    ariaLabelsWithDrawers: layDrawerLabelsOver(ariaLabels, props.drawers),
    drawers: drawers ?? undefined,
    activeDrawer,
    activeDrawerId: activeDrawer?.id ?? null,
    activeDrawerSize: activeDrawer
      ? (sizes.get(activeDrawer.id) ?? activeDrawer.defaultSize ?? tools.toolsWidth)
      : null,
    onActiveDrawerChange,
    onActiveDrawerResize,
  };
}

interface OwnDrawers {
  /** None when the page gives no drawers. */
  items?: readonly DrawerItem[];
  activeDrawerId?: string | null;
  onChange?: (id: string | null) => void;
}

/** The page's own drawers, whichever way they are given. */
function readOwnDrawers({ drawers, activeDrawerId, onDrawerChange }: DrawerProps): OwnDrawers {
  // A plain list reports an object with activeDrawerId, a record the bare id. Either way onChange
  // takes an id, so the hook needn't know the form.
  if (!isDrawersWithItems(drawers)) {
    return {
      items: drawers,
      activeDrawerId,
      onChange: onDrawerChange && ((id) => emitEvent(onDrawerChange, { activeDrawerId: id })),
    };
  }
  const { onChange } = drawers;
  return {
    items: listItems(drawers),
    activeDrawerId: drawers.activeDrawerId,
    onChange: onChange && ((id) => emitEvent(onChange, id)),
  };
}

/** The record of drawers may bring labels of its own; the frame's hold for the others. */
function layDrawerLabelsOver(
  labels: AppLayoutLabels = {},
  drawers: DrawerProps['drawers'],
): AppLayoutLabels {
  // A label missing from the record falls back to the frame's, while an empty string counts as
  // given.
  if (!isDrawersWithItems(drawers)) return labels;
  return {
    ...labels,
    drawers: drawers.ariaLabel ?? labels.drawers,
    drawersOverflow: drawers.overflowAriaLabel ?? labels.drawersOverflow,
    drawersOverflowWithBadge: drawers.overflowWithBadgeAriaLabel ?? labels.drawersOverflowWithBadge,
  };
}

/** Without drawers of the page's own: the tools panel joins those that are registered. */
function registeredDrawersWithTools(
  { tools, toolsHide, ariaLabels }: ToolsBinding,
  { before, after }: RegisteredDrawers,
): DrawerItem[] | null {
  // Null, unlike a list holding just the tools, tells the frame that there are no drawers, so the
  // tools remain an ordinary panel.
  if (before.length + after.length === 0) return null;
  const { iconName, getLabels } = PanelToggleDefinitions.tools;
  const { mainLabel = '', openLabel, closeLabel } = getLabels(ariaLabels);
  const toolsDrawer: DrawerItem = {
    id: InternalToolsDrawerId,
    content: tools,
    resizable: false,
    trigger: { iconName },
    ariaLabels: { drawerName: mainLabel, triggerButton: openLabel, closeButton: closeLabel },
  };
  // The tools stand first, even before registered drawers with a priority above 0, and drop out
  // when hidden.
  return [...(toolsHide ? [] : [toolsDrawer]), ...before, ...after];
}

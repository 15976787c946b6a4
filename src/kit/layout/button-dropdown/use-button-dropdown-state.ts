import {
  type KeyboardEvent,
  type MouseEvent,
  type RefCallback,
  useCallback,
  useEffect,
  useRef,
} from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import {
  type ComponentEventHandler,
  emitCancelableEvent,
  isPlainPrimaryClick,
} from '../../foundation/base/events.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import { useDropdownOpenState } from '../dropdown/use-dropdown-open-state.ts';
import {
  isEntryDisabled,
  isItemGroup,
  isLinkMenuItem,
  linkTargetOf,
  type MenuEntry,
  type MenuItem,
} from './menu-items.ts';
import { useMenuHighlight } from './use-menu-highlight.ts';

export interface MenuItemClickDetail {
  id: string;
  href?: string;
  external?: boolean;
  target?: string;
}

interface ButtonDropdownStateOptions {
  items: readonly MenuEntry[];
  onItemClick?: ComponentEventHandler<MenuItemClickDetail>;
  onItemFollow?: ComponentEventHandler<MenuItemClickDetail>;
  /** Gives the focus back to the trigger. */
  onReturnFocus: () => void;
  expandToViewport: boolean;
  hasExpandableGroups: boolean;
  /** The screen is narrow. */
  isInRestrictedView: boolean;
}

export type ButtonDropdownState = ReturnType<typeof useButtonDropdownState>;

/** What a menu does with keys and pointers. */
export function useButtonDropdownState({
  items,
  onItemClick,
  onItemFollow,
  onReturnFocus,
  expandToViewport,
  hasExpandableGroups,
  isInRestrictedView,
}: ButtonDropdownStateOptions) {
  const { tree, moveHighlight, expandGroup, collapseGroup, reset, ...highlight } = useMenuHighlight(
    { items, hasExpandableGroups, isInRestrictedView },
  );
  const { targetItem, isExpanded, setIsUsingMouse } = highlight;
  const { isOpen, closeDropdown, ...openState } = useDropdownOpenState({ onClose: reset });
  const targetRef = useFocusOnHighlight({
    key: highlight.highlightedKey,
    isUsingMouse: highlight.isUsingMouse,
    // An entry that goes away takes the focus with it.
    onNoTarget: () => {
      if (isOpen && document.activeElement === document.body) onReturnFocus();
    },
  });
  const isDisabled = (entry: MenuEntry) => isEntryDisabled(tree, entry);

  const toggleDropdown = ({ moveHighlightOnOpen = true } = {}) => {
    if (!isOpen && moveHighlightOnOpen) moveHighlight(1);
    openState.toggleDropdown();
  };

  const onGroupToggle = (group: MenuEntry) =>
    isExpanded(group) ? collapseGroup() : expandGroup(group);

  const onItemActivate = (item: MenuItem, event: MouseEvent | KeyboardEvent) => {
    const { id = 'undefined', href, external } = item;
    const detail = { id, href, external, target: linkTargetOf(item) };
    // First: in answer to the choice the owner may send the focus on.
    onReturnFocus();
    if (href && isPlainPrimaryClick(event)) emitCancelableEvent(onItemFollow, detail, event);
    emitCancelableEvent(onItemClick, detail, event);
    closeDropdown();
  };

  const activateTarget = (press: KeyboardEvent) => {
    press.preventDefault();
    if (!targetItem) toggleDropdown();
    else if (isItemGroup(targetItem)) onGroupToggle(targetItem);
    else onItemActivate(targetItem, press);
  };

  const isTargetDisabled = !!targetItem && isDisabled(targetItem);

  const onKeyDown = (press: KeyboardEvent) => {
    setIsUsingMouse(false);
    switch (press.keyCode) {
      case KeyboardKeyCodes.down:
      case KeyboardKeyCodes.up:
        press.preventDefault();
        if (isOpen) moveHighlight(press.keyCode === KeyboardKeyCodes.down ? 1 : -1);
        break;
      case KeyboardKeyCodes.space:
        // It acts when it is released.
        press.preventDefault();
        break;
      case KeyboardKeyCodes.enter:
        // A link follows by itself, and its click comes back to the menu.
        if (isTargetDisabled || (targetItem && isLinkMenuItem(targetItem))) break;
        activateTarget(press);
        break;
      case KeyboardKeyCodes.left:
      case KeyboardKeyCodes.right:
        press.preventDefault();
        if (targetItem && isItemGroup(targetItem) && !isTargetDisabled && !isExpanded(targetItem)) {
          expandGroup();
        } else if (hasExpandableGroups) {
          collapseGroup();
        }
        break;
      case KeyboardKeyCodes.escape:
        onReturnFocus();
        press.preventDefault();
        if (isOpen) press.stopPropagation();
        closeDropdown();
        break;
      case KeyboardKeyCodes.tab:
        // From the end of the page the key would lead nowhere.
        if (expandToViewport) onReturnFocus();
        closeDropdown();
        break;
    }
  };

  const onKeyUp = (press: KeyboardEvent) => {
    if (press.keyCode !== KeyboardKeyCodes.space || isTargetDisabled) return;
    setIsUsingMouse(false);
    activateTarget(press);
  };

  return {
    ...highlight,
    isOpen,
    isDisabled,
    targetRef,
    toggleDropdown,
    closeDropdown,
    onGroupToggle,
    onItemActivate,
    onKeyDown,
    onKeyUp,
  };
}

interface HighlightFocusOptions {
  /** The highlighted entry's; empty without one. */
  key: string;
  isUsingMouse: boolean;
  onNoTarget: () => void;
}

/** Moves the focus along with the highlight. The result is for the highlighted element. */
function useFocusOnHighlight(options: HighlightFocusOptions): RefCallback<HTMLElement> {
  const { key, isUsingMouse, onNoTarget } = options;
  const target = useRef<HTMLElement>(null);
  // Under the mouse the list stays where it is: a jump would highlight the next entry, and so on.
  const focus = useLatestCallback(() => {
    if (key) target.current?.focus({ preventScroll: isUsingMouse });
    else onNoTarget();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the highlight moves
  useEffect(() => focus(), [key, focus]);
  return useCallback((element) => {
    target.current = element;
  }, []);
}

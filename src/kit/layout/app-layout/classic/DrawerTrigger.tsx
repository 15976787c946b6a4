/*
 * Draws one drawer button inside a wrapper that holds the active style and the click handler.
 * Labels, badge, ARIA state and ref go through to PanelToggleButton, whose click bubbles up to the
 * wrapper, so the handler runs once wherever the press lands.
 */
import clsx from 'clsx';
import type { Ref } from 'react';
import type { FocusHandle } from '../../../foundation/base/refs.ts';
import type { DrawerItem } from '../drawers/drawer-items.ts';
import { PanelToggleButton } from '../frame/PanelToggleButton.tsx';
import styles from './drawer-triggers.module.css';

interface DrawerTriggerProps {
  itemId?: string;
  isActive: boolean;
  trigger: DrawerItem['trigger'];
  badge?: boolean;
  ariaLabel?: string;
  ariaExpanded?: boolean;
  ariaControls?: string;
  testUtilsClassName?: string;
  onClick?: () => void;
  ref?: Ref<FocusHandle>;
}

/**
 * The ref arrives in `button` with the other leftovers, so focus goes to the button, not the
 * wrapper. Without a trigger the icon lookups read from an empty object.
 */
export function DrawerTrigger({
  itemId,
  isActive,
  trigger = {},
  testUtilsClassName,
  onClick,
  ...button
}: DrawerTriggerProps) {
  return (
    // biome-ignore lint/a11y: the keyboard has the button, whose click arrives here
    <div
      className={clsx(styles['drawer-trigger'], isActive && styles['drawer-trigger-active'])}
      onClick={onClick && (() => onClick())}
    >
      <PanelToggleButton
        {...button}
        className={testUtilsClassName}
        iconName={trigger.iconName}
        iconSvg={trigger.iconSvg}
        testId={itemId && `qorui-app-layout-trigger-${itemId}`}
      />
    </div>
  );
}

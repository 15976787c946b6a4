/*
 * Draws one option of the segmented control as a toggle button with an optional icon and an
 * optional text. It holds no state: whether it is pressed and whether the Tab key can reach it
 * come from the parent as props, and clicks and key presses go back up through the two handlers.
 */
import clsx from 'clsx';
import type { Ref } from 'react';
import {
  type ComponentEventHandler,
  emitEvent,
  emitKeyboardEvent,
  type KeyDetail,
} from '../../foundation/base/events.ts';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import type { SegmentOption } from './SegmentedControl.tsx';
import styles from './segmented-control.module.css';

/**
 * The option's `id` stays with the parent, whose handlers close over it, so the button never says
 * which segment it is.
 */
interface SegmentButtonProps extends Omit<SegmentOption, 'id'> {
  isActive: boolean;
  tabIndex: number;
  onClick: ComponentEventHandler;
  onKeyDown: ComponentEventHandler<KeyDetail>;
  ref: Ref<HTMLButtonElement>;
}

export function SegmentButton({
  text,
  iconName,
  iconUrl,
  iconSvg,
  iconAlt,
  disabled = false,
  isActive,
  tabIndex,
  onClick,
  onKeyDown,
  ref,
}: SegmentButtonProps) {
  return (
    <button
      ref={ref}
      type="button"
      className={clsx(styles.segment, disabled && styles.disabled, isActive && styles.selected)}
      disabled={disabled}
      tabIndex={tabIndex}
      aria-pressed={isActive}
      aria-label={text ? undefined : iconAlt}
      onClick={() => emitEvent(onClick)}
      onKeyDown={(press) => emitKeyboardEvent(onKeyDown, press)}
    >
      {(iconName || iconUrl || iconSvg) && (
        <IconCore
          className={clsx(styles.icon, styles[text ? 'with-text' : 'with-no-text'])}
          name={iconName}
          url={iconUrl}
          svg={iconSvg}
          alt={iconAlt}
          variant={disabled ? 'disabled' : 'normal'}
        />
      )}
      {text}
    </button>
  );
}

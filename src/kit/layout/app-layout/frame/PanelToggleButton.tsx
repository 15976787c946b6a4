/*
 * Draws a native button with an icon, whose ARIA attributes tell whether the panel it controls is
 * open. It holds no state: the owner passes the expanded flag and reacts to the click.
 */
import clsx from 'clsx';
import type { ReactElement, Ref } from 'react';
import type { FocusHandle } from '../../../foundation/base/refs.ts';
import { IconCore } from '../../../foundation/icon/IconCore.tsx';
import type { IconName } from '../../../foundation/icon/IconSvgTable.tsx';
import styles from './panel-buttons.module.css';

interface PanelToggleButtonProps {
  className?: string;
  ariaLabel?: string;
  /**
   * While this is true, `aria-haspopup` is left out; when false or missing, the button announces a
   * popup.
   */
  ariaExpanded?: boolean;
  ariaControls?: string;
  iconName?: IconName;
  iconSvg?: ReactElement;
  badge?: boolean;
  disabled?: boolean;
  testId?: string;
  /**
   * Called without the click event. If missing, the button gets no handler at all.
   */
  onClick?: () => void;
  ref?: Ref<FocusHandle>;
}

/** The icon that opens a panel. */
export function PanelToggleButton({
  ref,
  className,
  ariaLabel,
  ariaExpanded,
  ariaControls,
  iconName,
  iconSvg,
  badge,
  disabled,
  testId,
  onClick,
}: PanelToggleButtonProps) {
  return (
    <button
      type="button"
      ref={ref as Ref<HTMLButtonElement>}
      className={clsx(styles['toggle-button'], className)}
      aria-label={ariaLabel}
      aria-expanded={ariaExpanded}
      aria-haspopup={ariaExpanded ? undefined : true}
      aria-controls={ariaControls}
      data-testid={testId}
      disabled={disabled}
      onClick={onClick && (() => onClick())}
    >
      <IconCore name={iconName} svg={iconSvg} badge={badge} />
    </button>
  );
}

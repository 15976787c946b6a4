/*
 * Draws one icon button with an optional badge dot, used for the navigation, tools, drawers and
 * split panel triggers. It holds no state: whether it looks selected or counts as expanded comes
 * from the caller, and the two are independent.
 */
import clsx from 'clsx';
import type { ReactElement, Ref } from 'react';
import type { FocusHandle } from '../../../foundation/base/refs.ts';
import { IconCore } from '../../../foundation/icon/IconCore.tsx';
import type { IconName } from '../../../foundation/icon/IconSvgTable.tsx';
import styles from './trigger.module.css';

interface RefreshTriggerButtonProps {
  ariaLabel?: string;
  className?: string;
  iconName?: IconName;
  iconSvg?: ReactElement;
  ariaExpanded?: boolean;
  ariaControls?: string;
  testId?: string;
  badge?: boolean;
  selected?: boolean;
  /**
   * Asks for no more of the click than preventDefault, so callers with another event type can pass
   * their handler too.
   */
  onClick: (click: { preventDefault(): void }) => void;
  /**
   * Callers get just a focus handle. The cast below is sound because a button element can be
   * focused.
   */
  ref?: Ref<FocusHandle>;
}

/** The round button that opens a panel. */
export function RefreshTriggerButton({
  ref,
  ariaLabel,
  className,
  iconName,
  iconSvg,
  ariaExpanded,
  ariaControls,
  testId,
  badge,
  selected = false,
  onClick,
}: RefreshTriggerButtonProps) {
  // The type keeps the button from submitting a form around it. The dot stands outside the button,
  // so it adds nothing to the button's accessible name.
  return (
    <div className={styles['trigger-wrapper']}>
      <button
        type="button"
        ref={ref as Ref<HTMLButtonElement>}
        className={clsx(
          className,
          styles.trigger,
          selected && styles.selected,
          badge && styles.badge,
        )}
        aria-expanded={ariaExpanded}
        aria-controls={ariaControls}
        aria-haspopup
        aria-label={ariaLabel}
        data-testid={testId}
        onClick={onClick}
      >
        <span className={badge ? styles['trigger-badge-wrapper'] : undefined}>
          <IconCore name={iconName} svg={iconSvg} />
        </span>
      </button>
      {badge && <span className={styles.dot} />}
    </div>
  );
}

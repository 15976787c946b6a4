import clsx from 'clsx';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import styles from './status-bar.module.css';

export interface PaneTabButtonProps {
  kind: 'errors' | 'warnings';
  count: number;
  /** With the count. */
  text: string;
  /** There is no room for the text. */
  showsCountOnly: boolean;
  /** Its list is shown. */
  active: boolean;
  disabled: boolean;
  /** The other list has the user's attention. */
  isHidden?: boolean;
  paneId: string | undefined;
  onClick: () => void;
  onFocus: (kind: PaneTabButtonProps['kind']) => void;
  onBlur: () => void;
}

/** Says how many errors or warnings there are, and shows or hides them. */
export function PaneTabButton({
  kind,
  count,
  text,
  showsCountOnly,
  active,
  disabled,
  isHidden,
  paneId,
  onFocus,
  ...handlers
}: PaneTabButtonProps) {
  return (
    <button
      type="button"
      role="tab"
      className={clsx(
        styles['tab-button'],
        styles[`tab-button--${kind}`],
        active && styles['tab-button--active'],
        disabled && styles['tab-button--disabled'],
        isVisualRefreshTheme() && styles['tab-button--refresh'],
      )}
      disabled={disabled}
      aria-selected={active}
      aria-controls={paneId}
      aria-label={text}
      {...(isHidden && { tabIndex: -1, 'aria-hidden': true })}
      onFocus={() => onFocus(kind)}
      {...handlers}
    >
      <IconCore name={kind === 'errors' ? 'status-negative' : 'status-warning'} />{' '}
      {showsCountOnly ? count : text}
    </button>
  );
}

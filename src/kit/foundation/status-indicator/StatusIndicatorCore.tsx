/*
 * Draws a state as an icon followed by its text, both in a container span inside the root. The
 * type picks the icon from a table and the colour class on the root. The props with two
 * underscores are for other components of the kit; the public StatusIndicator doesn't declare
 * them.
 */
import clsx from 'clsx';
import type { ReactElement } from 'react';
import { type InternalProps, pickRootAttributes } from '../base/public-component.ts';
import type { IconSize } from '../icon/Icon.tsx';
import { IconCore } from '../icon/IconCore.tsx';
import { SpinnerCore } from '../spinner/SpinnerCore.tsx';
import type { StatusIndicatorProps, StatusIndicatorType } from './StatusIndicator.tsx';
import styles from './status-indicator.module.css';

interface StatusIndicatorCoreProps extends StatusIndicatorProps, InternalProps {
  /** Draws the eye to a state that has just come up. */
  __animate?: boolean;
  /**
   * Reaches the icons only: the spinner of "loading" keeps its normal size.
   */
  __size?: IconSize;
  /** "inline" lets the text flow on from what stands before it. */
  __display?: 'inline' | 'inline-block';
}

export function StatusIndicatorCore({
  __internalRootRef,
  __animate = false,
  __size = 'normal',
  __display = 'inline-block',
  type = 'success',
  wrapText = true,
  ...props
}: StatusIndicatorCoreProps) {
  // The icon gets its role and its name together or not at all, since an image without a name
  // would tell a screen reader nothing. In inline display a no-break space follows the icon, so
  // that a line can't end between it and the first word.
  return (
    <span
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(
        props.className,
        styles.root,
        styles[`status-${type}`],
        styles[`color-override-${props.colorOverride}`],
      )}
    >
      <span
        className={clsx(
          styles.container,
          styles[`display-${__display}`],
          !wrapText && styles['overflow-ellipsis'],
          __animate && styles['container-fade-in'],
        )}
      >
        <span
          className={clsx(styles.icon, __animate && styles['icon-shake'])}
          {...(props.iconAriaLabel && { role: 'img', 'aria-label': props.iconAriaLabel })}
        >
          {statusIconsForSize(__size)[type]}
          {__display === 'inline' && <>&nbsp;</>}
        </span>
        {props.children}
      </span>
    </span>
  );
}

/**
 * The Record type makes the compiler ask for an icon when a type is added. A type unknown at run
 * time gives undefined, which React draws as nothing, and the text still stands. All eight
 * elements are created on each call, but only the chosen one is rendered.
 */
const statusIconsForSize = (size: IconSize): Record<StatusIndicatorType, ReactElement> => ({
  error: <IconCore name="status-negative" size={size} />,
  warning: <IconCore name="status-warning" size={size} />,
  success: <IconCore name="status-positive" size={size} />,
  info: <IconCore name="status-info" size={size} />,
  stopped: <IconCore name="status-stopped" size={size} />,
  pending: <IconCore name="status-pending" size={size} />,
  'in-progress': <IconCore name="status-in-progress" size={size} />,
  loading: <SpinnerCore />,
});

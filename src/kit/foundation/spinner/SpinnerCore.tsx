/*
 * Draws two empty spans, the parts of a circle, in a root span, and leaves size, colour and motion
 * to the stylesheet. StatusIndicatorCore uses it without props for its loading type and so relies
 * on both defaults.
 */
import clsx from 'clsx';
import { type InternalProps, pickRootAttributes } from '../base/public-component.ts';
import type { SpinnerProps } from './Spinner.tsx';
import styles from './spinner.module.css';

export function SpinnerCore({
  __internalRootRef,
  size = 'normal',
  variant = 'normal',
  ...props
}: SpinnerProps & InternalProps) {
  return (
    <span
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(
        props.className,
        styles.root,
        styles[`size-${size}`],
        styles[`variant-${variant}`],
      )}
    >
      <span className={clsx(styles.circle, styles['circle-left'])} />
      <span className={clsx(styles.circle, styles['circle-right'])} />
    </span>
  );
}

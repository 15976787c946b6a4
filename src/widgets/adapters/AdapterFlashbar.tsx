import clsx from 'clsx';
import { Flashbar, type FlashbarProps } from '../../kit/index.ts';
import styles from './adapters.module.css';

export interface AdapterFlashbarProps extends FlashbarProps {
  /** "bottom" lies over the page, at its lower edge. */
  position?: 'top' | 'bottom';
}

/** Flash messages in one of the two places where the program shows them. */
export function AdapterFlashbar({ position = 'top', className, ...props }: AdapterFlashbarProps) {
  return (
    <Flashbar
      {...props}
      className={clsx(position === 'bottom' && styles['flashbar-bottom'], className)}
    />
  );
}

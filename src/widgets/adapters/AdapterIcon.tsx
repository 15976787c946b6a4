import clsx from 'clsx';
import { Icon, type IconProps } from '../../kit/index.ts';
import styles from './adapters.module.css';

/** The kit's icon, whose medium size is half as large again as the normal one. */
export function AdapterIcon({ size, className, ...props }: IconProps) {
  const isMedium = size === 'medium';
  return (
    <Icon
      {...props}
      size={isMedium ? 'normal' : size}
      className={clsx(isMedium && styles['medium-icon'], className)}
    />
  );
}

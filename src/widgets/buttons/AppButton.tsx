/*
 * Draws the icon and the label itself, as children of the kit's button, and so controls their
 * order and spacing. The variant, the view and the presence of a label decide the classes; other
 * props pass through to the kit.
 */
import clsx from 'clsx';
import { useMobileView } from '../../core/store/hooks.ts';
import { Button, type ButtonProps } from '../../kit/index.ts';
import { AdapterIcon } from '../adapters/AdapterIcon.tsx';
import styles from './app-button.module.css';

export interface AppButtonProps extends ButtonProps {
  variant?: Exclude<ButtonProps['variant'], 'inline-icon'>;
  iconClassName?: string;
}

/** The button of every screen: a label on one line, an icon on either side of it. */
export function AppButton({
  variant,
  iconName,
  iconUrl,
  iconSvg,
  iconAlt,
  iconAlign = 'left',
  iconClassName,
  className,
  children,
  ...props
}: AppButtonProps) {
  const isMobile = useMobileView();
  // The kit's button is not told of this variant: it gets "primary", and the classes below set the
  // look.
  const isIcon = variant === 'icon';
  // A loading button shows no icon of its own. `loading` is only read here and stays in `props`,
  // so the kit gets it too.
  const hasIcon = Boolean(iconName || iconUrl || iconSvg) && !props.loading;
  // The class for the side is set only when there is a label to keep apart from.
  const icon = hasIcon && (
    <AdapterIcon
      className={clsx(
        styles.icon,
        children && !isIcon && styles[`icon-${iconAlign}`],
        iconClassName,
      )}
      name={iconName}
      url={iconUrl}
      svg={iconSvg}
      alt={iconAlt}
    />
  );
  return (
    <Button
      {...props}
      variant={isIcon ? 'primary' : variant}
      className={clsx(
        styles.root,
        isMobile && styles.mobile,
        isIcon && styles['icon-only'],
        isIcon && 'do-not-overwrite-style',
        !children && !isIcon && styles['without-text'],
        className,
      )}
    >
      <span className={styles.content}>
        {iconAlign === 'left' && icon}
        {children && <span className={styles.label}>{children}</span>}
        {iconAlign === 'right' && icon}
      </span>
    </Button>
  );
}

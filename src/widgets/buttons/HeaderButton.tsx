/*
 * Gives the app's button the colour and height of the brand's header through two CSS variables on
 * a span around it. In the mobile view a fixed height replaces the brand's.
 */
import clsx from 'clsx';
import type { CSSProperties } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { MobileHeaderHeight } from '../../core/context/layout-heights.ts';
import { useMobileView } from '../../core/store/hooks.ts';
import { AppButton, type AppButtonProps } from './AppButton.tsx';
import styles from './header-button.module.css';

/** A button of a header bar: in the bar's colour, and as high as the bar. */
export function HeaderButton({ className, ...props }: AppButtonProps) {
  const { backgroundHeaderColor, desktopHeaderHeight } = useAppContext().brandConfig;
  const height = useMobileView() ? MobileHeaderHeight : desktopHeaderHeight;
  // React's type for styles knows no custom properties, hence the cast where this is used.
  const brandStyle = { '--header-color': backgroundHeaderColor, '--header-height': height };
  return (
    <span className={styles.brand} style={brandStyle as CSSProperties}>
      <AppButton {...props} className={clsx(styles.button, className, 'do-not-overwrite-style')} />
    </span>
  );
}

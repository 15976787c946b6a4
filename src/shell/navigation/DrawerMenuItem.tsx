/*
 * Renders one menu entry as a button that reports its clicks to the caller through onClick. The
 * entry for the shown page gets both the active class and aria-current, so that it is marked for
 * the eye and for screen readers alike. The brand's highlight colour reaches the stylesheet as the
 * custom property --active-text.
 */
import clsx from 'clsx';
import { type CSSProperties, useEffect, useRef } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { focusElement } from '../../core/platform/platform.ts';
import { UnstyledBlockButton } from '../../widgets/buttons/UnstyledButton.tsx';
import styles from './mobile-navigation-drawer.module.css';

interface DrawerMenuItemProps {
  text: string;
  /** It stands for the page that is shown. */
  active?: boolean;
  autoFocus?: boolean;
  onClick: () => void;
}

export function DrawerMenuItem({
  text,
  active = false,
  autoFocus = false,
  onClick,
}: DrawerMenuItemProps) {
  const { navigationMobileSideBarTextHighlightColor } = useAppContext().brandConfig;
  const button = useRef<HTMLButtonElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the menu opens
  useEffect(() => {
    // Runs once, after the button is in the page, so the ref is filled. A later change of
    // autoFocus moves no focus.
    if (autoFocus) focusElement(button.current);
  }, []);

  return (
    <UnstyledBlockButton
      ref={button}
      role="menuitem"
      className={clsx(styles.item, active && styles.active)}
      style={{ '--active-text': navigationMobileSideBarTextHighlightColor } as CSSProperties}
      aria-current={active ? 'page' : undefined}
      data-cy="navigation-link-item"
      onClick={onClick}
    >
      {text}
    </UnstyledBlockButton>
  );
}

/*
 * Supplies the section, item and divider that header menus put into a dropdown panel, all styled
 * from the dropdown's own stylesheet.
 */
import type { ComponentProps, CSSProperties } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { UnstyledBlockButton } from '../../widgets/buttons/UnstyledButton.tsx';
import styles from './header-dropdown.module.css';

// What the menus of the header are made of.

export function DropdownMenuSection(props: ComponentProps<'div'>) {
  // The class comes after the spread, so a className from the caller has no effect.
  return <div {...props} className={styles.section} />;
}

/**
 * A caller can replace the role, which stands before the spread, but not the class or the style,
 * which stand after it.
 */
export function DropdownMenuItem(props: ComponentProps<typeof UnstyledBlockButton>) {
  const { dropdownItemHighlightColor } = useAppContext().brandConfig;
  return (
    <UnstyledBlockButton
      role="link"
      {...props}
      className={styles.item}
      style={{ '--highlight': dropdownItemHighlightColor } as CSSProperties}
    />
  );
}

export function DropdownMenuDivider() {
  return <hr className={styles.divider} />;
}

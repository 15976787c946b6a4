/*
 * Keeps the open state of one header menu and renders its trigger and, while open, its panel. A
 * press or a focus move out of the root, the Escape key, a click on a button in the panel and a
 * second click on the trigger all end in the same state change. After that the focus hook decides
 * whether the trigger gets the focus back.
 */
import clsx from 'clsx';
import { type MouseEvent, type ReactNode, useRef, useState } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { HeaderButton } from '../../widgets/buttons/HeaderButton.tsx';
import styles from './header-dropdown.module.css';
import { useFocusReturn, useMenuDismissal, useMenuLeave } from './menu-closing.ts';

interface HeaderDropdownProps {
  text: string;
  /** What the panel's right edge goes by. */
  relativeTo: 'button' | 'screen';
  minWidth?: string;
  maxWidth?: string;
  'data-cy'?: string;
  children: ReactNode;
}

/** A button of the header with a panel below it. */
export function HeaderDropdown({
  text,
  relativeTo,
  minWidth,
  maxWidth,
  'data-cy': dataCy,
  children,
}: HeaderDropdownProps) {
  const { desktopHeaderFontSize } = useAppContext().brandConfig;
  const [isOpen, setIsOpen] = useState(false);
  // Holds the trigger as well as the panel. If it held the panel alone, pressing the trigger of an
  // open menu would close it on mousedown, and the click that follows would open it again.
  const root = useRef<HTMLDivElement>(null);
  const trigger = useRef<HTMLButtonElement>(null);

  const close = () => setIsOpen(false);
  useMenuLeave(root, close);
  useMenuDismissal(isOpen, close);
  // A chosen button vanishes with the panel and the focus falls to the body; only then does the
  // trigger take it, not when the user has moved on elsewhere.
  useFocusReturn(isOpen, trigger);

  // Clicks bubble up to the panel. The search through the ancestors also catches a click on an
  // icon or text within a button, while a click on a plain note leaves the panel open.
  function closeAfterChoice({ target }: MouseEvent) {
    if (target instanceof Element && target.closest('button')) close();
  }

  return (
    <div
      ref={root}
      className={clsx(styles.menu, relativeTo === 'button' && styles['relative-to-button'])}
      style={{ fontSize: desktopHeaderFontSize }}
    >
      <HeaderButton
        ref={trigger}
        className={styles.trigger}
        iconName={isOpen ? 'caret-up-filled' : 'caret-down-filled'}
        iconAlign="right"
        ariaExpanded={isOpen}
        data-cy={dataCy}
        onClick={() => setIsOpen(!isOpen)}
      >
        {text}
      </HeaderButton>
      {isOpen && (
        // biome-ignore lint/a11y/noStaticElementInteractions: it hears the clicks on its buttons
        // biome-ignore lint/a11y/useKeyWithClickEvents: see above
        <div className={styles.panel} style={{ minWidth, maxWidth }} onClick={closeAfterChoice}>
          {children}
        </div>
      )}
    </div>
  );
}

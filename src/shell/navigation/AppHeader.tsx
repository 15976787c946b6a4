import { type RefObject, useEffect, useRef } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { MobileHeaderHeight } from '../../core/context/layout-heights.ts';
import { focusElement } from '../../core/platform/platform.ts';
import { useCurrentLocation, useMobileView } from '../../core/store/hooks.ts';
import { DesktopHeader } from './DesktopHeader.tsx';
import styles from './header.module.css';
import { MobileHeader } from './MobileHeader.tsx';

interface AppHeaderProps {
  toggleNavigation: () => void;
  navigationOpen: boolean;
}

export interface HeaderContentProps extends AppHeaderProps {
  menuToggle: RefObject<HTMLButtonElement | null>;
}

/** Says where the user is, and holds what is at hand on every page. */
export function AppHeader(props: AppHeaderProps) {
  const isMobile = useMobileView();
  const hasLocation = useCurrentLocation() !== undefined;
  const { backgroundHeaderColor, desktopHeaderHeight } = useAppContext().brandConfig;
  const height = isMobile ? MobileHeaderHeight : desktopHeaderHeight;
  return (
    <header className={styles.bar} style={{ height, backgroundColor: backgroundHeaderColor }}>
      {hasLocation && <HeaderContent {...props} />}
    </header>
  );
}

function HeaderContent(props: AppHeaderProps) {
  const menuToggle = useRef<HTMLButtonElement>(null);
  const { navigationOpen } = props;

  // Who was in the navigation goes on where it opens. It also closes by itself, in a narrow window.
  useEffect(() => {
    const isFocusLost = document.activeElement?.matches('body, [inert] *');
    if (!navigationOpen && isFocusLost) focusElement(menuToggle.current);
  }, [navigationOpen]);

  const Content = useMobileView() ? MobileHeader : DesktopHeader;
  return <Content {...props} menuToggle={menuToggle} />;
}

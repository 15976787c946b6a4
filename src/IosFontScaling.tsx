import { useLayoutEffect, useRef } from 'react';
import { useAppContext } from './core/context/app-context.tsx';
import { isIos } from './core/platform/platform.ts';
import styles from './root.module.css';

/** On iOS, all texts take the size that the user has set for the whole phone. */
export function IosFontScaling() {
  const canFollow = isIos() && CSS.supports('font', '-apple-system-body');
  return canFollow ? <SystemFontProbe /> : null;
}

function SystemFontProbe() {
  const { pageVisibility } = useAppContext();
  const probe = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    if (pageVisibility !== 'visible' || !probe.current) return;
    const { fontSize } = getComputedStyle(probe.current);
    document.documentElement.style.fontSize = `calc(${fontSize} * 0.625)`;
  }, [pageVisibility]);

  return <div ref={probe} className={styles['system-font']} />;
}

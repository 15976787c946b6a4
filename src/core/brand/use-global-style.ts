/*
 * Puts a brand's CSS variables and a marker class on the root element, and takes both off when the
 * style changes or the component goes.
 */
import { useLayoutEffect } from 'react';
import type { BrandConfig } from './brand-config.ts';
import styles from './global-style.module.css';

/** Dyes the whole page in the brand's colours, once the brand is known. */
export function useGlobalStyle({ globalStyle, isFallbackConfig }: BrandConfig): void {
  // A layout effect runs before the browser paints, so no frame shows the old colours.
  useLayoutEffect(() => {
    if (!globalStyle || isFallbackConfig || !styles.branded) return;
    const { classList, style } = document.documentElement;
    classList.add(styles.branded);
    for (const [name, color] of Object.entries(globalStyle)) style.setProperty(name, color);
    return () => {
      classList.remove(styles.branded ?? '');
      for (const name of Object.keys(globalStyle)) style.removeProperty(name);
    };
  }, [globalStyle, isFallbackConfig]);
}

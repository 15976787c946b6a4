/*
 * Draws the paragraph under a heading in the look that the heading has settled on, or nothing at
 * all without content.
 */
import clsx from 'clsx';
import type { ReactNode } from 'react';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import styles from './header.module.css';

interface HeaderDescriptionProps {
  variantOverride: 'h1' | 'h2' | 'h3';
  children?: ReactNode;
}

export function HeaderDescription({ variantOverride, children }: HeaderDescriptionProps) {
  // An empty string counts as no description too, so no empty paragraph takes up room.
  if (!children) return null;
  return (
    <p
      className={clsx(
        styles.description,
        styles[`description-variant-${variantOverride}`],
        isVisualRefreshTheme() && styles.refresh,
      )}
    >
      {children}
    </p>
  );
}

/*
 * Renders the tutorial panel's level 2 heading, one size smaller under the visual refresh theme
 * than otherwise; the level stays the same.
 */
import type { ReactNode } from 'react';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';

/** Names what the panel shows. */
export function PanelHeading({ children }: { children: ReactNode }) {
  return (
    <BoxCore variant="h2" fontSize={isVisualRefreshTheme() ? 'heading-m' : 'heading-l'}>
      {children}
    </BoxCore>
  );
}

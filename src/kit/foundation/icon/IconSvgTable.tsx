import type { ReactElement } from 'react';
import { type Drawing, drawings } from './drawings.ts';
import styles from './icon.module.css';

export type IconName = keyof typeof drawings;

/** The built-in icons by name, ready to be put into a page. */
export const IconSvgTable = Object.fromEntries(
  Object.entries<string | Drawing>(drawings).map(([name, drawing]) => [
    name,
    draw(typeof drawing === 'string' ? { lines: drawing } : drawing),
  ]),
) as Record<IconName, ReactElement>;

function draw({ lines, dots, squares, filled, height = 16 }: Drawing) {
  return (
    <svg
      viewBox={`0 0 16 ${height}`}
      // A taller grid reaches below the icon's box: shrunk to fit, its strokes would blur.
      preserveAspectRatio="xMidYMin slice"
      focusable="false"
      aria-hidden="true"
    >
      {lines && <path className={styles['stroke-linejoin-round']} d={lines} />}
      {dots && <path className={styles['stroke-linecap-round']} d={dots} />}
      {squares && <path className={styles['stroke-linecap-square']} d={squares} />}
      {filled && <path className={styles.filled} d={filled} />}
    </svg>
  );
}

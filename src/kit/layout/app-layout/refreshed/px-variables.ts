import type { CSSProperties } from 'react';
import { AppLayoutCssVariables } from '../frame/css-variables.ts';

type Lengths = Partial<Record<keyof typeof AppLayoutCssVariables, number | undefined | false>>;

/** Hands lengths in px to the stylesheet; those that are left out keep its own. */
export function pxVariables(lengths: Lengths): CSSProperties {
  const given = Object.entries(lengths).filter(([, length]) => typeof length === 'number');
  return Object.fromEntries(
    given.map(([key, length]) => [
      AppLayoutCssVariables[key as keyof typeof AppLayoutCssVariables],
      `${length}px`,
    ]),
  );
}

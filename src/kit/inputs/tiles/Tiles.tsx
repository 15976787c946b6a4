import type { ReactNode } from 'react';
import { usePublicComponent } from '../../foundation/base/public-component.ts';
import type { RadioGroupProps, RadioItem } from '../radio-group/RadioGroup.tsx';
import { TilesCore } from './TilesCore.tsx';

export interface TilesItem extends RadioItem {
  image?: ReactNode;
}

export interface TilesProps extends Omit<RadioGroupProps, 'items'> {
  items?: readonly TilesItem[];
  /** One to four, where there is room; by the number of items when left out. */
  columns?: number;
}

/** Takes one of a few choices that a picture or some words tell apart. */
export function Tiles(props: TilesProps) {
  const base = usePublicComponent('Tiles');
  return <TilesCore {...props} {...base} />;
}

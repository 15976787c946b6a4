import type { ReactNode } from 'react';
import { type BaseComponentProps, usePublicComponent } from '../base/public-component.ts';
import { BoxCore } from './BoxCore.tsx';

type SpacingSize = 'n' | 'xxxs' | 'xxs' | 'xs' | 's' | 'm' | 'l' | 'xl' | 'xxl' | 'xxxl';

export type SpacingSide = 'top' | 'right' | 'bottom' | 'left' | 'horizontal' | 'vertical';

/** One size for all sides, or sizes for some of them. */
export type Spacing = SpacingSize | { [side in SpacingSide]?: SpacingSize };

type TextElement =
  | 'div'
  | 'span'
  | 'h1'
  | 'h2'
  | 'h3'
  | 'h4'
  | 'h5'
  | 'p'
  | 'strong'
  | 'small'
  | 'code'
  | 'pre'
  | 'samp'
  | 'b'
  | 'a';

export interface BoxProps extends BaseComponentProps {
  /** The look, and with it the element unless `tagOverride` names another. */
  variant?: TextElement | 'qorui-key-label' | 'qorui-value-large';
  tagOverride?: string;
  margin?: Spacing;
  padding?: Spacing;
  display?: 'block' | 'inline' | 'inline-block' | 'none';
  textAlign?: 'left' | 'center' | 'right';
  float?: 'left' | 'right';
  fontSize?:
    | 'body-s'
    | 'body-m'
    | 'heading-xs'
    | 'heading-s'
    | 'heading-m'
    | 'heading-l'
    | 'heading-xl'
    | 'display-l';
  fontWeight?: 'light' | 'normal' | 'bold' | 'heavy';
  color?:
    | 'inverted'
    | 'text-label'
    | 'text-body-secondary'
    | 'text-status-error'
    | 'text-status-success'
    | 'text-status-info'
    | 'text-status-inactive'
    | 'text-status-warning'
    | 'inherit';
  children?: ReactNode;
}

/** Text in one of the kit's styles, and spacing around anything. */
export function Box(props: BoxProps) {
  const base = usePublicComponent('Box');
  return <BoxCore {...props} {...base} />;
}

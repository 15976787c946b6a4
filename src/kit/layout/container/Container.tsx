import type { ReactNode } from 'react';
import { FunnelSubStepScope } from '../../foundation/analytics/funnel-scopes.tsx';
import {
  type BaseComponentProps,
  omitInternalProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { FunnelAwareContainer } from './FunnelAwareContainer.tsx';

/** An image, a video or a frame at the edge of a container. */
export interface ContainerMedia {
  content?: ReactNode;
  position?: 'top' | 'side';
  /** Of a medium at the top, as a CSS length. */
  height?: string;
  /** Of a medium at the side. */
  width?: string;
}

export interface ContainerProps extends BaseComponentProps {
  /** Stacked ones that follow each other are drawn as one. */
  variant?: 'default' | 'stacked';
  header?: ReactNode;
  footer?: ReactNode;
  children?: ReactNode;
  disableHeaderPaddings?: boolean;
  disableContentPaddings?: boolean;
  /** Fills the height of its parent; the content scrolls. */
  fitHeight?: boolean;
  media?: ContainerMedia;
}

/** A box for what belongs together, with a heading and a footer. */
export function Container({ variant = 'default', ...props }: ContainerProps) {
  const base = usePublicComponent('Container');
  return (
    <FunnelSubStepScope>
      <FunnelAwareContainer variant={variant} {...omitInternalProps(props)} {...base} />
    </FunnelSubStepScope>
  );
}

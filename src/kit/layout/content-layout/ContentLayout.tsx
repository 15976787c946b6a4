import type { ReactNode } from 'react';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { ContentLayoutCore } from './ContentLayoutCore.tsx';

export interface ContentLayoutProps extends BaseComponentProps {
  header?: ReactNode;
  children?: ReactNode;
  /** In the refreshed look the content begins on the header's dark band; this keeps it below. */
  disableOverlap?: boolean;
}

/** A page's heading over its content. */
export function ContentLayout(props: ContentLayoutProps) {
  const base = usePublicComponent('ContentLayout');
  return <ContentLayoutCore {...props} {...base} />;
}

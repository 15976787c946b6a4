/*
 * Wraps its children in one `div` that carries the kit's class beside the caller's `className`;
 * the attributes picked from the props and the root ref go onto that same element.
 */
import clsx from 'clsx';
import type { ReactNode } from 'react';
import {
  type BaseComponentProps,
  pickRootAttributes,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import styles from './text-content.module.css';

export interface TextContentProps extends BaseComponentProps {
  children?: ReactNode;
}

/** Gives plain headings, paragraphs, lists and links inside it the kit's look. */
export function TextContent({ children, ...props }: TextContentProps) {
  const { __internalRootRef } = usePublicComponent('TextContent');
  return (
    <div
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(styles['text-content'], props.className)}
    >
      {children}
    </div>
  );
}

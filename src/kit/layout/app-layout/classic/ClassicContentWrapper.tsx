/*
 * Wraps a part of the page in two boxes, the outer one for the padding and the inner one for the
 * width that suits the content type.
 */
import clsx from 'clsx';
import type { CSSProperties, ReactNode, Ref } from 'react';
import type { ContentType } from '../frame/content-types.ts';
import styles from './content-wrapper.module.css';

interface ClassicContentWrapperProps {
  contentType: ContentType;
  isMobile: boolean;
  contentWidthStyles?: CSSProperties;
  disablePaddings?: boolean;
  className?: string;
  children?: ReactNode;
  /** The outer element. */
  ref?: Ref<HTMLDivElement>;
}

/** The box that the breadcrumbs, the content's header and the content stand in. */
export function ClassicContentWrapper({
  ref,
  contentType,
  isMobile,
  contentWidthStyles,
  disablePaddings = false,
  className,
  children,
}: ClassicContentWrapperProps) {
  // Without paddings there is one box, which takes `className` itself, and type and width have no
  // effect. Switching this changes the depth of the tree, so React mounts the children anew.
  if (disablePaddings) {
    return (
      <div ref={ref} className={className}>
        {children}
      </div>
    );
  }
  return (
    <div
      ref={ref}
      className={clsx(styles['content-wrapper'], isMobile && styles['content-wrapper-mobile'])}
    >
      <div
        className={clsx(className, styles[`content-type-${contentType}`])}
        style={contentWidthStyles}
      >
        {children}
      </div>
    </div>
  );
}

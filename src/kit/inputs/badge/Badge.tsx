/*
 * Shows its children in a span whose colour comes from a class name built out of the color prop.
 */
import clsx from 'clsx';
import type { ReactNode } from 'react';
import {
  type BaseComponentProps,
  pickRootAttributes,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import styles from './badge.module.css';

export interface BadgeProps extends BaseComponentProps {
  /**
   * Each name is joined to "badge-color-", so a new colour also needs a class of that name in the
   * stylesheet.
   */
  color?: 'grey' | 'green' | 'blue' | 'red';
  children?: ReactNode;
}

/** A word or a number on a coloured ground. */
export function Badge({ color = 'grey', children, ...props }: BadgeProps) {
  const { __internalRootRef } = usePublicComponent('Badge');
  return (
    <span
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(props.className, styles.badge, styles[`badge-color-${color}`])}
    >
      {children}
    </span>
  );
}

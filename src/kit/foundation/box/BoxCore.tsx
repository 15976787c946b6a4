/*
 * Renders a box as one element whose look comes entirely from CSS module classes picked by its
 * props. The variant chooses the element too, unless `tagOverride` does.
 */
import clsx from 'clsx';
import type { ElementType } from 'react';
import { type InternalProps, pickRootAttributes } from '../base/public-component.ts';
import type { BoxProps, Spacing, SpacingSide } from './Box.tsx';
import styles from './box.module.css';
import spacingStyles from './spacing.module.css';

/**
 * Sets the order of the spacing classes, whatever the order of the keys in the given object.
 */
const sides: SpacingSide[] = ['top', 'right', 'bottom', 'left', 'horizontal', 'vertical'];

export function BoxCore({
  __internalRootRef,
  variant = 'div',
  margin = {},
  padding = {},
  ...props
}: BoxProps & InternalProps) {
  const Element = (props.tagOverride ?? elementFor(variant)) as ElementType;
  // A prop left out, such as `display`, leads to a key like `d-undefined`, which has no class, and
  // `clsx` drops it.
  return (
    <Element
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(
        props.className,
        styles.root,
        styles.box,
        styles[`${variant.replace(/^qorui-/, '')}-variant`],
        spacingClasses('m', margin),
        spacingClasses('p', padding),
        styles[`d-${props.display}`],
        styles[`f-${props.float}`],
        styles[`color-${props.color ?? 'default'}`],
        styles[`font-size-${props.fontSize ?? 'default'}`],
        styles[`font-weight-${props.fontWeight ?? 'default'}`],
        styles[`t-${props.textAlign}`],
      )}
    >
      {props.children}
    </Element>
  );
}

function elementFor(variant: NonNullable<BoxProps['variant']>): string {
  if (variant === 'qorui-value-large') return 'span';
  return variant === 'qorui-key-label' ? 'div' : variant;
}

function spacingClasses(kind: 'm' | 'p', spacing: Spacing) {
  if (typeof spacing === 'string') return spacingStyles[`${kind}-${spacing}`];
  // `{ horizontal: 'l', top: 's' }` as margin gives `m-top-s` and then `m-horizontal-l`; an empty
  // object gives no class.
  return sides.map((side) => spacing[side] && spacingStyles[`${kind}-${side}-${spacing[side]}`]);
}

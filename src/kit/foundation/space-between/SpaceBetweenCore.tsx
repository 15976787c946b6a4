/*
 * Gives each flattened child a div of its own and leaves direction, gap and alignment to class
 * names of the CSS module.
 */
import clsx from 'clsx';
import { flattenChildren } from '../base/flatten-children.ts';
import { type InternalProps, pickRootAttributes } from '../base/public-component.ts';
import type { SpaceBetweenProps } from './SpaceBetween.tsx';
import styles from './space-between.module.css';

export function SpaceBetweenCore({
  __internalRootRef,
  direction = 'vertical',
  size,
  alignItems,
  children,
  ...props
}: SpaceBetweenProps & InternalProps) {
  // Without a size the lookup is "vertical-undefined": a name the stylesheet lacks gives
  // undefined, and clsx drops it. The keys from flattenChildren keep a child's state when others
  // come before it.
  return (
    <div
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(
        props.className,
        styles.root,
        styles[direction],
        styles[`${direction}-${size}`],
        styles[`align-${alignItems}`],
      )}
    >
      {flattenChildren(children).map(({ key, child }) => (
        <div key={key} className={styles.child}>
          {child}
        </div>
      ))}
    </div>
  );
}

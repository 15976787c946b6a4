import clsx from 'clsx';
import { type MouseEvent, type ReactNode, useContext, useEffect } from 'react';
import type { PopoverPosition } from '../../foundation/base/placement.ts';
import {
  type BaseComponentProps,
  pickRootAttributes,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { AnnotationStateContext } from './annotation-state.ts';
import styles from './hotspot.module.css';

export interface HotspotProps extends BaseComponentProps {
  /** By this the steps of a tutorial name it. */
  hotspotId: string;
  /** The side of the children on which the marker stands. */
  side?: 'left' | 'right';
  /** The side of the marker on which the explanation opens, when there is room. */
  direction?: PopoverPosition;
  children?: ReactNode;
}

/** A place on the page that a tutorial can explain. */
export function Hotspot({
  hotspotId,
  side = 'right',
  direction = 'top',
  children,
  ...props
}: HotspotProps) {
  const { __internalRootRef } = usePublicComponent('Hotspot');
  const { getContentForId, registerHotspot, unregisterHotspot } =
    useContext(AnnotationStateContext);
  useEffect(() => {
    registerHotspot(hotspotId);
    return () => unregisterHotspot(hotspotId);
  }, [hotspotId, registerHotspot, unregisterHotspot]);

  const marker = getContentForId(hotspotId, direction);
  const rootAttributes = pickRootAttributes(props);
  if (!children) {
    return (
      // biome-ignore lint/a11y/noStaticElementInteractions: it only keeps clicks from the page
      // biome-ignore lint/a11y/useKeyWithClickEvents: see above
      <span
        {...rootAttributes}
        ref={__internalRootRef}
        className={clsx(props.className, styles.root, styles.inlineWrapper)}
        onClick={stopClick}
      >
        {marker}
      </span>
    );
  }
  return (
    <div
      {...rootAttributes}
      ref={__internalRootRef}
      className={clsx(props.className, styles.root, styles.wrapper)}
    >
      <div className={styles.elementWrapper}>{children}</div>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: it only keeps clicks from the page */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: see above */}
      <div className={clsx(styles.markerWrapper, styles[`placement-${side}`])} onClick={stopClick}>
        {marker}
      </div>
    </div>
  );
}

function stopClick(click: MouseEvent) {
  click.stopPropagation();
}

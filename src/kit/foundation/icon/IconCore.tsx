/*
 * Draws an icon from a drawing, an address or a built-in name, in a box whose size comes from
 * style classes. For the size "inherit" a layout effect reads the line height from the root
 * element and stores it along with the nearest fitting size, and the next render uses both.
 */
import clsx from 'clsx';
import { useLayoutEffect, useRef, useState } from 'react';
import { type InternalProps, pickRootAttributes } from '../base/public-component.ts';
import { combineRefs } from '../base/refs.ts';
import type { IconProps, IconSize } from './Icon.tsx';
import { IconSvgTable } from './IconSvgTable.tsx';
import styles from './icon.module.css';

type DrawnSize = Exclude<IconSize, 'inherit'>;

export function IconCore({
  __internalRootRef,
  size = 'normal',
  variant = 'normal',
  ...props
}: IconProps & InternalProps) {
  const root = useRef<HTMLSpanElement>(null);
  const [lineHeight, setLineHeight] = useState<number>();
  const [fittingSize, setFittingSize] = useState<DrawnSize>('normal');
  // Has no dependency list, since the line height may change with any render. It settles because
  // setting an equal value causes no further change, and it runs before painting, so the first
  // guess isn't seen.
  useLayoutEffect(() => {
    if (size !== 'inherit' || !root.current) return;
    // The line height may be the word "normal".
    const height = Number.parseInt(getComputedStyle(root.current).lineHeight, 10) || undefined;
    setLineHeight(height);
    // The box keeps the real height, but the size is chosen from the unscaled one: 24 px at a root
    // font size of 12 px counts as 20, which is "normal" and not "medium".
    setFittingSize(sizeForLineHeight(height && height / textScale()));
  });

  const isInherited = size === 'inherit';
  const drawnSize = isInherited ? fittingSize : size;
  return (
    <span
      {...pickRootAttributes(props)}
      ref={combineRefs(__internalRootRef, root)}
      className={clsx(
        props.className,
        styles.icon,
        isInherited && styles['icon-flex-height'],
        props.badge && styles.badge,
        !isInherited && styles[`size-${drawnSize}-mapped-height`],
        styles[`size-${drawnSize}`],
        styles[`variant-${variant}`],
      )}
      style={isInherited && lineHeight ? { height: `${lineHeight}px` } : undefined}
    >
      <IconContent {...props} />
    </span>
  );
}

function IconContent({ name, url, alt = '', svg }: IconProps) {
  // A drawing is hidden from assistive technology and alt isn't used for it, so a name has to come
  // from around the icon.
  if (svg) return <span aria-hidden="true">{svg}</span>;
  if (url) {
    return (
      <span>
        <img src={url} alt={alt} />
      </span>
    );
  }
  // Object.hasOwn keeps a name such as "constructor" from finding an inherited property; an
  // unknown name draws nothing.
  return <span>{name && Object.hasOwn(IconSvgTable, name) && IconSvgTable[name]}</span>;
}

/** Icons grow with the text size that the user has set, as lines do. */
function textScale(): number {
  // A root font size of 10 px is the scale 1.
  return Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / 10;
}

/**
 * The limits are checked from the top, so the first one reached wins: 40 gives "big", 20 "normal"
 * and 16 "small". An unknown height gives "normal".
 */
function sizeForLineHeight(lineHeight: number | undefined): DrawnSize {
  if (!lineHeight) return 'normal';
  if (lineHeight >= 50) return 'large';
  if (lineHeight >= 36) return 'big';
  if (lineHeight >= 24) return 'medium';
  return lineHeight <= 16 ? 'small' : 'normal';
}

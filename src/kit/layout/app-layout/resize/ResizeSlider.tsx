/*
 * Ties one focusable element to both ways of resizing. Pointer and keyboard each work out a wanted
 * size from the panel's element and hand it to the same onResize. The slider keeps no size itself:
 * it shows the percentage that the caller passes back in as value.
 */
import clsx from 'clsx';
import type { RefObject } from 'react';
import { ResizeHandleIcon } from './ResizeHandleIcon.tsx';
import styles from './resize.module.css';
import { useKeyboardResize } from './use-keyboard-resize.ts';
import { type PanelResize, usePointerResize } from './use-pointer-resize.ts';

interface ResizeSliderProps extends PanelResize {
  ref: RefObject<HTMLDivElement | null>;
  className?: string;
  ariaLabel?: string;
  /** In percent. */
  value: number;
  hasTransitions?: boolean;
}

/** The handle at a panel's edge, for the pointer and the keyboard. */
export function ResizeSlider({
  ref,
  className,
  ariaLabel,
  value,
  hasTransitions,
  ...resize
}: ResizeSliderProps) {
  const { position } = resize;
  // The caller's ref doubles as the handle's: half of its measured thickness goes into the size,
  // and without it pointer moves do nothing.
  const onPointerDown = usePointerResize({ ...resize, handleRef: ref, hasTransitions });
  const onKeyDown = useKeyboardResize(resize);
  return (
    <div
      ref={ref}
      role="slider"
      tabIndex={0}
      aria-label={ariaLabel}
      aria-orientation={position === 'side' ? 'horizontal' : 'vertical'}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={value}
      className={clsx(className, styles.slider, styles[`slider-${position}`])}
      onPointerDown={onPointerDown}
      onKeyDown={onKeyDown}
    >
      <ResizeHandleIcon
        className={clsx(styles['slider-icon'], styles[`slider-icon-${position}`])}
      />
    </div>
  );
}

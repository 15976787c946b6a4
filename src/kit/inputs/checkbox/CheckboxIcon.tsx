/*
 * Draws a check box as an SVG with a tick, a dash or nothing in it, from the flags it is given.
 * The geometry depends on the theme, and the classes on the state. The drawing is hidden from
 * assistive technology, so the state has to be told by an element beside it.
 */
import clsx from 'clsx';
import {
  type BaseComponentProps,
  pickRootAttributes,
} from '../../foundation/base/public-component.ts';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import styles from './checkbox-icon.module.css';

interface CheckboxIconProps extends BaseComponentProps {
  checked?: boolean;
  /** Some of what it stands for is chosen: a dash in place of the tick. */
  indeterminate?: boolean;
  disabled?: boolean;
}

/**
 * Each box keeps an equal margin in its view: 0.5 to 13.5 of 14, or 1 to 15 of 16. The lines use
 * the same units, so a new view box needs new points too.
 */
const CheckboxIconGeometry = {
  classic: {
    viewBox: '0 0 14 14',
    box: { x: 0.5, y: 0.5, rx: 1.5, ry: 1.5, width: 13, height: 13 },
    dash: '2.5,7 11.5,7',
    tick: '2.5,7 6,10 11,3',
  },
  refresh: {
    viewBox: '0 0 16 16',
    box: { x: 1, y: 1, rx: 2, ry: 2, width: 14, height: 14 },
    dash: '3.5,8 12.5,8',
    tick: '3.5,8 7,11 12,4',
  },
};

/** The drawing of a check box, for the control itself and for lists with several choices. */
export function CheckboxIcon({
  checked,
  indeterminate,
  disabled = false,
  ...props
}: CheckboxIconProps) {
  const { viewBox, box, dash, tick } =
    CheckboxIconGeometry[isVisualRefreshTheme() ? 'refresh' : 'classic'];
  // With both flags set the dash is drawn and not the tick, while the box carries both classes.
  return (
    <svg
      {...pickRootAttributes(props)}
      className={clsx(styles.root, props.className)}
      viewBox={viewBox}
      aria-hidden="true"
      focusable="false"
    >
      <rect
        {...box}
        className={clsx(
          styles['styled-box'],
          checked && styles['styled-box-checked'],
          indeterminate && styles['styled-box-indeterminate'],
          disabled && styles['styled-box-disabled'],
        )}
      />
      {(checked || indeterminate) && (
        <polyline
          points={indeterminate ? dash : tick}
          className={clsx(styles['styled-line'], disabled && styles['styled-line-disabled'])}
        />
      )}
    </svg>
  );
}

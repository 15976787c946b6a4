/*
 * Draws one choice as a container with a radio button and, if there is one, a picture. Clicks on
 * any of these parts bubble up to the container, where a single handler decides whether the owner
 * hears of them. The tile stores no choice of its own: `selected` comes from above and changes
 * when the owner passes a new value.
 */
import clsx from 'clsx';
import { type MouseEvent, type Ref, useRef } from 'react';
import { emitEvent } from '../../foundation/base/events.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { takeControlPress } from '../checkable-control/control-press.ts';
import { RadioButton } from '../radio-group/RadioButton.tsx';
import type { TilesItem, TilesProps } from './Tiles.tsx';
import styles from './tiles.module.css';

interface TileItemProps {
  item: TilesItem;
  selected: boolean;
  name: string;
  breakpoint: 'default' | 'xxs' | 'xs';
  onChange: TilesProps['onChange'];
  /** The native input. */
  ref?: Ref<HTMLInputElement>;
}

export function TileItem({ ref, item, selected, name, breakpoint, onChange }: TileItemProps) {
  const { value, label, description, image, disabled, controlId } = item;
  // The press handler needs the native input even when the caller passes no ref, so both refs are
  // combined on the radio button.
  const input = useRef<HTMLInputElement>(null);
  const select = (press: MouseEvent) => {
    // `takeControlPress` stands first and so sees the press on a chosen tile too; `selected` then
    // keeps the event from going out.
    if (takeControlPress(press, input.current) && !selected) emitEvent(onChange, { value });
  };
  // The radio button gets no change handler here. One that also told the owner would report the
  // same choice twice.
  return (
    // biome-ignore lint/a11y: the keys go to the radio button, whose click arrives here
    <div
      data-value={value}
      className={clsx(
        styles['tile-container'],
        Boolean(description || image) && styles['has-metadata'],
        selected && styles.selected,
        disabled && styles.disabled,
        isVisualRefreshTheme() && styles.refresh,
        styles[`breakpoint-${breakpoint}`],
      )}
      onClick={select}
    >
      <div className={clsx(styles.control, !image && styles['no-image'])}>
        <RadioButton
          {...{ name, value, label, description, disabled, controlId }}
          ref={combineRefs(ref, input)}
          checked={selected}
        />
      </div>
      {image && <div className={clsx(styles.image, disabled && styles.disabled)}>{image}</div>}
    </div>
  );
}

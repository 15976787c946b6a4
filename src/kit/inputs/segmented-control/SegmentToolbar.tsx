/*
 * Lays the options out as a row of toggle buttons and moves the focus among them. The enabled
 * options and the tab stop are worked out anew on each render; what is kept between renders is a
 * map from option id to button, which the refs fill and the arrow keys read. An arrow key only
 * moves the focus, and a click asks the owner for a change.
 */
import clsx from 'clsx';
import { useRef } from 'react';
import { type ComponentEvent, emitEvent, type KeyDetail } from '../../foundation/base/events.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import { SegmentButton } from './SegmentButton.tsx';
import type { SegmentedControlProps } from './SegmentedControl.tsx';
import styles from './segmented-control.module.css';

type SegmentToolbarProps = Required<Pick<SegmentedControlProps, 'options'>> &
  Pick<SegmentedControlProps, 'selectedId' | 'label' | 'ariaLabelledby' | 'onChange'>;

/** The segments in a row. The Tab key stops at one of them, the arrows go on to the others. */
export function SegmentToolbar(props: SegmentToolbarProps) {
  const { selectedId, options, label, ariaLabelledby, onChange } = props;
  const segments = useRef(new Map<string, HTMLButtonElement>());
  const enabled = options.filter((it) => !it.disabled);
  // A selected segment that is disabled can't take the focus, so the first enabled one stands in.
  // With all disabled there is no tab stop.
  const tabStop = enabled.find((it) => it.id === selectedId) ?? enabled[0];

  const moveFocus = (id: string, press: ComponentEvent<KeyDetail>) => {
    const { left, right } = KeyboardKeyCodes;
    const { keyCode } = press.detail;
    if (keyCode !== left && keyCode !== right) return;
    const step = keyCode === right ? 1 : -1;
    // `at` counts negative indexes from the end: with two enabled segments, left from 0 gives -1,
    // the last, and right from 1 gives 2 % 2 = 0.
    const next = enabled.at((enabled.findIndex((it) => it.id === id) + step) % enabled.length);
    if (next) segments.current.get(next.id)?.focus();
  };

  return (
    <div
      className={clsx(styles['segment-part'], styles[`segment-count-${options.length}`])}
      role="toolbar"
      aria-label={label}
      aria-labelledby={ariaLabelledby}
    >
      {options.map(({ id, ...option }) => (
        <SegmentButton
          {...option}
          key={id}
          ref={(element) => {
            // React calls this with null when a button goes, which keeps removed ids out of the
            // map.
            if (element) segments.current.set(id, element);
            else segments.current.delete(id);
          }}
          isActive={id === selectedId}
          tabIndex={id === tabStop?.id ? 0 : -1}
          onClick={() => id !== selectedId && emitEvent(onChange, { selectedId: id })}
          onKeyDown={(press) => moveFocus(id, press)}
        />
      ))}
    </div>
  );
}

/*
 * Shows popovers in two ways. The upper blocks, one plain and one dark, hold popovers that stand
 * open beside their label, one for each position and some as annotation. Below them a sentence and
 * a button carry Popover, which brings its own trigger, so these are there to be clicked.
 */
import { useRef } from 'react';
import { StatusIndicator } from '../../src/kit/foundation/status-indicator/StatusIndicator.tsx';
import {
  AnchoredPopover,
  type AnchoredPopoverProps,
} from '../../src/kit/layout/popover/AnchoredPopover.tsx';
import { Popover } from '../../src/kit/layout/popover/Popover.tsx';
import { PopoverArrow } from '../../src/kit/layout/popover/PopoverArrow.tsx';
import { PopoverPanel } from '../../src/kit/layout/popover/PopoverPanel.tsx';
import styles from './popover.module.css';

const positions = ['left', 'top', 'bottom', 'right'] as const;
/**
 * For the panels that stay open: they hide the dismiss button, and a call of onDismiss changes
 * nothing.
 */
const nothing = () => {};

export function Page() {
  return (
    <main className={styles.page}>
      <div className={styles.open}>
        {positions.map((position) => (
          <Open key={position} position={position} />
        ))}
        <Open position="bottom" variant="annotation" />
      </div>
      <div className={`${styles.open} qorui-dark-mode`}>
        <Open position="left" />
        <Open position="right" variant="annotation" />
      </div>
      <p>
        The gateway is{' '}
        <Popover content="Since yesterday, 16:40." dismissButton={false} size="small">
          offline
        </Popover>{' '}
        and keeps the{' '}
        <Popover
          header="Measurements"
          content="Vibration and temperature of the last seven days fit into its memory. After that the oldest ones are lost."
          dismissAriaLabel="Close"
        >
          measurements
        </Popover>{' '}
        until it is back.
      </p>
      <Popover triggerType="custom" content="Two sensors are silent." dismissAriaLabel="Close">
        <button type="button" className={styles.bare}>
          <StatusIndicator type="warning">2</StatusIndicator>
        </button>
      </Popover>
    </main>
  );
}

/**
 * A component of its own because each popover needs its own ref, and hooks cannot be called inside
 * the map of Page. The ref sits on the label, which the popover tracks. The label shows the
 * variant if there is one, otherwise the position. The arrow follows the placement handed to its
 * callback and not the position asked for.
 */
function Open(props: Pick<AnchoredPopoverProps, 'position' | 'variant'>) {
  const anchor = useRef<HTMLSpanElement>(null);
  return (
    <span>
      <span ref={anchor}>{props.variant ?? props.position}</span>
      <AnchoredPopover
        {...props}
        trackRef={anchor}
        size="small"
        arrow={(placement) => <PopoverArrow position={placement} />}
      >
        <PopoverPanel dismissButton={false} header="Battery" onDismiss={nothing}>
          Two more months
        </PopoverPanel>
      </AnchoredPopover>
    </span>
  );
}

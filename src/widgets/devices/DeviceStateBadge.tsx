/*
 * Shows a device's state as an icon and a text, both styled from one table. The keys of the table
 * make up `DeviceState`, so a new state only needs a new row.
 */
import clsx from 'clsx';
import { Icon, type IconProps } from '../../kit/index.ts';
import styles from './device-state-badge.module.css';

interface BadgeStyle extends Pick<IconProps, 'name' | 'variant'> {
  /** The classes that all states share: see widgets/global.css. */
  className: `status-${string}`;
}

/**
 * `satisfies` checks the rows but keeps their literal keys; annotated as a `Record`, `DeviceState`
 * would be just string.
 */
const DeviceStateBadgeStyles = {
  POSITIVE: { name: 'status-positive', variant: 'success', className: 'status-positive' },
  NEGATIVE: { name: 'status-negative', variant: 'error', className: 'status-negative' },
  PENDING: { name: 'status-pending', variant: 'subtle', className: 'status-inactive' },
  STOPPED: { name: 'status-stopped', variant: 'subtle', className: 'status-inactive' },
} satisfies Record<string, BadgeStyle>;

export type DeviceState = keyof typeof DeviceStateBadgeStyles;

/** How a device is, in a word. */
export function DeviceStateBadge({ icon, text }: { icon: DeviceState; text: string }) {
  // All of a row but its class is spread onto the icon.
  const { className, ...picture } = DeviceStateBadgeStyles[icon];
  return (
    <span className={clsx(styles.badge, className)}>
      <Icon {...picture} />
      {text}
    </span>
  );
}

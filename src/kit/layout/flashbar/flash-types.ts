/*
 * Turns the type and the loading flag of a message into its colour, icon and label key, and counts
 * messages by type. Looks and counts both go through getFlashType, so they agree on what a message
 * is.
 */
import type { IconName } from '../../foundation/icon/IconSvgTable.tsx';
import type { FlashbarItem, FlashbarStrings } from './Flashbar.tsx';

export type FlashType = 'error' | 'warning' | 'success' | 'info' | 'in-progress';

interface FlashLook {
  color: 'red' | 'yellow' | 'green' | 'blue';
  icon?: IconName;
  iconLabel?: keyof FlashbarStrings;
}

/** In the order in which a stack counts its messages. */
export const FlashLooks: Record<FlashType, FlashLook> = {
  error: { color: 'red', icon: 'status-negative', iconLabel: 'errorIconAriaLabel' },
  warning: { color: 'yellow', icon: 'status-warning', iconLabel: 'warningIconAriaLabel' },
  success: { color: 'green', icon: 'status-positive', iconLabel: 'successIconAriaLabel' },
  info: { color: 'blue', icon: 'status-info', iconLabel: 'infoIconAriaLabel' },
  'in-progress': {
    color: 'blue',
    icon: 'status-in-progress',
    iconLabel: 'inProgressIconAriaLabel',
  },
};

export type FlashKind = Pick<FlashbarItem, 'type' | 'loading'>;

/**
 * Loading wins over the type, so an error that is loading is in-progress and blue. A message
 * without a type is info.
 */
const getFlashType = ({ loading, type = 'info' }: FlashKind) => (loading ? 'in-progress' : type);

/** Types may come from a service: one that nobody knows is blue and has no icon. */
export const getFlashLook = (item: FlashKind): FlashLook =>
  FlashLooks[getFlashType(item)] ?? { color: 'blue' };

export function countFlashesByType(items: readonly FlashKind[]): Record<FlashType, number> {
  // Starting from zero gives a type without messages a number to show.
  const counts = { error: 0, warning: 0, success: 0, info: 0, 'in-progress': 0 };
  for (const item of items) {
    const type = getFlashType(item);
    // Adding to a key that isn't there would store NaN under it, so an unknown type is passed
    // over.
    if (type in counts) counts[type]++;
  }
  return counts;
}

// Colours that carry a meaning in measurement charts and state badges. Set them as style properties:
// attributes of an SVG element don't take variables.
import type { AssetState } from './assets.ts';

/** Behind the time that a position spent in a state. */
export const AssetStateBandColors: Partial<Record<AssetState, string>> = {
  NEEDS_MAINTENANCE: 'rgba(0, 115, 187, .15)',
  WARNING: 'rgba(253, 197, 0, .15)',
  ALARM: 'rgba(209, 50, 18, .15)',
};
export const OfflineBandColor = 'rgba(151, 151, 151, .15)';

/** Where a state begins. */
export const AssetStateLineColors: Partial<Record<AssetState, string>> = {
  NEEDS_MAINTENANCE: 'var(--qorui-color-text-link-default)',
  WARNING: '#FF9900',
  ALARM: 'var(--qorui-color-text-status-error)',
};
export const OfflineLineColor = 'var(--qorui-color-text-label)';

export const IsoAlarmLineColor = '#D13212';
export const IsoWarningLineColor = '#FDC500';

export const WarningBadgeBackground = '#FDC500';
export const WarningBadgeText = 'black';

/** How many positions warn; dark enough for text on a container's header. */
export const WarningCountColor = '#BF500A';
/** Where there is nothing to count. */
export const NoCountColor = '#D5DBDB';

/** Of a series that is hidden. */
export const InactiveLegendColor = '#FFFFFF';

/** Of axes and grid lines. */
export const ChartAxisColor = 'var(--qorui-color-text-body-secondary)';

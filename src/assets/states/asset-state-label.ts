import type { AssetState, ConnectivityState } from '../../core/domain/assets.ts';
import type { TranslationKey } from '../../i18n/keys.ts';

const StateNameKeys: Partial<Record<AssetState, TranslationKey>> = {
  ALARM: 'common.alarm',
  WARNING: 'common.warning',
  NEEDS_MAINTENANCE: 'common.maintenance',
  HEALTHY: 'common.healthy',
};

/** "Alarm | Offline". Where there is no sensor, there is nothing to say. */
export function getAssetStateLabel(
  translate: (key: TranslationKey) => string,
  state: AssetState | undefined,
  connectivity: ConnectivityState = 'ONLINE',
): string {
  const key = state && StateNameKeys[state];
  if (!key) return '';
  return connectivity === 'OFFLINE'
    ? `${translate(key)} | ${translate('common.offline')}`
    : translate(key);
}

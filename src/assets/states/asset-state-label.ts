import { getAssetStateInfo } from '../../core/domain/asset-states.ts';
import type { AssetState, ConnectivityState } from '../../core/domain/assets.ts';
import type { TranslationKey } from '../../i18n/keys.ts';

/** "Alarm | Offline". Where there is no sensor, there is nothing to say. */
export function getAssetStateLabel(
  translate: (key: TranslationKey) => string,
  state: AssetState | undefined,
  connectivity: ConnectivityState = 'ONLINE',
): string {
  const key = getAssetStateInfo(state).pictureLabel;
  if (!key) return '';
  return connectivity === 'OFFLINE'
    ? `${translate(key)} | ${translate('common.offline')}`
    : translate(key);
}

/*
 * Turns a state and a connectivity into one of eight pictures, or into words where there is no
 * sensor. The same pair that picks the picture is handed to `getAssetStateLabel`, so the
 * alternative text and the tooltip agree with what is shown.
 */
import { useTranslation } from 'react-i18next';
import type { AssetState, ConnectivityState } from '../../core/domain/assets.ts';
import styles from './asset-state-icon.module.css';
import { getAssetStateLabel } from './asset-state-label.ts';
import alarm from './images/alarm.svg';
import alarmOffline from './images/alarm-offline.svg';
import healthy from './images/healthy.svg';
import healthyOffline from './images/healthy-offline.svg';
import maintenance from './images/maintenance.svg';
import maintenanceOffline from './images/maintenance-offline.svg';
import warning from './images/warning.svg';
import warningOffline from './images/warning-offline.svg';

const pictures: Record<AssetState, Record<ConnectivityState, string> | undefined> = {
  ALARM: { ONLINE: alarm, OFFLINE: alarmOffline },
  WARNING: { ONLINE: warning, OFFLINE: warningOffline },
  NEEDS_MAINTENANCE: { ONLINE: maintenance, OFFLINE: maintenanceOffline },
  HEALTHY: { ONLINE: healthy, OFFLINE: healthyOffline },
  UNKNOWN: undefined,
};

interface AssetStateIconProps {
  assetState?: AssetState;
  connectivityState?: ConnectivityState;
}

/** The state of an asset or position as a picture, each of a shape of its own. */
export function AssetStateIcon({ assetState, connectivityState = 'ONLINE' }: AssetStateIconProps) {
  const { t } = useTranslation();
  // Has to come before the lookup: UNKNOWN has no pictures, so it would end as null instead of the
  // text.
  if (assetState === 'UNKNOWN') {
    return <span className={styles.unknown}>{t('asset.no_sensor')}</span>;
  }
  // Without a state this is undefined, and nothing is rendered. WARNING with OFFLINE gives
  // `warningOffline`.
  const picture = assetState && pictures[assetState]?.[connectivityState];
  if (!picture) return null;
  const label = getAssetStateLabel(t, assetState, connectivityState);
  return <img className={styles.picture} src={picture} alt={label} title={label} />;
}

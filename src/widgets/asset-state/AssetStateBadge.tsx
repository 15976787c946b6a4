import clsx from 'clsx';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { AssetState, ConnectivityState } from '../../core/domain/assets.ts';
import type { TranslationKey } from '../../i18n/keys.ts';
import { ExternalLink } from '../buttons/ExternalLink.tsx';
import styles from './asset-state-badge.module.css';
import offlineMarker from './images/badge-offline-position.svg';

export const AssetStateLabelKeys: Record<AssetState, TranslationKey> = {
  ALARM: 'asset.states.alarm',
  WARNING: 'asset.states.warning',
  NEEDS_MAINTENANCE: 'asset.states.needs_maintenance',
  HEALTHY: 'asset.states.healthy',
  UNKNOWN: 'asset.states.unknown',
};

interface AssetStateBadgeProps {
  /** Without it there is no badge. */
  assetState?: AssetState;
  connectivityState?: ConnectivityState;
  className?: string;
  /** When false, the badge only keeps its place. */
  isVisible?: boolean;
  /** Says how to pair a sensor where there is none. */
  showSensorPairingHint?: boolean;
  /** In place of the state's name. */
  textOverride?: string;
}

/** Names the state of an asset or position in the state's colour; who is offline is grey. */
export function AssetStateBadge({
  assetState,
  connectivityState = 'ONLINE',
  className,
  isVisible = true,
  showSensorPairingHint = false,
  textOverride,
}: AssetStateBadgeProps) {
  const { t } = useTranslation();
  if (!assetState || !(assetState in AssetStateLabelKeys)) return null;

  const text = textOverride ?? t(AssetStateLabelKeys[assetState]);
  const hidden = !isVisible && styles.invisible;
  if (assetState === 'UNKNOWN') {
    return (
      <span className={clsx(styles['no-sensor'], hidden, className)}>
        <span className={styles.unknown}>{text}</span>
        {showSensorPairingHint && <SensorPairingHint />}
      </span>
    );
  }
  const isOffline = connectivityState === 'OFFLINE';
  return (
    <span
      className={clsx(styles.pill, styles[isOffline ? 'offline' : assetState], hidden, className)}
    >
      {text}
      {isOffline && <img className={styles.marker} src={offlineMarker} alt={t('common.offline')} />}
    </span>
  );
}

function SensorPairingHint() {
  const { t } = useTranslation();
  const { noSensorsTrl, helpLinks } = useAppContext().brandConfig;
  return (
    <span>
      {t(noSensorsTrl)}
      {'\u00a0'}
      <ExternalLink href={t(helpLinks.addSensorTrl)} text={t('asset.no_sensor_learn_more')} />
    </span>
  );
}

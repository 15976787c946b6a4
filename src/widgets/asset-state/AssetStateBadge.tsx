import clsx from 'clsx';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { AssetStateTable } from '../../core/domain/asset-states.ts';
import type { AssetState, ConnectivityState } from '../../core/domain/assets.ts';
import { ExternalLink } from '../buttons/ExternalLink.tsx';
import styles from './asset-state-badge.module.css';
import offlineMarker from './images/badge-offline-position.svg';
import colors from './state-colors.module.css';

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
  if (!assetState || !(assetState in AssetStateTable)) return null;

  const text = textOverride ?? t(AssetStateTable[assetState].label);
  const hidden = !isVisible && styles.invisible;
  if (assetState === 'UNKNOWN') {
    return (
      <span
        className={clsx(
          styles['no-sensor'],
          showSensorPairingHint && styles['with-hint'],
          hidden,
          className,
        )}
      >
        <span className={styles.unknown}>{text}</span>
        {showSensorPairingHint && <SensorPairingHint />}
      </span>
    );
  }
  const isOffline = connectivityState === 'OFFLINE';
  const color = isOffline ? 'grey' : AssetStateTable[assetState].color;
  return (
    <span className={clsx(styles.pill, colors[color], hidden, className)}>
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

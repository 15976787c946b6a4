/*
 * Draws the strength of a Wi-Fi signal as waves, with a lock for secured networks.
 * `getWifiSignalIcon` turns the reading into a level and the authentication mode into the lock,
 * and the label becomes the picture's title.
 */
import { useTranslation } from 'react-i18next';
import { getWifiSignalIcon } from './wifi-signal.ts';
import styles from './wifi-signal-icon.module.css';

interface WifiSignalIconProps {
  /** 0 for an open network. */
  authenticationMode?: number;
  /** In dBm. */
  rssi: number;
  /** In place of how the network is secured. */
  text?: string;
}

const innerWave = 'M5.5 10.5a3.5 3.5 0 0 1 5 0';
/** Leaves room for the lock. */
const innerWaveBesideLock = 'M5.5 10.5a3.5 3.5 0 0 1 3.7-.8';
const outerWaves = ['M3 8a7 7 0 0 1 10 0', 'M.6 5.6a10.5 10.5 0 0 1 14.8 0'];

/** How well a Wi-Fi network is received. */
export function WifiSignalIcon({ authenticationMode = 0, rssi, text }: WifiSignalIconProps) {
  const { t } = useTranslation();
  const icon = getWifiSignalIcon(authenticationMode, rssi);
  // A reading that is no number has no level, so nothing is drawn.
  if (!icon) return null;
  const label = text ?? t(`gateway.commissioning.${icon.isSecured ? 'secured_wifi' : 'open_wifi'}`);
  // The order matters, as the index is compared with the level: at level 2 the indexes 0 and 1 are
  // full, and the two outer waves stay faint.
  const waves = ['M8 13v0', icon.isSecured ? innerWaveBesideLock : innerWave, ...outerWaves];
  return (
    <svg className={styles.icon} viewBox="-.5 -.5 17 17" role="img">
      <title>{label}</title>
      {waves.map((wave, index) => (
        <path key={wave} className={index < icon.level ? styles.wave : styles.faint} d={wave} />
      ))}
      {icon.isSecured && (
        <>
          <path className={styles.shackle} d="M12 12.6v-1.2a1.3 1.3 0 0 1 2.6 0v1.2" />
          <path className={styles.lock} d="M10.6 12.6h5.4v3.6h-5.4z" />
        </>
      )}
    </svg>
  );
}

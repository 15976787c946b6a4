import { useTranslation } from 'react-i18next';
import { WifiSignalIcon } from '../../widgets/devices/WifiSignalIcon.tsx';

/** How well a sensor was heard, in dBm. */
export function SensorSignal({ rssi }: { rssi: number }) {
  const { t } = useTranslation();
  return (
    <>
      <WifiSignalIcon rssi={rssi} text={t('sensor.properties_rssi')} />{' '}
      {t('sensor.rssi', { value: rssi })}
    </>
  );
}

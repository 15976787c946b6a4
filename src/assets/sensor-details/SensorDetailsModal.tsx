/*
 * Shows a dialog with the full list of a sensor's properties and the name of the site its asset
 * belongs to. The outer component reads the brand's picture and looks up the site in the store,
 * then hands sensor, position and gateway name to an inner component that lays out the properties.
 * Raw property texts are parsed or formatted by the shared helpers, and what is missing becomes a
 * placeholder or the helpers' own text for unknown.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { getAssetParentLocationId } from '../../core/domain/asset-location.ts';
import type { AssetItem, PositionItem } from '../../core/domain/assets.ts';
import { formatFirmwareVersion, weekCodeToDate } from '../../core/domain/devices.ts';
import { displaySensorModel } from '../../core/domain/sensor-models.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { Icon } from '../../kit/index.ts';
import {
  Detail,
  DetailGrid,
  DetailList,
  EmptyValuePlaceholder,
} from '../../widgets/containers/DetailList.tsx';
import { DeviceHeading, DeviceSectionTitle } from '../../widgets/devices/DeviceHeading.tsx';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import { SensorBatteryLevel } from './SensorBatteryLevel.tsx';
import { SensorSignal } from './SensorSignal.tsx';
import { SensorStatusBadge } from './SensorStatusBadge.tsx';
import {
  formatLastMeasurement,
  formatNextMeasurement,
  formatSensorType,
  getSensorStatus,
  readWholeNumber,
} from './sensor-texts.ts';

/**
 * The data is optional and the callback is not: the dialog copes with being opened before its
 * sensor or position is there, and the site name is simply empty without an asset.
 */
interface SensorDetailsModalProps {
  asset?: AssetItem;
  sensor?: Sensor;
  position?: PositionItem;
  lastGatewayName?: string;
  onDismiss: () => void;
}

/** All that is known of a sensor. */
export function SensorDetailsModal({
  asset,
  sensor,
  position,
  lastGatewayName,
  onDismiss,
}: SensorDetailsModalProps) {
  const { t } = useTranslation();
  const { sensorImg } = useAppContext().brandConfig;
  // Each step of the lookup may come up empty: no asset, no parent location, or a location that is
  // not in the store. The result is then undefined instead of an error, and the rest of the dialog
  // still shows.
  const siteName = useStoreSelector(
    ({ locations }) =>
      asset && locations.locationsById[getAssetParentLocationId(asset) ?? '']?.DisplayName,
  );
  // This return has to stay below the hooks, since React needs the same hooks to run in the same
  // order on each render, also on the one where the sensor arrives.
  if (!sensor || !position) return null;
  return (
    <ResponsiveModal
      noFooter
      header={t('sensor.sensor_details')}
      cancelText={t('common.close')}
      onDismiss={() => onDismiss()}
    >
      <DeviceHeading
        picture={<img src={sensorImg} alt={t('sensor.sensor')} />}
        name={t('sensor.sensor_details_header', { PhysicalId: sensor.PhysicalId })}
        status={<SensorStatusBadge status={getSensorStatus({ position, sensor })} />}
      />
      <DeviceSectionTitle>{t('common.details')}</DeviceSectionTitle>
      <SensorDetails {...{ sensor, position, lastGatewayName }} />
      <DeviceSectionTitle>{t('common.location')}</DeviceSectionTitle>
      <DetailList columns={2} details={{ 'site.label': siteName }} />
    </ResponsiveModal>
  );
}

/**
 * Unlike the card for phones, this list shows the sensor type whatever the commissionStatus is,
 * and marks most gaps with a placeholder instead of a word. The rows for type and measurements
 * take their text from the formatters as it is, as those put in their own word for unknown.
 */
function SensorDetails({
  sensor,
  position,
  lastGatewayName,
}: {
  sensor: Sensor;
  position: PositionItem;
  lastGatewayName?: string;
}) {
  const { t } = useTranslation();
  // These are still texts. lastMeasurement is passed on unparsed because its formatter reads the
  // number itself, whereas rssi and buildDate are parsed here.
  const { deviceType, typeName, hwRevision, buildDate, rssi, lastMeasurement } =
    sensor.Properties ?? {};
  // Parsed first so that a text without a number, or none at all, gets the placeholder. The checks
  // below compare with undefined because 0 is a number to be shown, which a plain truth test would
  // drop.
  const signal = readWholeNumber(rssi);
  const weekCode = readWholeNumber(buildDate);
  return (
    <DetailGrid columns={2}>
      <Detail label={t('sensor.properties_deviceType')}>
        {deviceType ? displaySensorModel(deviceType) : EmptyValuePlaceholder}
      </Detail>
      <Detail label={t('sensor.properties_typeName')}>{typeName || EmptyValuePlaceholder}</Detail>
      <Detail label={t('sensor.properties_hwRevision')}>
        {hwRevision || EmptyValuePlaceholder}
      </Detail>
      <Detail label={t('sensor.properties_buildDate')}>
        {weekCode === undefined ? EmptyValuePlaceholder : weekCodeToDate(weekCode)}
      </Detail>
      <Detail label={t('sensor.properties_rssi')}>
        {signal === undefined ? EmptyValuePlaceholder : <SensorSignal rssi={signal} />}
      </Detail>
      <SensorBatteryLevel sensor={sensor} />
      <Detail label={t('sensor.properties_lastGateway')}>
        {lastGatewayName ? (
          <>
            <Icon name="share" /> {lastGatewayName}
          </>
        ) : (
          EmptyValuePlaceholder
        )}
      </Detail>
      <Detail label={t('sensor.properties_fwVersion')}>
        {formatFirmwareVersion(sensor) ?? EmptyValuePlaceholder}
      </Detail>
      <Detail label={t('sensor.properties_sensorType')}>{formatSensorType({ sensor, t })}</Detail>
      <Detail label={t('sensor.properties_lastMeasurement')}>
        {formatLastMeasurement({ lastMeasurement, t })}
      </Detail>
      <Detail label={t('sensor.properties_nextMeasurement')}>
        {formatNextMeasurement({ sensor, position, t })}
      </Detail>
    </DetailGrid>
  );
}

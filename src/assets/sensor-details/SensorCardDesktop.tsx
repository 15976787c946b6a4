/*
 * Shows the sensor's properties in a grid of four columns, with a menu of actions at the title.
 * Stored properties and computed ones are merged into a single object, from which each row picks
 * its value by key. The battery has a component of its own because it needs a picture, and it sits
 * between the rows that are made from keys.
 */
import { useTranslation } from 'react-i18next';
import type { PositionItem } from '../../core/domain/assets.ts';
import { formatFirmwareVersion } from '../../core/domain/devices.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import { DetailGrid } from '../../widgets/containers/DetailList.tsx';
import { ActionsMenu } from '../../widgets/hash-dialogs/ActionsMenu.tsx';
import { SensorBatteryLevel } from './SensorBatteryLevel.tsx';
import { SensorPropertyRow } from './SensorPropertyRow.tsx';
import { formatNextMeasurement, getSensorStatus, type SensorPropertyKey } from './sensor-texts.ts';
import { useSensorActions } from './use-sensor-actions.tsx';

interface SensorCardDesktopProps {
  sensor: Sensor;
  position: PositionItem;
  /**
   * The name of the gateway, or its id as long as no name is known.
   */
  lastGatewayName?: string;
}

/** The sensor of a position, on larger screens. */
export function SensorCardDesktop({ sensor, position, lastGatewayName }: SensorCardDesktopProps) {
  const { t } = useTranslation();
  const actions = useSensorActions({ sensor, position });
  // The order matters: the entries after the spread replace stored ones of the same key. Thus
  // lastGateway, an id in the sensor's own properties, becomes the name to show.
  const properties = {
    ...sensor.Properties,
    measurementFrequency: sensor.Settings?.measurementFrequency,
    fwVersion: formatFirmwareVersion(sensor),
    sensorStatus: getSensorStatus({ position, sensor }),
    nextMeasurement: formatNextMeasurement({ sensor, position, t }),
    serialNumber: sensor.PhysicalId,
    lastGateway: lastGatewayName,
  };
  const renderRow = (propertyKey: SensorPropertyKey) => (
    <SensorPropertyRow key={propertyKey} {...{ propertyKey, properties, sensor }} />
  );
  // The status is a string, so it is compared with 'true'; a plain truth test would accept 'false'
  // as well. Until then the row for the measurement frequency is left out.
  const isCommissioned = sensor.Properties?.commissionStatus === 'true';
  // Without actions there is no menu. In the menu, options has to follow the spread, because it
  // replaces the keyed options of useSensorActions with an ordered list that adds the delete
  // entry.
  return (
    <AppContainer
      title={t('sensor.name')}
      data-cy="sensor-card"
      actions={
        actions && (
          <ActionsMenu
            {...actions}
            options={[
              actions.options.take_measurement,
              actions.options.change_frequency,
              { value: 'delete', label: t('common.delete') },
            ]}
          />
        )
      }
    >
      {/* The lines between the columns end at its edges. */}
      <div>
        <DetailGrid columns={4}>
          {(
            [
              'serialNumber',
              'lastGateway',
              'rssi',
              'fwVersion',
              'sensorStatus',
              'deviceType',
              'buildDate',
              'hwRevision',
            ] as const
          ).map(renderRow)}
          <SensorBatteryLevel sensor={sensor} />
          {isCommissioned && renderRow('measurementFrequency')}
          {renderRow('lastMeasurement')}
          {renderRow('nextMeasurement')}
        </DetailGrid>
      </div>
    </AppContainer>
  );
}

/*
 * Shows one sensor as a compact card of labelled values with an actions menu. The menu comes from
 * useSensorActions, which gives nothing to a user who may not make changes, so the card then has
 * no menu. The card puts the options in order and adds its own details dialog to the dialogs of
 * the hook. Its one piece of state tells whether the measurement dialog is open, which a
 * successful change of frequency can set and dismissing the dialog clears.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { AssetItem, PositionItem } from '../../core/domain/assets.ts';
import { formatFirmwareVersion } from '../../core/domain/devices.ts';
import { displaySensorModel } from '../../core/domain/sensor-models.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import { isNativeApp } from '../../core/platform/platform.ts';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import { Detail, DetailGrid } from '../../widgets/containers/DetailList.tsx';
import { ActionsMenu, createDialogEntry } from '../../widgets/hash-dialogs/ActionsMenu.tsx';
import { RegisteredDialog } from '../../widgets/hash-dialogs/registered-dialogs.tsx';
import { SensorBatteryLevel } from './SensorBatteryLevel.tsx';
import { SensorStatusBadge } from './SensorStatusBadge.tsx';
import {
  formatLastMeasurement,
  formatNextMeasurement,
  formatSensorType,
  getSensorStatus,
} from './sensor-texts.ts';
import { useSensorActions } from './use-sensor-actions.tsx';

interface SensorCardMobileProps {
  asset: AssetItem;
  sensor: Sensor;
  position: PositionItem;
  /**
   * Optional, as the gateway may not be known; a missing or empty name is shown as "none" rather
   * than as "unknown".
   */
  lastGatewayName?: string;
}

/** The sensor of a position, on a phone. */
export function SensorCardMobile({
  asset,
  sensor,
  position,
  lastGatewayName,
}: SensorCardMobileProps) {
  const { t } = useTranslation();
  // The sensor takes new settings when it measures, so that is offered right away.
  const [isMeasuring, setIsMeasuring] = useState(false);
  // Undefined for a user without write access, which is why the menu below is guarded by it. An
  // option's value has to match a key of actionModals: "delete" has its entry from the hook, while
  // "sensorDetails" gets one here.
  const actions = useSensorActions({
    sensor,
    position,
    // In a browser this sets false, so no dialog follows the change there; the hook likewise
    // offers the measurement in the native app alone.
    onFrequencyChanged: () => setIsMeasuring(isNativeApp()),
  });
  // Properties may be missing altogether. The empty object then leaves all three undefined, so
  // model and last measurement read as unknown and the row with the sensor type, which needs a
  // commissionStatus of exactly the text "true", is left out.
  const { deviceType, commissionStatus, lastMeasurement } = sensor.Properties ?? {};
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
              { value: 'sensorDetails', label: t('sensor.details.view') },
              { value: 'delete', label: t('sensor.delete.delete') },
            ]}
            actionModals={{
              ...actions.actionModals,
              sensorDetails: createDialogEntry('sensorDetails', {
                asset,
                sensor,
                position,
                lastGatewayName,
              }),
            }}
          />
        )
      }
    >
      <DetailGrid columns={2}>
        <Detail label={t('sensor.id')}>{sensor.PhysicalId}</Detail>
        <Detail label={t('common.status')}>
          <SensorStatusBadge status={getSensorStatus({ position, sensor })} />
        </Detail>
        <SensorBatteryLevel sensor={sensor} />
        <Detail label={t('sensor.properties_lastGateway')}>
          {lastGatewayName || t('common.none')}
        </Detail>
        <Detail label={t('sensor.properties_typeName')}>
          {deviceType ? displaySensorModel(deviceType) : t('common.unknown')}
        </Detail>
        <Detail label={t('sensor.properties_fwVersion')}>
          {formatFirmwareVersion(sensor) ?? t('common.unknown')}
        </Detail>
        {commissionStatus === 'true' && (
          <Detail label={t('sensor.properties_sensorType')}>
            {formatSensorType({ sensor, t })}
          </Detail>
        )}
        <Detail label={t('sensor.properties_lastMeasurement')}>
          {formatLastMeasurement({ lastMeasurement, t })}
        </Detail>
        <Detail label={t('sensor.properties_nextMeasurement')}>
          {formatNextMeasurement({ sensor, position, t })}
        </Detail>
      </DetailGrid>
      {isMeasuring && (
        <RegisteredDialog
          dialogId="takeMeasurement"
          props={{}}
          onDismiss={() => setIsMeasuring(false)}
        />
      )}
    </AppContainer>
  );
}

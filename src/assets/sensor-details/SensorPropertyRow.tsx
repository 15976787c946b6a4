/*
 * Shows a single property of a sensor as a labelled value, picked by its key. A missing or empty
 * text reads as unknown before any formatting; otherwise the key decides which formatter or badge
 * the text goes to.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { weekCodeToDate } from '../../core/domain/devices.ts';
import { displaySensorModel } from '../../core/domain/sensor-models.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import { Detail } from '../../widgets/containers/DetailList.tsx';
import { SensorSignal } from './SensorSignal.tsx';
import { SensorStatusBadge } from './SensorStatusBadge.tsx';
import {
  formatLastMeasurement,
  formatSensorType,
  getSensorPropertyLabelKey,
  readWholeNumber,
  type SensorPropertyKey,
  type SensorStatus,
} from './sensor-texts.ts';

interface SensorPropertyRowProps {
  propertyKey: SensorPropertyKey;
  properties: Partial<Record<SensorPropertyKey, string>>;
  sensor: Sensor;
}

/** One thing that is known of a sensor, or isn't. */
export function SensorPropertyRow({ propertyKey, properties, sensor }: SensorPropertyRowProps) {
  const { t } = useTranslation();
  // An empty text counts as missing, but the text "0" is truthy and is rendered.
  const value = properties[propertyKey];

  function renderValue(text: string): ReactNode {
    switch (propertyKey) {
      case 'lastMeasurement':
        return formatLastMeasurement({ lastMeasurement: text, t });
      case 'sensorStatus':
        // The cast is not checked at run time: whoever fills properties has to put one of the
        // three statuses here.
        return <SensorStatusBadge status={text as SensorStatus} />;
      case 'measurementFrequency':
        // The text itself is not shown; it merely decides that the row is known, and the wording
        // is derived from the sensor's settings and model.
        return formatSensorType({ sensor, t });
      case 'deviceType':
        return displaySensorModel(text);
      case 'rssi':
        return renderNumber(text, (rssi) => <SensorSignal rssi={rssi} />);
      case 'buildDate':
        return renderNumber(text, weekCodeToDate);
      default:
        return text;
    }
  }
  // A text such as "-70" reaches render as the number -70, and one without a leading number ends
  // as unknown.
  const renderNumber = (text: string, render: (value: number) => ReactNode) => {
    const number = readWholeNumber(text);
    return number === undefined ? t('common.unknown') : render(number);
  };

  return (
    <Detail label={t(getSensorPropertyLabelKey(propertyKey))}>
      {value ? renderValue(value) : t('common.unknown')}
    </Detail>
  );
}

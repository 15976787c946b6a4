import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { getAssetStateInfo } from '../../core/domain/asset-states.ts';
import type { AssetItem, PositionItem } from '../../core/domain/assets.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import { Spinner } from '../../kit/index.ts';
import { AdapterStatusIndicator } from '../../widgets/adapters/AdapterStatusIndicator.tsx';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import styles from './delete-sensors-button.module.css';
import { useRemoveSensors } from './use-remove-sensors.ts';

interface DeleteSensorsButtonProps {
  /** Whose positions are to go along. */
  asset?: AssetItem;
  sensors?: readonly Sensor[];
  positions?: readonly PositionItem[];
  /** Told once all are removed. */
  setHadSensor: (hadSensor: boolean) => void;
  disabled?: boolean;
}

const none: readonly never[] = [];

/**
 * Clears the way for deleting an asset or a position: removes all sensors, and those positions that it
 * is given. Show it once both are known.
 */
export function DeleteSensorsButton({
  asset,
  sensors = none,
  positions = none,
  setHadSensor,
  disabled = false,
}: DeleteSensorsButtonProps) {
  const { t } = useTranslation();
  const isAssetWriteDisabled = useWriteDisabled('ASSET');
  const isSensorWriteDisabled = useWriteDisabled('SENSOR');
  // Of those that were there at first, whatever is left of them.
  const [count] = useState(sensors.length);
  const { phase, withPositions, removeAll } = useRemoveSensors({
    asset,
    sensors,
    positions,
    onRemoved: () => setHadSensor(true),
  });

  if (phase === 'button' && sensors.length === 0 && positions.length === 0) return null;
  const isBlocked =
    disabled || isAssetWriteDisabled || isSensorWriteDisabled || positions.some(hasOpenAnomaly);
  const text = withPositions ? t(textsWithPositions[phase]) : t(textsOfSensors[phase], { count });
  return (
    <div className={styles.panel}>
      {phase === 'button' && isBlocked && (
        <AdapterStatusIndicator type="warning" addLineBreak="after">
          {t('sensor.delete.disabled')}
        </AdapterStatusIndicator>
      )}
      {phase === 'button' && (
        <AppButton
          variant="primary"
          data-cy="delete-sensors"
          disabled={isBlocked}
          onClick={removeAll}
        >
          {text}
        </AppButton>
      )}
      {phase === 'deleting' && (
        <span role="status">
          <Spinner />
          {'\u00a0'}
          {text}
        </span>
      )}
      {phase === 'succeeded' && (
        <AdapterStatusIndicator type="success">{text}</AdapterStatusIndicator>
      )}
    </div>
  );
}

const textsWithPositions = {
  button: 'position.delete_with_sensors',
  deleting: 'position.deleting_with_sensors',
  succeeded: 'position.deleted_with_sensors',
} as const;

const textsOfSensors = {
  button: 'sensor.delete.delete',
  deleting: 'sensor.delete.deleting',
  succeeded: 'sensor.delete.deleted',
} as const;

/** As far as is known: a position without a state may have one, too. */
function hasOpenAnomaly({ State }: PositionItem): boolean {
  return !State || !getAssetStateInfo(State).canDeleteSensor;
}

/*
 * Builds what the actions menu of a sensor needs: an id, a label, the options and the dialogs they
 * open. Options and dialogs are tied together by equal names, and the same conditions govern both,
 * so a hidden option has no dialog either. Deleting has a dialog here but no option, which the
 * caller adds.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { PositionItem } from '../../core/domain/assets.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import { isNativeApp } from '../../core/platform/platform.ts';
import { useOffersChanges } from '../../widgets/containers/use-offers-changes.ts';
import {
  type ActionsMenuProps,
  createActionEntry,
  createDialogEntry,
} from '../../widgets/hash-dialogs/ActionsMenu.tsx';
import {
  FrequencyActionLabelKeys,
  getTargetFrequencyMode,
} from '../../widgets/sensor-buttons/frequency-mode.ts';
import { DeleteSensorModal } from '../sensor-removal/DeleteSensorModal.tsx';

interface SensorActionsOptions {
  sensor: Sensor;
  position: PositionItem;
  /**
   * Handed on to the frequency dialog, so that the caller can follow up on a change.
   */
  onFrequencyChanged?: () => void;
}

/** What can be done with a sensor; nothing for those who may only look. */
export function useSensorActions({ sensor, position, onFrequencyChanged }: SensorActionsOptions) {
  const { t } = useTranslation();
  const { isFeatureFlagEnabled } = useAppContext();
  const canWrite = useOffersChanges('SENSOR');
  // Stands after the hooks, which have to run on each render. Callers must expect undefined and
  // leave out the menu.
  if (!canWrite) return undefined;

  const canChangeFrequency =
    isFeatureFlagEnabled('sensorFrequencyMode') && sensor.Properties?.commissionStatus === 'true';
  // The mode to switch to, used for both the label and the dialog, so that the menu names the
  // change which the dialog is given.
  const frequencyMode = getTargetFrequencyMode(sensor);
  return {
    id: `${sensor.PhysicalId}/${sensor.Created}`,
    ariaLabel: t('mobile_options.sensor'),
    options: {
      take_measurement: {
        value: 'take_measurement',
        label: t('sensor.initiate_measurement'),
        visible: isNativeApp(),
      },
      change_frequency: {
        value: 'change_frequency',
        label: t(FrequencyActionLabelKeys[frequencyMode]),
        visible: canChangeFrequency,
      },
    },
    actionModals: {
      ...(isNativeApp() && {
        take_measurement: createDialogEntry('takeMeasurement', {}),
      }),
      ...(canChangeFrequency && {
        change_frequency: createDialogEntry('sensorFrequency', {
          frequencyMode,
          sensor,
          onFrequencyChanged,
        }),
      }),
      delete: createActionEntry({ ActionModal: DeleteSensorModal, props: { sensor, position } }),
    } satisfies ActionsMenuProps['actionModals'],
  };
}

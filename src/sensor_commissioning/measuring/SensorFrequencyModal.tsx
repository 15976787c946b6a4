import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { isFeatureFlagEnabled } from '../../core/domain/flags.ts';
import { getApiErrorMessage } from '../../core/service/errors.ts';
import { requestUpdateSensor } from '../../core/service/sensors.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import type {
  HashDialogFrameProps,
  HashDialogProps,
} from '../../widgets/hash-dialogs/dialog-props.ts';
import { getFrequencySettings } from './frequency-settings.ts';

type SensorFrequencyModalProps = HashDialogProps['sensorFrequency'] & HashDialogFrameProps;

/** Asks whether a sensor is to measure in another rhythm, and sees to it. */
export function SensorFrequencyModal(props: SensorFrequencyModalProps) {
  // Once it is done, the sensor's menu offers the way back.
  const [frequencyMode] = useState(props.frequencyMode);
  if (!isFeatureFlagEnabled('sensorFrequencyMode')) return null;
  return (
    <FrequencyQuestion {...props} key={props.sensor.PhysicalId} frequencyMode={frequencyMode} />
  );
}

function FrequencyQuestion({
  frequencyMode,
  sensor,
  onFrequencyChanged,
  onDismiss,
}: SensorFrequencyModalProps) {
  const { t } = useTranslation();
  const { online } = useAppContext();
  const { doRequest } = useRequest(requestUpdateSensor);
  const [state, setState] = useState<'idle' | 'loading' | 'success' | 'failure'>('idle');
  const { PhysicalId, SitePath, AssetPath } = sensor;

  async function change() {
    setState('loading');
    const Settings = getFrequencySettings(sensor, frequencyMode);
    try {
      await doRequest({ PhysicalId, SitePath, AssetPath, Settings });
      setState('success');
    } catch (error) {
      console.warn('Failed to change the frequency', getApiErrorMessage(error));
      setState('failure');
    }
  }

  function confirm() {
    if (state === 'idle') return void change();
    if (state === 'success') onFrequencyChanged?.();
    onDismiss();
  }

  const texts = {
    idle: t(`sensor.frequencyMode.${frequencyMode}.modalText`),
    loading: t('sensor.frequencyMode.loadingText'),
    success: t(`sensor.frequencyMode.${frequencyMode}.successText`),
    failure: t(`sensor.frequencyMode.${frequencyMode}.errorText`),
  };
  return (
    <ConfirmModal
      header={t('sensor.frequencyMode.header', { name: PhysicalId })}
      cancelText={state === 'idle' ? t('common.cancel') : undefined}
      confirmText={t('common.ok')}
      confirmLoading={state === 'loading'}
      confirmDisabled={state === 'loading' || (state === 'idle' && !online)}
      onConfirm={confirm}
      onDismiss={() => onDismiss()}
    >
      <span aria-live="polite">{texts[state]}</span>
    </ConfirmModal>
  );
}

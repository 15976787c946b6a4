/*
 * Asks for confirmation, sends the sensor's new settings to the server and shows in the same
 * dialog how that went. The outer component holds on to the mode it was opened with, and keys the
 * question by sensor, so that another sensor starts with a fresh state. The question goes from
 * idle through loading to success or failure, and its one confirm button acts by that state.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showSuccessAlert } from '../../core/alerts.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { isFeatureFlagEnabled } from '../../core/domain/flags.ts';
import { useIsMounted } from '../../core/hooks.ts';
import { getApiErrorMessage } from '../../core/service/errors.ts';
import { requestUpdateSensor } from '../../core/service/sensors.ts';
import { useSubmission } from '../../core/service/use-submission.ts';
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
  const isMounted = useIsMounted();
  const [outcome, setOutcome] = useState<'success' | 'failure'>();
  const { PhysicalId, SitePath, AssetPath } = sensor;
  const successPhrase = `sensor.frequencyMode.${frequencyMode}.successText` as const;

  const { loading, submit: change } = useSubmission(async () => {
    const Settings = getFrequencySettings(sensor, frequencyMode);
    try {
      await requestUpdateSensor({ PhysicalId, SitePath, AssetPath, Settings }).doRequest();
      setOutcome('success');
      // Whoever has closed the dialog meanwhile can't see its success text, so an alert tells it
      // instead.
      if (!isMounted.current) void showSuccessAlert(successPhrase);
    } catch (error) {
      console.warn('Failed to change the frequency', getApiErrorMessage(error));
      setOutcome('failure');
    }
  });
  // Loading wins over an outcome that was set while the submission is still running.
  const state = loading ? 'loading' : (outcome ?? 'idle');

  // Sends the request only from idle, and leaves the dialog open for the result. The caller hears
  // of a success when the user confirms it, not when the request ends. After a failure it just
  // closes; a new try needs the dialog opened again.
  function confirm() {
    if (state === 'idle') return void change();
    if (state === 'success') onFrequencyChanged?.();
    onDismiss();
  }

  const texts = {
    idle: t(`sensor.frequencyMode.${frequencyMode}.modalText`),
    loading: t('sensor.frequencyMode.loadingText'),
    success: t(successPhrase),
    failure: t(`sensor.frequencyMode.${frequencyMode}.errorText`),
  };
  // Being offline blocks only the start: with an outcome on show, the button must still close the
  // dialog. Cancel is offered in idle alone.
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

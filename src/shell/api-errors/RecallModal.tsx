import { useTranslation } from 'react-i18next';
import { useLayer } from '../../core/router/use-layer.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { RecallText } from '../recall/RecallText.tsx';

/** Keeps a sensor that was called back for safety's sake from going into operation unnoticed. */
export function RecallModal({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useTranslation();
  useLayer(onDismiss);
  return (
    <ConfirmModal
      data-cy="recall-modal"
      header={t('errors.recall.create_sensor_title')}
      confirmText={t('common.done')}
      onConfirm={onDismiss}
      onDismiss={onDismiss}
    >
      <RecallText phrase="errors.recall.create_sensor" />
    </ConfirmModal>
  );
}

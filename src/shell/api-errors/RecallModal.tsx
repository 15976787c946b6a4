import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useAppSelector } from '../../core/store/hooks.ts';
import { ExternalLink } from '../../widgets/buttons/ExternalLink.tsx';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';

/** Keeps a sensor that was called back for safety's sake from going into operation unnoticed. */
export function RecallModal({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useTranslation();
  const { brandNameTrl, exSensorType } = useAppContext().brandConfig;
  const recallDocument = useRecallDocument();
  return (
    <ConfirmModal
      data-cy="recall-modal"
      header={t('errors.recall.create_sensor_title')}
      confirmText={t('common.done')}
      onConfirm={onDismiss}
      onDismiss={onDismiss}
    >
      {t('errors.recall.create_sensor', { Brand: t(brandNameTrl), Sensor: exSensorType })}{' '}
      <ExternalLink href={recallDocument} dataCy={recallDocument} />
    </ConfirmModal>
  );
}

/** Customers read another edition than those who test the service. */
function useRecallDocument(): string {
  const { recallDocLink, recallDocLinkInternal } = useAppContext().brandConfig;
  const isPublic = useAppSelector(({ userConfig }) =>
    ['mock', 'prod'].includes(userConfig.stage ?? ''),
  );
  return isPublic ? recallDocLink : recallDocLinkInternal;
}

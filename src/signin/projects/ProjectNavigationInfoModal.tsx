/*
 * Informs the user before a switch to another project and reports consent through
 * setSwitchProjectConfirmed. The checkbox lives in local state and reaches the preferences only on
 * confirmation; dismissing the dialog drops it and gives no consent.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { Checkbox } from '../../kit/index.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import styles from './project-dialogs.module.css';

interface ProjectNavigationInfoModalProps {
  setSwitchProjectConfirmed: (isConfirmed: boolean) => void;
  onDismiss: () => void;
}

/** Tells that another project needs another sign-in. */
export function ProjectNavigationInfoModal({
  setSwitchProjectConfirmed,
  onDismiss,
}: ProjectNavigationInfoModalProps) {
  const { t } = useTranslation();
  const { savePreference } = useAppContext();
  const [hideProjectInfo, setHideProjectInfo] = useState(false);

  // The preference is written only when the box is ticked, so an unticked box never stores false.
  // Consent comes after onDismiss, which makes it the last thing the owner hears; a reset done on
  // closing has then already been requested.
  const confirm = () => {
    if (hideProjectInfo) savePreference({ hideProjectInfo });
    onDismiss();
    setSwitchProjectConfirmed(true);
  };
  return (
    <ConfirmModal
      header={t('projects.info.title')}
      confirmText={t('projects.info.confirm')}
      cancelText={t('common.cancel')}
      onConfirm={confirm}
      onDismiss={onDismiss}
    >
      <div className={styles.content}>
        <p>{t('projects.info.description')}</p>
        <p>{t('projects.info.description_detailed')}</p>
        <Checkbox
          checked={hideProjectInfo}
          onChange={({ detail }) => setHideProjectInfo(detail.checked)}
        >
          {t('projects.info.dont_show')}
        </Checkbox>
      </div>
    </ConfirmModal>
  );
}

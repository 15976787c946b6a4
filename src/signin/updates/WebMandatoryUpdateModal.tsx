import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { reloadForUpdate } from '../../core/updates/install.ts';
import { useMandatoryReminder } from '../../core/updates/use-update-prompt.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { ClosedByBack } from './ClosedByBack.tsx';

/** An update that the browser's user can only put off, and not by accident. */
export function WebMandatoryUpdateModal() {
  const { t } = useTranslation();
  const { allowToShowInAppUpdate, inAppUpdateContext, savePreference } = useAppContext();
  const { newVersion } = inAppUpdateContext;
  const { isVisible, hide } = useMandatoryReminder();
  if (!isVisible || !allowToShowInAppUpdate) return null;
  return (
    <ConfirmModal
      header={t('in_app_update.webapp.header', { version: newVersion })}
      confirmText={t('in_app_update.webapp.action_button')}
      onConfirm={() => reloadForUpdate(savePreference, newVersion)}
      onDismiss={(event) => {
        if (event?.detail.reason === 'closeButton') hide();
      }}
    >
      {/* Back neither puts it off nor changes the page below. */}
      <ClosedByBack close={() => {}} />
      <p>{t('in_app_update.webapp.body')}</p>
    </ConfirmModal>
  );
}

/*
 * Tells the user that the update has been made, naming the version now running. Each way of
 * closing clears the stored target version.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { getShortAppVersion } from '../../core/platform/platform.ts';
import { useIsSuccessDue } from '../../core/updates/use-update-prompt.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { ClosedByBack } from './ClosedByBack.tsx';

/** Confirms once that the version which the user went for is running. */
export function UpdateSuccessModal() {
  const { t } = useTranslation();
  const { savePreference } = useAppContext();
  // The target version is what marks the update as awaited, so clearing it keeps the message from
  // coming back at the next start.
  const close = () => savePreference({ inAppUpdateTargetVersion: undefined });
  if (!useIsSuccessDue()) return null;
  return (
    <ConfirmModal
      header={t('in_app_update.success.header', { version: getShortAppVersion() })}
      confirmText={t('in_app_update.success.action_button')}
      onConfirm={close}
      onDismiss={close}
    >
      <ClosedByBack close={close} />
      <p>{t('in_app_update.success.body')}</p>
    </ConfirmModal>
  );
}

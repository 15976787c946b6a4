/*
 * Asks for confirmation before all notifications are cleared. While it is mounted, it is
 * registered as a layer that shares its dismissal with the dialog.
 */
import { useTranslation } from 'react-i18next';
import { useLayer } from '../../core/router/use-layer.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { clearNotifications } from './notification-requests.ts';

export function ClearNotificationsModal({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useTranslation();
  useLayer(onDismiss);
  return (
    <ConfirmModal
      header={t('notification.clearallquestion')}
      cancelText={t('common.cancel')}
      confirmText={t('notification.clearall')}
      onDismiss={onDismiss}
      onConfirm={() => {
        // Not awaited: the dialog closes at once instead of waiting for the service's answer.
        void clearNotifications();
        onDismiss();
      }}
    >
      {t('notification.clearallinfo')}
    </ConfirmModal>
  );
}

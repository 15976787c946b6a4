/*
 * Shows the notifications as a fullscreen dialog, with going back as its cancel button and
 * clearing as its confirm button. Confirming clears nothing yet: it calls onClearAllClick, upon
 * which the panel opens its own question on top.
 */
import { useTranslation } from 'react-i18next';
import { useLayer } from '../../core/router/use-layer.ts';
import { FullscreenModal } from '../../widgets/dialogs/FullscreenModal.tsx';
import { NotificationItems } from './NotificationItems.tsx';
import type { NotificationListProps } from './NotificationPanel.tsx';
import { useClearAllDisabled } from './use-clear-all-disabled.ts';

export function NotificationListMobile({
  onNotificationClick,
  onClearAllClick,
  onDismiss,
  dateRefreshFlag,
}: NotificationListProps) {
  const { t } = useTranslation();
  // The panel's onDismiss does nothing while that question is open, so a dismissal through the
  // layer then leaves the list in place.
  useLayer(onDismiss);
  return (
    <FullscreenModal
      header={t('notification.notifications')}
      cancelText={t('common.back')}
      cancelAriaLabel={t('common.back')}
      focusCancelButton
      confirmText={t('notification.clearall')}
      confirmDisabled={useClearAllDisabled()}
      confirmDisabledReason={t('notification.clearall_disabled_reason')}
      onDismiss={() => onDismiss()}
      onConfirm={onClearAllClick}
    >
      <NotificationItems
        onNotificationClick={onNotificationClick}
        dateRefreshFlag={dateRefreshFlag}
        emptyHeight="100%"
      />
    </FullscreenModal>
  );
}

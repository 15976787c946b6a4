import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { TableCounter } from '../../widgets/tables/TableCounter.tsx';
import { useClickOutside } from '../navigation/menu-closing.ts';
import { NotificationItems } from './NotificationItems.tsx';
import type { NotificationListProps } from './NotificationPanel.tsx';
import styles from './notification-list.module.css';
import { useClearAllDisabled } from './use-clear-all-disabled.ts';

export function NotificationPopover({
  onNotificationClick,
  onClearAllClick,
  onDismiss,
  dateRefreshFlag,
  notificationComponentRef,
}: NotificationListProps) {
  const { t } = useTranslation();
  const { desktopHeaderHeight } = useAppContext().brandConfig;
  const count = useStoreSelector((state) => state.notifications.notifications.length);
  const title = t('notification.title');
  useClickOutside(notificationComponentRef, onDismiss);

  const clearAllButton = useRef<HTMLButtonElement>(null);
  useEffect(() => clearAllButton.current?.focus(), []);

  return (
    <section
      aria-label={title}
      className={styles.popover}
      style={{ top: desktopHeaderHeight, maxHeight: `calc(100vh - ${desktopHeaderHeight})` }}
    >
      <div className={styles.head}>
        <h2 className={styles.title}>
          {title} <TableCounter ariaLabel={`${title} ${count}`}>({count})</TableCounter>
        </h2>
        <AppButton
          ref={clearAllButton}
          variant="link"
          ariaLabel={t('notification.clearalldetailed')}
          disabled={useClearAllDisabled()}
          onClick={onClearAllClick}
        >
          {t('notification.clearall')}
        </AppButton>
      </div>
      <div className={styles.scroller}>
        <NotificationItems
          onNotificationClick={onNotificationClick}
          dateRefreshFlag={dateRefreshFlag}
          emptyHeight="19.4rem"
        />
      </div>
    </section>
  );
}

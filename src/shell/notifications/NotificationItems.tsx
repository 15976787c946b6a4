import type { Notification } from '../../core/domain/notifications.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { NoNotifications } from './NoNotifications.tsx';
import { NotificationItem } from './NotificationItem.tsx';
import type { NotificationListProps } from './NotificationPanel.tsx';
import styles from './notification-list.module.css';

interface NotificationItemsProps
  extends Pick<NotificationListProps, 'onNotificationClick' | 'dateRefreshFlag'> {
  emptyHeight: string;
}

export function NotificationItems({
  onNotificationClick,
  dateRefreshFlag,
  emptyHeight,
}: NotificationItemsProps) {
  const notifications = useStoreSelector((state) => state.notifications.notifications);
  if (notifications.length === 0) return <NoNotifications height={emptyHeight} />;
  return (
    <ul className={styles.items}>
      {notifications.map((notification) => (
        <li key={getNotificationKey(notification)}>
          <NotificationItem
            notification={notification}
            onClick={onNotificationClick}
            dateRefreshFlag={dateRefreshFlag}
          />
        </li>
      ))}
    </ul>
  );
}

/** One event may concern several positions. */
const getNotificationKey = ({ Uuid, Timestamp, SitePath, AssetPath }: Notification) =>
  [Uuid, Timestamp, SitePath, AssetPath].join();

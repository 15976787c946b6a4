/*
 * Renders the stored notifications as an accessible list inside a scroll area that the caller
 * owns. The store gives the items, the callback and refresh flag pass through to the rows, and the
 * infinite list learns from a ref which element scrolls.
 */
import { useRef } from 'react';
import type { Notification } from '../../core/domain/notifications.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { InfiniteScrollList } from '../../widgets/phone-lists/InfiniteScrollList.tsx';
import { NoNotifications } from './NoNotifications.tsx';
import { NotificationItem } from './NotificationItem.tsx';
import type { NotificationListProps } from './NotificationPanel.tsx';
import styles from './notification-list.module.css';

interface NotificationItemsProps
  extends Pick<NotificationListProps, 'onNotificationClick' | 'dateRefreshFlag'> {
  /**
   * A CSS height, used only while there are no notifications.
   */
  emptyHeight: string;
}

/** Put it right into what scrolls: a long list grows as the user nears its end. */
export function NotificationItems({
  onNotificationClick,
  dateRefreshFlag,
  emptyHeight,
}: NotificationItemsProps) {
  const notifications = useStoreSelector((state) => state.notifications.notifications);
  const scrollParent = useRef<HTMLElement>(null);
  // This return has to stay below the hooks, since their number must not change between an empty
  // and a filled list.
  if (notifications.length === 0) return <NoNotifications height={emptyHeight} />;
  return (
    // biome-ignore lint/a11y/useSemanticElements: the rows are not right below it
    <div
      ref={(list) => {
        // The direct parent is taken as the scroller, so an element put between the two would
        // break the loading of further rows. On unmount the list is null, and so is the ref.
        scrollParent.current = list?.parentElement ?? null;
      }}
      role="list"
    >
      <InfiniteScrollList
        scrollParentRef={scrollParent}
        items={notifications.map((notification) => (
          // biome-ignore lint/a11y/useSemanticElements: see above
          <div key={getNotificationKey(notification)} role="listitem" className={styles.item}>
            <NotificationItem
              notification={notification}
              onClick={onNotificationClick}
              dateRefreshFlag={dateRefreshFlag}
            />
          </div>
        ))}
      />
    </div>
  );
}

/** One event may concern several positions. */
const getNotificationKey = ({ Uuid, Timestamp, SitePath, AssetPath }: Notification) =>
  [Uuid, Timestamp, SitePath, AssetPath].join();

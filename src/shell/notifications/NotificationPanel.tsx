/*
 * Decides whether and in which form the notification list is shown, and runs the work behind it.
 * The handler hook polls, listens for pushes and opens notifications; a timer flips a flag that
 * makes the rows recompute their ages. Both forms get the same props, and the question before
 * clearing lies beside them.
 */
import { type RefObject, useState } from 'react';
import type { Notification } from '../../core/domain/notifications.ts';
import { useAutoRefresh } from '../../core/service/use-auto-refresh.ts';
import { useMobileView } from '../../core/store/hooks.ts';
import { useMenuDismissal } from '../navigation/menu-closing.ts';
import { ClearNotificationsModal } from './ClearNotificationsModal.tsx';
import { NotificationListMobile } from './NotificationListMobile.tsx';
import { NotificationPopover } from './NotificationPopover.tsx';
import { useNotificationHandlers } from './use-notification-handlers.ts';

/**
 * A minute is the smallest unit in which an age is shown.
 */
const AgeRefreshIntervalMs = 60_000;

interface NotificationPanelProps {
  isVisible: boolean;
  onDismiss: () => void;
  /** Holds the bell and the panel. */
  notificationComponentRef: RefObject<HTMLElement | null>;
}

/** What both forms of the list are given. */
export interface NotificationListProps
  extends Pick<NotificationPanelProps, 'onDismiss' | 'notificationComponentRef'> {
  onNotificationClick: (notification: Notification) => void;
  onClearAllClick: () => void;
  /** Each change brings the ages up to date. */
  dateRefreshFlag: boolean;
}

/** Works also while it is closed: the bell counts what it loads. */
export function NotificationPanel({
  isVisible,
  onDismiss,
  notificationComponentRef,
}: NotificationPanelProps) {
  const [isClearing, setIsClearing] = useState(false);
  // Opening a notification closes everything, so it calls onDismiss directly and not dismissList,
  // which would refuse while the question is open. Without the reset, isClearing would outlive the
  // closing and the question would reappear with the next opening.
  const onNotificationClick = useNotificationHandlers(() => {
    setIsClearing(false);
    onDismiss();
  });
  const [dateRefreshFlag, setDateRefreshFlag] = useState(false);
  useAutoRefresh(() => setDateRefreshFlag((flag) => !flag), { interval: AgeRefreshIntervalMs });

  const dismissList = () => {
    if (!isClearing) onDismiss();
  };
  useMenuDismissal(isVisible, dismissList);

  const isMobile = useMobileView();
  // Only after all hooks: they must run while the panel is closed too.
  if (!isVisible) return null;
  const List = isMobile ? NotificationListMobile : NotificationPopover;
  return (
    <>
      <List
        onNotificationClick={onNotificationClick}
        onClearAllClick={() => setIsClearing(true)}
        onDismiss={dismissList}
        dateRefreshFlag={dateRefreshFlag}
        notificationComponentRef={notificationComponentRef}
      />
      {isClearing && <ClearNotificationsModal onDismiss={() => setIsClearing(false)} />}
    </>
  );
}

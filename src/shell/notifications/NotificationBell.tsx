/*
 * Shows the bell button with a counter of unseen notifications and mounts the panel that it opens.
 * The open state lives here: the button toggles it, and the panel gets it as isVisible and asks
 * through onDismiss to have it cleared. One ref spans button and panel, so that the panel can
 * treat both as one area; the other marks the button for the focus hook.
 */
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AppConfig } from '../../core/domain/app-config.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { HeaderButton } from '../../widgets/buttons/HeaderButton.tsx';
import { useFocusReturn } from '../navigation/menu-closing.ts';
import { NotificationPanel } from './NotificationPanel.tsx';
import styles from './notification-bell.module.css';

/** Counts the notifications that nobody has looked at yet, and opens the list. */
export function NotificationBell() {
  const { t } = useTranslation();
  const [isOpen, setIsOpen] = useState(false);
  const root = useRef<HTMLDivElement>(null);
  const button = useRef<HTMLButtonElement>(null);
  useFocusReturn(isOpen, button);

  // Seen is 0 or 1, so its negation picks the unseen ones. Above the limit the exact number gives
  // way: with a limit of 9, nine show as 9 and ten as 9+.
  const count = useStoreSelector(
    ({ notifications }) => notifications.notifications.filter(({ Seen }) => !Seen).length,
  );
  const { maxBellNotifications } = AppConfig;
  return (
    <div ref={root} className={styles.root}>
      <HeaderButton
        ref={button}
        iconName="notification"
        variant="icon"
        ariaLabel={t('notification.aria_label_button', { count })}
        ariaExpanded={isOpen}
        data-cy="notification-bell"
        onClick={() => setIsOpen(!isOpen)}
      />
      {count > 0 && (
        <span aria-hidden className={styles.counter} data-cy="notification-bell-counter">
          {count > maxBellNotifications ? `${maxBellNotifications}+` : count}
        </span>
      )}
      <div className={styles.holder}>
        <NotificationPanel
          isVisible={isOpen}
          onDismiss={() => setIsOpen(false)}
          notificationComponentRef={root}
        />
      </div>
    </div>
  );
}

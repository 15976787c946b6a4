/*
 * Shows the notifications on wide screens as a section below the header, with a title, a total and
 * a button to clear them all. It closes itself through useMenuLeave, which watches the area of
 * bell and panel together. Two effects look after the focus: one places it on opening, the other
 * rescues it when the button becomes disabled.
 */
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { TableCounter } from '../../widgets/tables/TableCounter.tsx';
import { useMenuLeave } from '../navigation/menu-closing.ts';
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
  // It goes into calc() below, so it must be a CSS length with its unit.
  const { desktopHeaderHeight } = useAppContext().brandConfig;
  // Counts seen notifications too, unlike the counter on the bell.
  const count = useStoreSelector((state) => state.notifications.notifications.length);
  const title = t('notification.title');
  useMenuLeave(notificationComponentRef, onDismiss);

  const popover = useRef<HTMLElement>(null);
  const clearAllButton = useRef<HTMLButtonElement>(null);
  const isClearAllDisabled = useClearAllDisabled();
  // Must stay before the next effect, as effects run in order: if the button is disabled from the
  // start, this focus fails and the next one can step in.
  useEffect(() => clearAllButton.current?.focus(), []);
  // A button that can't be pressed any more loses the focus.
  useEffect(() => {
    // Depending on the browser, the focus falls back to the body or stays on the disabled button;
    // the selector covers both. Focus that is elsewhere, such as on a row, is left alone.
    if (isClearAllDisabled && document.activeElement?.matches('body, :disabled')) {
      popover.current?.focus();
    }
  }, [isClearAllDisabled]);

  return (
    <section
      ref={popover}
      tabIndex={-1}
      aria-label={title}
      className={styles.popover}
      style={{
        top: desktopHeaderHeight,
        maxHeight: `calc(var(--window-height) - ${desktopHeaderHeight})`,
      }}
    >
      <div className={styles.head}>
        <h2 className={styles.title}>
          {title} <TableCounter ariaLabel={`${title} ${count}`}>({count})</TableCounter>
        </h2>
        <AppButton
          ref={clearAllButton}
          variant="link"
          ariaLabel={t('notification.clearalldetailed')}
          disabled={isClearAllDisabled}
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

/*
 * Draws one row of the notification list: a seen mark, a badge for the type, a title, the model
 * results and the age. The row holds no state; it derives everything from the notification and the
 * current time, and passes a click up with the whole notification. Badge and title each pick their
 * output by the type.
 */
import clsx from 'clsx';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import type { Notification, NotificationType } from '../../core/domain/notifications.ts';
import { AssetStateBadge } from '../../widgets/asset-state/AssetStateBadge.tsx';
import { ModelStatusList } from '../../widgets/asset-state/ModelStatusList.tsx';
import { UnstyledBlockButton } from '../../widgets/buttons/UnstyledButton.tsx';
import { VisuallyHidden } from '../../widgets/VisuallyHidden.tsx';
import { getNotificationAge } from './notification-age.ts';
import styles from './notification-item.module.css';
import { notificationModelStatus } from './notification-model-status.ts';

/**
 * The component does not read dateRefreshFlag, yet the prop has to stay.
 */
interface NotificationItemProps {
  notification: Notification;
  onClick: (notification: Notification) => void;
  /** Each change brings the age up to date. */
  dateRefreshFlag: boolean;
}

/**
 * With memo a row renders again only when a prop changes. The passing of time changes none, so a
 * flip of dateRefreshFlag is what lets Date.now() be read anew. An onClick that is new on each
 * render would defeat the memo.
 */
export const NotificationItem = memo(({ notification, onClick }: NotificationItemProps) => {
  const { t } = useTranslation();
  const { Seen, Timestamp } = notification;
  // An age of 90 minutes gives unit hours and count 1. Under a minute, or with a timestamp ahead
  // of this clock, there is no age and the row says now.
  const age = getNotificationAge(Date.now() - Timestamp);
  return (
    <UnstyledBlockButton
      role="link"
      className={styles.item}
      data-cy="notification-item"
      onClick={() => onClick(notification)}
    >
      <VisuallyHidden>
        {t(Seen ? 'notification.aria_label_seen' : 'notification.aria_label_unseen')}
      </VisuallyHidden>
      <span aria-hidden className={clsx(styles.dot, Seen && styles.seen)}>
        ●
      </span>
      <NotificationBadge type={notification.Type} />
      <div className={styles.text}>
        <NotificationTitle notification={notification} />
        <ModelStatusList modelStatus={notificationModelStatus(notification)} />
        <div className={styles.age}>
          {age
            ? t(`notification.age.${age.unit}`, { count: age.count })
            : t('notification.age.now')}
        </div>
      </div>
    </UnstyledBlockButton>
  );
});

/** The usual badges lie on each other, so that the texts beside them begin on one line. */
function NotificationBadge({ type }: { type: NotificationType }) {
  const { t } = useTranslation();
  return (
    <span className={styles.badges}>
      <AssetStateBadge assetState="ALARM" isVisible={type === 'ALARM'} />
      <AssetStateBadge assetState="WARNING" isVisible={type === 'WARNING'} />
      {type === 'OFFLINE' && (
        <AssetStateBadge
          assetState="ALARM"
          connectivityState="OFFLINE"
          textOverride={t('common.offline')}
        />
      )}
    </span>
  );
}

const titles = {
  ALARM: 'notification.alarm_title',
  WARNING: 'notification.warning_title',
} as const;

/**
 * An offline notification has no entry in titles, so its title element stays empty. Keeping the
 * check in a const still narrows Type, which is what lets titles be indexed by it.
 */
function NotificationTitle({ notification: { Type, Arguments } }: { notification: Notification }) {
  const { t } = useTranslation();
  const hasTitle = Type === 'ALARM' || Type === 'WARNING';
  return (
    <b className={styles.title} data-cy="notification-title">
      {hasTitle && t(titles[Type], { displayName: Arguments?.assetDisplayName })}
    </b>
  );
}

/*
 * Renders a picture and a translated text in place of an empty list, as high as the caller's CSS
 * value says.
 */
import { useTranslation } from 'react-i18next';
import picture from './images/no-notifications.svg';
import styles from './notification-list.module.css';

export function NoNotifications({ height }: { height: string }) {
  const { t } = useTranslation();
  const text = t('notification.nonotifications');
  return (
    <div className={styles.empty} style={{ height }}>
      <img role="none" src={picture} alt={text} />
      <b>{text}</b>
    </div>
  );
}

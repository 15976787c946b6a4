import { useTranslation } from 'react-i18next';
import { getShortAppVersion } from '../../core/platform/platform.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { useCurrentLocation } from '../../core/store/hooks.ts';
import styles from './version-footer.module.css';

/** Ends both forms of the navigation. */
export function VersionFooter({ onFollow }: { onFollow?: () => void }) {
  const { t } = useTranslation();
  const location = useCurrentLocation();
  return (
    <div className={styles.line}>
      {t('common.version')} {getShortAppVersion()}
      <span className={styles.separator} />
      <a href={`#${PagePaths.legal({ Id: location?.Id ?? '' })}`} onClick={onFollow}>
        {t('navigation.legal_about')}
      </a>
    </div>
  );
}

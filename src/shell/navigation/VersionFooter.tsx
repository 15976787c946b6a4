/*
 * Renders the app's version beside a link to the legal page of the current location. The link is
 * still built when no location is known.
 */
import { useTranslation } from 'react-i18next';
import { getShortAppVersion } from '../../core/platform/platform.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { useCurrentLocation } from '../../core/store/hooks.ts';
import styles from './version-footer.module.css';

interface VersionFooterProps {
  /**
   * Called with false when the link is clicked. Where it is not given, a function that does
   * nothing takes its place.
   */
  setNavigationOpen?: (isOpen: boolean) => void;
}

/** Ends both forms of the navigation. */
export function VersionFooter({ setNavigationOpen = () => {} }: VersionFooterProps) {
  const { t } = useTranslation();
  const location = useCurrentLocation();
  return (
    <div className={styles.line}>
      {t('common.version')} {getShortAppVersion()}
      <span className={styles.separator} />
      <a
        href={`#${PagePaths.legal({ Id: location?.Id ?? '' })}`}
        onClick={() => setNavigationOpen(false)}
      >
        {t('navigation.legal_about')}
      </a>
    </div>
  );
}

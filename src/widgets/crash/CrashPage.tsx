import { useTranslation } from 'react-i18next';
import { browserPage } from '../../core/context/page.ts';
import { Button } from '../../kit/index.ts';
import styles from './crash.module.css';
import picture from './images/crash.svg';

// It is shown when nothing arrives any more. Safari takes no hint of the page to fetch it ahead.
new Image().src = picture;

interface CrashPageProps {
  /** In place of loading the program anew. */
  onRetry?: () => void;
}

/** Needs nothing but the texts: store and router may be what failed. */
export function CrashPage({ onRetry }: CrashPageProps) {
  const { t } = useTranslation();
  return (
    <div className={styles.page}>
      <h1 className={styles.title}>{t('errors.app_crash_title')}</h1>
      <img className={styles.picture} src={picture} alt={t('errors.app_crash_title')} />
      <p className={styles.help}>{t('errors.app_crash_help')}</p>
      <Button variant="primary" className={styles.reload} onClick={onRetry ?? restart}>
        {t(onRetry ? 'common.tryAgain' : 'errors.app_crash_reload')}
      </Button>
    </div>
  );
}

/** Without the route, which may fail again. On phones the page is not at "/". */
function restart() {
  browserPage.open(location.pathname);
}

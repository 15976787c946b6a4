import { useTranslation } from 'react-i18next';
import { Link, Spinner, StatusIndicator } from '../../../kit/index.ts';
import styles from './chart-status.module.css';

/** In place of a chart whose data could not be loaded. */
export function ChartFailure({ retryClicked }: { retryClicked: () => void }) {
  const { t } = useTranslation();
  return (
    <div className={styles.status} role="alert">
      <StatusIndicator type="error">{t('measurement.error_loading')}</StatusIndicator>
      <Link variant="primary" onFollow={retryClicked}>
        {t('measurement.retry')}
      </Link>
    </div>
  );
}

/** In place of a chart whose data is on its way. */
export function ChartLoading() {
  const { t } = useTranslation();
  return (
    <div className={styles.status} role="status">
      <Spinner />
      {t('measurement.loading')}
    </div>
  );
}

import { useTranslation } from 'react-i18next';
import { Spinner } from '../../kit/index.ts';
import styles from './network-figures.module.css';

/** Stands for what a gateway that has just connected will report. */
export function GatewayConnectionInProgress() {
  const { t } = useTranslation();
  return (
    <span className={styles.pending}>
      <Spinner variant="disabled" />
      {t('gateway.connection_in_progress_indicator')}
    </span>
  );
}

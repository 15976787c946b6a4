/*
 * Stands in for the set-up while Bluetooth cannot be used. Two questions decide what is shown:
 * whether the app is authorized picks the message, and whether it runs on iOS picks the button. On
 * iOS the button opens a settings page; elsewhere it calls onRetry, which the caller supplies to
 * start over.
 */
import { useTranslation } from 'react-i18next';
import { isIos } from '../../core/platform/platform.ts';
import { Icon } from '../../kit/index.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { EmptyState } from '../../widgets/tables/EmptyState.tsx';
import { bleCentral } from '../bluetooth/ble-central.ts';
import styles from './add-gateway.module.css';

/** Says what is missing for Bluetooth, and leads to where it can be had. */
export function BluetoothUnavailable({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation();
  const { authorized } = bleCentral;
  // Label and page are chosen as a pair, so that the button names the settings it opens. Only the
  // iOS branch uses them.
  const [text, page] = authorized
    ? (['common.open_ble_settings', 'bluetooth'] as const)
    : (['common.open_app_settings', 'app-bluetooth'] as const);
  return (
    <div className={styles.waiting}>
      <EmptyState
        title={<Icon name="status-warning" size="large" />}
        description={t(
          `gateway.commissioning.error.${authorized ? 'unavailable' : 'unauthorized'}`,
        )}
      >
        {isIos() ? (
          <AppButton variant="primary" onClick={() => bleCentral.openSettings(page)}>
            {t(text)}
          </AppButton>
        ) : (
          <AppButton variant="primary" onClick={onRetry}>
            {t('common.tryAgain')}
          </AppButton>
        )}
      </EmptyState>
    </div>
  );
}

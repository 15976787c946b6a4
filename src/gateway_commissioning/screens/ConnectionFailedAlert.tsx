/*
 * Shows a dismissible alert while the error code is connection_failed, and stays silent for other
 * codes. Closing it is remembered per error code in local state, and the run itself is not told.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { TranslationKey } from '../../i18n/keys.ts';
import { Alert } from '../../kit/index.ts';
import type { Commissioning } from './CommissioningScreens.tsx';

interface ConnectionFailedAlertProps {
  errorCode: Commissioning['errorCode'];
  header: TranslationKey;
}

/** Comes again with each failure, until it is closed or the user goes on. */
export function ConnectionFailedAlert({ errorCode, header }: ConnectionFailedAlertProps) {
  const { t } = useTranslation();
  const [closedFor, setClosedFor] = useState<Commissioning['errorCode']>();
  // Forgets the closing once the code has changed. Closed at connection_failed, the alert stays
  // hidden; when the code is cleared, closedFor is cleared too, and a second connection_failed
  // shows again. Setting state while rendering is sound here, because the condition is false on
  // the repeated render.
  if (closedFor && closedFor !== errorCode) setClosedFor(undefined);
  if (errorCode !== 'connection_failed' || closedFor === errorCode) return null;
  return (
    <div role="alert">
      <Alert
        type="error"
        header={t(header)}
        statusIconAriaLabel={t('common.warning')}
        dismissible
        dismissAriaLabel={t('common.close')}
        onDismiss={() => setClosedFor(errorCode)}
      >
        {t('gateway.commissioning.error.connection_failed_content')}
      </Alert>
    </div>
  );
}

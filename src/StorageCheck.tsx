import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Alert } from './kit/index.ts';
import styles from './root.module.css';
import { ErrorBoundary } from './widgets/crash/ErrorBoundary.tsx';

/** Shows the program only where the browser lets it keep something. */
export function StorageCheck({ children }: { children: ReactNode }) {
  const { t } = useTranslation();
  const [canStore] = useState(
    () => isStorageAvailable('localStorage') && isStorageAvailable('sessionStorage'),
  );
  if (!canStore) {
    return (
      <div className={styles.layer}>
        <Alert type="error">{t('common.cookies_disabled_error')}</Alert>
      </div>
    );
  }
  return (
    <ErrorBoundary showErrorPage bootstrapErrorPage>
      {children}
    </ErrorBoundary>
  );
}

const TestEntry = '__storage_test__';

export function isStorageAvailable(name: 'localStorage' | 'sessionStorage'): boolean {
  try {
    const storage = globalThis[name];
    storage.setItem(TestEntry, TestEntry);
    storage.removeItem(TestEntry);
    return true;
  } catch (error) {
    // Full is not forbidden.
    return isQuotaError(error) && globalThis[name].length > 0;
  }
}

function isQuotaError(error: unknown): boolean {
  if (!(error instanceof DOMException)) return false;
  const { code, name } = error;
  return (
    [22, 1014].includes(code) || ['QuotaExceededError', 'NS_ERROR_DOM_QUOTA_REACHED'].includes(name)
  );
}

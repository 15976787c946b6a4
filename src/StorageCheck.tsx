/*
 * Probes both browser storages at the first render and then shows either the program or an error
 * in its place. The result is kept in state without a setter, so later renders neither write to
 * the storages again nor change sides.
 */
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { resolveLanguage } from './core/context/languages.ts';
import { isQuotaError } from './core/store/persistence.ts';
import { Alert } from './kit/index.ts';
import styles from './root.module.css';
import { ErrorBoundary } from './widgets/crash/ErrorBoundary.tsx';

/** Shows the program only where the browser lets it keep something. */
export function StorageCheck({ children }: { children: ReactNode }) {
  const { i18n } = useTranslation();
  const [canStore] = useState(
    () => isStorageAvailable('localStorage') && isStorageAvailable('sessionStorage'),
  );
  if (!canStore) {
    // The program, which would set the language, never starts.
    const t = i18n.getFixedT(resolveLanguage(navigator.language));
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
  // Reading the property may itself throw where storage is blocked, so it lies inside the try too.
  // After a quota error a storage with entries counts as available, an empty one does not.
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

import { useCallback, useEffect, useState } from 'react';
import { AppConfig } from '../../core/domain/app-config.ts';

/** What went wrong with the last try, for as long as one reads it, or until the next begins. */
export function useWarning(): [warning: string | undefined, warn: (text?: string) => void] {
  // Each time a new record: the same text again stays as long again.
  const [warning, setWarning] = useState<{ text: string }>();
  useEffect(() => {
    if (!warning) return;
    const timer = setTimeout(() => setWarning(undefined), AppConfig.alertDuration.error);
    return () => clearTimeout(timer);
  }, [warning]);
  const warn = useCallback((text?: string) => setWarning(text ? { text } : undefined), []);
  return [warning?.text, warn];
}

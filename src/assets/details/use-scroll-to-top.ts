import { useEffect } from 'react';
import { MainLayoutId } from '../../core/domain/app-config.ts';

/** Begins at the top of the page again whenever one of these changes. */
export function useScrollToTop(dependencies: readonly unknown[]): void {
  useEffect(() => {
    // Newer browsers return a promise here, which is nothing that an effect may hand back.
    void document.getElementById(MainLayoutId)?.scrollTo({ top: 0 });
  }, [...dependencies]);
}

/*
 * Throws while rendering, inside an error boundary that is told to show its error page.
 */
import { initTranslations } from '../../src/i18n/translations.ts';
import { ErrorBoundary } from '../../src/widgets/crash/ErrorBoundary.tsx';

// Runs as the module loads, before Page renders.
initTranslations();

export function Page() {
  return (
    <ErrorBoundary showErrorPage bootstrapErrorPage>
      <Failing />
    </ErrorBoundary>
  );
}

function Failing(): never {
  throw new Error('The gallery shows what a crash looks like.');
}

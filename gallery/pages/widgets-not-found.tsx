/*
 * Records a page that was not found, then shows the page for it.
 */
import { useEffect } from 'react';
import { useAppContext } from '../../src/core/context/app-context.tsx';
import { NotFoundPage } from '../../src/widgets/not-found/NotFoundPage.tsx';
import { WidgetPage } from '../WidgetPage.tsx';

export function Page() {
  return (
    <WidgetPage>
      <FoundNothingAgain />
    </WidgetPage>
  );
}

/** The first time the page would lead away. */
function FoundNothingAgain() {
  const { lastNotFound, setLastNotFound } = useAppContext();
  // Runs after the first render. Until the time is set, the comparison below yields false and
  // nothing shows.
  useEffect(() => setLastNotFound(Date.now()), [setLastNotFound]);
  return lastNotFound > 0 && <NotFoundPage />;
}

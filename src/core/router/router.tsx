/*
 * Creates one hash history for the tree below `HashRouter`, passes it down by context and follows
 * the browser while mounted.
 */
import {
  createContext,
  type ReactNode,
  use,
  useEffect,
  useState,
  useSyncExternalStore,
} from 'react';
import { createHashHistory, type HashHistory, type RouteLocation } from './hash-history.ts';

const HistoryContext = createContext<HashHistory | null>(null);

export function HashRouter({ children }: { children: ReactNode }) {
  const [history] = useState(createHashHistory);
  useEffect(() => history.start(), [history]);
  return <HistoryContext value={history}>{children}</HistoryContext>;
}

/** The same object for the life of the page. */
export function useHistory(): HashHistory {
  const history = use(HistoryContext);
  if (!history) throw new Error('Routes are only known inside HashRouter.');
  return history;
}

export function useLocation(): RouteLocation {
  const history = useHistory();
  // React compares snapshots by identity. The history keeps the same location object until the
  // route changes, so drawing again causes no further update.
  return useSyncExternalStore(history.subscribe, () => history.location);
}

/*
 * Passes the refreshed layout's state down by React context. The hook throws where no provider has
 * set a value, so its callers never have to handle null.
 */
import { createContext, useContext } from 'react';
import type { RefreshLayoutState } from './use-refresh-layout.tsx';

export type { RefreshLayoutState };

/** All that the refreshed frame's sections draw from. */
export const RefreshLayoutContext = createContext<RefreshLayoutState | null>(null);

export function useRefreshLayoutState(): RefreshLayoutState {
  const state = useContext(RefreshLayoutContext);
  if (!state) {
    throw new Error('Invariant violation: this context is only available inside app layout');
  }
  return state;
}

import type { ReactNode } from 'react';
import { useLocation } from './core/router/router.tsx';

/** Takes all screens away while the address says so: for whoever tests the page from outside. */
export function PauseGate({ children }: { children: ReactNode }) {
  return useLocation().hash === '#pauseApplication' ? null : children;
}

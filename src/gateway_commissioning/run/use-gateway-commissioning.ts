/*
 * Ties a commissioning run to the lifetime of a component: the run is started by an effect,
 * dismissed on unmount, and its view reaches React through the external store subscription.
 */
import { useEffect, useState, useSyncExternalStore } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import type { RunDone } from './commissioning-run.ts';
import { createCommissioning } from './create-commissioning.ts';
import { GatewayCommissioningState } from './states.ts';

/** Sets up one gateway while the component is there. `onDone` is called once, at the end. */
export function useGatewayCommissioning(locationId: string, onDone: RunDone) {
  const { brandConfig } = useAppContext();
  const getBrand = useLatestCallback(() => brandConfig);
  const handleDone = useLatestCallback(onDone);
  // The initializer counts on mount only, so a locationId that changes later does not reach the
  // run.
  const [run] = useState(() => createCommissioning({ locationId, getBrand, onDone: handleDone }));
  useEffect(() => {
    run.setState(GatewayCommissioningState.INIT);
    return run.dismiss;
  }, [run]);

  const view = useSyncExternalStore(run.subscribe, () => run.view);
  return { ...view, ...run.choices, setState: run.setState, dismiss: run.dismiss };
}

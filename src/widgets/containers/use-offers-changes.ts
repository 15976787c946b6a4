import { useState, useSyncExternalStore } from 'react';
import { useHasAccess } from '../../core/context/access.ts';
import type { ResourceType } from '../../core/domain/access.ts';
import { useHistory } from '../../core/router/router.tsx';

/**
 * Whether to offer what changes records of this kind. When the right goes while a dialog is open, the offer
 * stays until that is closed: it would take the dialog along, and what was typed there.
 */
export function useOffersChanges(resourceType: ResourceType): boolean {
  const history = useHistory();
  const hasAccess = useHasAccess('WRITE', resourceType);
  // Until the rights are known there is none that could go.
  const isGranted = useHasAccess('WRITE', resourceType, false, true);
  const [wasGranted, setWasGranted] = useState(isGranted);
  // Only who has lost the right follows the address: each row of a long list asks.
  const isStillGranted = useSyncExternalStore(
    history.subscribe,
    () => isGranted || (wasGranted && history.location.hash !== ''),
  );
  if (isStillGranted !== wasGranted) setWasGranted(isStillGranted);
  return hasAccess || isStillGranted;
}

import { useState } from 'react';
import { useHasAccess } from '../../core/context/access.ts';
import type { ResourceType } from '../../core/domain/access.ts';
import { useLocation } from '../../core/router/router.tsx';

/**
 * Whether to offer what changes records of this kind. When the right goes while a dialog is open, the offer
 * stays until that is closed: it would take the dialog along, and what was typed there.
 */
export function useOffersChanges(resourceType: ResourceType): boolean {
  const hasAccess = useHasAccess('WRITE', resourceType);
  const isDialogOpen = useLocation().hash !== '';
  const [wasOffered, setWasOffered] = useState(hasAccess);
  const isOffered = hasAccess || (wasOffered && isDialogOpen);
  if (isOffered !== wasOffered) setWasOffered(isOffered);
  return isOffered;
}

import { useEffect } from 'react';
import { requestListAccessRoles } from '../../../core/service/people.ts';
import { useNeededRequest } from '../../../core/service/use-needed-request.ts';

/** Loads the roles of the project. Without them nobody can be added. */
export function useFreshRoles(): void {
  const loadRoles = useNeededRequest(requestListAccessRoles);
  useEffect(() => {
    loadRoles().catch((error) => console.debug('Failed to load the roles', error));
  }, [loadRoles]);
}

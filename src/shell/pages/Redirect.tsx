import { useEffect } from 'react';
import { useHistory } from '../../core/router/router.tsx';

/** Leads on, and leaves no step to come back to. */
export function Redirect({ to }: { to: string }) {
  const history = useHistory();
  useEffect(() => history.replace(to), [history, to]);
  return null;
}

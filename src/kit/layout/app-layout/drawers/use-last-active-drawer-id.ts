import { useState } from 'react';

/** The drawer that is open, or was last: the focus returns to its button. */
export function useLastActiveDrawerId(activeDrawerId: string | null): string | null {
  const [last, setLast] = useState(activeDrawerId);
  if (activeDrawerId && activeDrawerId !== last) setLast(activeDrawerId);
  return activeDrawerId ?? last;
}

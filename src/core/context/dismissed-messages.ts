import { useCallback, useMemo, useRef, useState } from 'react';

const StorageKey = 'dismissedMessages';
const MaxDismissedMessages = 200;

interface DismissedMessages {
  isDismissed: (id: string) => boolean;
  dismiss: (id: string) => void;
}

/** The notices that the user never wants to see again. */
export function useDismissedMessages(): DismissedMessages {
  const [ids, setIds] = useState(loadIds);
  const latest = useRef(ids);

  const dismiss = useCallback((id: string) => {
    if (!latest.current || latest.current.includes(id)) return;
    // Another tab may have added some.
    const known = new Set([...latest.current, ...(loadIds() ?? []), id]);
    latest.current = [...known].slice(-MaxDismissedMessages);
    storeIds(latest.current);
    setIds(latest.current);
  }, []);

  return useMemo(
    () => ({ isDismissed: (id) => ids?.includes(id) ?? true, dismiss }),
    [ids, dismiss],
  );
}

/** Nothing when the list is unreadable: then no notice shows, rather than all of them again. */
function loadIds(): string[] | undefined {
  try {
    const ids = JSON.parse(localStorage.getItem(StorageKey) ?? '[]');
    if (!Array.isArray(ids)) throw new Error('It is not a list.');
    return ids;
  } catch (error) {
    console.error('Cannot initialize dismissed messages: ', error);
    return undefined;
  }
}

function storeIds(ids: string[]): void {
  try {
    localStorage.setItem(StorageKey, JSON.stringify(ids));
  } catch (error) {
    console.error('Failed to save a dismissed alert to the storage: ', error);
  }
}

import { type RefObject, useEffect, useRef, useState } from 'react';
import {
  type CancellablePromise,
  makeCancellable,
  PromiseCancelledError,
} from '../cancellable-promise.ts';
import type { SelectOption } from '../options/option-model.ts';
import type { StatusType } from '../options/use-dropdown-status.tsx';

interface SuggestionRequestsInput {
  /** Offered until others have come. */
  defaultOptions: readonly SelectOption[];
  /** The key whose values are wanted. */
  filteringKey?: string;
  onRequest?: (text: string) => Promise<readonly string[]>;
  /** The last suggestions of all fields of the kind: better than none while new ones come. */
  initialOptionsRef?: RefObject<readonly SelectOption[]>;
}

/** The suggestions for a field, asked for once for each text. */
export function useSuggestionRequests({
  defaultOptions,
  filteringKey,
  onRequest,
  initialOptionsRef,
}: SuggestionRequestsInput) {
  const [options, setOptions] = useState<readonly SelectOption[]>();
  const [statusType, setStatusType] = useState<StatusType>('finished');
  const last = useRef<{ filteringKey?: string; text: string }>(undefined);
  const running = useRef<CancellablePromise<readonly string[]>>(undefined);
  useEffect(() => () => running.current?.cancel(), []);

  const load = async (text: string) => {
    const previous = last.current;
    const isSameKey = !previous || previous.filteringKey === filteringKey;
    if (!onRequest || (previous && isSameKey && previous.text === text)) return;
    running.current?.cancel();
    if (!isSameKey) setOptions([]);
    else if (!text && initialOptionsRef?.current.length) setOptions(initialOptionsRef.current);
    setStatusType('loading');
    last.current = { filteringKey, text };
    try {
      running.current = makeCancellable(onRequest(text));
      const values = await running.current.promise;
      const loaded = values.map((value) => ({ value }));
      setOptions(loaded);
      setStatusType('finished');
      if (initialOptionsRef) initialOptionsRef.current = loaded;
    } catch (error) {
      if (error instanceof PromiseCancelledError) return;
      setStatusType('error');
      // The same may be asked again.
      last.current = undefined;
    }
  };
  return { options: options ?? defaultOptions, statusType, load };
}

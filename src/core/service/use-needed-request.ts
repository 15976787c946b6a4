import { useCallback, useEffect, useRef } from 'react';
import { askUntilAnswered } from './ask-until-answered.ts';
import type { RequestDescriptor } from './execute.ts';
import { useRequest } from './use-request.ts';

const RetryMs = 5000;

/**
 * For what a page can do next to nothing without: a call that gets lost is made again, until the service
 * answers or refuses, or another call takes its place.
 */
export function useNeededRequest<Parameters extends unknown[], Answer>(
  createRequest: (...parameters: Parameters) => RequestDescriptor<Answer>,
): (...parameters: Parameters) => Promise<Answer> {
  const { doRequest } = useRequest(createRequest);
  const latest = useRef(0);
  useEffect(
    () => () => {
      latest.current++;
    },
    [],
  );

  return useCallback(
    (...parameters) => {
      const call = ++latest.current;
      const isWanted = () => call === latest.current;
      return askUntilAnswered(() => doRequest(...parameters), { retryMs: RetryMs, isWanted });
    },
    [doRequest],
  );
}

import { useCallback, useEffect, useRef, useState } from 'react';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { usePageVisibility } from '../hooks.ts';
import { getApiErrorMessage, isApiError, isCancelled } from './errors.ts';
import type { RequestDescriptor } from './execute.ts';

type RequestStatus = 'INITIALIZING' | 'LOADING' | 'SUCCESS' | 'ERROR' | 'CANCELED';

export function isRequestPending(status: RequestStatus): boolean {
  return status === 'LOADING' || status === 'INITIALIZING';
}

interface LatestCall<Answer> {
  /** Of the latest call that succeeded. */
  data?: Answer;
  status: RequestStatus;
  /** Of the latest call that failed. */
  errorMessage?: string;
}

interface RequestState<Parameters extends unknown[], Answer> extends LatestCall<Answer> {
  cancel: () => void;
  /** Fails as the call does, also when it was cancelled. */
  doRequest: (...parameters: Parameters) => Promise<Answer>;
}

/**
 * The calls of one screen to one operation: a new call cancels the one before, and the last one ends
 * with the screen. With initial parameters the first call is made at once.
 */
export function useRequest<Parameters extends unknown[], Answer>(
  createRequest: (...parameters: Parameters) => RequestDescriptor<Answer>,
  initialParameters?: Parameters[0],
): RequestState<Parameters, Answer> {
  const [call, setCall] = useState<LatestCall<Answer>>({ status: 'INITIALIZING' });
  const latest = useRef<RequestDescriptor<Answer>>(undefined);
  /** What was asked for last, when that failed. */
  const lastFailure = useRef<{ question: string; error: unknown }>(undefined);
  const createLatestRequest = useLatestCallback(createRequest);

  const visibility = usePageVisibility();
  useEffect(() => {
    // Who comes back would take what is on screen for the latest.
    if (visibility === 'visible') lastFailure.current = undefined;
  }, [visibility]);

  const doRequest = useCallback(
    async (...parameters: Parameters) => {
      const request = createLatestRequest(...parameters);
      const question = JSON.stringify(parameters);
      const update = (change: Partial<LatestCall<Answer>>) => {
        if (latest.current === request) setCall((previous) => ({ ...previous, ...change }));
      };
      latest.current?.cancel();
      latest.current = request;
      update({ status: 'LOADING' });
      try {
        const failure = lastFailure.current;
        const isRepeat = failure?.question === question;
        const { data } = await request.doRequest({ lastFailure: isRepeat && failure.error });
        lastFailure.current = undefined;
        update({ data, status: 'SUCCESS' });
        return data;
      } catch (error) {
        if (isApiError(error)) update({ errorMessage: getApiErrorMessage(error) });
        if (!isCancelled(error)) {
          lastFailure.current = { question, error };
          update({ status: 'ERROR' });
        }
        throw error;
      }
    },
    [createLatestRequest],
  );

  const cancel = useCallback(() => {
    if (!latest.current) return;
    latest.current.cancel();
    latest.current = undefined;
    setCall((previous) => ({ ...previous, status: 'CANCELED' }));
  }, []);

  useEffect(
    () => () => {
      latest.current?.cancel();
      latest.current = undefined;
    },
    [],
  );

  const initialText = JSON.stringify(initialParameters);
  useEffect(() => {
    if (initialText === undefined) return;
    const parameters = [JSON.parse(initialText)] as unknown[] as Parameters;
    // Nobody waits for this call; the screen shows its failure by the status.
    doRequest(...parameters).catch((error) => {
      if (!isCancelled(error)) console.debug('Failed to load', getApiErrorMessage(error));
    });
  }, [doRequest, initialText]);

  return { ...call, cancel, doRequest };
}

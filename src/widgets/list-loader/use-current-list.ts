import { createContext, useMemo, useState } from 'react';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { type PagedListOptions, usePagedListLoader } from './use-paged-list-loader.ts';

/**
 * Tells the list of a page of a change: what it has asked for before that comes too late. When the change
 * was refused, the list itself may be too old.
 */
export const ListChangedContext = createContext<(isRefused?: boolean) => void>(() => {});

type CurrentListOptions<Body extends object, Answer extends { NextToken?: string }> = Omit<
  PagedListOptions<Body, Answer>,
  'onBeforeInitialRequest' | 'onRequestFinished'
>;

/** Keeps the list of a page fresh. Another body is another list. */
export function useCurrentList<Body extends object, Answer extends { NextToken?: string }>(
  options: CurrentListOptions<Body, Answer>,
) {
  const bodyText = JSON.stringify(options.body);
  const [answeredBody, setAnsweredBody] = useState<string>();
  const isReady = answeredBody === bodyText;

  const { listLoader, forceReload } = usePagedListLoader({
    ...options,
    onRequestFinished: () => setAnsweredBody(bodyText),
  });

  return {
    /** Whether the store holds what the service has said of this list. */
    isReady,
    listLoader: useMemo(
      () => ({ ...listLoader, isLoading: listLoader.isLoading || !isReady }),
      [listLoader, isReady],
    ),
    reload: forceReload,
    /** For the `ListChangedContext`. */
    onListChanged: useLatestCallback((isRefused = false) => {
      if (isRefused || listLoader.isLoading) forceReload();
    }),
  };
}

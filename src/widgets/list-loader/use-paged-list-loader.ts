import { useCallback, useMemo, useRef, useState } from 'react';
import type { ListLoader } from '../../core/context/app-context.tsx';
import {
  HighVolumeRefreshIntervalMs,
  ListRefreshIntervalMs,
} from '../../core/domain/app-config.ts';
import { useStableHandler } from '../../core/hooks.ts';
import { getApiErrorMessage, isCancelled } from '../../core/service/errors.ts';
import type { RequestDescriptor } from '../../core/service/execute.ts';
import { useAutoRefresh } from '../../core/service/use-auto-refresh.ts';
import { useRequest } from '../../core/service/use-request.ts';

type PageBody<Body> = Body & { NextToken?: string };

export interface PagedListOptions<Body extends object, Answer extends { NextToken?: string }> {
  /** Asks for one page. */
  api: (body: PageBody<Body>) => RequestDescriptor<Answer>;
  /** Says which list it is. Another one is loaded from its first page. */
  body: Body;
  /** In ms. */
  refreshInterval?: number;
  /** In ms: for a list of more than one page. */
  refreshIntervalHighVolume?: number;
  autoRefreshActive?: boolean;
  /** Nothing at all is asked. */
  isDisabled?: boolean;
  /** What is told before the first request. */
  defaultIsLoading?: boolean;
  /**
   * Told of each page, and of each failure without an answer. A request without a `NextToken` was for
   * the first page, which takes the place of all.
   */
  onRequestFinished?: (
    request: PageBody<Body>,
    answer: Answer | undefined,
    isRefresh: boolean,
  ) => void;
  /** Told before each request for the first page. */
  onBeforeInitialRequest?: (isHighVolume: boolean) => void;
}

/** How far a list is loaded. */
interface Progress {
  /** Which list it is. */
  bodyText: string;
  nextToken?: string;
  isHighVolume: boolean;
  hasAnswer: boolean;
}

/** Keeps the first page of a list fresh, and loads the others when a table asks for them. */
export function usePagedListLoader<Body extends object, Answer extends { NextToken?: string }>({
  api,
  body,
  refreshInterval = ListRefreshIntervalMs,
  refreshIntervalHighVolume = HighVolumeRefreshIntervalMs,
  autoRefreshActive = true,
  isDisabled = false,
  defaultIsLoading = false,
  onRequestFinished,
  onBeforeInitialRequest,
}: PagedListOptions<Body, Answer>): { listLoader: ListLoader; forceReload: () => void } {
  const { doRequest, cancel } = useRequest(api);
  const bodyText = JSON.stringify(body);
  const [isLoading, setIsLoading] = useState(defaultIsLoading);
  const [progress, setProgress] = useState<Progress>();
  const {
    nextToken,
    isHighVolume = false,
    hasAnswer = false,
  } = progress?.bodyText === bodyText ? progress : {};
  const running = useRef<PageBody<Body>>(undefined);
  // The timer begins right after the first page, before the next render.
  const interval = useRef(refreshInterval);
  const [reloadCount, setReloadCount] = useState(0);

  async function loadPage(token: string | undefined, isRefresh: boolean) {
    const request = { ...body, ...(token && { NextToken: token }) };
    running.current = request;
    setIsLoading(true);
    let answer: Answer | undefined;
    let wasCancelled = false;
    try {
      answer = await doRequest(request);
    } catch (error) {
      wasCancelled = isCancelled(error);
      if (!wasCancelled) console.debug('Failed to load a page', getApiErrorMessage(error));
    }
    // A newer request tells how things stand.
    if (running.current !== request) return;
    running.current = undefined;
    const isLong = isHighVolume || (!token && Boolean(answer?.NextToken));
    interval.current = isLong ? refreshIntervalHighVolume : refreshInterval;
    setIsLoading(false);
    setProgress({
      bodyText,
      nextToken: answer?.NextToken,
      isHighVolume: isLong,
      hasAnswer: answer !== undefined,
    });
    if (!wasCancelled) onRequestFinished?.(request, answer, isRefresh);
  }

  async function loadFirstPage(isFirstRun: boolean) {
    if (isDisabled) return;
    onBeforeInitialRequest?.(isHighVolume);
    await loadPage(undefined, !isFirstRun);
  }
  useAutoRefresh(loadFirstPage, {
    interval: () => interval.current,
    enabled: autoRefreshActive,
    restartOn: [bodyText, isDisabled, reloadCount],
  });

  const fetchMore = useStableHandler(async () => {
    if (nextToken && !running.current && !isDisabled) await loadPage(nextToken, false);
  });

  /** What is under way was asked before the change that asks for this. */
  const forceReload = useCallback(() => {
    running.current = undefined;
    cancel();
    setReloadCount((count) => count + 1);
  }, [cancel]);

  const hasMore = Boolean(nextToken);
  const canFetchMore = hasMore && !isLoading;
  const isRefreshing = isLoading && hasAnswer && !isHighVolume;
  const listLoader = useMemo(
    () => ({ fetchMore, canFetchMore, isLoading, isRefreshing, hasMore, isHighVolume }),
    [fetchMore, canFetchMore, isLoading, isRefreshing, hasMore, isHighVolume],
  );
  return { listLoader, forceReload };
}

import { useCallback, useMemo, useRef, useState } from 'react';
import type { ListLoader } from '../../core/context/app-context.tsx';
import {
  HighVolumeRefreshIntervalMs,
  ListRefreshIntervalMs,
} from '../../core/domain/app-config.ts';
import { useIsMounted } from '../../core/hooks.ts';
import { getApiErrorMessage, isCancelled } from '../../core/service/errors.ts';
import type { HoldChange, RequestDescriptor } from '../../core/service/execute.ts';
import { useAutoRefresh } from '../../core/service/use-auto-refresh.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';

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
   * the first page, which takes the place of all; the others that were there follow at once.
   */
  onRequestFinished?: (
    request: PageBody<Body>,
    answer: Answer | undefined,
    isRefresh: boolean,
  ) => void;
  /** Told before each request for the first page. */
  onBeforeInitialRequest?: (isHighVolume: boolean) => void;
}

interface Page<Body, Answer> {
  request: PageBody<Body>;
  answer: Answer;
}

/** How far a list is loaded. */
interface Progress {
  /** Which list it is. */
  bodyText: string;
  pageCount: number;
  nextToken?: string;
  isHighVolume: boolean;
}

/** What could not be loaded. */
interface Failure {
  bodyText: string;
  /** Of the page; without it, there is no list at all. */
  token?: string;
}

/** Keeps a list fresh, and loads its further pages when a table asks for them. */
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
  const { doRequest, cancel } = useRequest((page: PageBody<Body>, holdChange: HoldChange) => {
    const request = api(page);
    return { ...request, doRequest: (run) => request.doRequest({ ...run, holdChange }) };
  });
  const bodyText = JSON.stringify(body);
  const [loading, setLoading] = useState(defaultIsLoading ? 'list' : 'nothing');
  const [latestProgress, setProgress] = useState<Progress>();
  const progress = latestProgress?.bodyText === bodyText ? latestProgress : undefined;
  const { pageCount = 1, nextToken, isHighVolume = false } = progress ?? {};
  const [failure, setFailure] = useState<Failure>();
  const running = useRef<object>(undefined);
  const isMounted = useIsMounted();
  // The timer begins right after the first load, before the next render.
  const interval = useRef(refreshInterval);
  const [reloadCount, setReloadCount] = useState(0);

  /** The page that follows, or the whole list anew, as far as it was loaded. */
  async function load(token: string | undefined, isRefresh: boolean) {
    const run = {};
    running.current = run;
    setLoading(token ? 'further page' : 'list');
    setFailure(undefined);
    // A newer request tells how things stand.
    const isOutdated = () => running.current !== run || !isMounted.current;
    let pages: Page<Body, Answer>[] = [];
    let wasCancelled = false;
    try {
      const count = token ? 1 : pageCount;
      pages = await readPages({ ask: doRequest, body, token, count, isOutdated });
    } catch (error) {
      wasCancelled = isCancelled(error);
      if (!wasCancelled) console.debug('Failed to load a list', getApiErrorMessage(error));
    }
    if (isOutdated()) return;
    running.current = undefined;
    setLoading('nothing');

    const [first] = pages;
    const isLong = isHighVolume || (!token && Boolean(first?.answer.NextToken));
    // The long rest spares the service large answers; what failed was none.
    interval.current = isLong && first ? refreshIntervalHighVolume : refreshInterval;
    if (first) {
      setProgress({
        bodyText,
        pageCount: token ? pageCount + 1 : pages.length,
        nextToken: pages.at(-1)?.answer.NextToken,
        isHighVolume: isLong,
      });
    } else if (token && progress) {
      setProgress({ ...progress, nextToken: undefined });
    }
    if (wasCancelled) return;
    if (!first && (token || !progress)) setFailure({ bodyText, token });
    const failed = { request: toPageBody(body, token), answer: undefined };
    for (const { request, answer } of first ? pages : [failed]) {
      onRequestFinished?.(request, answer, isRefresh);
    }
  }

  async function reload(isFirstRun: boolean) {
    if (isDisabled) return;
    onBeforeInitialRequest?.(isHighVolume);
    await load(undefined, !isFirstRun);
  }
  useAutoRefresh(reload, {
    interval: () => interval.current,
    enabled: autoRefreshActive,
    restartOn: [bodyText, isDisabled, reloadCount],
  });

  const fetchMore = useLatestCallback(async () => {
    if (nextToken && !running.current && !isDisabled) await load(nextToken, false);
  });

  /** What is under way was asked before the change that asks for this. */
  const forceReload = useCallback(() => {
    running.current = undefined;
    cancel();
    setReloadCount((count) => count + 1);
  }, [cancel]);

  const loadAgain = useLatestCallback(() => {
    if (failure?.token) void load(failure.token, false);
    else forceReload();
  });
  const retry = failure?.bodyText === bodyText ? loadAgain : undefined;

  const isLoading = loading !== 'nothing';
  const hasMore = Boolean(nextToken);
  const canFetchMore = hasMore && !isLoading;
  const isRefreshing = loading === 'list' && progress !== undefined;
  const listLoader = useMemo(
    () => ({ fetchMore, canFetchMore, isLoading, isRefreshing, hasMore, isHighVolume, retry }),
    [fetchMore, canFetchMore, isLoading, isRefreshing, hasMore, isHighVolume, retry],
  );
  return { listLoader, forceReload };
}

const toPageBody = <Body extends object>(body: Body, NextToken?: string): PageBody<Body> => ({
  ...body,
  ...(NextToken && { NextToken }),
});

interface PageReading<Body extends object, Answer> {
  ask: (request: PageBody<Body>, holdChange: HoldChange) => Promise<Answer>;
  body: Body;
  /** Of the page to begin with; without it, the first. */
  token: string | undefined;
  count: number;
  isOutdated: () => boolean;
}

/** The store changes once all pages are there: a half-read list would lose the user's place. */
async function readPages<Body extends object, Answer extends { NextToken?: string }>({
  ask,
  body,
  token,
  count,
  isOutdated,
}: PageReading<Body, Answer>): Promise<Page<Body, Answer>[]> {
  const pages: Page<Body, Answer>[] = [];
  const changes: (() => void)[] = [];
  let next = token;
  do {
    const request = toPageBody(body, next);
    const answer = await ask(request, (change) => changes.push(change));
    if (isOutdated()) return [];
    pages.push({ request, answer });
    next = answer.NextToken;
  } while (next && pages.length < count);
  for (const change of changes) change();
  return pages;
}

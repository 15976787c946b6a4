import { waitMs } from '../core/platform/platform.ts';
import { getStore } from '../core/store/store.ts';
import { fetchLanguages } from '../i18n/translations.ts';
import { isPageThere, loadLazyComponents } from './lazy-component.ts';

/** So often it is looked whether the first page still needs the connection for itself. */
const FirstPageMs = 2000;
const RetryMs = 30_000;
const LongestRetryMs = 60 * 60_000;
const SilenceMs = 20_000;

/**
 * Brings all pages, dialogs and languages ahead, so that each opens at once, also without a connection, and
 * once a new version has taken the place of their files.
 */
export function loadAhead(): () => void {
  let timer = setTimeout(load, FirstPageMs);
  let isStopped = false;
  let retryMs = RetryMs;
  const loadIn = (ms: number) => {
    if (!isStopped) timer = setTimeout(load, ms);
  };

  async function load() {
    const { loading } = (await getStore()).getState();
    if (loading > 0) return loadIn(FirstPageMs);
    if (!(await fetchLaterFiles())) {
      loadIn(retryMs);
      // Once a new version has taken their place, the files never come. A lost connection comes back.
      if (await isPageThere()) retryMs = Math.min(2 * retryMs, LongestRetryMs);
      return;
    }
    loadLazyComponents();
    fetchLanguages();
  }

  return () => {
    isStopped = true;
    clearTimeout(timer);
  };
}

/** Not as modules: some browsers never ask again for one that did not arrive. */
async function fetchLaterFiles(): Promise<boolean> {
  // Safari asks again, and cannot fetch ahead. The build has put the list into the page.
  const canFetch = document.createElement('link').relList.supports('prefetch');
  const list = canFetch && document.getElementById('laterFiles')?.textContent;
  if (!list) return true;
  const files: Promise<unknown>[] = JSON.parse(list).map(fetchFile);
  const isSilent = await Promise.race([...files, waitMs(SilenceMs)]).then(
    (event) => !event,
    () => false,
  );
  // Where fetching ahead is switched off, Firefox never answers. On a dead line the page is silent, too.
  if (isSilent) return isPageThere();
  const results = await Promise.allSettled(files);
  return results.every(({ status }) => status === 'fulfilled');
}

/** By a link, since only its request is so like the one that follows that both find the same in the cache. */
function fetchFile(href: string): Promise<unknown> {
  const link = document.createElement('link');
  const crossOrigin = href.endsWith('.svg') ? null : '';
  return new Promise((onload, onerror) => {
    Object.assign(link, { rel: 'prefetch', crossOrigin, href, onload, onerror });
    document.head.append(link);
  }).finally(() => link.remove());
}

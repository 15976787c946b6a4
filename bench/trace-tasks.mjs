/**
 * How long the tasks of the page's thread took meanwhile, in ms, the longest first. Only its own work
 * counts, not the time that other programs take from it.
 */
export async function traceTasks(
  /** @type {import('playwright').Page} */ page,
  /** @type {() => Promise<unknown>} */ act,
) {
  const browser = page.context().browser();
  await browser?.startTracing(page, { categories: ['disabled-by-default-devtools.timeline'] });
  await act();
  const trace = await browser?.stopTracing();
  /** @type {{ name: string, tdur?: number, tid: number }[]} */
  const events = JSON.parse(String(trace)).traceEvents;
  const thread = events.find(({ name }) => name === 'FunctionCall')?.tid;
  return events
    .filter(({ name, tid }) => name === 'RunTask' && tid === thread)
    .map(({ tdur = 0 }) => tdur / 1000)
    .sort((a, b) => b - a);
}

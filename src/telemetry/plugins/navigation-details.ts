/** How the page was loaded, in milliseconds since its start. */
export function describeNavigation(entry: PerformanceNavigationTiming): object {
  // With 1000 bytes transferred, 800 encoded and 2400 decoded, `headerSize` is 200 and
  // `compressionRatio` is 3. An empty body gives the ratio 0 instead of a division by zero, and a
  // `workerStart` of 0 gives no worker time instead of the whole `fetchStart`.
  const { workerStart, fetchStart, transferSize, encodedBodySize, decodedBodySize } = entry;
  return {
    version: '1.0.0',
    initiatorType: entry.initiatorType,
    navigationType: entry.type,
    startTime: entry.startTime,
    unloadEventStart: entry.unloadEventStart,
    redirectCount: entry.redirectCount,
    redirectStart: entry.redirectStart,
    workerStart,
    fetchStart,
    domainLookupStart: entry.domainLookupStart,
    nextHopProtocol: entry.nextHopProtocol,
    connectStart: entry.connectStart,
    secureConnectionStart: entry.secureConnectionStart,
    requestStart: entry.requestStart,
    responseStart: entry.responseStart,
    domInteractive: entry.domInteractive,
    domContentLoadedEventStart: entry.domContentLoadedEventStart,
    domComplete: entry.domComplete,
    loadEventStart: entry.loadEventStart,
    duration: entry.duration,
    transferSize,
    ...getSpans(entry),
    workerTime: workerStart > 0 ? fetchStart - workerStart : 0,
    headerSize: transferSize - encodedBodySize,
    compressionRatio: encodedBodySize > 0 ? decodedBodySize / encodedBodySize : 0,
    navigationTimingLevel: 2,
  };
}

/**
 * Each name is read from the timing and is also the key in the result, so a name added here adds a
 * field there.
 */
const LegacyPoints = [
  'unloadEventStart',
  'redirectStart',
  'fetchStart',
  'domainLookupStart',
  'connectStart',
  'secureConnectionStart',
  'requestStart',
  'responseStart',
  'domInteractive',
  'domContentLoadedEventStart',
  'domComplete',
  'loadEventStart',
] as const satisfies (keyof PerformanceTiming)[];

/** The same from a browser that only knows points of the clock. */
export function describeLegacyNavigation(timing: PerformanceTiming): object {
  // Call this only after the load event has ended: until then `loadEventEnd` is 0 and the duration
  // would be negative.
  const { navigationStart } = timing;
  // A point that was not reached is 0 and must stay so. With a start of 1000000, a `responseStart`
  // of 1000250 becomes 250, while a `secureConnectionStart` of 0 would become -1000000 without the
  // check.
  const points = LegacyPoints.map((name) => [
    name,
    timing[name] > 0 ? timing[name] - navigationStart : 0,
  ]);
  return {
    version: '1.0.0',
    initiatorType: 'navigation',
    startTime: 0,
    ...Object.fromEntries(points),
    ...getSpans(timing),
    duration: timing.loadEventEnd - navigationStart,
    navigationTimingLevel: 1,
  };
}

/**
 * Serves both kinds of timing, as a difference of two points is the same whether they count from
 * the page's start or are times of the clock.
 */
function getSpans(timing: PerformanceNavigationTiming | PerformanceTiming) {
  const { connectEnd, secureConnectionStart, responseStart, responseEnd, loadEventStart } = timing;
  // Without its check, a connection without TLS that ended at 120 would report a `tlsTime` of 120,
  // because its `secureConnectionStart` is 0.
  return {
    promptForUnload: timing.unloadEventEnd - timing.unloadEventStart,
    redirectTime: timing.redirectEnd - timing.redirectStart,
    dns: timing.domainLookupEnd - timing.domainLookupStart,
    connect: connectEnd - timing.connectStart,
    tlsTime: secureConnectionStart > 0 ? connectEnd - secureConnectionStart : 0,
    timeToFirstByte: responseStart - timing.requestStart,
    responseTime: responseStart > 0 ? responseEnd - responseStart : 0,
    domContentLoaded: timing.domContentLoadedEventEnd - timing.domContentLoadedEventStart,
    domProcessingTime: loadEventStart - responseEnd,
    loadEventTime: timing.loadEventEnd - loadEventStart,
  };
}

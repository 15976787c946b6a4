interface EntryObservation {
  /** Hands over what the browser still holds back. */
  flush(): void;
  stop(): void;
}

/** Also the entries from before; a browser that lacks the type tells nothing. */
export function observeEntries(
  type: string,
  onEntry: (entry: PerformanceEntry) => void,
): EntryObservation {
  if (!canObserve(type)) return { flush() {}, stop() {} };
  const handOver = (entries: PerformanceEntry[]) => {
    for (const entry of entries) onEntry(entry);
  };
  const observer = new PerformanceObserver((list) => handOver(list.getEntries()));
  observer.observe({ type, buffered: true });
  return {
    flush: () => handOver(observer.takeRecords()),
    stop: () => observer.disconnect(),
  };
}

export const canObserve = (type: string) =>
  Boolean(globalThis.PerformanceObserver?.supportedEntryTypes?.includes(type));

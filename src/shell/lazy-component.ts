import { type FunctionComponent, lazy } from 'react';

const importers: (() => Promise<unknown>)[] = [];

/** A component whose file is only loaded once it is shown. */
export function lazyComponent<Name extends string, Props>(
  name: Name,
  importFile: () => Promise<Record<Name, FunctionComponent<Props>>>,
) {
  importers.push(importFile);
  return lazy(async () => ({ default: (await importFile())[name] })) as FunctionComponent<Props>;
}

/**
 * Fetches all those files ahead, so that each page and dialog also opens without a connection, and once
 * a new version has taken their place.
 */
export function fetchLazyComponents(): void {
  for (const importFile of importers) importFile().catch(() => {});
}

import { type FunctionComponent, lazy } from 'react';

/** A component whose file is only loaded once it is shown. */
export function lazyComponent<Name extends string, Props>(
  name: Name,
  importFile: () => Promise<Record<Name, FunctionComponent<Props>>>,
) {
  return lazy(async () => ({ default: (await importFile())[name] })) as FunctionComponent<Props>;
}

import { createElement, type FunctionComponent, use, useEffect, useReducer } from 'react';
import { CrashPage } from '../widgets/crash/CrashPage.tsx';
import type { HashDialogFrameProps } from '../widgets/hash-dialogs/dialog-props.ts';
import { DialogFailure } from './DialogFailure.tsx';

type ImportFile<Name extends string, Props> = () => Promise<Record<Name, FunctionComponent<Props>>>;

type LazyComponent<Props> = FunctionComponent<Props> & {
  /** Lets the file arrive before it is needed. Never fails: what did not arrive is asked for again. */
  fetch: () => Promise<void>;
};

const lazyComponents: LazyComponent<never>[] = [];
let hasLostFiles = false;

/** React goes by the status: a promise that it has not seen before would be waited for. */
const noWait = Object.assign(Promise.resolve(), { status: 'fulfilled' });

/** A page, or a part of one, whose file is only loaded once it is shown. */
export const lazyComponent = <Name extends string, Props extends object>(
  name: Name,
  importFile: ImportFile<Name, Props>,
) => createLazyComponent(name, importFile, CrashPage);

/** A dialog whose file is only loaded once it is opened. */
export const lazyDialog = <Name extends string, Props extends Partial<HashDialogFrameProps>>(
  name: Name,
  importFile: ImportFile<Name, Props>,
) => createLazyComponent(name, importFile, DialogFailure);

/** A file that did not arrive is asked for again on the next visit, or as soon as the user wants it. */
function createLazyComponent<Name extends string, Props extends object>(
  name: Name,
  importFile: ImportFile<Name, Props>,
  Failure: FunctionComponent<Props & { onRetry: () => void }>,
): LazyComponent<Props> {
  let Loaded: FunctionComponent<Props> | undefined;
  let loading: Promise<void> | undefined;

  const importOnce = async () => {
    try {
      if (hasLostFiles) await restoreStyleSheets();
      Loaded = (await importFile())[name];
    } catch (error) {
      console.debug(`Failed to load ${name}`, error);
      hasLostFiles = true;
    }
  };
  const load = () => {
    loading ??= importOnce();
    return loading;
  };
  const forgetFailure = () => {
    if (!Loaded) loading = undefined;
  };

  function LazyComponent(props: Props) {
    const [, showAgain] = useReducer((count: number) => count + 1, 0);
    // React shows the sign of a wait for 300 ms at least, so there is none for what is already here.
    use(Loaded ? noWait : load());
    useEffect(() => forgetFailure, []);

    if (Loaded) return createElement(Loaded, props);
    const onRetry = () => {
      forgetFailure();
      showAgain();
    };
    return createElement(Failure, { ...props, onRetry });
  }
  LazyComponent.fetch = () => load().then(forgetFailure);
  lazyComponents.push(LazyComponent);
  return LazyComponent;
}

/** The build's loader asks for each style sheet once, and does without it from then on. */
async function restoreStyleSheets(): Promise<void> {
  const links = document.querySelectorAll<HTMLLinkElement>('link[rel="stylesheet"]');
  const missing = [...links].filter(({ sheet }) => !sheet);
  await Promise.all(
    missing.map(
      (link) =>
        new Promise((resolve, reject) => {
          const next = document.createElement('link');
          Object.assign(next, { rel: link.rel, href: link.href, onload: resolve, onerror: reject });
          link.replaceWith(next);
        }),
    ),
  );
}

/**
 * Fetches all those files ahead, so that each page and dialog opens at once, also without a connection, and
 * once a new version has taken their place.
 */
export function fetchLazyComponents(): void {
  for (const { fetch } of lazyComponents) void fetch();
}

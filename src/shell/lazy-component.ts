import { createElement, type FunctionComponent, use, useEffect, useReducer } from 'react';
import { CrashPage } from '../widgets/crash/CrashPage.tsx';
import type { HashDialogFrameProps } from '../widgets/hash-dialogs/dialog-props.ts';
import { DialogFailure } from './DialogFailure.tsx';

type ImportFile<Name extends string, Props> = () => Promise<Record<Name, FunctionComponent<Props>>>;

const importers: (() => Promise<unknown>)[] = [];
let hasLostFiles = false;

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
): FunctionComponent<Props> {
  importers.push(importFile);
  let file: Promise<FunctionComponent<Props> | undefined> | undefined;
  let isMissing = false;

  const load = async () => {
    try {
      if (hasLostFiles) await restoreStyleSheets();
      isMissing = false;
      return (await importFile())[name];
    } catch (error) {
      console.debug(`Failed to load ${name}`, error);
      isMissing = true;
      hasLostFiles = true;
      return undefined;
    }
  };
  const forgetMissing = () => {
    if (isMissing) file = undefined;
  };

  return function LazyComponent(props) {
    const [, showAgain] = useReducer((count: number) => count + 1, 0);
    file ??= load();
    const Loaded = use(file);
    useEffect(() => forgetMissing, []);

    if (Loaded) return createElement(Loaded, props);
    const onRetry = () => {
      forgetMissing();
      showAgain();
    };
    return createElement(Failure, { ...props, onRetry });
  };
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
 * Fetches all those files ahead, so that each page and dialog also opens without a connection, and once
 * a new version has taken their place.
 */
export function fetchLazyComponents(): void {
  for (const importFile of importers) {
    importFile().catch(() => {
      hasLostFiles = true;
    });
  }
}

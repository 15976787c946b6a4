import { createElement, type FunctionComponent, use, useEffect, useReducer } from 'react';
import { browserPage } from '../core/context/page.ts';
import { CrashPage } from '../widgets/crash/CrashPage.tsx';
import type { HashDialogFrameProps } from '../widgets/hash-dialogs/dialog-props.ts';
import { DialogFailure } from './DialogFailure.tsx';

type ImportFile<Name extends string, Props> = () => Promise<Record<Name, FunctionComponent<Props>>>;

type LazyComponent<Props> = FunctionComponent<Props> & {
  /** Lets the component be there before it is shown. Never fails. */
  load: () => Promise<void>;
};

const lazyComponents: LazyComponent<never>[] = [];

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
  let isAskedAgain = false;

  const importOnce = async () => {
    try {
      Loaded = (await importFile())[name];
    } catch (error) {
      console.debug(`Failed to load ${name}`, error);
    }
  };
  const load = () => {
    loading ??= importOnce();
    return loading;
  };
  const forgetFailure = () => {
    if (!Loaded) loading = undefined;
  };
  const leaveFailure = () => {
    isAskedAgain = !Loaded;
    forgetFailure();
  };

  function LazyComponent(props: Props) {
    const [tries, showAgain] = useReducer((count: number) => count + 1, 0);
    // React shows the sign of a wait for 300 ms at least, so there is none for what is already here.
    use(Loaded ? noWait : load());
    useEffect(() => leaveFailure, []);
    // Firefox, and Chromium before 156, never ask again for a module that did not arrive: only the whole page
    // brings it. Whoever has gone on elsewhere is not interrupted.
    // biome-ignore lint/correctness/useExhaustiveDependencies: who stays for unsaved changes can try again
    useEffect(() => {
      if (Loaded || !isAskedAgain) return;
      let isLeft = false;
      void isPageThere().then((isThere) => isThere && !isLeft && browserPage.reload());
      return () => {
        isLeft = true;
      };
    }, [tries]);

    if (Loaded) return createElement(Loaded, props);
    const onRetry = () => {
      leaveFailure();
      showAgain();
    };
    return createElement(Failure, { ...props, onRetry });
  }
  // A failure that is on screen stays there until the user wants something else.
  LazyComponent.load = () => loading ?? load().then(forgetFailure);
  lazyComponents.push(LazyComponent);
  return LazyComponent;
}

/** Without a connection the browser would only have an error to show in the page's place. */
export const isPageThere = () =>
  fetch(location.pathname, { cache: 'no-store' }).then(
    ({ ok }) => ok,
    () => false,
  );

export function loadLazyComponents(): void {
  for (const { load } of lazyComponents) void load();
}

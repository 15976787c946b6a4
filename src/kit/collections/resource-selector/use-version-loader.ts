import { useEffect, useRef, useState } from 'react';
import { type CancellablePromise, makeCancellable } from '../../inputs/cancellable-promise.ts';
import { splitResourceUri, validateResourceUri } from './resource-uri.ts';
import type { StoredVersion, Zq9ResourceSelectorProps } from './Zq9ResourceSelector.tsx';

const noVersions: [] = [];

/** The versions of the object that an address names, asked for once as long as it stays the same. */
export function useVersionLoader(fetchVersions: Zq9ResourceSelectorProps['fetchVersions']) {
  const [versions, setVersions] = useState<readonly StoredVersion[]>(noVersions);
  const [isLoading, setIsLoading] = useState(false);
  const lastUri = useRef<string>(undefined);
  const running = useRef<CancellablePromise<readonly StoredVersion[]>>(undefined);

  const clear = () => {
    running.current?.cancel();
    running.current = undefined;
    lastUri.current = undefined;
    setIsLoading(false);
    setVersions(noVersions);
  };
  useEffect(
    () => () => {
      running.current?.cancel();
      lastUri.current = undefined;
    },
    [],
  );

  const load = async (uri: string) => {
    if (lastUri.current === uri) return;
    clear();
    const { bucket, path } = splitResourceUri(uri);
    const isObject = !!bucket && !!path && !path.endsWith('/');
    if (!fetchVersions || !isObject || validateResourceUri(uri)) return;
    lastUri.current = uri;
    setIsLoading(true);
    const question = makeCancellable(fetchVersions(bucket, path));
    running.current = question;
    try {
      setVersions(await question.promise);
    } catch {
      // Whoever has cancelled it has gone on already; after a failure the same may be asked again.
      if (!question.isCancelled()) lastUri.current = undefined;
    }
    if (!question.isCancelled()) setIsLoading(false);
  };
  return { versions, isLoading, load, clear };
}

import { type DependencyList, type EffectCallback, useEffect, useRef } from 'react';

/** An effect that runs when a dependency changes, and not after the first render. */
export function useEffectOnUpdate(effect: EffectCallback, dependencies: DependencyList) {
  const seen = useRef<DependencyList>(dependencies);
  useEffect(() => {
    // Compared by value: development runs every first effect twice.
    const changed = dependencies.some((it, index) => !Object.is(it, seen.current[index]));
    seen.current = dependencies;
    if (changed) return effect();
    // biome-ignore lint/correctness/useExhaustiveDependencies: the caller names them
  }, dependencies);
}

/** The value of the render before this one. */
export function usePreviousValue<T>(value: T): T | undefined {
  const previous = useRef<T>(undefined);
  useEffect(() => {
    previous.current = value;
  });
  return previous.current;
}

import { type Ref, type RefCallback, type RefObject, useImperativeHandle, useMemo } from 'react';

/** What a component's handle offers when it can take the focus. */
export interface FocusHandle {
  focus(options?: FocusOptions): void;
}

/** Makes the component's own handle focus the element inside it. */
export function useFocusForwarding(
  ref: Ref<FocusHandle> | undefined,
  inner: RefObject<FocusHandle | null>,
) {
  useImperativeHandle(ref, () => ({ focus: (options) => inner.current?.focus(options) }), [inner]);
}

/**
 * One handle that serves several. It is a hook in all but name: call it in every render. The result
 * stays the same for the same handles, so that React doesn't attach them anew.
 */
export function combineRefs<T>(
  first: Ref<T> | undefined,
  second: Ref<T> | undefined,
  third?: Ref<T>,
): RefCallback<T> | undefined {
  // biome-ignore lint/correctness/useHookAtTopLevel: a hook in all but name
  return useMemo(() => {
    const refs = [first, second, third].filter((ref) => ref != null);
    if (refs.length === 0) return undefined;
    return (element: T | null) => {
      const detach = refs.map((ref) => attach(ref, element));
      return () => {
        for (const each of detach) each();
      };
    };
  }, [first, second, third]);
}

/** Hands the element over and returns what takes it back. */
function attach<T>(ref: Ref<T>, element: T | null): () => void {
  if (typeof ref === 'function') {
    const detach = ref(element);
    return typeof detach === 'function' ? detach : () => ref(null);
  }
  if (ref) ref.current = element;
  return () => {
    if (ref) ref.current = null;
  };
}

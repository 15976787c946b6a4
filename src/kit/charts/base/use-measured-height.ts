import { type DependencyList, useCallback, useState } from 'react';
import { useSizeObserver } from '../../foundation/base/sizes.ts';

/** The element's outer height, 0 until it is there; nothing while disabled. */
export function useMeasuredHeight(
  getElement: () => Element | null | undefined,
  disabled = false,
  deps: DependencyList = [],
): number | undefined {
  const [height, setHeight] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of them measures again
  const target = useCallback(() => (disabled ? null : getElement()), [disabled, ...deps]);
  useSizeObserver(target, ({ borderBoxHeight }) => setHeight(borderBoxHeight));
  return disabled ? undefined : height;
}

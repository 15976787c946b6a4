import { type RefObject, useLayoutEffect } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import type { ChartPlotHandle } from '../plot/ChartPlot.tsx';

/**
 * New data may lack what a pinned popover tells of. It goes, and the focus that was in it goes to the
 * plot, where the keys begin anew.
 */
export function useLostPopover(
  isLost: boolean,
  plotRef: RefObject<ChartPlotHandle | null>,
  onLost: () => void,
) {
  const report = useLatestCallback(onLost);
  useLayoutEffect(() => {
    if (!isLost) return;
    report();
    if (document.activeElement === document.body) plotRef.current?.focusPlot();
  }, [isLost, plotRef, report]);
}

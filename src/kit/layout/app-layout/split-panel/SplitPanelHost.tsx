/*
 * Caps the wanted size of the split panel to the measured room and hands the result down to the
 * panel through context and up to the frame through `reportSize`. The room is state, measured
 * again after a window resize or a change of the size, the minimum or the measuring functions. The
 * panel is drawn here, inside the host context, on an element that `SplitPanelPlace` puts where
 * the frame's children want it.
 */
import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useLayoutEffect,
  useState,
} from 'react';
import { useLatestCallback } from '../../../foundation/base/callbacks.ts';
import { useWindowResize } from '../frame/measure.ts';
import { drawMovable, MovablePlace, useMovableElement } from '../frame/movable.tsx';
import { clampSplitPanelSize } from '../frame/split-panel-size.ts';
import { useRelativeSize } from '../resize/use-relative-size.ts';
import { SplitPanelHostContext, type SplitPanelHostValues } from './split-panel-context.ts';

/** In px: heights and widths below which a panel is of no use. */
const SplitPanelBottomMinSize = 160;
export const SplitPanelSideMinSize = 280;

interface SplitPanelHostProps extends SplitPanelHostValues {
  getMaxHeight: () => number;
  getMaxWidth: () => number;
  /** Stands at the `SplitPanelPlace` inside. */
  splitPanel: ReactNode;
  children: ReactNode;
}

const PlaceContext = createContext<HTMLElement | null>(null);

/** Keeps the split panel within the room that the frame has for it. */
export function SplitPanelHost({
  getMaxHeight,
  getMaxWidth,
  splitPanel,
  children,
  ...frame
}: SplitPanelHostProps) {
  const { position, size, isOpen, onResize, reportSize } = frame;
  const minimum = position === 'side' ? SplitPanelSideMinSize : SplitPanelBottomMinSize;
  const measureRoom = () => (position === 'side' ? getMaxWidth() : getMaxHeight());
  // Starts as the wanted size, because the first measurement waits for an animation frame.
  const [room, setRoom] = useState(size);
  const cappedSize = clampSplitPanelSize(minimum, size, room);

  const updateRoom = useLatestCallback(() => setRoom(measureRoom()));
  useWindowResize(updateRoom);
  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever changes the room
  useEffect(() => {
    const request = requestAnimationFrame(updateRoom);
    return () => cancelAnimationFrame(request);
  }, [size, minimum, getMaxHeight, getMaxWidth]);
  // The share of the range above the minimum, not of the whole room: with a minimum of 160 and a
  // room of 650, a size of 405 gives 245 / 490 = 0.5.
  const relativeSize = useRelativeSize(
    () => (cappedSize - minimum) / (room - minimum),
    [cappedSize, minimum, room],
  );
  useLayoutEffect(() => reportSize(cappedSize), [reportSize, cappedSize]);

  // Measures afresh, since `room` may be out of date by now, and drops the request while the panel
  // is closed or the room is below the minimum.
  const resize = useLatestCallback((wanted: number) => {
    const current = measureRoom();
    if (isOpen && current >= minimum) onResize(clampSplitPanelSize(minimum, wanted, current));
  });
  const element = useMovableElement();
  return (
    <SplitPanelHostContext value={{ ...frame, size: cappedSize, onResize: resize, relativeSize }}>
      <PlaceContext value={element}>{children}</PlaceContext>
      {splitPanel && drawMovable(splitPanel, element)}
    </SplitPanelHostContext>
  );
}

/** Where the frame has its split panel at present. */
export function SplitPanelPlace() {
  const element = useContext(PlaceContext);
  return element && <MovablePlace element={element} />;
}

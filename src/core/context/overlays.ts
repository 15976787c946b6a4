import { useMemo, useState } from 'react';

interface Overlay {
  id: string;
  /** The page below takes its own controls away. */
  hideUI?: boolean;
}

interface OverlayManager {
  addOverlay: (id: string) => void;
  removeOverlay: (id: string) => void;
  setOverlayParameters: (id: string, parameters: Omit<Overlay, 'id'>) => void;
  /** The one on top. */
  currentOverlay?: Overlay;
}

/** What lies over the page, in the order in which it opened. */
export function useOverlayManager(): OverlayManager {
  const [overlays, setOverlays] = useState<Overlay[]>([]);
  const currentOverlay = overlays.at(-1);
  const [operations] = useState(() => ({
    addOverlay: (id: string) => setOverlays((all) => [...all, { id }]),
    removeOverlay: (id: string) => setOverlays((all) => all.filter((it) => it.id !== id)),
    setOverlayParameters: (id: string, parameters: Omit<Overlay, 'id'>) =>
      setOverlays((all) => all.map((it) => (it.id === id ? { ...parameters, id } : it))),
  }));
  return useMemo(() => ({ ...operations, currentOverlay }), [operations, currentOverlay]);
}

import { useMemo, useState } from 'react';

export interface Overlay {
  id: string;
  /** The page below takes its own controls away. */
  hideUI?: boolean;
}

export interface OverlayManager {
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

  return useMemo(
    () => ({
      addOverlay: (id) => setOverlays((all) => [...all, { id }]),
      removeOverlay: (id) => setOverlays((all) => all.filter((overlay) => overlay.id !== id)),
      setOverlayParameters: (id, parameters) =>
        setOverlays((all) =>
          all.map((overlay) => (overlay.id === id ? { ...parameters, id } : overlay)),
        ),
      currentOverlay,
    }),
    [currentOverlay],
  );
}

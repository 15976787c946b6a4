import { useCallback, useRef, useState } from 'react';
import type { TutorialStep } from './tutorial-steps.ts';

type Hotspots = Readonly<Record<string, true>>;

/** The hotspots on the page that a step needs. */
export function useHotspotRegistry(steps: readonly TutorialStep[]) {
  const [hotspots, setHotspots] = useState<Hotspots>({});
  // Hotspots come in while the page is being rendered; what asks right after must know them already.
  const latest = useRef(hotspots);
  const update = useCallback((changed: Hotspots) => {
    latest.current = changed;
    setHotspots(changed);
  }, []);

  // With other steps it is another function, so that every hotspot of the page registers anew.
  const registerHotspot = useCallback(
    (id: string) => {
      const isNeeded = steps.some(({ hotspotId }) => hotspotId === id);
      if (isNeeded) update({ ...latest.current, [id]: true });
    },
    [steps, update],
  );
  const unregisterHotspot = useCallback(
    (id: string) => {
      const { [id]: _removed, ...others } = latest.current;
      update(others);
    },
    [update],
  );

  return {
    registerHotspot,
    unregisterHotspot,
    isRegistered: (id: string | undefined) => id !== undefined && Object.hasOwn(hotspots, id),
    listRegistered: () => Object.keys(latest.current),
  };
}

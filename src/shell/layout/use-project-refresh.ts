import { useCallback, useEffect, useRef, useState } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { HighVolumeRefreshIntervalMs } from '../../core/domain/app-config.ts';
import { requestListLocations } from '../../core/service/locations.ts';
import { requestGetProject } from '../../core/service/projects.ts';
import { requestListSites } from '../../core/service/sites.ts';
import { useAutoRefresh } from '../../core/service/use-auto-refresh.ts';
import { useNeededRequest } from '../../core/service/use-needed-request.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';

const MinuteMs = 60_000;
const HourMs = 3_600_000;

/** Without the project nobody can go from site to site. */
export function useProjectRefresh(): void {
  const loadProject = useNeededRequest(requestGetProject);
  useAutoRefresh(() => loadProject(), { interval: HourMs });
}

interface LocationsLoader {
  isLoading: boolean;
  reload: () => void;
  /** How often the locations have arrived, after the first time. */
  refreshCount: number;
}

/** Keeps the locations of the project fresh. */
export function useLocationsLoader(): LocationsLoader {
  const hasLocationService = useAppContext().isFeatureFlagEnabled('apiv2');
  const projectName = useStoreSelector(({ userConfig }) => userConfig.projectName);
  const { doRequest: loadSites } = useRequest(requestListSites);
  const { doRequest: loadLocations } = useRequest(requestListLocations);
  const openCalls = useRef(0);
  const [loadCount, setLoadCount] = useState(0);

  async function load() {
    openCalls.current++;
    try {
      if (!hasLocationService) await loadSites({ Recursive: true });
      else if (projectName) await loadLocations({ ProjectId: projectName });
      else return;
      setLoadCount((count) => count + 1);
    } finally {
      openCalls.current--;
    }
  }

  const [reloadCount, setReloadCount] = useState(0);
  const reload = useCallback(() => setReloadCount((count) => count + 1), []);
  const isLoading = useAutoRefresh(load, {
    interval: hasLocationService ? HighVolumeRefreshIntervalMs : MinuteMs,
    enabled: !hasLocationService,
    restartOn: [hasLocationService, projectName, reloadCount],
  });

  // Whoever adds, renames or deletes a location outdates the answer under way, which would undo it.
  const locations = useStoreSelector((state) => state.locations.locationsById);
  const seenLocations = useRef(locations);
  useEffect(() => {
    if (locations === seenLocations.current) return;
    seenLocations.current = locations;
    // When it was the answer itself, its call has ended by then.
    const timer = setTimeout(() => {
      if (openCalls.current > 0) reload();
    });
    return () => clearTimeout(timer);
  }, [locations, reload]);

  return { isLoading, reload, refreshCount: Math.max(loadCount - 1, 0) };
}

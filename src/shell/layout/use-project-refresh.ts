import { useCallback, useEffect, useRef, useState } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { HighVolumeRefreshIntervalMs } from '../../core/domain/app-config.ts';
import { requestListLocations } from '../../core/service/locations.ts';
import { requestGetProject } from '../../core/service/projects.ts';
import { requestListSites } from '../../core/service/sites.ts';
import { useAutoRefresh } from '../../core/service/use-auto-refresh.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { useAppSelector } from '../../core/store/hooks.ts';

const MinuteMs = 60_000;
const HourMs = 3_600_000;

/** Keeps the project and its locations fresh. */
export function useProjectRefresh(): { isLoading: boolean; reload: () => void } {
  const { isFeatureFlagEnabled } = useAppContext();
  const [reloadCount, setReloadCount] = useState(0);
  const reload = useCallback(() => setReloadCount((count) => count + 1), []);

  useProject();
  const hasLocationService = isFeatureFlagEnabled('apiv2');
  const isLoadingSites = useSites({ isEnabled: !hasLocationService, reloadCount, reload });
  const isLoadingLocations = useLocations({ isEnabled: hasLocationService, reloadCount });
  return { isLoading: hasLocationService ? isLoadingLocations : isLoadingSites, reload };
}

function useProject() {
  const { doRequest } = useRequest(requestGetProject);
  const isKnown = useAppSelector(({ project }) => project !== null);
  // Without the project nobody can go from site to site.
  useAutoRefresh(() => doRequest(), { interval: () => (isKnown ? HourMs : MinuteMs) });
}

interface LocationRefresh {
  isEnabled: boolean;
  /** A change begins anew. */
  reloadCount: number;
}

function useSites({ isEnabled, reloadCount, reload }: LocationRefresh & { reload: () => void }) {
  const { doRequest } = useRequest(requestListSites);
  const openCalls = useRef(0);

  async function load() {
    if (!isEnabled) return;
    openCalls.current++;
    try {
      await doRequest({ Recursive: true });
    } finally {
      openCalls.current--;
    }
  }

  // Whoever adds, renames or deletes a site outdates the answer under way, which would undo it.
  const locations = useAppSelector((state) => state.locations.locationsById);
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

  return useAutoRefresh(load, { interval: MinuteMs, restartOn: [reloadCount] });
}

function useLocations({ isEnabled, reloadCount }: LocationRefresh) {
  const { doRequest } = useRequest(requestListLocations);
  const projectName = useAppSelector(({ userConfig }) => userConfig.projectName);

  async function load() {
    if (isEnabled && projectName) await doRequest({ ProjectId: projectName });
  }
  return useAutoRefresh(load, {
    interval: HighVolumeRefreshIntervalMs,
    enabled: false,
    restartOn: [projectName, isEnabled, reloadCount],
  });
}

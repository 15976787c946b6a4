import { useEffect } from 'react';
import { showErrorAlert } from '../../core/alerts.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useStoreSelector } from '../../core/store/hooks.ts';

/** Says that the data is made up, for as long as a demo project is open. */
export function useDemoProjectBanner(): void {
  const { hideEmulationBanner } = useAppContext().preferences;
  // Another project starts without alerts, also when it is a demo project again.
  const userConfig = useStoreSelector((state) => state.userConfig);

  useEffect(() => {
    if (userConfig.stage !== 'mock' || hideEmulationBanner) return;
    const banner = showErrorAlert('project.emulation', {}, 0, false);
    return () => {
      void banner.then((dismiss) => dismiss());
    };
  }, [userConfig, hideEmulationBanner]);
}

import { useEffect } from 'react';
import { showErrorAlert } from '../../core/alerts.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { type AlertMessage, isPhraseContent } from '../../core/store/slices/alerts.ts';

const phrase = 'project.emulation';

/**
 * Says that the data is made up, for as long as a demo project is open. There is room for one lasting
 * message: any other one is more urgent.
 */
export function useDemoProjectBanner(): void {
  const { hideEmulationBanner } = useAppContext().preferences;
  // Another project starts without alerts, also when it is a demo project again.
  const userConfig = useStoreSelector((state) => state.userConfig);

  const isRoomTaken = useStoreSelector(({ alerts }) => alerts.some(isOtherLastingMessage));

  useEffect(() => {
    if (userConfig.stage !== 'mock' || hideEmulationBanner || isRoomTaken) return;
    const banner = showErrorAlert(phrase, {}, 0, false);
    return () => {
      void banner.then((dismiss) => dismiss());
    };
  }, [userConfig, hideEmulationBanner, isRoomTaken]);
}

function isOtherLastingMessage({ dismissible, content: [part] }: AlertMessage): boolean {
  return !dismissible && !(isPhraseContent(part) && part.phrase === phrase);
}

// What the root of the screens keeps in step with the device and the project, beside drawing them.
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useStore } from 'react-redux';
import { getUuid } from '../../kit/foundation/base/ids.ts';
import { useStoreSelector } from '../store/hooks.ts';
import { setOrientation, setViewport } from '../store/slices/view.ts';
import type { StoreState } from '../store/state.ts';
import { useAppContext } from './app-context.tsx';
import { isDialogOpen, onDialogsChanged } from './open-dialogs.ts';

/** Gives the installation its id, once and for good. */
export function useInstallationId(): void {
  const { preferences, savePreference } = useAppContext();
  const { appInstallationId } = preferences;

  useEffect(() => {
    if (!appInstallationId) savePreference({ appInstallationId: getUuid() });
  }, [appInstallationId, savePreference]);
}

/** Remembers the brand of the project last signed in to. */
export function useBrandMemory(): void {
  const { saveBrand } = useAppContext();
  const brandId = useStoreSelector(({ projectConfig }) => projectConfig?.projectStyle?.id);

  useEffect(() => saveBrand(brandId), [brandId, saveBrand]);
}

/**
 * Keeps the size and the orientation of the window in the store. As long as a dialog is open, the screen
 * below it stays as it is: the other layout has other buttons, and a dialog goes with the one that has
 * opened it.
 */
export function useViewport(): void {
  const { dispatch, getState } = useStore<StoreState>();

  useEffect(() => {
    const update = () => {
      if (isDialogOpen() || isKeyboardOpening(getState().view)) return;
      dispatch(setViewport({ width: window.innerWidth, height: window.innerHeight }));
      // Some phones don't tell.
      const orientation = window.screen.orientation?.type;
      if (orientation) dispatch(setOrientation(orientation));
    };
    update();
    const stopWaiting = onDialogsChanged(update);
    window.addEventListener('resize', update);
    window.addEventListener('orientationchange', update);
    return () => {
      stopWaiting();
      window.removeEventListener('resize', update);
      window.removeEventListener('orientationchange', update);
    };
  }, [dispatch, getState]);
}

/**
 * The keyboard of a tablet takes half of its height. Another layout for what is left would take away the
 * field that it has opened for.
 */
function isKeyboardOpening({ width, height = 0 }: StoreState['view']): boolean {
  const isTyping = document.activeElement?.matches(
    'textarea, input:not([type="checkbox"], [type="radio"])',
  );
  return Boolean(isTyping) && window.innerWidth === width && window.innerHeight < height;
}

/** Names the page after the brand, and gives it the brand's icon. */
export function usePageTitle(): void {
  const { brandNameTrl, favicon } = useAppContext().brandConfig;
  const { t } = useTranslation();
  const title = t(brandNameTrl);

  useEffect(() => {
    document.title = title;
    document.getElementById('faviconLinkTag')?.setAttribute('href', favicon);
  }, [title, favicon]);
}

import { createContext, type ReactNode, useCallback, useContext, useMemo, useState } from 'react';
import { chooseBrandConfig } from '../brand/choose-brand.ts';
import { useMeasurementConfig } from '../domain/measurements.ts';
import { usePageVisibility } from '../hooks.ts';
import { useAssetStore } from '../service/use-asset-store.ts';
import { useInAppUpdateCheck } from '../service/use-in-app-update-check.ts';
import { useCurrentAssetAndPosition } from './current-asset.ts';
import { useDeepLinks } from './deep-links.ts';
import { useDismissedMessages } from './dismissed-messages.ts';
import { useGettingStarted } from './getting-started.ts';
import { useLayoutHeights } from './layout-heights.ts';
import { useOnlineStatus } from './online-status.ts';
import { useOverlayManager } from './overlays.ts';
import { type SavePreference, usePreferences } from './preferences.ts';
import { useFeatureFlags } from './use-feature-flags.ts';
import { useUserSettings } from './user-settings.ts';

/** Loads a long list page by page, as far as the user looks. */
export interface ListLoader {
  fetchMore: () => Promise<void>;
  canFetchMore: boolean;
  isLoading: boolean;
  /** Only looks for news: what is shown, be it that there is nothing, stays in view meanwhile. */
  isRefreshing?: boolean;
  hasMore: boolean;
  /** More than one page: it is refreshed less often. */
  isHighVolume: boolean;
  /** Asks again for what could not be loaded. */
  retry?: () => void;
}

export type AppContext = ReturnType<typeof useAppContextValue>;

const Context = createContext({} as AppContext);

/** What every screen may read and is kept by no store: settings, brand, sizes, shared switches. */
export const useAppContext = (): AppContext => useContext(Context);

export function AppContextProvider({ children }: { children: ReactNode }) {
  return <Context value={useAppContextValue()}>{children}</Context>;
}

function useAppContextValue() {
  const { preferences, savePreference } = usePreferences();
  const { userPreferences, saveUserPreferences } = useUserSettings();
  const pageVisibility = usePageVisibility();
  const assetsSlice = useAssetStore();
  const brand = useBrand(savePreference);
  return useStableRecord({
    ...useFeatureFlags(),
    preferences,
    savePreference,
    userPreferences,
    saveUserPreferences,
    ...useMeasurementConfig(userPreferences),
    ...brand,
    ...useLayoutHeights(brand.brandConfig),
    online: useOnlineStatus(),
    pageVisibility,
    inAppUpdateContext: useInAppUpdateCheck(pageVisibility),
    deepLinking: useDeepLinks(),
    dontShowAnymore: useDismissedMessages(),
    overlayManager: useOverlayManager(),
    showGettingStarted: useGettingStarted(preferences, savePreference),
    assetsSlice,
    currentVirtualAsset: useCurrentAssetAndPosition(),
    ...useAssetLoaders(),
    ...useSharedSwitches(),
  });
}

/** The same record until one of its fields changes, so that readers render only then. */
function useStableRecord<Fields extends object>(fields: Fields): Fields {
  // biome-ignore lint/correctness/useExhaustiveDependencies: the fields are what counts
  return useMemo(() => fields, Object.values(fields));
}

/** Without a brand's id it is the fallback, which names no brand on screen. */
function useBrand(savePreference: SavePreference) {
  const [brandConfig, setBrandConfig] = useState(() => chooseBrandConfig());
  return {
    brandConfig,
    setBrand: useCallback((brandId?: string) => setBrandConfig(chooseBrandConfig(brandId)), []),
    /** For the next start of the program. */
    saveBrand: useCallback(
      (brandId?: string) => savePreference({ lastBrand: brandId }),
      [savePreference],
    ),
  };
}

/** The layout starts the loaders, the lists go on with them. */
function useAssetLoaders() {
  const [listAssetsV2, setListAssetsV2] = useState<ListLoader>();
  const [listAssetsSearch, setListAssetsSearch] = useState<ListLoader>();
  return {
    listAssetsV2,
    setListAssetsV2,
    listAssetsSearch,
    setListAssetsSearch,
  };
}

/** What one part of the page opens or notes, and another part shows. */
function useSharedSwitches() {
  const [showSupportModal, setShowSupportModal] = useState(false);
  const [showSettingsModal, setShowSettingsModal] = useState(false);
  const [selectSiteOpen, setSelectSiteOpen] = useState(false);
  const [allowToShowInAppUpdate, setAllowToShowInAppUpdate] = useState(false);
  /** When the not-found page was last seen, in ms. */
  const [lastNotFound, setLastNotFound] = useState(0);
  /** Until its page has reported how the notification was followed. */
  const [positionIdFromNotification, setPositionIdFromNotification] = useState<string>();
  return {
    showSupportModal,
    setShowSupportModal,
    showSettingsModal,
    setShowSettingsModal,
    selectSiteOpen,
    setSelectSiteOpen,
    allowToShowInAppUpdate,
    setAllowToShowInAppUpdate,
    lastNotFound,
    setLastNotFound,
    positionIdFromNotification,
    setPositionIdFromNotification,
  };
}

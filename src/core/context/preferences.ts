import { useCallback, useEffect, useRef, useState } from 'react';

const StorageKey = 'preferences';

/** What this installation remembers, whoever uses it and whatever the project. */
export interface Preferences {
  sendLogsTimestamp: number;
  /** Tells installations apart in the log. */
  appInstallationId: string;
  /** Shows the getting-started guide also to those who may not do its steps. */
  forceGettingStarted: boolean;
  showGettingStartedDesktop: boolean;
  /** The recommended version that the user declined. */
  inAppUpdateSkippedVersion?: string;
  /** The version that the user went to install. */
  inAppUpdateTargetVersion?: string;
  showSensorScanInstruction: boolean;
  hideEmulationBanner?: boolean;
  /** Lines, or else points, in the chart of the total vibration and in that of the single axes. */
  showLinePlotML: boolean;
  showLinePlotISO: boolean;
  /** The brand of the project last signed in to. */
  lastBrand?: string;
  hideProjectInfo: boolean;
  /** The side navigation on a desktop. */
  navigationOpen: boolean;
}

const DefaultPreferences: Preferences = {
  sendLogsTimestamp: 0,
  appInstallationId: '',
  forceGettingStarted: false,
  showGettingStartedDesktop: true,
  showSensorScanInstruction: true,
  showLinePlotML: true,
  showLinePlotISO: true,
  hideProjectInfo: false,
  navigationOpen: true,
};

export type SavePreference = (change: Partial<Preferences>) => void;

export function usePreferences(): { preferences: Preferences; savePreference: SavePreference } {
  const [preferences, setPreferences] = useState(loadPreferences);
  const latest = useRef(preferences);

  // Written at once: some callers leave or reload the page next. Another tab may have written, too.
  const savePreference = useCallback((change: Partial<Preferences>) => {
    latest.current = { ...latest.current, ...readPreferences(), ...change };
    storePreferences(latest.current);
    setPreferences(latest.current);
  }, []);

  useEffect(() => storePreferences(latest.current), []);

  return { preferences, savePreference };
}

const loadPreferences = (): Preferences => ({ ...DefaultPreferences, ...readPreferences() });

function readPreferences(): Partial<Preferences> {
  try {
    return JSON.parse(localStorage.getItem(StorageKey) ?? '{}');
  } catch (error) {
    console.error(error);
    return {};
  }
}

function storePreferences(preferences: Preferences): void {
  try {
    localStorage.setItem(StorageKey, JSON.stringify(preferences));
  } catch (error) {
    console.error(error);
  }
}

export const AppConfig = {
  /** In ms: how long a call to the service may take. */
  timeOut: 10_000,
  /** In ms: how long a short message stays. */
  alertDuration: { default: 3000, info: 5000, success: 5000, warning: 3000, error: 5000 },
  /** The bell shows "99+" above it. */
  maxBellNotifications: 99,
};

/** As the count of a text it picks the plural: "Assets" for a list of them. */
export const PluralTitleCount = 20;

/** A project holds no more asset classes than this. */
export const LargeListThreshold = 25;

export const ListRefreshIntervalMs = 30_000;

/** For lists of more than one page, and the project's locations. */
export const HighVolumeRefreshIntervalMs = 3_600_000;

/** Names the site that a project's first asset brings with it. */
export const DefaultSiteName = 'Site 1';

/** The element that scrolls the page. */
export const MainLayoutId = 'main-layout';

/** How the phone answers during work with a sensor, in ms: vibrate, pause, vibrate ... */
export const VibrationPatterns = {
  patternError: [100, 100, 100, 100, 100, 100],
  patternSuccess: 500,
};

// Switches for features under development and for testing. Opening a route with `?apiv2=1` sets one
// for this installation, `?apiv2=0` takes it away again.

/** In the order in which an address is searched for them. */
const FeatureFlagNames = [
  'platform',
  'failSensorCommissioningAtStep',
  'listAssetsRework',
  'sensorFrequencyMode',
  'assetMovement',
  'apiv2',
  'assetSearch',
  'gwErrorLogs',
  'isoUnmute',
] as const;
export type FeatureFlagName = (typeof FeatureFlagNames)[number];

/** A flag is on when its text is not empty. */
type FeatureFlags = Partial<Record<FeatureFlagName, string>>;

const StorageKey = 'featureFlags';

let currentFlags = loadFeatureFlags();

export function isFeatureFlagEnabled(name: FeatureFlagName): boolean {
  return Boolean(currentFlags[name]);
}

export function getFeatureFlagValue(name: FeatureFlagName): string | undefined {
  return currentFlags[name];
}

export function loadFeatureFlags(): FeatureFlags {
  try {
    const stored = JSON.parse(globalThis.localStorage?.getItem(StorageKey) ?? '{}');
    return typeof stored === 'object' && stored !== null ? stored : {};
  } catch (error) {
    console.error(error);
    return {};
  }
}

export function saveFeatureFlags(flags: FeatureFlags): void {
  currentFlags = flags;
  try {
    localStorage.setItem(StorageKey, JSON.stringify(flags));
  } catch (error) {
    console.error(error);
  }
}

/** The flags after an address was opened: the same record when its query changes none of them. */
export function applyFlagQuery(flags: FeatureFlags, query: string): FeatureFlags {
  const parameters = parseFlagQuery(query);
  const changed = { ...flags };
  for (const name of FeatureFlagNames) {
    const [value, ...others] = parameters.get(name) ?? [flags[name]];
    if (value === undefined || value === '0' || others.length > 0) delete changed[name];
    else changed[name] = value;
  }
  return FeatureFlagNames.some((name) => changed[name] !== flags[name]) ? changed : flags;
}

/** Unlike the browser's own parser it tells "?apiv2", which removes the flag, from "?apiv2=". */
function parseFlagQuery(query: string): Map<string, (string | undefined)[]> {
  const parameters = new Map<string, (string | undefined)[]>();
  for (const piece of query.replace(/^\?/, '').split('&')) {
    const [[name, value] = ['', '']] = new URLSearchParams(piece);
    const values = parameters.get(name) ?? [];
    parameters.set(name, [...values, piece.includes('=') ? value : undefined]);
  }
  return parameters;
}

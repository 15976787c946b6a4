// Everything that a deployment sets, except help links (src/i18n/help-links.ts) and the telemetry
// service's hosts (src/telemetry/hosts.ts). To point a build at a real service, edit these files and
// run `npm run build`; the page's security policy lets the program talk to the hosts named there only.

/** The version that the program reports, and that updates are measured against. */
export const appVersion = '1.0.5380.0';

export interface Region {
  /** Base address of the monitoring service's data API. */
  api: string;
  /** Base address of the sign-in proxy. */
  proxy: string;
}

export interface Stage {
  /** Host of the web app and of its update policy. */
  app: string;
  /** Takes log events from before there is a session; without it none are sent. */
  log?: string;
  regions: Record<string, Region>;
}

const emulated: Stage = {
  app: '/',
  regions: { eu: { api: '/emulator/api', proxy: '/emulator/proxy' } },
};

/** An address that begins with "/" lies under the page's own origin. */
export const stages: Record<string, Stage> = {
  mock: emulated,
  local: { ...emulated, log: '/emulator' },
  prod: {
    app: 'https://app.kelvaron.example',
    log: 'https://log.kelvaron.example',
    regions: {
      eu: {
        api: 'https://api.eu.kelvaron.example',
        proxy: 'https://signin.eu.kelvaron.example',
      },
      us: {
        api: 'https://api.us.kelvaron.example',
        proxy: 'https://signin.us.kelvaron.example',
      },
    },
  },
};

/** Stage and region come from links that anyone can write: they only ever choose an entry here. */
export function findStage(stage: string): Stage | undefined {
  return Object.hasOwn(stages, stage) ? stages[stage] : undefined;
}

export function findRegion(stage: string, region: string): Region | undefined {
  const regions = findStage(stage)?.regions;
  return regions && Object.hasOwn(regions, region) ? regions[region] : undefined;
}

/** Switches for builds made by hand; a shipped build leaves them off. */
export const buildSwitches = {
  /** A build from outside the release pipeline sends its log events instead of printing them. */
  ENABLE_LOGS_FOR_CUSTOM_BUILD: false,
  /** Screens load once, when they open, and not again by themselves. */
  DISABLE_AUTO_REFRESH: false,
  /** The service's records are not kept from one start to the next. */
  DISABLE_CACHE: false,
};

/** Addresses of the page itself, for where a build needs them in full. */
const pageAddress = globalThis.location?.href ?? 'http://localhost/';

/**
 * Where people open the program in a browser; project links begin with it. A phone app for a real
 * service needs the full address here, such as "https://app.kelvaron.example/".
 */
export const appAddress = new URL('/', pageAddress).href;

/**
 * Leads into the phone app, when it is there. Identity providers may return to this address or to the
 * one above, and to no other.
 */
export const signInAddress = new URL('/emulator/android/', pageAddress).href;

/** The id by which a project names the partner's brand. */
export const PartnerBrandId = '5b0d6a1e-7c39-4f52-9a84-d21f06c8e3b7';

export interface AppStoreLinks {
  android: string;
  ios: string;
}

/** The store pages of the phone app, for each brand. */
export const appStoreLinks = {
  kelvaron: {
    android: 'https://play.google.com/store/apps/details?id=example.kelvaron.app',
    ios: 'https://apps.apple.com/app/kelvaron/id0000000001',
  },
  dwo: {
    android: 'https://play.google.com/store/apps/details?id=example.dwo.brevan',
    ios: 'https://apps.apple.com/app/brevan/id0000000002',
  },
} satisfies Record<string, AppStoreLinks>;

/** The maker's notice about recalled sensors, for customers and for stages within the house. */
export const recallDocuments = {
  public: 'https://www.kelvaron.example/recall/ex-sensors.pdf',
  internal: 'https://intern.kelvaron.example/recall/ex-sensors.pdf',
};

/** The service's own asset classes, by the vibration class that each stands for. */
export const standardAssetClassIds = {
  UNKNOWN: '4c7779b5-9b9f-489f-afe0-287b23fa0c0a',
  CLASS1: '21ca1caa-670c-483b-ba65-99ae44655f0b',
  CLASS2: '50bec9ff-602d-4125-8b18-b0dbf5ecb6da',
  CLASS3: 'bc2176e7-fd6e-4684-8a10-6370073d3f5f',
  CLASS4: '8f2bd746-5200-453d-857a-b8699be0958b',
  FAN_BV2: 'bbbaa86b-0971-41f0-ad19-6889982a4e2d',
};

/** The region of the emulated project, when it is opened by its code. */
export const defaultRegion = 'eu';

/** Where the telemetry service of this deployment is. */
export const telemetryRegion = 'eu';

interface TelemetryHost {
  /** The monitor that the reports belong to. */
  monitorId: string;
  /** Pages report without a user's sign-in: by an anonymous identity of this pool, in this role. */
  identityPoolId: string;
  guestRoleArn: string;
}

const betaTelemetry: TelemetryHost = {
  monitorId: '6f0c1d52-3f0e-4b0a-9f57-0a3f5d1c7e21',
  identityPoolId: 'eu:0d9d7f0b-52a6-4c57-8a7e-3b8f1f6c2a10',
  guestRoleArn: 'role/kelvaron-beta-telemetry',
};

/** The hosts whose pages report telemetry. The phone's shell serves the program from "localhost". */
export const TelemetryHostConfigs: Record<string, TelemetryHost> = {
  localhost: betaTelemetry,
  'beta.kelvaron.example': betaTelemetry,
  'gamma.kelvaron.example': {
    monitorId: 'b5b6a2c8-1f3c-4b8e-8d0e-64c2a9e7f013',
    identityPoolId: 'eu:7a1e4c66-9b0d-4e6f-b1f3-5c2d8e9a0b47',
    guestRoleArn: 'role/kelvaron-gamma-telemetry',
  },
  'app.kelvaron.example': {
    monitorId: 'e8d7c1b4-0a52-4f3b-9c66-12f4b7a5d9c8',
    identityPoolId: 'eu:c4f2b8a1-6d3e-4a70-9e15-8b7c0d1e2f36',
    guestRoleArn: 'role/kelvaron-telemetry',
  },
};

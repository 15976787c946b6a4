// Everything that a deployment sets, except help links (src/i18n/help-links.ts). To point a build at
// a real service, edit this file and run `npm run build`; the page's security policy lets the program
// talk to the hosts named here only.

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
};

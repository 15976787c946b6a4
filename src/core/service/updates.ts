/*
 * Decides whether the running program must or should be updated, from a static JSON file on the
 * host of a stage. `checkForAppUpdate` lets custom builds go before any request, then compares the
 * running version with the two that the file names for this platform. An unknown stage or a failed
 * request rejects, so callers have to catch.
 */
import { findStage } from '../../settings.ts';
import { AppConfig } from '../domain/app-config.ts';
import { getPlatform, getShortAppVersion, isCustomBuild } from '../platform/platform.ts';
import { defaultHttpClient, sendHttpRequest } from './http.ts';
import { compareVersions } from './update-versions.ts';

interface PlatformUpdateInfo {
  /** Older versions are asked to update. */
  recommended: string;
  /** Older versions must update. */
  mandatory: string;
}

interface StaticConfig {
  updates: Partial<Record<ReturnType<typeof getPlatform>, PlatformUpdateInfo>>;
}

interface InAppUpdateState {
  newVersion?: string;
  /** At most one of the two is set. */
  isMandatoryUpdateRequired: boolean;
  isRecommendedUpdateRequired: boolean;
}

/**
 * One shared object, which must not be changed. Handing out the same one lets a React state that
 * already holds it skip a render.
 */
export const NoUpdate: InAppUpdateState = {
  isMandatoryUpdateRequired: false,
  isRecommendedUpdateRequired: false,
};

export async function checkForAppUpdate(stage?: string): Promise<InAppUpdateState> {
  if (isCustomBuild()) {
    console.log('This is a custom build, thus we skip the in app update feature.');
    return NoUpdate;
  }
  const running = getShortAppVersion();
  const info = await fetchPlatformUpdateInfo(stage);
  if (!running || !info) return NoUpdate;
  const { mandatory, recommended } = info;
  // Mandatory goes first, so it wins when both versions are newer: 1.0.5380 against 1.0.10000 and
  // 1.0.20000 gives `newVersion` 1.0.10000.
  if (compareVersions(running, mandatory) < 0) {
    return { ...NoUpdate, isMandatoryUpdateRequired: true, newVersion: mandatory };
  }
  // A recommended `0.0.0` asks nobody, as no version is below it.
  if (compareVersions(running, recommended) < 0) {
    return { ...NoUpdate, isRecommendedUpdateRequired: true, newVersion: recommended };
  }
  return NoUpdate;
}

async function fetchPlatformUpdateInfo(stage?: string): Promise<PlatformUpdateInfo | undefined> {
  const { updates } = await fetchStaticConfig(stage);
  return updates[getPlatform()];
}

async function fetchStaticConfig(stage = 'prod'): Promise<StaticConfig> {
  const hosts = findStage(stage);
  if (!hosts) throw new Error(`The stage "${stage}" has no settings.`);
  const { data } = await sendHttpRequest<StaticConfig>(
    defaultHttpClient,
    'get',
    '/static-config.json',
    undefined,
    {
      baseURL: hosts.app,
      timeout: AppConfig.timeOut,
      headers: {
        Accept: 'application/json',
        'Content-Type': 'application/json',
        'Content-Encoding': 'hxq-1.0',
      },
    },
  );
  return data;
}

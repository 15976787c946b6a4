/*
 * Gathers where a log event comes from: the project out of the store, the installation id out of
 * local storage, the device out of `globalThis.deviceInfo`, and the app's version. The store is
 * awaited first, and the rest is read afresh on each call. An unknown device or unreadable
 * preferences leave their fields undefined.
 */
import type { UserConfig } from '../domain/projects.ts';
import { getAppVersion, getAppVersionNumber } from '../platform/platform.ts';
import { getStore } from '../store/store.ts';

/** Where an event comes from. Nothing of the device is known in a desktop browser. */
export interface DeviceInfo extends Partial<Omit<UserConfig, 'projectId'>> {
  appInstallationId?: string;
  shellVersion?: string;
  deviceManufacturer?: string;
  deviceModel?: string;
  devicePlatform?: string;
  devicePlatformVersion?: string;
  appVersion: string;
  versionNumber: number;
  appType: 'dynamic';
  userAgent: string;
}

export async function getLogContext(): Promise<DeviceInfo> {
  const store = await getStore();
  const { qorAccountId, projectName, stage, region } = store.getState().userConfig;
  return {
    appInstallationId: readInstallationId(),
    qorAccountId,
    projectName,
    stage,
    region,
    ...readDevice(),
    appVersion: getAppVersion(4) || '0.0.0.0',
    versionNumber: getAppVersionNumber(),
    appType: 'dynamic',
    userAgent: navigator.userAgent,
  };
}

function readDevice() {
  const device = globalThis.deviceInfo;
  return {
    shellVersion: device?.shellVersion,
    deviceManufacturer: device?.manufacturer,
    deviceModel: device?.model,
    devicePlatform: device?.platform,
    devicePlatformVersion: device?.version,
  };
}

function readInstallationId(): string | undefined {
  try {
    // Without stored preferences an empty object is parsed, which gives undefined and no warning.
    // Broken JSON throws, and costs the event only its id.
    return JSON.parse(localStorage.getItem('preferences') ?? '{}').appInstallationId;
  } catch (error) {
    console.warn('Failed to get appInstallationId', error);
    return undefined;
  }
}

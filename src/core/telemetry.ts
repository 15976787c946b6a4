import { useEffect } from 'react';
import { TelemetryHostConfigs, telemetryRegion } from '../settings.ts';
import type { TelemetryClient } from '../telemetry/client.ts';
import type { TelemetrySettings } from '../telemetry/config.ts';
import { getAppVersion } from './platform/platform.ts';

const commonSettings = {
  sessionSampleRate: 0.1,
  telemetries: ['performance', 'errors', 'http'],
  allowCookies: false,
  enableNyvel: true,
  // Screens say which page they are: an address holds names of the plant.
  disableAutoPageView: true,
} satisfies TelemetrySettings;

/** Measures how the program behaves for its users; only where the deployment wants that. */
export let appTelemetryClient: TelemetryClient | undefined;

/**
 * Called once, before there is a screen. The phone's shell serves the program from "localhost"; a
 * development server is there, too, but at a port, and reports nothing.
 */
export async function startTelemetry(host = window.location.host): Promise<void> {
  const settings = Object.hasOwn(TelemetryHostConfigs, host)
    ? TelemetryHostConfigs[host]
    : undefined;
  if (!settings) return;
  const { monitorId, ...credentials } = settings;
  try {
    const { TelemetryClient } = await import('../telemetry/client.ts');
    appTelemetryClient = new TelemetryClient(
      monitorId,
      getAppVersion(4) || '0.0.0.0',
      telemetryRegion,
      { ...commonSettings, ...credentials },
    );
  } catch (error) {
    console.error('There is no telemetry', (error as Error).message);
  }
}

/** Tells that the page is shown; not while its id is empty. */
export function useRecordPageView(pageId: string): void {
  useEffect(() => {
    if (pageId) appTelemetryClient?.recordPageView(pageId);
  }, [pageId]);
}

import { getUuid } from '../../kit/foundation/base/ids.ts';
import { buildSwitches, findStage } from '../../settings.ts';
import { AppConfig } from '../domain/app-config.ts';
import { isCustomBuild } from '../platform/platform.ts';
import { getApiErrorMessage } from '../service/errors.ts';
import { createApiRequest } from '../service/execute.ts';
import { defaultHttpClient, JsonHeaders, sendHttpRequest } from '../service/http.ts';
import { ApiTargets } from '../service/targets.ts';
import { type DeviceInfo, getLogContext } from './context.ts';

interface LogEntry {
  severity: 'DEBUG' | 'ERROR';
  message: string;
  /** The name of the event. */
  occasion: string;
  reason?: string;
  /** What it concerns: a location, an asset, a position or the origin of a notification. */
  path?: string | object;
  /** Of the gateway or sensor concerned. */
  physicalId?: string;
  parameters?: object;
}

/** Sends an event of the ordinary course, whose message says no more than its name. */
export function logOccasion(
  occasion: string,
  details: Partial<Omit<LogEntry, 'severity' | 'occasion'>> = {},
): Promise<void> {
  return sendAppLogEntry({ severity: 'DEBUG', message: occasion, occasion, ...details });
}

/** Sends one event of a signed-in session. Never fails: logging must not disturb who logs. */
export async function sendAppLogEntry(entry: LogEntry): Promise<void> {
  try {
    const device = await getLogContext();
    const { appInstallationId, qorAccountId, projectName } = device;
    const { versionNumber, appType, userAgent } = device;
    const payload = {
      ...entry,
      appInstallationId,
      qorAccountId,
      projectName,
      parameters: { versionNumber, appType, userAgent, ...entry.parameters },
    };
    const Context = toLogContext(device);
    const LogEventList = [
      makeLogEvent({ EventType: 'APP_LOG_ENTRY', EventPayload: JSON.stringify(payload) }),
    ];
    if (isLogSendingDisabled()) {
      console.log('Events are not sent by default for custom builds.');
      console.log('Context: ', JSON.stringify(Context));
      console.log('LogEvents: ', JSON.stringify(LogEventList));
      return;
    }
    await createApiRequest({
      target: ApiTargets.BATCH_CREATE_LOG_EVENT,
      body: { Context, LogEventList },
      isBackground: true,
    }).doRequest();
  } catch (error) {
    reportFailure(error);
  }
}

/** Sends one event from before there is a session. Never fails either. */
export async function sendUnauthenticatedLogEvent(event: {
  type: string;
  params: object;
}): Promise<void> {
  try {
    const { stage, ...context } = await getLogContext();
    const message = { ...event, context };
    if (isLogSendingDisabled()) {
      console.log('Events are not sent by default for custom builds.', JSON.stringify(message));
      return;
    }
    if (stage === 'mock') return;
    const hosts = findStage(stage || 'prod');
    if (!hosts) throw new Error(`The stage "${stage}" has no settings.`);
    if (!hosts.log) return;
    const config = { baseURL: hosts.log, timeout: AppConfig.timeOut, headers: JsonHeaders };
    await sendHttpRequest(defaultHttpClient, 'post', '/log', { message }, config);
  } catch (error) {
    reportFailure(error);
  }
}

function makeLogEvent(event: { EventType: string; EventPayload: string }) {
  return { EventId: getUuid(), Timestamp: Date.now(), ...event };
}

function toLogContext(device: DeviceInfo) {
  return {
    AppVersion: device.appVersion,
    ShellVersion: device.shellVersion,
    DeviceManufacturer: device.deviceManufacturer,
    DeviceModel: device.deviceModel,
    DevicePlatform: device.devicePlatform,
    DevicePlatformVersion: device.devicePlatformVersion,
  };
}

/** Builds from outside the release pipeline print their events. */
function isLogSendingDisabled(): boolean {
  return isCustomBuild() && !buildSwitches.ENABLE_LOGS_FOR_CUSTOM_BUILD;
}

function reportFailure(error: unknown) {
  console.warn('Failed to send a log message.', getApiErrorMessage(error));
}

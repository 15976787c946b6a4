/*
 * Runs the log functions against a test service that records requests, and checks what would reach
 * the real one. Events of a session go to `/v1/BatchCreateLogEvent` with the session's token,
 * while those of the sign-in go to `/log` without it. Before each test the preferences, the answer
 * and the session are set up again. The globals that describe platform, device and build are
 * cleared after it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createTestService } from '../service/testing.ts';
import { updateUserConfig } from '../store/slices/user-config.ts';
import { logAppCrash } from './app-crash.ts';
import { logGatewayCommissioningDetails, logGatewayCommissioningStage } from './gateway-events.ts';
import { sendAppLogEntry } from './send.ts';
import { logSignInFailed } from './sign-in-events.ts';

const service = await createTestService();
/**
 * Taken out once, so all tests read the same array; those that expect an exact list rely on it
 * being empty when they start.
 */
const { store, requests } = service;

beforeEach(() => {
  // One test overwrites this with broken JSON, so it has to be written anew each time.
  localStorage.setItem('preferences', '{"appInstallationId":"installation"}');
  service.answerWith(() => ({}));
  service.signIn();
});
// A value left behind would change the device, the platform or the kind of build that the next
// test sees.
afterEach(() => {
  globalThis.kelvaron = undefined;
  globalThis.nativeShell = undefined;
  globalThis.deviceInfo = undefined;
});

interface LogBody {
  Context: object;
  /**
   * `EventPayload` is itself a JSON text within the body and needs a parse of its own.
   */
  LogEventList: { EventId: string; EventType: string; EventPayload: string }[];
}
/** The events of all calls, in their order. */
const payloads = () =>
  requests
    .flatMap(({ body }) => (body as LogBody).LogEventList)
    .map(({ EventPayload }) => JSON.parse(EventPayload));

test('an event of a session says what happened, where and with which app', async () => {
  globalThis.deviceInfo = {
    manufacturer: 'Maker',
    model: 'M1',
    platform: 'Android',
    version: '14',
    shellVersion: '7.0',
  };
  // The caller gives no reason; `ANY_ERROR` below comes from the failed stage itself.
  await logGatewayCommissioningStage({
    stage: 'GW_COMMISSIONING_FAILED',
    locationId: '//plant',
    physicalId: 'g1',
    networkRetries: 2,
  });
  // Only the named fields are compared. The id differs from event to event, so just its form is
  // checked, that of a version 4 UUID.
  expect(requests).toMatchObject([
    {
      path: '/v1/BatchCreateLogEvent',
      headers: { 'x-hxq-session-token': 'token-1' },
      body: {
        Context: {
          AppVersion: '1.0.5380.0',
          ShellVersion: '7.0',
          DeviceManufacturer: 'Maker',
          DeviceModel: 'M1',
          DevicePlatform: 'Android',
          DevicePlatformVersion: '14',
        },
        LogEventList: [
          {
            EventId: expect.stringMatching(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-/),
            EventType: 'APP_LOG_ENTRY',
          },
        ],
      },
    },
  ]);
  // Compared in full, so a field added to the entry fails here. The device's maker and model stand
  // in the `Context` alone and are not repeated in the payload.
  expect(payloads()).toEqual([
    {
      severity: 'DEBUG',
      message: 'GW_COMMISSIONING_FAILED',
      occasion: 'GW_COMMISSIONING_FAILED',
      reason: 'ANY_ERROR',
      path: '//plant',
      physicalId: 'g1',
      appInstallationId: 'installation',
      qorAccountId: '1',
      projectName: 'North',
      parameters: {
        versionNumber: 100005380,
        appType: 'dynamic',
        userAgent: navigator.userAgent,
        networkRetries: 2,
      },
    },
  ]);
});

test('some events carry a message or parameters of their own', async () => {
  await logGatewayCommissioningDetails({ reason: 'GW_TRACER_CONTENT', context: '0A 0B' });
  // Without a stack trace the message is an empty text, not the occasion, because `logAppCrash`
  // sets that default itself.
  await logAppCrash({ otherError: '"thrown"' });
  // A parameter of the event wins over the value of the same name from the log context.
  await sendAppLogEntry({
    severity: 'DEBUG',
    message: 'm',
    occasion: 'o',
    parameters: { userAgent: 'own' },
  });
  expect(payloads()).toMatchObject([
    { occasion: 'GW_COMMISSIONING_DETAILS', message: '0A 0B', reason: 'GW_TRACER_CONTENT' },
    {
      occasion: 'APP_CRASH',
      severity: 'ERROR',
      message: '',
      parameters: { otherError: '"thrown"' },
    },
    { parameters: { userAgent: 'own' } },
  ]);
});

test('an event of the sign-in goes without a session, and names its platform', async () => {
  await logSignInFailed({ stage: 'OIDC_ERROR', oidc_error_response: 'access_denied' });
  // With a native shell present, the event's type loses its `_WEB` ending.
  globalThis.nativeShell = { platformId: 'ios', exec: () => {} };
  await logSignInFailed({ stage: 'BROWSER_FAILURE' });
  expect(requests.map(({ path }) => path)).toEqual(['/log', '/log']);
  // The header names are joined into one text, so one check covers any name that contains the
  // prefix.
  expect(Object.keys(requests[0]?.headers ?? {}).join()).not.toContain('x-hxq');
  const [web, phone] = requests.map(({ body }) => body as { message: Record<string, object> });
  expect(web?.message).toMatchObject({
    type: 'SIGN_IN_FAILED_WEB',
    params: { stage: 'OIDC_ERROR', oidc_error_response: 'access_denied' },
    context: { appInstallationId: 'installation', region: 'eu' },
  });
  // The project's stage is kept out of the context; `params.stage` is something else, the step at
  // which the sign-in failed.
  expect(web?.message.context).not.toHaveProperty('stage');
  expect(phone?.message.type).toBe('SIGN_IN_FAILED');
});

test('the demo project logs no sign-ins', async () => {
  const print = vi.spyOn(console, 'warn');
  const demo = { qorAccountId: '1', projectId: 'p', projectName: 'Demo', region: 'eu' };
  store.dispatch(updateUserConfig({ ...demo, stage: 'mock' }));
  await logSignInFailed({ stage: 'OIDC_ERROR' });
  expect(requests).toEqual([]);
  // A failed send prints a warning, so silence shows that none was even tried.
  expect(print).not.toHaveBeenCalled();
});

test('a build made by hand prints its events instead', async () => {
  const print = vi.spyOn(console, 'log').mockReturnValue();
  // An overridden version is what marks a build as made by hand here.
  globalThis.kelvaron = { overriddenAppVersion: '1.0.0.0' };
  await logGatewayCommissioningStage({ stage: 'GW_COMMISSIONING_STARTED' });
  await logSignInFailed({ stage: 'OIDC_ERROR' });
  expect(requests).toEqual([]);
  // Joining turns a plain object into "[object Object]", so the names below are found only if the
  // events are printed as text.
  const printed = print.mock.calls.join();
  expect(printed).toContain('Events are not sent by default for custom builds.');
  expect(printed).toContain('GW_COMMISSIONING_STARTED');
  expect(printed).toContain('SIGN_IN_FAILED');
});

test('no failure reaches who logs, nor does a broken preference keep an event back', async () => {
  const print = vi.spyOn(console, 'warn').mockReturnValue();
  localStorage.setItem('preferences', '{broken');
  service.answerWith(() => ({ status: 500 }));
  // Awaited without a catch, so a rejection caused by the status 500 would fail the test.
  await logGatewayCommissioningStage({ stage: 'GW_COMMISSIONING_STARTED' });
  // Read before the sign-in event is logged: `payloads` expects a `LogEventList` in every recorded
  // body, and a body for `/log` carries a `message` instead.
  expect(payloads()[0]).not.toHaveProperty('appInstallationId');
  await logSignInFailed({ stage: 'OIDC_ERROR' });
  // One request for each event: a failed one is not sent again.
  expect(requests).toHaveLength(2);
  // Each event warns twice, in this order, since its context is gathered before it is sent.
  expect(print.mock.calls.map(([text]) => text)).toEqual([
    'Failed to get appInstallationId',
    'Failed to send a log message.',
    'Failed to get appInstallationId',
    'Failed to send a log message.',
  ]);
});

/*
 * Checks how a phone's push token is fetched and announced to the service of the open project.
 * Each test fakes the native plugins, opens a project through the store and mounts a component
 * that only runs the hook. The results are read from the recorded requests: endpoints for what was
 * announced, events for what was logged. As the requests go out asynchronously, most checks poll.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { renderInApp } from '../../core/context/testing.tsx';
import { createTestService, makeUserConfig } from '../../core/service/testing.ts';
import { removeAlert } from '../../core/store/slices/alerts.ts';
import { updateAuthIdentity } from '../../core/store/slices/identity.ts';
import { updateUserConfig } from '../../core/store/slices/user-config.ts';
import { initTranslations } from '../../i18n/translations.ts';
import { usePushSubscription } from './use-push-notifications.ts';

initTranslations();

const { store, answerWith, requests, sentTo } = await createTestService();

/**
 * Not emptied between tests, so a refresh also calls listeners that earlier tests left behind.
 */
const refreshListeners: ((token: string) => void)[] = [];

function Subscriber() {
  usePushSubscription();
  return null;
}

/**
 * Called again with another name, it switches projects while the component stays mounted.
 */
function openProject(stage: string, projectName = 'North') {
  store.dispatch(updateUserConfig(makeUserConfig(projectName, stage)));
  store.dispatch(updateAuthIdentity({ sessionToken: 'token-1' }));
}

const endpoints = () => sentTo('CreateNotificationEndpoint');

/** The name of each event, with its reason if it has one. */
const events = () =>
  sentTo('BatchCreateLogEvent').map((body) => {
    // Reads only the first entry of a batch, so it relies on each event being sent in a batch of
    // its own.
    const { LogEventList } = body as { LogEventList: { EventPayload: string }[] };
    const { occasion, reason } = JSON.parse(LogEventList[0]?.EventPayload ?? '');
    return reason ?? occasion;
  });

/**
 * The two plugins differ in shape: one returns a promise, the other takes callbacks. Both are fed
 * from the same getToken, so a rejected promise becomes a call of failure on iOS.
 */
function takePhone(platformId: 'android' | 'ios', getToken: () => Promise<string>) {
  vi.stubGlobal('nativeShell', { platformId });
  if (platformId === 'ios') {
    vi.stubGlobal('apnsPlugin', {
      getToken: (success: (token: string) => void, failure: () => void) =>
        getToken().then(success, failure),
    });
  } else {
    vi.stubGlobal('FCM', {
      getToken,
      onTokenRefresh: (listener: (token: string) => void) => refreshListeners.push(listener),
    });
  }
}

beforeEach(() => answerWith(() => ({})));
// Runs after a failed test too, so that neither fake timers nor a faked phone reach the next one.
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

// On Android the channel is FCM; on iOS the stage decides, and of those tried only prod leaves the
// sandbox.
test.each([
  ['android', 'beta', 'FCM'],
  ['ios', 'beta', 'APNS_SANDBOX'],
  ['ios', 'dev', 'APNS_SANDBOX'],
  ['ios', 'prod', 'APNS'],
] as const)('on %s the service of stage %s sends by %s', async (platformId, stage, Channel) => {
  takePhone(platformId, async () => 'phone-1');
  openProject(stage);
  await renderInApp(<Subscriber />);
  await expect.poll(endpoints).toEqual([{ Channel, DeviceToken: 'phone-1' }]);
  await expect.poll(events).toEqual(['TOKEN_REQUESTED', 'TOKEN_ISSUED']);
});

// An empty token still ends with TOKEN_ISSUED, whereas a refusal ends the sequence.
test.each([
  ['an empty token', async () => '', ['TOKEN_REQUESTED', 'TOKEN_EMPTY', 'TOKEN_ISSUED']],
  ['a refusal', () => Promise.reject(new Error()), ['TOKEN_REQUESTED', 'GET_TOKEN_FAILED']],
])('%s is noted, and no endpoint made of it', async (_, getToken, expected) => {
  takePhone('android', getToken);
  openProject('prod');
  await renderInApp(<Subscriber />);
  await expect.poll(events).toEqual(expected);
  // Means something only after the events have arrived; earlier, the list would be empty in any
  // case.
  expect(endpoints()).toEqual([]);
});

test('each project that is opened learns of the phone, and a new token goes to the last one', async () => {
  takePhone('android', async () => 'phone-1');
  openProject('prod');
  await renderInApp(<Subscriber />);
  await expect.poll(endpoints).toHaveLength(1);
  openProject('prod', 'South');
  await expect.poll(endpoints).toHaveLength(2);

  for (const refresh of refreshListeners) refresh('phone-2');
  await expect.poll(endpoints).toHaveLength(3);
  // The context header shows for which project the new token was sent: South, though North was
  // opened first.
  expect(requests.at(-1)).toMatchObject({
    body: { Channel: 'FCM', DeviceToken: 'phone-2' },
    headers: { 'x-hxq-webapp-context': expect.stringContaining('South') },
  });
});

test('a phone that the service did not hear of is named again, and the user hears of it once', async () => {
  // Only these two are faked, so that the test can jump over the waits between attempts while
  // other clocks run on.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  takePhone('android', async () => 'phone-1');
  answerWith(({ path }) => (path.endsWith('CreateNotificationEndpoint') ? { status: 503 } : {}));
  openProject('prod');
  await renderInApp(<Subscriber />);
  await expect.poll(endpoints).toHaveLength(1);
  await expect.poll(() => store.getState().alerts).toHaveLength(1);
  // Taken away, so that a second alert from the next failure would show up in the last check.
  store.dispatch(removeAlert(store.getState().alerts[0]?.key ?? ''));
  await vi.advanceTimersByTimeAsync(30_000);
  await expect.poll(endpoints).toHaveLength(2);

  // This also starts the record of requests anew, which is why the count below is 1 and not 3.
  answerWith(() => ({}));
  await vi.advanceTimersByTimeAsync(30_000);
  await expect.poll(endpoints).toHaveLength(1);
  // After a success no further attempt may follow, even when twice the earlier wait has passed.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(endpoints()).toHaveLength(1);
  expect(store.getState().alerts).toEqual([]);
});

test('a phone that leaves the question open is noted, for the project that is open', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  // This promise never settles, as when the user leaves the system's question unanswered.
  takePhone('android', () => new Promise(() => {}));
  openProject('prod');
  await renderInApp(<Subscriber />);
  // The first request must be noted before the clock is moved, or the wait might not have begun.
  await expect.poll(events).toHaveLength(1);
  vi.advanceTimersByTime(20_000);
  openProject('prod', 'South');
  await expect.poll(events).toHaveLength(2);
  // By now 50 seconds have passed since North asked and 30 since South did. A single TOKEN_TIMEOUT
  // shows that switching projects ended the first wait.
  vi.advanceTimersByTime(30_000);
  await expect.poll(events).toEqual(['TOKEN_REQUESTED', 'TOKEN_REQUESTED', 'TOKEN_TIMEOUT']);
});

// A phone that runs the program's own pairing, a sensor beside it, and the service of the demo plant.
import type { TFunction } from 'i18next';
import { vi } from 'vitest';
import { chooseBrandConfig } from '../../../../src/core/brand/choose-brand.ts';
import type { PositionItem } from '../../../../src/core/domain/assets.ts';
import { toAssetId } from '../../../../src/core/domain/ids.ts';
import { systemClock } from '../../../../src/core/platform/clock.ts';
import {
  createTestService,
  type TestAnswer,
  type TestRequest,
} from '../../../../src/core/service/testing.ts';
import { removeAlert } from '../../../../src/core/store/slices/alerts.ts';
import { signOut, updateAuthIdentity } from '../../../../src/core/store/slices/identity.ts';
import { listenToPairing } from '../../../../src/sensor_commissioning/session/paired-positions.ts';
import { SensorPairing } from '../../../../src/sensor_commissioning/session/sensor-pairing.ts';
import { startNfcListening } from '../../../../src/sensor_commissioning/tag/discovery.ts';
import { startTagReader } from '../../../../src/sensor_commissioning/tag/tag-reader.ts';
import { waitForTag } from '../../../../src/sensor_commissioning/tag/tag-use.ts';
import type { ServiceRequest } from '../../../service/contract.ts';
import { enterPlant } from '../../../service/enter-plant.ts';
import { handle } from '../../../service/index.ts';
import { SimulatedNfc } from '../nfc-plugin.ts';
import { MailboxTag } from './mailbox-tag.ts';
import { SimulatedSensor } from './simulated-sensor.ts';

vi.stubGlobal('navigator', { vibrate: () => true, userAgent: 'test' });
const service = await createTestService();

/** The same bytes at every run. */
const random = (length: number) => Uint8Array.from({ length }, (_, index) => 7 * index + length);

export const freePosition = { SitePath: '/plant/hall-a', AssetPath: '/gearbox1/in' };

const position: PositionItem = {
  Id: toAssetId(freePosition),
  AssetId: toAssetId({ ...freePosition, AssetPath: '/gearbox1' }),
  DisplayName: 'In',
};

type PassOn = () => TestAnswer;
/** What becomes of a request on its way: by itself it is passed on. */
export type Way = (passOn: PassOn, request: TestRequest) => ReturnType<Answer>;
type Answer = (request: TestRequest) => TestAnswer | undefined | Promise<TestAnswer | undefined>;

interface Options {
  platformId?: 'android' | 'ios';
  sensor?: Partial<ConstructorParameters<typeof SimulatedSensor>[0]>;
}

let closeLatest = () => {};

/** Needs the test's timers: all of it runs in no time. */
export function setUp({ platformId = 'android', sensor: options }: Options = {}) {
  closeLatest();
  const { plant, session } = enterPlant({ now: Date.now() });
  const sheetTexts: string[] = [];
  const nfc = new SimulatedNfc({
    clock: systemClock,
    platformId,
    screen: { showSheet: (text) => text && sheetTexts.push(text), showSettings() {} },
  });
  const sensor = new SimulatedSensor({ physicalId: 'A1B2C3D4E5F6', random, ...options });
  const tag = new MailboxTag(sensor, systemClock);
  globalThis.nativeShell = { platformId, exec() {} };
  globalThis.nfc = nfc.plugin;
  startNfcListening(() => {});

  const ways = new Map<string, Way>();
  service.answerWith((request) => {
    const { method, path, headers, body } = request;
    const passOn = (): TestAnswer =>
      handle({ method, path, headers, body } as ServiceRequest, plant, Date.now());
    const way = ways.get(path.split('/').at(-1) ?? '') ?? (() => passOn());
    return way(passOn, request);
  });
  service.store.dispatch(signOut());
  service.signIn();
  service.store.dispatch(updateAuthIdentity({ sessionToken: session.token }));
  for (const { key } of service.store.getState().alerts) service.store.dispatch(removeAlert(key));

  return { plant, nfc, sheetTexts, sensor, tag, ways, service, screen: openScreen() };
}

/** The dialog that pairs sensors, without its picture. */
export function openScreen(failAtStep?: string) {
  const pairing = new SensorPairing();
  const seen = { values: [] as number[], warnings: [] as string[], isOpen: true };
  const translate = ((key: string) => key) as TFunction;
  const close = () => {
    if (!seen.isOpen) return;
    seen.isOpen = false;
    stopReading();
    stopListening();
    pairing.close();
  };
  const stopReading = startTagReader({
    iosText: 'Hold',
    onTag: ({ tag }) =>
      pairing.pair(tag, {
        position,
        translate,
        brandConfig: chooseBrandConfig('KELVARON'),
        failAtStep,
        update: ({ progress }) => progress && seen.values.push(progress.value),
        warn: (text) => text && seen.warnings.push(text),
        close,
      }),
    onIgnoredTag: () => pairing.noteIgnoredTag(),
    onIosSheetClosed: close,
  });
  const stopListening = listenToPairing(position, close);
  closeLatest = close;
  return { seen, close };
}

/** Lets time pass until nobody works with a tag any more, and all is said. */
export async function settle(): Promise<void> {
  await pass(5);
  // A contact may be followed at once by a second one.
  for (let contact = 0; contact < 2; contact++) {
    let isFree = false;
    void waitForTag().then(() => {
      isFree = true;
    });
    await pass(20_000, () => isFree);
    await pass(5);
  }
}

/** Steps from one timer to the next; in between comes what takes no time, such as an answer. */
export async function pass(stepCount: number, isDone = () => false): Promise<void> {
  for (let step = 0; step < stepCount && !isDone(); step++) {
    await new Promise((resolve) => setImmediate(resolve));
    await vi.advanceTimersToNextTimerAsync();
  }
}

/** What the program reported, as the service's log keeps it. */
export const getLog = () =>
  service.sentTo('BatchCreateLogEvent').map((body) => {
    const { LogEventList } = body as { LogEventList: { EventPayload: string }[] };
    return JSON.parse(LogEventList[0]?.EventPayload ?? '{}');
  });

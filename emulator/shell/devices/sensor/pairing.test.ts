/*
 * Runs whole pairings, from holding the phone to a tag up to the finished entry in the plant, and
 * checks the log, the screen, the sensor and the plant afterwards. Each test takes a fresh world
 * from `setUp`, spoils something in it, calls `nfc.holdTo` and lets time run with `settle`. Faults
 * enter at three places: `nfc.disturb` loses single frames, `tag.disturb` acts on the commands
 * inside the messages, and `ways` decides how a request to the service is answered. They must be
 * in place before the tag is held to the phone, because the session starts by itself from then on.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { toAssetId } from '../../../../src/core/domain/ids.ts';
import { systemClock } from '../../../../src/core/platform/clock.ts';
import { waitMs } from '../../../../src/core/platform/platform.ts';
import { setGettingStartedState } from '../../../../src/core/store/slices/user-settings.ts';
import { dispatchTag } from '../../../../src/sensor_commissioning/tag/discovery.ts';
import { MailboxTag, type SensorFault } from './mailbox-tag.ts';
import { freePosition, getLog, openScreen, pass, settle, setUp, type Way } from './testing.ts';

beforeEach(() => {
  // Date is faked together with the timers, so that timestamps and delays move on together and
  // waits of up to a minute take no real time.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
  // Each transfer says how it went, and there are thousands.
  vi.spyOn(console, 'log').mockReturnValue();
});

test.each(['android', 'ios'] as const)(
  'pairs a sensor with a position on %s',
  async (platformId) => {
    const { plant, nfc, sensor, tag, service, screen } = setUp({ platformId });
    nfc.holdTo(tag);
    await settle();

    expect(getLog().map(({ occasion, reason }) => [occasion, reason])).toEqual([
      ['SENSOR_COMMISSIONING_STARTED', undefined],
      ['SENSOR_COMMISSIONING_SUCCEEDED', undefined],
    ]);
    expect(sensor).toMatchObject({ isCommissioned: true, measurementCount: 1 });
    expect(plant.sensors.get(sensor.physicalId)).toMatchObject(freePosition);
    expect(screen.seen).toEqual({
      values: [10, 20, 30, 50, 70, 90, 95, 95, 100],
      warnings: [],
      isOpen: false,
    });
    // The position is asked for once in the whole pairing.
    expect(service.sentTo('GetAsset')).toEqual([freePosition]);
    expect(nfc).toMatchObject({ isConnected: false, isSheetOpen: false });
  },
);

test('a gateway at the top of the plant hears the new sensor of a hall', async () => {
  const { plant, nfc, tag } = setUp();
  for (const gateway of plant.gateways.values()) gateway.SitePath = '/plant';
  const position = toAssetId(freePosition);
  // Checked beforehand, so that the entry found at the end must come from the pairing.
  expect(plant.recordings.has(position)).toBe(false);
  nfc.holdTo(tag);
  await settle();
  expect(plant.recordings.has(position)).toBe(true);
});

// The numbers are the most messages seen at one time and those left a minute after the pairing.
// Without a step, Android shows one that goes away by itself and iOS shows none; with either step
// here, the message stays.
test.each([
  ['android', undefined, 1, 0],
  ['ios', undefined, 0, 0],
  ['android', 'EXECUTE_STEP3', 1, 1],
  ['ios', 'ADD_SENSOR_CLICKED', 1, 1],
] as const)(
  'on %s at step %s the message comes %i times, and stays %i',
  async (platformId, step, shown, kept) => {
    const { nfc, tag, service } = setUp({ platformId });
    const countMessages = () => service.store.getState().alerts.length;
    // A message can come and go before the test looks at the store, so the highest count is kept
    // on each change.
    let most = 0;
    const stop = service.store.subscribe(() => {
      most = Math.max(most, countMessages());
    });
    if (step) service.store.dispatch(setGettingStartedState(step));
    nfc.holdTo(tag);
    await settle();
    await vi.advanceTimersByTimeAsync(60_000);
    stop();
    expect([most, countMessages()]).toEqual([shown, kept]);
  },
);

/**
 * The second byte of a message to the sensor, which is what `tag.disturb` receives. The keys only
 * name the tests.
 */
const commands = {
  'keeping alive': 0x00,
  'firmware version': 0x02,
  model: 0x04,
  id: 0x91,
  request: 0x92,
  signature: 0xa1,
  'device group': 0x93,
  certificate: 0x94,
  commitment: 0x95,
  measurement: 0x99,
};
/**
 * With bytes as the fault, the sensor has still carried out the command; only its answer is
 * replaced. A first byte of 0 claims success, so the wrong answer and the one without data pass
 * for good ones until their content is read.
 */
const sensorFaults: Record<string, SensorFault> = {
  'the phone moved': 'lost',
  'a late answer': 'late',
  'an answer that comes twice': 'twice',
  'a refusal': Uint8Array.of(5),
  'a wrong answer': Uint8Array.of(0, 1, 2),
  'an answer without data': Uint8Array.of(0),
};
/**
 * A way that returns undefined leaves the app without an answer. The lost answer differs from no
 * connection in that `passOn` is still called and only its result is dropped, so both sides may
 * disagree about what has happened.
 */
const serviceFaults: Record<string, Way> = {
  'no connection': () => undefined,
  'a lost answer': (passOn) => void passOn(),
  'a refusal': () => ({ status: 503, body: {} }),
  'a late answer': async (passOn) => {
    await waitMs(3000);
    return passOn();
  },
  'an answer too late': async (passOn) => {
    await waitMs(15_000);
    return passOn();
  },
};
type SetUp = ReturnType<typeof setUp>;

/** The next transfers, or only those with one command of the tag. */
function loseTransfers(count: number, loss: 'frame' | 'answer' = 'frame', code?: number) {
  // Counts for this one function, which stops losing anything once the count is reached.
  let lost = 0;
  return (frame: Uint8Array) => {
    // Frames with another code pass without being counted: with count 1 and code 0xaa, frames of
    // 0xad get through until the first 0xaa is hit, and after that everything does.
    if (lost === count || (code !== undefined && frame[1] !== code)) return undefined;
    lost += 1;
    return loss;
  };
}

/**
 * These two are codes of the frames to the mailbox, one layer below `commands`, which travel
 * inside the message of a 0xaa frame.
 */
const writeMessage = 0xaa;
const readMessage = 0xac;

/**
 * Each cause strikes a limited number of times and then withdraws, so that the trouble does not
 * last for good.
 */
const troubles: [name: string, cause: (setUp: SetUp) => void][] = [
  ...(['connect', 'transceive', 'close'] as const).map((call): (typeof troubles)[number] => [
    `a phone that does not answer to "${call}"`,
    ({ nfc: { plugin } }) => {
      // Copied before the call is replaced, since this copy is the only way back to the working
      // functions.
      const usual = { ...plugin };
      plugin[call] = (...args: unknown[]) => {
        Object.assign(plugin, usual);
        // The real call still takes effect, so after "connect" the phone is connected although the
        // app never hears of it.
        Reflect.apply(usual[call], plugin, args);
        // This promise never settles, so the app has to stop waiting on its own.
        return new Promise(() => {});
      };
    },
  ]),
  ...[1, 9, 10].map((count): (typeof troubles)[number] => [
    `${count} lost transfers`,
    ({ nfc }) => {
      nfc.disturb = loseTransfers(count);
    },
  ]),
  ...[writeMessage, readMessage].map((code): (typeof troubles)[number] => [
    `a lost answer to ${code.toString(16)}`,
    ({ nfc }) => {
      // The tag has dealt with the frame by then: after 0xaa the message lies in the mailbox, and
      // after 0xac the sensor's message has gone from it, so repeating the frame does not give the
      // same result.
      nfc.disturb = loseTransfers(1, 'answer', code);
    },
  ]),
  ...Object.entries(commands).flatMap(([step, code]) =>
    Object.entries(sensorFaults).map(([name, fault]): (typeof troubles)[number] => [
      `${step}: ${name}`,
      ({ tag }) => {
        tag.disturb = (command) => {
          if (command !== code) return undefined;
          // Reset before the fault is returned, so that a repeat of the same command gets through.
          tag.disturb = () => undefined;
          return fault;
        };
      },
    ]),
  ),
  ...['StartSensorCommissioning', 'FinishSensorCommissioning'].flatMap((operation) =>
    Object.entries(serviceFaults).map(([name, way]): (typeof troubles)[number] => [
      `${operation}: ${name}`,
      ({ ways }) => {
        ways.set(operation, (passOn, request) => {
          // Removed before the way runs, so that a repeated request is not held up while the first
          // one still waits its 3 or 15 seconds.
          ways.delete(operation);
          return way(passOn, request);
        });
      },
    ]),
  ),
];

test.each(troubles)('a second try makes up for %s', async (_, cause) => {
  for (const platformId of ['android', 'ios'] as const) {
    const set = setUp({ platformId });
    const { plant, nfc, sensor, tag } = set;
    cause(set);
    nfc.holdTo(tag);
    await settle();
    // Whether the first try has paired the sensor or not, it must leave neither a connection nor a
    // sheet behind.
    expect(nfc).toMatchObject({ isConnected: false, isSheetOpen: false });

    nfc.takeAway();
    // Depending on the trouble, the first try may have closed its screen; only then is a new one
    // needed.
    const screen = set.screen.seen.isOpen ? set.screen : openScreen();
    nfc.holdTo(tag);
    await settle();
    screen.close();
    expect(sensor.isCommissioned).toBe(true);
    expect(plant.sensors.get(sensor.physicalId)).toMatchObject(freePosition);
    // A first try that was broken off must not leave a begun commissioning in the plant.
    expect(plant.commissionings.size).toBe(0);
    expect(nfc).toMatchObject({ isConnected: false, isSheetOpen: false });
  }
});

const start = 'StartSensorCommissioning';
const finish = 'FinishSensorCommissioning';
/**
 * Unlike the causes in `troubles`, this one stays in force, so repeated requests are refused as
 * well.
 */
const refuse =
  (operation: string, status: number, type = '') =>
  ({ ways }: SetUp) =>
    ways.set(operation, () => ({ status, headers: { 'x-hxqn-errortype': type }, body: {} }));
/**
 * Gives the fault each time the command comes, so that repeating it does not help.
 */
const answer =
  (code: number, fault: SensorFault) =>
  ({ tag }: SetUp) => {
    tag.disturb = (command) => (command === code ? fault : undefined);
  };

// The reason depends on the operation as well as on the status: a 409 with ConflictException is
// ALREADY_EXISTS at the start, but BACKEND_ERROR_4xx at the finish. A 200 with an empty body
// counts as NETWORK_ERROR in both.
test.each<
  [reason: string, kind: string, text: string, cause: (set: SetUp) => void, model?: string]
>([
  [
    'ALREADY_EXISTS',
    'HUMAN_ERROR',
    'already_commissioned',
    refuse(start, 409, 'ConflictException'),
  ],
  [
    'BACKEND_ERROR_4xx',
    'CRITICAL_ERROR',
    'recall_msg',
    refuse(start, 403, 'RecalledDeviceException'),
  ],
  [
    'BACKEND_ERROR_4xx',
    'CRITICAL_ERROR',
    'create_sensor',
    refuse(start, 400, 'ServiceQuotaExceededException'),
  ],
  ['BACKEND_ERROR_5xx', 'CRITICAL_ERROR', 'unknown_error', refuse(start, 503)],
  ['NETWORK_ERROR', 'HUMAN_ERROR', 'unknown_error', ({ ways }) => ways.set(start, () => undefined)],
  // Something else than the service has answered.
  ['NETWORK_ERROR', 'HUMAN_ERROR', 'unknown_error', refuse(start, 200)],
  ['NETWORK_ERROR', 'HUMAN_ERROR', 'unknown_error', refuse(finish, 200)],
  [
    'BACKEND_ERROR_4xx',
    'CRITICAL_ERROR',
    'unknown_error',
    refuse(finish, 409, 'ConflictException'),
  ],
  [
    'KEEPALIVE_ERROR',
    'CRITICAL_ERROR',
    'error_msg',
    (set) => {
      // The service answers long after the sensor has failed.
      set.ways.set(start, async (passOn) => {
        await waitMs(3000);
        return passOn();
      });
      answer(0x00, Uint8Array.of(5))(set);
    },
  ],
  ['READ_FW_VERSION', 'CRITICAL_ERROR', 'error_msg', answer(0x02, Uint8Array.of(5))],
  ['READ_FW_VERSION', 'HUMAN_ERROR', 'command_failed_lost_nfc', answer(0x02, 'lost')],
  ['WAITING_FOR_MESSAGE', 'HUMAN_ERROR', 'error_msg', answer(0x92, 'late')],
  ['NOT_SUPPORTED_MODEL', 'HUMAN_ERROR', 'not_supported_model', () => {}, 'VQ7B094'],
  ['NOT_SUPPORTED_MODEL', 'CRITICAL_ERROR', 'not_supported_model', () => {}, 'Toaster'],
])('reports %s as %s', async (reason, kind, text, cause, model) => {
  const set = setUp({ platformId: 'ios', sensor: { model } });
  cause(set);
  set.nfc.holdTo(set.tag);
  await settle();
  expect(getLog().at(-1)).toMatchObject({ occasion: `SENSOR_COMMISSIONING_${kind}`, reason });
  // Only the end of the text is compared, from its last dot on.
  expect(set.sheetTexts.at(-1)).toMatch(new RegExp(`\\.${text}$`));
});

test.each(['android', 'ios'] as const)(
  'on %s a sensor that only fails to measure at once is paired, and the user told so',
  async (platformId) => {
    const set = setUp({ platformId });
    const { plant, nfc, sensor, tag, sheetTexts, service, screen } = set;
    // Collected on each change of the store, because a message may be gone by the end. A set keeps
    // the order of first appearance, which the comparison below relies on.
    const messages = new Set<string>();
    const stop = service.store.subscribe(() => {
      for (const { alertType } of service.store.getState().alerts) messages.add(alertType);
    });
    // The service takes longer than the sensor.
    set.ways.set(finish, async (passOn) => {
      await waitMs(3000);
      return passOn();
    });
    answer(0x99, Uint8Array.of(5))(set);
    nfc.holdTo(tag);
    await settle();
    stop();

    expect(plant.sensors.has(sensor.physicalId)).toBe(true);
    expect(screen.seen).toMatchObject({ warnings: [], isOpen: false });
    // On iOS the success is told on the sheet instead of in a message.
    expect([...messages]).toEqual(platformId === 'ios' ? ['error'] : ['error', 'success']);
    if (platformId === 'ios') expect(sheetTexts.at(-1)).toMatch(/\.success_msg$/);
    expect(getLog().map(({ occasion, reason }) => [occasion, reason])).toEqual([
      ['SENSOR_COMMISSIONING_STARTED', undefined],
      ['SENSOR_COMMISSIONING_INFO', 'TRIGGER_MEASUREMENTS_FAIL'],
      ['SENSOR_COMMISSIONING_SUCCEEDED', undefined],
    ]);
  },
);

test('what fails after the phone was moved is put down to that', async () => {
  const { nfc, tag } = setUp();
  tag.disturb = (command) => {
    // Loses the next two frames after command 0x02. The session survives that, as 0x91 still
    // reaches the sensor and is refused there; the log then names the refusal as the error, but
    // the lost tag as its human cause.
    if (command === 0x02) nfc.disturb = loseTransfers(2);
    return command === 0x91 ? Uint8Array.of(5) : undefined;
  };
  nfc.holdTo(tag);
  await settle();
  expect(getLog().at(-1)).toMatchObject({
    occasion: 'SENSOR_COMMISSIONING_HUMAN_ERROR',
    reason: 'READ_SENSOR_ID',
    parameters: {
      step: 'READ_PHYSICAL_ID',
      errorMessage: 'Failed to read sensor ID: 5',
      humanErrorMessage: 'Tag was lost.',
      stepNo: 4,
      failureCount: 1,
    },
  });
});

// Command 0x02 comes before the service is involved, and 0x00 while the app waits for it. With
// 0x95 the sensor commits itself, and from there on closing the screen no longer cancels: the
// finish is still sent.
test.each([
  [0x02, 'CANCELED', false],
  [0x00, 'BACKEND_REQUEST_CANCELED', false],
  [0x95, undefined, true],
])('closing the screen during command %i ends with %s', async (code, reason, isPaired) => {
  const { plant, nfc, sensor, tag, ways, service, screen } = setUp();
  // Half a second of waiting for the service leaves room for a keep-alive command, without which
  // the case 0x00 would close nothing.
  ways.set(start, async (passOn) => {
    await waitMs(500);
    return passOn();
  });
  // The tag calls this before the sensor works on the command, so the screen closes while the app
  // still waits for the answer.
  tag.disturb = (command) => {
    if (command === code) screen.close();
    return undefined;
  };
  nfc.holdTo(tag);
  await settle();
  expect(getLog().at(-1).reason).toBe(reason);
  expect(plant.sensors.has(sensor.physicalId)).toBe(isPaired);
  expect(service.sentTo(finish)).toHaveLength(isPaired ? 1 : 0);
  expect(screen.seen.warnings).toEqual([]);
});

test('a tag is left alone until the session before has ended, whatever screen is open', async () => {
  const { plant, nfc, sensor, tag, screen } = setUp();
  tag.disturb = (command) => {
    if (command !== 0x04) return undefined;
    screen.close();
    openScreen();
    // Reports the tag directly, without moving the phone, so the running session keeps its
    // connection.
    dispatchTag({ tag: { id: [...tag.id], techTypes: tag.techTypes } });
    // Otherwise the second session would be cancelled at the same command.
    tag.disturb = () => undefined;
    return undefined;
  };
  nfc.holdTo(tag);
  await settle();
  const log = getLog().map(({ reason, parameters }) => [reason, parameters.sessionId]);
  // The second session starts only after the first has logged its cancellation; the first two
  // entries share one session id.
  expect(log.map(([reason]) => reason)).toEqual([undefined, 'CANCELED', undefined, undefined]);
  expect(log[0]?.[1]).toBe(log[1]?.[1]);
  expect(plant.sensors.has(sensor.physicalId)).toBe(true);
});

test.each(Object.entries(commands))(
  'a phone that slips during "%s" and is back at once goes on by itself',
  async (_, code) => {
    const { plant, nfc, sensor, tag, ways, screen } = setUp();
    ways.set(start, async (passOn) => {
      await waitMs(500);
      return passOn();
    });
    tag.disturb = (command) => {
      if (command !== code) return undefined;
      // Must come before the phone is held anew, or each repeat of the command would make it slip
      // again.
      tag.disturb = () => undefined;
      // Drops the connection and shuts the mailbox for 150 ms, while the sensor goes on with the
      // command. The tag is reported a second time, which the running session ignores.
      nfc.holdTo(tag);
      return undefined;
    };
    nfc.holdTo(tag);
    await settle();
    expect(getLog()[1]).toMatchObject({ reason: 'IGNORE_ANOTHER_NFC_TAG' });
    expect(plant.sensors.get(sensor.physicalId)).toMatchObject(freePosition);
    expect(screen.seen.isOpen).toBe(false);
  },
);

test('a pairing that ends well also closes a newer screen of the position', async () => {
  const { plant, nfc, sensor, tag, ways, screen } = setUp();
  let newerScreen = screen;
  ways.set(finish, async (passOn) => {
    // The app comes back from the background, and the phone reports the tag anew.
    screen.close();
    newerScreen = openScreen();
    dispatchTag({ tag: { id: [...tag.id], techTypes: tag.techTypes } });
    // Gives the newer screen time to deal with the reported tag before the first pairing ends.
    await waitMs(3000);
    return passOn();
  });
  nfc.holdTo(tag);
  await settle();
  expect(plant.sensors.has(sensor.physicalId)).toBe(true);
  // The newer screen shows no progress of its own, and its tag adds no entry to the log.
  expect(newerScreen.seen).toEqual({ values: [], warnings: [], isOpen: false });
  expect(getLog().map(({ occasion }) => occasion)).toEqual([
    'SENSOR_COMMISSIONING_STARTED',
    'SENSOR_COMMISSIONING_SUCCEEDED',
  ]);
});

/**
 * Closes the sheet at the first command, whichever it is, and then lets all others through.
 */
const closeSheet = ({ nfc, tag }: SetUp) => {
  tag.disturb = () => {
    nfc.closeSheet();
    tag.disturb = () => undefined;
    return undefined;
  };
};

test.each([
  ['android', 'a refusal', refuse(start, 409, 'ConflictException')],
  ['ios', 'a refusal', refuse(start, 409, 'ConflictException')],
  ['ios', 'the sheet was closed', closeSheet],
] as const)('on %s the next sensor can be touched right after %s', async (platformId, _, cause) => {
  const set = setUp({ platformId });
  const { plant, nfc, sensor, tag } = set;
  cause(set);
  nfc.holdTo(tag);
  // Waits for the closed screen instead of calling `settle`, since the next touch is to follow
  // soon after it.
  await pass(20_000, () => !set.screen.seen.isOpen);
  nfc.takeAway();
  // The refusal would otherwise meet the second try too.
  set.ways.clear();
  await vi.advanceTimersByTimeAsync(500);
  openScreen();
  nfc.holdTo(tag);
  await settle();
  expect(plant.sensors.has(sensor.physicalId)).toBe(true);
});

test('on iOS the sheet goes on looking after a tag that is no sensor', async () => {
  const { nfc, sensor, tag, screen } = setUp({ platformId: 'ios' });
  const card = new MailboxTag(sensor, systemClock);
  // Changes the sixth byte of the id from 0x25 to 0x24, which is enough for the app to take the
  // tag for an unknown one.
  card.id.set([0x24], 5);
  nfc.holdTo(card);
  await settle();
  expect(getLog().at(-1).reason).toBe('UNKNOWN_TAG');
  expect(nfc.isSheetOpen).toBe(true);

  // The sheet stops looking when it has found a tag, so this one is noticed only if the app has
  // restarted the polling.
  nfc.holdTo(tag);
  await settle();
  expect(screen.seen.isOpen).toBe(false);
  expect(sensor.isCommissioned).toBe(true);
});

test('on iOS a contact that fails closes the screen, also when the scan ended with its tag', async () => {
  const set = setUp({ platformId: 'ios' });
  const { nfc, tag, screen } = set;
  const { scanTag } = nfc.plugin;
  // Resolves at once and swallows the rejection, so the app cannot learn from the scan that the
  // sheet has closed.
  nfc.plugin.scanTag = async (options) => void scanTag(options).catch(() => {});
  answer(0x02, Uint8Array.of(5))(set);
  await settle();
  nfc.holdTo(tag);
  await settle();
  expect(getLog().at(-1).reason).toBe('READ_FW_VERSION');
  expect(screen.seen.isOpen).toBe(false);
});

test.each(['before a tag came', 'after a tag that is no sensor', 'while a sensor is read'])(
  'the sheet of iOS goes with the screen that opened it, %s',
  async (moment) => {
    const { plant, nfc, sensor, tag, screen } = setUp({ platformId: 'ios' });
    await settle();
    if (moment.startsWith('after')) {
      const card = new MailboxTag(sensor, systemClock);
      card.id.set([0x24], 5);
      nfc.holdTo(card);
      await settle();
    }
    if (moment.startsWith('while')) {
      nfc.holdTo(tag);
      // By now the tag has been reported, which takes 5 ms, but its mailbox opens only after 150
      // ms, so the session is caught at its very beginning.
      await pass(20);
    }
    expect(nfc.isSheetOpen).toBe(true);
    screen.close();
    nfc.takeAway();
    const next = openScreen();
    await settle();
    // A second `scanTag` is rejected while a sheet is open, so the old sheet has to go before the
    // next screen can get its own.
    expect([next.seen.isOpen, nfc.isSheetOpen]).toEqual([true, true]);
    nfc.holdTo(tag);
    await settle();
    expect(plant.sensors.has(sensor.physicalId)).toBe(true);
  },
);

test('a test error ends the first session only', async () => {
  const { nfc, sensor, tag, screen } = setUp();
  screen.close();
  openScreen('READ_CSR');
  nfc.holdTo(tag);
  await settle();
  expect(getLog().at(-1)).toMatchObject({ occasion: 'SENSOR_COMMISSIONING_TEST_ERROR' });
  // The same screen is used again, without the error this time.
  nfc.holdTo(tag);
  await settle();
  expect(sensor.isCommissioned).toBe(true);
});

/*
 * Checks what a setup leaves behind in particular situations: the bytes written to the gateway,
 * the log, the alerts and the requests to the service. Each test builds a scene, bends the answers
 * of the service, the Bluetooth link or the progress of the gateway, and runs setUp with handlers
 * named after the states in which they act. What has to happen in the middle of a run is planned
 * on the clock of the scene when a state is entered. A recurring rule is that an unfinished setup
 * loses its record at the service, while a gateway that may have begun to work keeps it.
 */
import { describe, expect, test } from 'vitest';
import { toHex } from '../../../../src/core/domain/bytes.ts';
import type { CommissioningRun } from '../../../../src/gateway_commissioning/run/commissioning-run.ts';
import {
  automatic,
  byAddress,
  createScene,
  ethernetGateway,
  expectTidy,
  hasRecord,
  join,
  joinHall,
  physicalId,
  type Scene,
  wifiGateway,
} from './setup-testing.ts';

/**
 * The alerts are compared as text keys, which share this beginning.
 */
const texts = 'gateway.commissioning.error';

test('the gateway is given what the service has issued, piece by piece', async () => {
  const scene = createScene(ethernetGateway);
  let issued = { Certificate: '', DeviceGroupId: '' };
  // Gets the request and a function that gives the normal answer, so a test can watch, delay or
  // replace it.
  scene.answer = async ({ path }, answer) => {
    const answered = answer();
    // Kept from the answer itself, so the gateway is compared with what was issued in this very
    // run.
    if (path.endsWith('/CreateGateway')) issued = answered.body as typeof issued;
    return answered;
  };
  await scene.setUp(byAddress);

  expect(new TextDecoder().decode(scene.gateway.certificate)).toBe(issued.Certificate);
  const frames = scene.gateway.written.map(([name, value]) => [name, toHex(value)]);
  const pieces = frames.filter(([name]) => name === 'certificate').map(([, value = '']) => value);
  // The first two bytes of a piece are its offset, high byte first: 00c0 is 192, 0180 is 384 and
  // 0240 is 576, so the pieces start 192 bytes apart. A shorter certificate may need fewer than
  // four pieces, but a fifth would fail here.
  expect(pieces.map((piece) => piece.slice(0, 4))).toEqual(
    ['0000', '00c0', '0180', '0240'].slice(0, pieces.length),
  );
  // Everything but the certificate and the offsets, in the order of writing. Request 02 has to be
  // last, after the endpoint, the name and the group.
  expect(frames.filter(([name = '']) => !/Offset|^certificate$/.test(name))).toEqual([
    ['addresses', `010500000a00ffffff0100000a${'00'.repeat(12)}`],
    ['request', '03'],
    ['endpoint', '646576696365732e6b656c7661726f6e2e6578616d706c65'],
    ['thingName', '413042314332443345344635'],
    ['deviceGroup', issued.DeviceGroupId],
    ['request', '02'],
  ]);
});

test('every step is logged, in order', async () => {
  const scene = createScene(wifiGateway);
  await scene.setUp(joinHall);
  // Compares the whole log, so an additional entry fails as well as a missing one.
  expect(scene.log).toEqual([
    'GW_COMMISSIONING_STARTED',
    'GW_COMMISSIONING_TYPE WIFI',
    'GW_COMMISSIONING_WIFI_CONNECT',
    'GW_COMMISSIONING_DETAILS GW_CONNECT_STATUS',
    'GW_COMMISSIONING_DETAILS GW_ERROR_REPORT',
    'GW_COMMISSIONING_DETAILS GW_TRACER_CONTENT',
    'GW_COMMISSIONING_SUCCEEDED',
  ]);
});

test('a link that drops after the user has left is no failure', async () => {
  const scene = createScene(wifiGateway);
  await scene.setUp({
    SELECT_NETWORK: (run) => {
      run.dismiss();
      // The gateway is being asked for its last error.
      scene.clock.after(10, () => scene.bluetooth.drop(scene.gateway.address));
    },
  });
  // Just the entries from before the user left. A failure logged for the dropped link would make
  // the list longer.
  expect(scene.log).toEqual(['GW_COMMISSIONING_STARTED', 'GW_COMMISSIONING_TYPE WIFI']);
});

test('a gateway that has stopped answering holds nobody up who leaves', async () => {
  const scene = createScene(wifiGateway);
  let left = 0;
  const { ended } = await scene.setUp({
    SELECT_NETWORK: (run) => {
      // From here on a read takes 60 seconds. The run can only end within five if it doesn't wait
      // for one.
      scene.bluetooth.disturb = (operation) => (operation === 'read' ? 'late' : undefined);
      run.dismiss();
      left = scene.clock.now();
    },
  });
  expect(ended.times).toBe(1);
  expect(scene.clock.now() - left).toBeLessThan(5000);
});

describe('a network that refuses', () => {
  test('is tried four times, and its key never reaches the next one', async () => {
    const scene = createScene(wifiGateway);
    let hasFailed = false;
    const { states } = await scene.setUp({
      ...join('Halle Süd', { key: 'wrong' }),
      // Replaces the handler that the line above brings along, but keeps its others, which enter
      // the wrong key.
      SELECT_NETWORK: (run) => {
        // Stays true once the error has been shown, so the user goes on with the open network and
        // never returns to the first.
        hasFailed ||= run.view.errorCode === 'connection_failed';
        join(hasFailed ? 'Guests' : 'Halle Süd').SELECT_NETWORK?.(run);
      },
    });
    expect(hasFailed).toBe(true);
    // Four tries with the wrong key and one with the open network.
    expect(states.filter((state) => state === 'CONNECT_NETWORK')).toHaveLength(5);
    expect(states.at(-1)).toBe('DONE');
    expect(scene.log).toContain('GW_COMMISSIONING_WARNING CONNECTION_FAILED');

    const keys = scene.gateway.written.filter(([name]) => name === 'wifiKey');
    const lengths = keys.map(([, value]) => value.length);
    // The first four are 65 + 5 + 16 = 86 bytes long. For the open network a single byte is
    // written, so nothing of the former key remains.
    expect(lengths).toEqual([...Array(4).fill(65 + 'wrong'.length + 16), 1]);
    // The key was encrypted once, the network's name anew for each try.
    expect(new Set(keys.slice(0, 4).map(([, value]) => toHex(value))).size).toBe(1);
    const names = scene.gateway.written.filter(([name]) => name === 'ssid');
    // Five different values for only two names.
    expect(new Set(names.map(([, value]) => toHex(value))).size).toBe(5);
  });

  test.each([
    ['an automatic address', automatic, 'CONNECT_ETHERNET', 'SELECT_ETHERNET_CONFIG'],
    ['an address of its own', byAddress, 'CONNECT_ETHERNET_STATIC', 'CONFIGURE_ETHERNET'],
  ] as const)('lets the user choose anew after %s', async (_, user, connecting, choosing) => {
    // The first number is what the gateway answers, the second how often the run then tries to
    // connect: a 1 ends it after one attempt, a 0 only after four.
    for (const [code, attempts] of [
      [1, 1],
      [0, 4],
    ] as const) {
      const scene = createScene(ethernetGateway);
      // Replaces each read of the characteristic ending in 19; everything else goes its normal
      // way.
      scene.bluetooth.disturb = (operation, characteristic) =>
        operation === 'read' && characteristic?.endsWith('19') ? Uint8Array.of(code) : undefined;
      let tries = 0;
      const { states } = await scene.setUp({
        ...user,
        // Takes the place of the user's own handler for this state. The first visit has no error
        // and chooses as the user would; the second has one and leaves, which makes two visits.
        [choosing]: (run: Parameters<NonNullable<typeof user.SELECT_ETHERNET_CONFIG>>[0]) => {
          if (run.view.errorCode) run.dismiss();
          else user[choosing as 'SELECT_ETHERNET_CONFIG']?.(run);
          tries++;
        },
      });
      expect(tries).toBe(2);
      expect(states.filter((state) => state === connecting)).toHaveLength(attempts);
      // The run has to end where the user chooses, without passing through another state.
      expect(states.at(-1)).toBe(choosing);
    }
  });
});

describe('the service', () => {
  const isCreation = ({ path }: { path: string }) => path.endsWith('/CreateGateway');

  test('may know the gateway already: it keeps its record', async () => {
    const scene = createScene(wifiGateway);
    await scene.setUp(joinHall);
    // Makes the gateway ready for another setup, while the service still holds the record of the
    // first.
    scene.gateway.commissioningState.value = 0;
    const { states, ended } = await scene.setUp(joinHall);
    expect(states.at(-1)).toBe('CREATE_GATEWAY');
    expect(ended.times).toBe(1);
    expect(scene.alerts()).toEqual([`${texts}.already_commissioned`]);
    expect(scene.log).toContain('GW_COMMISSIONING_ERROR CREATE_GW_RESOURCE_IN_USE');
    // The conflict has an entry of its own and must not be logged as a general failure too.
    expect(scene.log).not.toContain('GW_COMMISSIONING_FAILED ANY_ERROR');
    // The record belongs to the first setup, so the second, which failed, must not delete it.
    expect(hasRecord(scene)).toBe(true);
    expect(scene.bluetooth.connections.size).toBe(0);
  });

  // The kind of error travels in a header; the body stays empty.
  const refuse = (status: number, type = '') => ({
    status,
    headers: { 'x-hxqn-errortype': type },
    body: {},
  });
  const quota = 'ServiceQuotaExceededException';

  // The last two columns are the alerts and the errors shown by name. The full service appears
  // only among the latter, the other cases only among the former.
  test.each<[string, Scene['answer'], string[], string[]]>([
    ['cannot be reached', async () => undefined, ['network_error'], []],
    ['fails', async () => refuse(500), ['commissioning_failed'], []],
    ['is full', async () => refuse(400, quota), [], [quota]],
    [
      'answers without a certificate',
      async (_, answer) => ({ ...answer(), body: { Endpoint: 'x', ThingName: 'y' } }),
      ['commissioning_failed'],
      [],
    ],
  ])('%s: nothing of it reaches the gateway', async (_, answerCreation, alerts, namedErrors) => {
    const scene = createScene(wifiGateway);
    // Bends only the creation, so the run gets that far undisturbed.
    scene.answer = async (request, answer) =>
      isCreation(request) ? answerCreation(request, answer) : answer();
    const { run, states } = await scene.setUp(joinHall);
    expect(states.slice(-2)).toEqual(['CREATE_GATEWAY', 'ERROR']);
    expect(scene.alerts()).toEqual(alerts.map((alert) => `${texts}.${alert}`));
    expect(scene.namedErrors()).toEqual(namedErrors);
    expectTidy(scene, run);
  });

  test('takes the gateway in after the user has left: the record goes again, once', async () => {
    const scene = createScene(wifiGateway);
    scene.answer = async (request, answer) => {
      // The answer takes 3000 ms and the user leaves after 500, so the record comes into being
      // when nobody wants it any more.
      if (isCreation(request)) await scene.later(3000);
      return answer();
    };
    const { run, states } = await scene.setUp(joinHall, {
      onState: (state, { dismiss }) => {
        if (state === 'CREATE_GATEWAY') scene.clock.after(500, dismiss);
      },
    });
    // Longer than the rest of the delayed answer, so that the deletion which follows it is seen
    // too.
    await scene.clock.pass(5000, { settle: scene.settle });
    expect(states.at(-1)).toBe('CREATE_GATEWAY');
    // The list has exactly one entry: a deletion sent twice would fail.
    expect(scene.sentTo('DeleteGateway')).toEqual([{ PhysicalId: physicalId }]);
    expectTidy(scene, run);
  });

  test('takes its time to delete an unfinished record: the run tells when it is gone', async () => {
    const scene = createScene(wifiGateway);
    scene.answer = async ({ path }, answer) => {
      if (path.endsWith('/DeleteGateway')) await scene.later(500);
      return answer();
    };
    const { ended } = await scene.setUp({ SELECT_NETWORK: (run) => run.dismiss() });
    // Checked without any further waiting: the run may report its end only after the 500 ms of the
    // deletion.
    expect(ended).toEqual({ times: 1, hasLeftRecord: false });
    expect(hasRecord(scene)).toBe(false);
  });

  test('cannot delete an unfinished record: the user is told to', async () => {
    const scene = createScene(wifiGateway);
    // Only the deletion fails; creating the record works as usual.
    scene.answer = async ({ path }, answer) =>
      path.endsWith('/DeleteGateway') ? { status: 500, headers: {}, body: {} } : answer();
    await scene.setUp({ SELECT_NETWORK: (run) => run.dismiss() });
    await scene.settle();
    expect(scene.alerts()).toContain(`${texts}.failed_delete`);
  });
});

test('without Bluetooth the run waits, and goes on by itself when it is switched on', async () => {
  const scene = createScene(wifiGateway);
  // Switched off before the run starts, so it has to meet this in its very first step.
  scene.bluetooth.set({ isOn: false });
  const { states } = await scene.setUp(joinHall, {
    onState: (state) => {
      if (state === 'UNAVAILABLE')
        scene.clock.after(5000, () => scene.bluetooth.set({ isOn: true }));
    },
  });
  expect(states.slice(0, 3)).toEqual(['INIT', 'UNAVAILABLE', 'SCAN']);
  expect(states.at(-1)).toBe('DONE');
});

test.each(['ios', 'android'] as const)(
  'switched off in the middle, Bluetooth only interrupts the run (%s)',
  async (platform) => {
    const scene = createScene(wifiGateway, platform);
    let wasOff = false;
    const { states } = await scene.setUp(joinHall, {
      onState: (state) => {
        // The run comes through this state again after the interruption, and must then be left
        // alone.
        if (state !== 'READ_NETWORKS' || wasOff) return;
        wasOff = true;
        // The gateway is being asked for its networks.
        scene.clock.after(10, () => scene.bluetooth.set({ isOn: false }));
        scene.clock.after(5000, () => scene.bluetooth.set({ isOn: true }));
      },
    });
    // An ERROR may come in between, so it is filtered out before the next two states are compared.
    const next = states.slice(states.indexOf('READ_NETWORKS') + 1);
    expect(next.filter((state) => state !== 'ERROR').slice(0, 2)).toEqual(['UNAVAILABLE', 'SCAN']);
    expect(states.at(-1)).toBe('DONE');
    expect(scene.alerts()).toEqual([]);
    // One deletion in all, for the interrupted attempt. The attempt that reaches DONE must not
    // cause another.
    expect(scene.sentTo('DeleteGateway')).toEqual([{ PhysicalId: physicalId }]);
  },
);

describe('cancelled at the end', () => {
  // Leaves the given time after the state is entered, and checks what holds for each cancellation:
  // one end, and nothing left untidy.
  const cancelIn = async (cancelledState: string, ms: number) => {
    const scene = createScene(wifiGateway);
    const { run, states, ended } = await scene.setUp(joinHall, {
      onState: (state, { dismiss }) => {
        if (state === cancelledState) scene.clock.after(ms, dismiss);
      },
    });
    expect(ended.times).toBe(1);
    expectTidy(scene, run);
    return { scene, states };
  };

  test('a gateway that still receives its papers is not told to begin', async () => {
    const { scene } = await cancelIn('COMMISSION', 10);
    const requests = scene.gateway.written.filter(([name]) => name === 'request');
    // The only request is the 01 from before. The 02 that tells the gateway to begin must not
    // follow.
    expect(requests.map(([, value]) => toHex(value))).toEqual(['01']);
  });

  test('a gateway that has just begun to work stays, and the user is told', async () => {
    // Late enough for the run to end in DONE all the same. Leaving the same state after 2000 ms,
    // as tested further down, ends in an alert instead.
    const { scene, states } = await cancelIn('POLL_COMMISSION', 4500);
    expect(states.at(-1)).toBe('DONE');
    expect(scene.log).toContain('GW_COMMISSIONING_SUCCEEDED');
    expect(hasRecord(scene)).toBe(true);
  });
});

describe('a gateway that was told to begin goes on by itself', () => {
  const unconfirmed = [`${texts}.unconfirmed`];
  // The phone asks how the gateway gets on by reading this characteristic.
  const isQuestion = (operation: string, characteristic?: string) =>
    operation === 'read' && characteristic?.endsWith('0C');

  /** Disturbs the run from some ms after the gateway was told. */
  const disturb = async (ms: number, begin: (scene: Scene, run: CommissioningRun) => void) => {
    const scene = createScene(wifiGateway);
    let hasBegun = false;
    const { run, states, ended } = await scene.setUp(joinHall, {
      onState: (state, run) => {
        // The state is entered again when the phone has found the gateway once more; only the
        // first time counts, or the run would be disturbed over and over.
        if (state !== 'POLL_COMMISSION' || hasBegun) return;
        hasBegun = true;
        scene.clock.after(ms, () => begin(scene, run));
      },
    });
    expect(ended.times).toBe(1);
    expectTidy(scene, run);
    return { scene, states };
  };

  const refuseQuestions = (count: number) => (scene: Scene) => {
    let refused = 0;
    // The counter moves only for questions, as the check before it stops at anything else. With a
    // count of 2, the first two are refused and the third is answered.
    scene.bluetooth.disturb = (...call) =>
      isQuestion(...call) && refused++ < count ? 'refused' : undefined;
  };
  const dropLink = ({ bluetooth, gateway }: Scene) => bluetooth.drop(gateway.address);
  const beginLate = (scene: Scene) => {
    scene.gateway.commissioningState.follow([[30_000, 5]]);
    dropLink(scene);
  };

  // The last column says how often the run passes through ERROR on its way to DONE: a single
  // refused question costs nothing, two in a row interrupt it once.
  test.each([
    ['one question is refused', 10, refuseQuestions(1), 0],
    ['the last question is refused', 4200, refuseQuestions(1), 0],
    ['two questions are refused', 10, refuseQuestions(2), 1],
    ['the link drops', 2000, dropLink, 1],
    ['it takes long to begin, and the link drops', 10, beginLate, 1],
  ])('%s: the phone finds out that it works', async (_, ms, begin, interruptions) => {
    const { scene, states } = await disturb(ms, begin);
    expect(states.at(-1)).toBe('DONE');
    expect(states.filter((state) => state === 'ERROR')).toHaveLength(interruptions);
    // An interruption that the run overcomes by itself is not shown to the user.
    expect(scene.alerts()).toEqual([]);
  });

  test.each<[string, number, (scene: Scene, run: CommissioningRun) => void]>([
    ['the link drops when it is done', 4300, dropLink],
    ['it answers no more', 10, refuseQuestions(99)],
    ['the user leaves', 2000, (_, run) => run.dismiss()],
    [
      'the user leaves while the phone looks for it',
      2000,
      (scene, run) => {
        // The link has to go first, so that the user leaves 200 ms later in the middle of the
        // search.
        dropLink(scene);
        scene.clock.after(200, run.dismiss);
      },
    ],
    ['Bluetooth is switched off', 2000, ({ bluetooth }) => bluetooth.set({ isOn: false })],
  ])('%s: it keeps its record, and the user is told to look for it', async (_, ms, begin) => {
    const { scene } = await disturb(ms, begin);
    expect(scene.alerts()).toEqual(unconfirmed);
    // The gateway may be working by now, and deleting its record would cut it off from the
    // service.
    expect(scene.sentTo('DeleteGateway')).toEqual([]);
  });

  /** It begins, but the phone never gets to know that its request has arrived. */
  const beginUnconfirmed = async (fault: 'lost' | 'silent') => {
    const scene = createScene(wifiGateway);
    scene.bluetooth.disturb = (operation, characteristic = '') => {
      // An earlier request goes to the same characteristic, before the gateway is on the network.
      // This lets that one pass, and catches only the order to begin.
      const isOnline = scene.gateway.wifiState.value === 2;
      if (!isOnline || operation !== 'write' || !characteristic.endsWith('0A')) return undefined;
      // Hands the order to the gateway directly. The fault then keeps the phone's own write from
      // arriving, so the gateway gets the order once and the phone no confirmation.
      scene.gateway.write(characteristic, Uint8Array.of(2));
      return fault;
    };
    const { run, states } = await scene.setUp(joinHall);
    expectTidy(scene, run);
    return { scene, states };
  };

  test('the link drops before it has confirmed: the phone asks whether it has begun', async () => {
    // The phone has to find the gateway again and see that it has begun, instead of taking the
    // lost write for a failure.
    const { states } = await beginUnconfirmed('lost');
    expect(states.at(-1)).toBe('DONE');
  });

  /** Phones report the failed order before the lost link. */
  const loseOnBegin = async (loss: 'order' | 'confirmation') => {
    const scene = createScene(wifiGateway);
    scene.gateway.disturbOrder = () => {
      // A write is answered after 20 ms, so the failure is known before the link goes at 50.
      scene.clock.after(50, () => dropLink(scene));
      return loss;
    };
    const { run, states, ended } = await scene.setUp(joinHall);
    expect(ended.times).toBe(1);
    expectTidy(scene, run);
    return { scene, states };
  };

  test('the order seems to have failed: the phone asks whether it has begun', async () => {
    const { scene, states } = await loseOnBegin('confirmation');
    expect(states.at(-1)).toBe('DONE');
    expect(scene.alerts()).toEqual([]);
  });

  test('the order never arrives: the run fails before long, and nothing is left of it', async () => {
    const { scene, states } = await loseOnBegin('order');
    expect(states.at(-1)).toBe('ERROR');
    expect(scene.alerts()).toEqual([`${texts}.commissioning_failed`]);
    // Here the record does go, since the gateway was never told to begin.
    expect(scene.sentTo('DeleteGateway')).toEqual([{ PhysicalId: physicalId }]);
  });

  test('it never confirms, and is done before the phone gives up: it keeps its record', async () => {
    const { scene } = await beginUnconfirmed('silent');
    // With no answer to its write, the phone can't tell whether the gateway works, so the user is
    // asked to look and nothing is deleted.
    expect(scene.alerts()).toEqual(unconfirmed);
    expect(scene.sentTo('DeleteGateway')).toEqual([]);
  });

  test('only its own word that it failed costs it its record', async () => {
    // The state 6 is the gateway's own report that it failed. Unlike a lost link or a refused
    // question, it leaves no doubt, so the record is deleted.
    const { scene, states } = await disturb(2000, ({ gateway }) =>
      gateway.commissioningState.follow([[0, 6]]),
    );
    expect(states.at(-1)).toBe('ERROR');
    expect(scene.alerts()).toEqual([`${texts}.commissioning_failed`]);
    expect(scene.sentTo('DeleteGateway')).toEqual([{ PhysicalId: physicalId }]);
  });
});

test('the list holds the gateways of the brand that were seen in the last ten seconds', async () => {
  const scene = createScene(wifiGateway);
  const place = (name: string | undefined, rssi: number) => {
    // Takes over the service of the gateway, so the same scan finds it. The name serves as address
    // too, which keeps the devices apart, even the one without a name.
    const device = { ...scene.gateway, name, address: `${name}`, rssi, isAdvertising: true };
    // These devices only need to be seen, so they refuse whatever is asked of them.
    const peripheral = { ...device, read: () => undefined, write: () => false };
    scene.bluetooth.peripherals.add(peripheral);
    return peripheral;
  };
  // Kept, because its name is taken away while the scan is running.
  const nearest = place('VG7A002-1', -40);
  place('ZophGateway-2', -80);
  place('VG7B011-3', -30);
  place('VG7A001', -30);
  place(undefined, -30);
  const lists: string[][] = [];
  await scene.setUp({
    SCAN_IDLE: (run) => {
      lists.push(run.gateways.map(({ name = '' }) => name));
      // Out of range from now on, but seen a moment ago, so the next list has to hold it still.
      if (lists.length === 1) scene.bluetooth.peripherals.delete(scene.gateway);
      // Not every report tells the name.
      nearest.name = undefined;
      // Four lists are enough to see the gateway first stay and then disappear.
      if (lists.length === 4) run.dismiss();
    },
  });
  const all = ['VG7A002-1', scene.gateway.name, 'KelvaronGateway-2'];
  const others = ['VG7A002-1', 'KelvaronGateway-2'];
  // The gateway that went out of range is still in the second list and gone from the third.
  // VG7A002-1 keeps its name, though later reports carry none. The devices at -30 stay out despite
  // the strongest signal.
  expect(lists).toEqual([all, all, others, others]);
});

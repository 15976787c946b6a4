// Whole set-ups of simulated gateways by the program's own code, with the emulated service behind it.
import { expect, vi } from 'vitest';
import { chooseBrandConfig } from '../../../../src/core/brand/choose-brand.ts';
import { createEciesPlugin } from '../../../../src/core/platform/ecies-plugin.ts';
import { defaultHttpClient } from '../../../../src/core/service/http.ts';
import {
  createTestService,
  type TestAnswer,
  type TestRequest,
} from '../../../../src/core/service/testing.ts';
import { clearApiErrors } from '../../../../src/core/store/slices/api-errors.ts';
import { updateAuthIdentity } from '../../../../src/core/store/slices/identity.ts';
import { BleCentral } from '../../../../src/gateway_commissioning/bluetooth/ble-central.ts';
import { GatewayCommissioningClient } from '../../../../src/gateway_commissioning/protocol/gateway-commissioning-client.ts';
import type { CommissioningRun } from '../../../../src/gateway_commissioning/run/commissioning-run.ts';
import { createCommissioning } from '../../../../src/gateway_commissioning/run/create-commissioning.ts';
import { GatewayCommissioningState } from '../../../../src/gateway_commissioning/run/states.ts';
import { enterPlant } from '../../../service/enter-plant.ts';
import { handle } from '../../../service/index.ts';
import { SimulatedBluetooth } from '../bluetooth/simulated-bluetooth.ts';
import { createEciesService } from '../ecies.ts';
import { TestClock } from '../test-clock.ts';
import { type GatewayPlan, SimulatedGateway } from './simulated-gateway.ts';

// Runs once when the module is imported, so whatever the program prints stays out of the test
// output.
for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();

/**
 * One service and one store serve all scenes of a test file, which is why createScene clears what
 * an earlier scene left in the store.
 */
const testService = await createTestService();
const { store } = testService;

// Fills the gap only where the runtime has no navigator; an existing one stays as it is.
globalThis.navigator ??= { userAgent: 'Test' } as Navigator;
// Other builds print their events instead of sending them.
globalThis.kelvaron = { overriddenAppVersion: '1.2.3.4' };

/** Calls that are on their way to the service or back. */
let callsUnderWay = 0;
const sendRequest = defaultHttpClient.request;
// The count falls in the finally block so that a failed request is released as well. Otherwise
// settle would go on waiting for it for ever.
defaultHttpClient.request = async (config) => {
  callsUnderWay++;
  try {
    return await sendRequest(config);
  } finally {
    callsUnderWay--;
  }
};

/**
 * Waits at least one turn of the event loop, so that promise callbacks can run, and then until no
 * counted call is left. A call that itself waits for the test clock has to leave the count
 * meanwhile, as later does.
 */
async function settle() {
  do await new Promise(setImmediate);
  while (callsUnderWay > 0);
}

let seed = 1;
/** Another row of bytes at every call, and the same ones in every run. */
const random = (length: number) =>
  Uint8Array.from({ length }, () => {
    // The product stays below 2^53, so the arithmetic is exact, and a seed that starts at 1 never
    // becomes 0. The first call gives 48271, shifted to 188; the second gives 182605794, shifted
    // to 713303, of which the array keeps the lowest byte, 87. Which bytes a caller gets depends
    // on how many were drawn before it.
    seed = (seed * 48_271) % 0x7fffffff;
    return seed >> 8;
  });

/**
 * In ms of the test clock, not of real time. setUp may spend it twice: before and after it
 * dismisses the run.
 */
const patience = 150_000;

type StateName = keyof typeof GatewayCommissioningState;

export const locationId = '//plant';

/** What the user does in a state of the run. */
export type User = Partial<Record<StateName, (run: CommissioningRun) => void>>;

/**
 * Takes the first gateway found. If there is none yet it does nothing, and it is not tried again
 * until the run enters the state anew. The choice is made before the change of state, so that
 * CONNECT finds it.
 */
const pickGateway = (run: CommissioningRun) => {
  const [gateway] = run.gateways;
  if (!gateway) return;
  run.choices.setSelectedGateway(gateway);
  run.setState(GatewayCommissioningState.CONNECT);
};

/** A phone with a gateway beside it, in a plant of their own. */
export function createScene(plan: GatewayPlan, platformId: 'android' | 'ios' = 'android') {
  // Shared by the phone's Bluetooth, the gateway and the run, so that delays and timeouts on all
  // sides advance together.
  const clock = new TestClock();
  const { plant, session } = enterPlant({ scenario: 'empty', now: clock.now() });
  const bluetooth = new SimulatedBluetooth({ clock, platformId });
  const exec = createEciesService(random);
  // These globals and the answers of the shared service belong to the scene created last, so
  // finish with one scene before creating the next.
  globalThis.nativeShell = {
    platformId,
    // The action names the method to call; the arguments come first there, the callbacks after
    // them.
    exec: (success, failure, _, action, args) =>
      exec[action as keyof typeof exec](args, success, failure),
  };
  globalThis.blePlugin = bluetooth.plugin;
  // Built from the shell, which therefore has to be assigned first.
  globalThis.eciesPlugin = createEciesPlugin(globalThis.nativeShell);

  const scene = {
    clock,
    plant,
    bluetooth,
    gateway: new SimulatedGateway(plan, { clock, random }),
    /** Changes what the service answers, or when. */
    answer: async (_: TestRequest, answer: () => TestAnswer): Promise<TestAnswer | undefined> =>
      answer(),
    /** The names of the events that were logged, with their reasons. */
    log: [] as string[],
    alerts: () =>
      store
        .getState()
        .alerts.map(({ content: [content] }) => (content as { phrase: string }).phrase),
    /** The failures that the service has named, for whoever tells the user of them. */
    namedErrors: () => store.getState().apiErrors.map(({ type }) => type),
    sentTo: testService.sentTo,
    /** For an answer that takes its time. */
    async later(ms: number) {
      // Leaves the count while it waits, so that settle can end and the clock can move on, and
      // joins it again before the request wrapper counts down: 1, 0, 1, 0. Use it only inside an
      // answer, or the count goes below zero.
      callsUnderWay--;
      await new Promise<void>((resolve) => clock.after(ms, resolve));
      callsUnderWay++;
    },
    settle,
    central: new BleCentral(clock),
    /** Ends when the run does, or when so much time has passed. */
    async setUp(user: User, { onState = () => {} }: SetUpOptions = {}) {
      const ended = { times: 0, hasLeftRecord: false };
      const run = createCommissioning({
        locationId,
        getBrand: () => chooseBrandConfig('KELVARON'),
        onDone: async (cleanedUp) => {
          // Counted before the clean-up is awaited, so a second ending shows up as 2, and the
          // clock may stop while cleaning is still going on.
          ended.times++;
          await cleanedUp;
          // True if the service still has a record after the clean-up although the gateway was
          // never set up.
          ended.hasLeftRecord = scene.gateway.isAdvertising && hasRecord(scene);
        },
        central: scene.central,
        client: new GatewayCommissioningClient(scene.central),
        clock,
      });
      // A test's own action replaces the default one for the same state.
      const actions = { SCAN_IDLE: pickGateway, ...user };
      const states: string[] = [];
      let { state } = run;
      run.subscribe(() => {
        if (run.state === state) return;
        ({ state } = run);
        const name = getStateName(state);
        states.push(name);
        onState(name, run);
        const action = actions[name];
        // The run may have moved on by itself within the 500 ms; an action for a state already
        // left would pull it back.
        if (action) clock.after(500, () => run.state === state && action(run));
      });
      // Comes after subscribing, so that the listener sees the run from its first change on.
      run.setState(GatewayCommissioningState.INIT);
      const until = () => ended.times > 0;
      await clock.pass(patience, { until, settle });
      // Whoever waits for so long gives up.
      run.dismiss();
      await clock.pass(patience, { until, settle });
      // Nobody waits for the gateway to be let go.
      await clock.pass(1000, { settle });
      return { run, states, ended };
    },
  };
  bluetooth.peripherals.add(scene.gateway);

  testService.signIn();
  store.dispatch(updateAuthIdentity({ sessionToken: session.token }));
  // expectTidy reads the alerts, so one left from an earlier scene would falsify its verdict.
  for (const { key } of store.getState().alerts)
    store.dispatch({ type: 'alerts/removeAlert', payload: key });
  store.dispatch(clearApiErrors());
  testService.answerWith(async (request) => {
    // Noted before the answer is made, so events count even if a test lets the request fail.
    if (request.path.endsWith('/BatchCreateLogEvent')) noteEvents(request.body, scene.log);
    // Looks up scene.answer at each request, so a test can replace it midway. A replacement that
    // never calls its second argument keeps the request from the plant; one that calls it and then
    // fails imitates a lost answer.
    return scene.answer(request, () => handle(request, plant, clock.now()));
  });
  return scene;
}

interface SetUpOptions {
  /** Told of every state that the run enters. */
  onState?: (state: StateName, run: CommissioningRun) => void;
}

export type Scene = ReturnType<typeof createScene>;

/**
 * Searches the names by their code; a code without a name gives NONE.
 */
function getStateName(state: number) {
  const names = Object.entries(GatewayCommissioningState);
  return (names.find(([, code]) => code === state)?.[0] ?? 'NONE') as StateName;
}

function noteEvents(body: unknown, log: string[]) {
  const { LogEventList } = body as { LogEventList: { EventPayload: string }[] };
  // Each payload is JSON text inside the JSON body, hence the second parsing.
  for (const { EventPayload } of LogEventList) {
    const { occasion, reason } = JSON.parse(EventPayload);
    log.push(reason ? `${occasion} ${reason}` : occasion);
  }
}

/**
 * hasRecord looks for this id alone, so a plan with another id would seem to have no record.
 */
export const physicalId = 'A0B1C2D3E4F5';

/**
 * Interfaces 5 is 1 + 4: Wi-Fi with and without user names. The networks cover an open one, one
 * with a user, a hidden one, and names beyond ASCII: the ü of Büro is one byte in Latin-1, but two
 * in UTF-8.
 */
export const wifiGateway: GatewayPlan = {
  physicalId,
  address: '11:22:33:44:55:66',
  model: 'VG7A001',
  rssi: -52,
  interfaces: 5,
  networks: [
    { ssid: 'Halle Süd', mode: 3, rssi: -58, key: 'schlüssel' },
    { ssid: 'Office', mode: 5, rssi: -61, user: 'maria', key: 'secret' },
    { ssid: 'Guests', mode: 0, rssi: -63 },
    { ssid: 'Büro', mode: 3, rssi: -70, key: 'secret', isLatin: true },
    { ssid: 'Hidden', mode: 3, rssi: -63, key: 'secret', isHidden: true },
  ],
};
export const ethernetGateway: GatewayPlan = { ...wifiGateway, model: 'VG7A002', interfaces: 2 };

/**
 * A network that the gateway does not list, such as Hidden, is chosen as an empty entry, and its
 * name is then typed in AUTH_NETWORK. An open network skips that state, so name, user and key go
 * unused.
 */
export const join = (ssid: string, { name = '', user = '', key = '' } = {}): User => ({
  SELECT_NETWORK: (run) => {
    const network = run.view.networks.find((it) => it.ssid === ssid);
    run.choices.setSelectedNetwork(network ?? { ssid: '', rssi: Number.NaN });
    run.setState(
      network?.authenticationMode === 0
        ? GatewayCommissioningState.CONNECT_NETWORK
        : GatewayCommissioningState.AUTH_NETWORK,
    );
  },
  AUTH_NETWORK: (run) => {
    run.choices.setManualSSID(name);
    run.choices.setNetworkUsername(user);
    run.choices.setNetworkKey(key);
    run.setState(GatewayCommissioningState.CONNECT_NETWORK);
  },
});
export const joinHall = join('Halle Süd', { key: 'schlüssel' });

export const automatic: User = {
  SELECT_ETHERNET_CONFIG: (run) => run.setState(GatewayCommissioningState.CONNECT_ETHERNET),
};
export const byAddress: User = {
  SELECT_ETHERNET_CONFIG: (run) => run.setState(GatewayCommissioningState.CONFIGURE_ETHERNET),
  CONFIGURE_ETHERNET: (run) => {
    // Set before the change of state, which starts connecting with these values.
    run.choices.setEthernetConfig({
      isStaticIp: true,
      ipAddress: '10.0.0.5',
      mask: '255.255.255.0',
      router: '10.0.0.1',
      preferredDNS: '',
      alternateDNS: '',
    });
    run.setState(GatewayCommissioningState.CONNECT_ETHERNET_STATIC);
  },
};

export const hasRecord = ({ plant }: Scene) => plant.gateways.has(physicalId);

/**
 * Whatever has happened: nothing is left open, and the service knows the gateway exactly if it works, or
 * if the user was told that it may.
 */
export function expectTidy(scene: Scene, run: CommissioningRun) {
  expect([...scene.bluetooth.connections.keys()]).toEqual([]);
  const isTold = scene.alerts().includes('gateway.commissioning.error.unconfirmed');
  // A gateway that works has stopped advertising and needs a record. One that still advertises
  // must have none, unless the unconfirmed alert was shown.
  expect(hasRecord(scene), 'has a record').toBe(!scene.gateway.isAdvertising || isTold);
  // The network key must not outlive the run, neither in plain form nor encrypted.
  expect(run.context).toMatchObject({ networkKey: '', createGatewayCompleted: false });
  expect(run.context.encryptedNetworkKey).toBeUndefined();
}

/*
 * Sets up a simulated gateway from start to end, first undisturbed over several kinds of network,
 * then with a fault in each step, a cancellation in each state and Bluetooth switched off in each
 * state. The steps and states are not listed by hand: watchRun records them in an undisturbed run,
 * and the tests loop over what it saw. Each case has a fresh scene, and where no record of the
 * gateway is left, a second setup in that same scene has to succeed.
 */
import { describe, expect, test } from 'vitest';
import type { Fault } from '../bluetooth/simulated-bluetooth.ts';
import {
  automatic,
  byAddress,
  createScene,
  ethernetGateway,
  expectTidy,
  hasRecord,
  join,
  joinHall,
  type Scene,
  type User,
  wifiGateway,
} from './setup-testing.ts';
import type { GatewayPlan } from './simulated-gateway.ts';

describe('a gateway is set up', () => {
  test.each<[string, GatewayPlan, User]>([
    ['a secured network', wifiGateway, joinHall],
    ['an open network', wifiGateway, join('Guests')],
    ['a network with user names', wifiGateway, join('Office', { user: 'maria', key: 'secret' })],
    ['a network of an old router', wifiGateway, join('Büro', { key: 'secret' })],
    ['a network that hides its name', wifiGateway, join('', { name: 'Hidden', key: 'secret' })],
    ['Ethernet with an automatic address', ethernetGateway, automatic],
    ['Ethernet with an address of its own', ethernetGateway, byAddress],
    ['Ethernet, though it has Wi-Fi as well', { ...ethernetGateway, interfaces: 3 }, automatic],
    ['Wi-Fi, from the first years', { ...wifiGateway, interfaces: 1, isLegacy: true }, joinHall],
  ])('over %s', async (_, plan, user) => {
    // The simulated phone orders and words its adapter reports differently on the two platforms.
    for (const platform of ['android', 'ios'] as const) {
      const scene = createScene(plan, platform);
      const { run, states, ended } = await scene.setUp(user);
      expect(states.at(-1)).toBe('DONE');
      expect(ended.times).toBe(1);
      expect(scene.alerts()).toEqual([]);
      expect(hasRecord(scene)).toBe(true);
      expectTidy(scene, run);
    }
  });
});

const flows = {
  'Wi-Fi': { plan: wifiGateway, user: joinHall },
  Ethernet: { plan: ethernetGateway, user: byAddress },
};
type Flow = keyof typeof flows;

/** Every state that a run enters, and everything that it asks of the phone and the gateway. */
async function watchRun(flow: Flow) {
  // A set names a repeated step once and keeps the order in which the steps first came.
  const steps = new Set<string>();
  const scene = createScene(flows[flow].plan);
  // Only listens: returning undefined leaves the run undisturbed.
  scene.bluetooth.disturb = watchSteps((step) => {
    steps.add(step);
    return undefined;
  });
  const { states } = await scene.setUp(flows[flow].user);
  return { steps, states: new Set(states) };
}

/** The requests to a gateway and the questions how it gets on: each has its own moment. */
const countedSteps = ['write 0A', 'read 0C'];

/** Names what is asked, and most of it alike however often it is. */
function watchSteps(disturb: (step: string) => Fault | undefined) {
  const counts = new Map<string, number>();
  return (operation: string, characteristic = '') => {
    // The last two characters stand for the characteristic. A second write to one ending in 0A
    // becomes "write 0A, time 2", while a second read elsewhere keeps its plain name and so makes
    // no case of its own.
    const name = `${operation} ${characteristic.slice(-2)}`;
    const count = (counts.get(name) ?? 0) + 1;
    counts.set(name, count);
    return disturb(countedSteps.includes(name) ? `${name}, time ${count}` : name);
  };
}

/**
 * Runs in the scene of the first try, where the disturbance is still installed but has nothing
 * left to do.
 */
async function expectSecondTry(scene: Scene, flow: Flow) {
  const { run, states, ended } = await scene.setUp(flows[flow].user);
  expect(states.at(-1)).toBe('DONE');
  expect(ended.times).toBe(1);
  expect(hasRecord(scene)).toBe(true);
  expectTidy(scene, run);
}

describe('whatever goes wrong once, nothing is left of it, and a second try succeeds', () => {
  const faults: [name: string, fault: Fault][] = [
    ['is refused', 'refused'],
    ['loses the link', 'lost'],
    ['is answered late', 'late'],
    ['is never answered', 'silent'],
    ['is answered twice', 'twice'],
    ['is answered with nothing', new Uint8Array()],
    ['is answered with nonsense', Uint8Array.of(9)],
  ];

  test.each(
    (['Wi-Fi', 'Ethernet'] as const).flatMap((flow) =>
      faults.map(([name, fault]) => [flow, name, fault] as const),
    ),
  )('%s, each step once %s', async (flow, _, fault) => {
    const { steps } = await watchRun(flow);
    for (const step of steps) {
      // Bytes can only replace what a read returns; the other operations ignore them, so the case
      // would test nothing.
      if (fault instanceof Uint8Array && !step.startsWith('read')) continue;
      const scene = createScene(flows[flow].plan);
      let hasFailed = false;
      scene.bluetooth.disturb = watchSteps((asked) => {
        // Strikes the first time the step is asked for and never again, which leaves the second
        // try undisturbed.
        if (hasFailed || asked !== step) return undefined;
        hasFailed = true;
        return fault;
      });
      await during(`the step "${step}"`, async () => {
        const { run, ended } = await scene.setUp(flows[flow].user);
        // What comes late comes now.
        await scene.clock.pass(100_000, { settle: scene.settle });
        // The 100 seconds outlast the 60 of a late answer, so that has arrived by now and must not
        // have ended the run a second time.
        expect(ended.times).toBe(1);
        expectTidy(scene, run);
        // Where a record is left there is no second try, as the service refuses to create a
        // gateway that it knows.
        if (!hasRecord(scene)) await expectSecondTry(scene, flow);
      });
    }
  });

  test.each(['Wi-Fi', 'Ethernet'] as const)('%s, cancelled in each state', async (flow) => {
    const { states } = await watchRun(flow);
    for (const state of states) {
      const scene = createScene(flows[flow].plan);
      await during(state, async () => {
        const { run, ended } = await scene.setUp(flows[flow].user, {
          onState: (entered, { dismiss }) => {
            // A read or write takes 20 ms, so after 10 ms the user leaves in the middle of one
            // that began with the state.
            if (entered === state) scene.clock.after(10, dismiss);
          },
        });
        const calls: string[] = [];
        // Installed once the run has ended: whatever it hears in the next ten seconds is work that
        // should have stopped.
        scene.bluetooth.disturb = (operation) => {
          calls.push(operation);
          return undefined;
        };
        await scene.clock.pass(10_000, { settle: scene.settle });
        expect(calls).toEqual([]);
        expect(ended.times).toBe(1);
        expectTidy(scene, run);
        if (!hasRecord(scene)) await expectSecondTry(scene, flow);
      });
    }
  });

  test.each([
    ['Wi-Fi', 'android'],
    ['Wi-Fi', 'ios'],
    ['Ethernet', 'android'],
    ['Ethernet', 'ios'],
  ] as const)('%s, Bluetooth off and on in each state, %s', async (flow, platform) => {
    const { states } = await watchRun(flow);
    for (const state of states) {
      const scene = createScene(flows[flow].plan, platform);
      let wasOff = false;
      await during(state, async () => {
        const { run, ended } = await scene.setUp(flows[flow].user, {
          onState: (entered) => {
            // The run may enter the state again once Bluetooth is back; without the flag it would
            // be switched off each time.
            if (entered !== state || wasOff) return;
            wasOff = true;
            scene.clock.after(10, () => scene.bluetooth.set({ isOn: false }));
            scene.clock.after(5000, () => scene.bluetooth.set({ isOn: true }));
          },
        });
        // The run may end before Bluetooth is on again, and the second try needs it.
        await scene.clock.pass(5000, { settle: scene.settle });
        expect(ended.times).toBe(1);
        expectTidy(scene, run);
        if (!hasRecord(scene)) await expectSecondTry(scene, flow);
      });
    }
  });

  /** Names the case of a loop that a failure belongs to. */
  async function during(name: string, run: () => Promise<void>) {
    try {
      await run();
    } catch (cause) {
      // One test loops over many cases, so the message has to say which one failed. The first
      // error stays attached as the cause.
      throw new Error(`In ${name}: ${cause instanceof Error ? cause.message : cause}`, { cause });
    }
  }
});

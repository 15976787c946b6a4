/*
 * Tests the set-up dialog in a real browser, partly as a whole and partly with single screens
 * driven by a run that is put directly into the wanted state. The plugins given to such a run
 * never answer, so a connection that was begun stays under way and can be looked at. Service and
 * store are shared by all tests, which therefore set the checklist state or the service's answers
 * themselves where they depend on them. The assertions look at the page, the run's context and the
 * address hash.
 */
import { useSyncExternalStore } from 'react';
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { chooseBrandConfig } from '../../core/brand/choose-brand.ts';
import type { BlePlugin } from '../../core/platform/ble-plugin.ts';
import { createTestService } from '../../core/service/testing.ts';
import {
  type GettingStartedState,
  setGettingStartedState,
} from '../../core/store/slices/user-settings.ts';
import { expectAccessible } from '../../kit/testing.ts';
import { ListChangedContext } from '../../widgets/list-loader/use-current-list.ts';
import {
  button,
  type Device,
  dialog,
  enterPlant,
  message,
  renderPage,
} from '../../widgets/testing.tsx';
import type { WifiNetwork } from '../protocol/networks.ts';
import type { CommissioningRun } from '../run/commissioning-run.ts';
import { createCommissioning } from '../run/create-commissioning.ts';
import { GatewayCommissioningState, getCommissioningScreen } from '../run/states.ts';
import { AddGatewayModal } from './AddGatewayModal.tsx';
import { CommissioningScreens } from './CommissioningScreens.tsx';
import { useSuccessAlert } from './use-success-alert.tsx';

const service = await createTestService();
const { store } = service;

const { SELECT_NETWORK, SELECT_ETHERNET_CONFIG, CONNECT_NETWORK, DONE } = GatewayCommissioningState;

/**
 * The double slash is deliberate test data: the last test expects each slash to come out escaped
 * in the hash.
 */
const locationId = '/plant//a';

beforeEach(() => {
  for (const level of ['log', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
  enterPlant(service, () => ({ body: { GatewayList: [] } }));
  // Without a plugin the dialog ends up on the screen for missing Bluetooth. It also removes what
  // openRun has left behind on the global object.
  globalThis.blePlugin = undefined;
});

describe('leaving the dialog', () => {
  // The keys double as the words in the test names, and the table below is typed against them.
  const leave = {
    'a click beside it': () => userEvent.click(document.body, { position: { x: 5, y: 5 } }),
    Escape: () => userEvent.keyboard('{Escape}'),
    Cancel: () => userEvent.click(button('Cancel')),
  };

  // Columns: the device, the way of leaving, whether onDismiss is called, and the checklist state
  // afterwards. Each row starts from EXECUTE_STEP1. A click beside the dialog must not close it,
  // so that row expects no call and an unchanged checklist.
  test.each<[Device, keyof typeof leave, boolean, GettingStartedState]>([
    ['desktop', 'a click beside it', false, 'EXECUTE_STEP1'],
    ['desktop', 'Escape', true, 'SHOW'],
    ['desktop', 'Cancel', true, 'EXECUTE_STEP1'],
    ['phone', 'Cancel', true, 'SHOW'],
  ])('on a %s by %s', async (device, way, isLeft, checklist) => {
    store.dispatch(setGettingStartedState('EXECUTE_STEP1'));
    const onDismiss = vi.fn();
    const onListChanged = vi.fn();
    const { unmount } = await renderPage(
      <ListChangedContext value={onListChanged}>
        <AddGatewayModal locationId={locationId} onDismiss={onDismiss} />
      </ListChangedContext>,
      { address: '/plant/a/@gateways', device },
    );
    // Waits until the dialog has settled on the screen for missing Bluetooth, so that leaving is
    // not tested against the spinner of the start.
    await expect.element(button('Try again')).toBeVisible();
    await expectAccessible(dialog.element());
    await leave[way]();
    expect(onDismiss).toHaveBeenCalledTimes(isLeft ? 1 : 0);
    expect(store.getState().userSettings.gettingStartedState).toBe(checklist);
    await unmount();
    // The list is reported as changed once the dialog is gone, however it was left, even when it
    // was only unmounted.
    await expect.poll(() => onListChanged).toHaveBeenCalledOnce();
    // Checked again, since unmounting must not count as a second dismissal, nor as a first one
    // after the click beside the dialog.
    expect(onDismiss).toHaveBeenCalledTimes(isLeft ? 1 : 0);
  });
});

/** Shows a run at the point where the user chooses the connection. */
async function openRun(state: GatewayCommissioningState, wpa2Enterprise = false) {
  // They never answer: what was begun goes on.
  globalThis.blePlugin = new Proxy({} as BlePlugin, { get: () => () => {} });
  globalThis.eciesPlugin = { encrypt() {}, verifySignature() {} };
  const run = createCommissioning({
    locationId,
    getBrand: () => chooseBrandConfig('KELVARON'),
    onDone: () => {},
  });
  // One network for each course the tests take: Plant asks for a key, Office also for a user name
  // if the gateway supports it, and Guests for nothing.
  const networks: WifiNetwork[] = [
    { ssid: 'Plant', rssi: -50, authenticationMode: 3 },
    { ssid: 'Office', rssi: -60, authenticationMode: 5 },
    { ssid: 'Guests', rssi: -70, authenticationMode: 0 },
  ];
  run.setState(state);
  // Fills in what earlier steps would have collected. The selected gateway matters most: without
  // it CommissioningScreens renders nothing for the Ethernet choice. The networks are keyed by
  // their ssid.
  run.update({
    selectedGateway: { address: 'A', name: 'G', rssi: -50, lastSeen: 0 },
    authenticityPubKey: new Uint8Array(65),
    networkInterfaces: { wifi: true, ethernet: false, wpa2Enterprise },
    networks: new Map(networks.map((network) => [network.ssid, network])),
  });
  await renderPage(<Run run={run} />, { address: '/' });
  return run;
}

/**
 * Connects a run to React without the hook: it subscribes to the run and builds the commissioning
 * object from the view and the run's own functions. The choices are spread at each render, so a
 * spy set on them later is picked up by the next one.
 */
function Run({ run }: { run: CommissioningRun }) {
  const view = useSyncExternalStore(run.subscribe, () => run.view);
  const { choices, setState, dismiss } = run;
  // States that have no screen of their own give no value here; 0 stands in, because the prop must
  // have one.
  const screen = getCommissioningScreen(view.state) ?? 0;
  return (
    <CommissioningScreens
      screen={screen}
      commissioning={{ ...view, ...choices, setState, dismiss }}
    />
  );
}

const field = (name: string) => dialog.getByRole('textbox', { name });
const password = dialog.getByLabelText('Password', { exact: true });
/**
 * Looks inside list items only, so that a button of the same name elsewhere on the page is not
 * matched.
 */
const row = (name: string) => page.getByRole('listitem').getByRole('button', { name });

describe('the credentials of a network', () => {
  test('a listed one asks for its key, and forgets it when it is left', async () => {
    const run = await openRun(SELECT_NETWORK);
    await userEvent.click(row('Plant'));
    await expect.element(password).toHaveFocus();
    await expect.element(field('Username')).not.toBeInTheDocument();
    await expect.element(button('Connect')).toBeDisabled();
    await userEvent.fill(password, 'secret');
    await expect.element(button('Connect')).toBeEnabled();
    // The button follows the current content of the field: emptying it must disable Connect again,
    // not only the first render.
    await userEvent.clear(password);
    await expect.element(button('Connect')).toBeDisabled();
    await userEvent.fill(password, 'secret');
    await expectAccessible(dialog.element());
    await userEvent.click(button('Cancel'));
    // Cancelling must wipe the key from the run as well, not merely hide the field.
    expect(run.context.networkKey).toBe('');

    run.setState(SELECT_NETWORK);
    await userEvent.click(row('Plant'));
    // The second opening proves that the field starts empty and does not show the key typed
    // before.
    await expect.element(password).toHaveValue('');
    await userEvent.type(password, 'secret{Enter}');
    await expect.element(button('Connecting')).toBeVisible();
    // The plugin never answers, so the dialog stays in its connecting state, with the entry
    // locked.
    await expect.element(password).toBeDisabled();
    expect(run.state).toBe(CONNECT_NETWORK);
  });

  test('a user name is asked for where network and gateway know one', async () => {
    await openRun(SELECT_NETWORK, true);
    await userEvent.click(row('Office'));
    await expect.element(dialog.getByText(/MSCHAPv2/)).toBeVisible();
    await userEvent.fill(field('Username'), 'maria');
    // The user name alone is enough to enable Connect; no password was filled in.
    await expect.element(button('Connect')).toBeEnabled();
    await userEvent.click(button('Cancel'));
  });

  test('an open one connects at once', async () => {
    const run = await openRun(SELECT_NETWORK);
    await userEvent.click(row('Guests'));
    await expect.element(dialog.getByText(/gateway is connecting to the network/)).toBeVisible();
    await expect.element(password).not.toBeInTheDocument();
    await userEvent.click(button('Cancel'));
    // Cancel must end the attempt in the run too, and not just close the message about it.
    expect(run.state).not.toBe(CONNECT_NETWORK);
  });

  test('one that hides its name needs only that', async () => {
    const run = await openRun(SELECT_NETWORK);
    await userEvent.click(row('Other network'));
    await userEvent.fill(password, 'secret');
    // A key without a network name is not enough, as there is no listed network to take the name
    // from.
    await expect.element(button('Connect')).toBeDisabled();
    await userEvent.fill(field('Network name'), 'Hidden');
    await expect.element(button('Connect')).toBeEnabled();
    // A hidden network may have no key, so the name by itself keeps Connect enabled.
    await userEvent.clear(password);
    await expect.element(button('Connect')).toBeEnabled();
    await userEvent.keyboard('{Escape}');
    expect(run.context.manualSSID).toBe('');
  });

  test('a failure is told until the user goes on', async () => {
    const run = await openRun(SELECT_NETWORK);
    run.update({ errorCode: 'connection_failed' });
    await expect.element(page.getByText('Failed to connect to WiFi')).toBeVisible();
    await userEvent.click(row('Plant'));
    await expect.element(page.getByText('Failed to connect to WiFi')).not.toBeInTheDocument();
  });
});

test.each([
  ['a key', SELECT_NETWORK, 'Plant'],
  ['addresses', SELECT_ETHERNET_CONFIG, 'Manual'],
])(
  "the phone's Back button leaves the question for %s, and not the gateway",
  async (_, state, choice) => {
    await openRun(state);
    // Puts the address where it stands while the gateway dialog is open, so that the inner
    // question is opened on top of that entry.
    window.location.hash = '#/plant/a/@gateways#addGateway';
    await userEvent.click(row(choice));
    await expect.element(dialog).toBeVisible();
    window.history.back();
    await expect.element(dialog).not.toBeInTheDocument();
    // A single step back may only use up the inner dialog. The hash must still end in #addGateway,
    // or the whole set-up would have been left.
    await expect.poll(() => window.location.hash).toBe('#/plant/a/@gateways#addGateway');
  },
);

test('the addresses of a gateway are checked before they are sent', async () => {
  const run = await openRun(SELECT_ETHERNET_CONFIG);
  // Set after the first render, but in time: the click on Manual changes the state, and Run then
  // spreads the choices with the spy among them.
  const setEthernetConfig = vi.spyOn(run.choices, 'setEthernetConfig');
  await userEvent.click(row('Manual'));
  await userEvent.click(button('Connect'));
  // Four of the five fields are required. The alternate DNS server may stay empty and must show no
  // error.
  await expect
    .poll(() => dialog.getByText('The field should not be empty.').elements())
    .toHaveLength(4);
  await expectAccessible(dialog.element());

  await userEvent.fill(field('IP address'), '256.1.1.1');
  await userEvent.fill(field('Subnet mask'), '255.0.255.0');
  await userEvent.fill(field('Router'), '10.0.0.1');
  await userEvent.fill(field('Preferred DNS server'), '10.0.0.2');
  await expect.element(dialog.getByText('Invalid ip address.')).toBeVisible();
  await expect.element(dialog.getByText('Invalid mask.')).toBeVisible();
  await userEvent.click(button('Connect'));
  expect(setEthernetConfig).not.toHaveBeenCalled();

  await userEvent.fill(field('IP address'), '10,0,0,5');
  await userEvent.fill(field('Subnet mask'), '255.255.255.0');
  // The focus is still in the mask field. The key has to report that field's new value first and
  // then confirm the form, or the old, invalid mask would block it.
  await userEvent.keyboard('{Enter}');
  expect(setEthernetConfig).toHaveBeenCalledExactlyOnceWith({
    isStaticIp: true,
    ipAddress: '10.0.0.5',
    mask: '255.255.255.0',
    router: '10.0.0.1',
    preferredDNS: '10.0.0.2',
    alternateDNS: '',
  });
});

test('a record that could not be deleted again is named until that has been read', async () => {
  const run = await openRun(SELECT_NETWORK);
  // Only the deletion fails; other requests get an empty answer.
  service.answerWith(({ path }) => (path.endsWith('DeleteGateway') ? { status: 500 } : {}));
  // Makes the run believe that a record was created, so that dismissing it has something to
  // delete.
  run.update({ createGatewayCompleted: true, physicalID: 'G1' });
  // Only setTimeout is faked: a minute can then pass at once, while requestAnimationFrame below
  // stays real.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  run.dismiss();
  const left = message(/Failed to delete .* KelvaronGateway-G1/);
  await vi.waitFor(() => expect(left.elements()).toHaveLength(1));
  vi.advanceTimersByTime(60_000);
  // Gives the page a real frame to render, so that a message removed by the timers would be gone
  // by now.
  await new Promise(requestAnimationFrame);
  expect(left.elements()).toHaveLength(1);
});

/**
 * Gives the hook a component to run in. It starts out in DONE and renders nothing, so what the
 * test finds comes from the hook's message.
 */
function Success() {
  useSuccessAlert({ state: DONE, physicalId: 'G1', locationId });
  return null;
}

// Naming the gateway is offered with the checklist dismissed, but not while its first step is
// being carried out.
test.each<[GettingStartedState, boolean]>([
  ['DISMISSED', true],
  ['EXECUTE_STEP1', false],
])('the success at "%s" offers a name: %s', async (checklist, isOffered) => {
  store.dispatch(setGettingStartedState(checklist));
  await renderPage(<Success />, { address: '/' });
  await expect.element(message(/Gateway added successfully/)).toBeVisible();
  if (!isOffered) {
    await expect.element(button('Edit name')).not.toBeInTheDocument();
    return;
  }
  await userEvent.click(button('Edit name'));
  // The hash carries the id, the default name and the location. The location is escaped, so
  // /plant//a arrives as %2Fplant%2F%2Fa and its slashes cannot be taken for parts of the address.
  expect(location.hash).toBe(
    '#/plant/a/@gateways#editGateway,G1,KelvaronGateway-G1,%2Fplant%2F%2Fa',
  );
  await expect.element(button('Edit name')).not.toBeInTheDocument();
});

/*
 * Surrounds the emulated phone with gateways made from a fixed table, and adds panel controls that
 * change these surroundings while the app runs. The switches act on the simulated Bluetooth and on
 * which gateways are in reach, while dialogs and settings pages work by flipping the same
 * switches, so both ways have one effect. Chosen faults wait in the panel until a matching
 * operation takes them. Time and random bytes are real here, so ids and addresses differ at every
 * start.
 */
import { systemClock } from '../../../src/core/platform/clock.ts';
import type { NativeShell } from '../../../src/core/platform/native-shell.ts';
import { nativeDialogs } from '../native-dialogs.ts';
import { type Fault, SimulatedBluetooth } from './bluetooth/simulated-bluetooth.ts';
import {
  type GatewayPlan,
  SimulatedGateway,
  type SimulatedNetwork,
} from './gateway/simulated-gateway.ts';
import { addDeviceControls, createFaultChoice, createNote, createSwitch } from './panel.ts';
import { visitSettings } from './phone-settings.ts';

/**
 * The two Plant entries differ only in signal strength, so the app has to cope with a name that
 * appears twice.
 */
const networks: SimulatedNetwork[] = [
  { ssid: 'Plant', mode: 3, rssi: -57, key: 'bearing-7' },
  { ssid: 'Plant', mode: 3, rssi: -74, key: 'bearing-7' },
  { ssid: 'Office', mode: 5, rssi: -66, user: 'maria', key: 'shaft-9' },
  { ssid: 'Guests', mode: 0, rssi: -78 },
  { ssid: 'Workshop', mode: 3, rssi: -61, key: 'gear-5', isHidden: true },
];

const plans: (Omit<GatewayPlan, 'physicalId' | 'address' | 'networks'> & {
  label: string;
  isFar?: boolean;
})[] = [
  { label: 'WiFi gateway', model: 'VG7A001', rssi: -48, interfaces: 5 },
  { label: 'Ethernet gateway', model: 'VG7A002', rssi: -63, interfaces: 2 },
  {
    label: 'Old gateway',
    model: 'ZophGateway',
    rssi: -71,
    interfaces: 1,
    isLegacy: true,
    isFar: true,
  },
  { label: "Partner's gateway", model: 'VG7B011', rssi: -59, interfaces: 5 },
  {
    label: 'Silent gateway',
    model: 'VG7A001',
    rssi: -80,
    interfaces: 5,
    isSilent: true,
    isFar: true,
  },
];

/** Puts gateways fresh from the factory around the phone, and gives it Bluetooth to reach them. */
export function placeGatewaysNearby(platformId: NativeShell['platformId']): SimulatedBluetooth {
  // The callbacks use switches that are declared further down. That works because they run later;
  // a call during construction would throw.
  const bluetooth = new SimulatedBluetooth({
    clock: systemClock,
    platformId,
    askToEnable: () =>
      nativeDialogs.confirm(
        'An app wants to turn on Bluetooth.',
        (button) => button === 2 && flip(bluetoothSwitch, true),
        'Bluetooth',
        ['Deny', 'Allow'],
      ),
    openSettings: (page) =>
      page === 'bluetooth'
        ? visitSettings('Bluetooth', (isOn) => flip(bluetoothSwitch, isOn))
        : visitSettings('Bluetooth for this app', (isOn) => flip(permissionSwitch, isOn)),
  });
  const bluetoothSwitch = createSwitch('Bluetooth', true, (isOn) => bluetooth.set({ isOn }));
  const permissionSwitch = createSwitch('Allowed for this app', true, (isAllowed) =>
    bluetooth.set({ isAllowed }),
  );
  const fault = createFaultChoice<Fault>('Next Bluetooth fault', {
    'The gateway refuses': 'refused',
    'The link is lost': 'lost',
    'The answer comes late': 'late',
  });
  // Other operations do not use up the chosen fault, which waits for the next read or write.
  bluetooth.disturb = (operation) =>
    operation === 'read' || operation === 'write' ? fault.take() : undefined;
  const orderFault = createFaultChoice(
    'Next order to begin',
    { 'The order to begin is lost': 'order', 'Its confirmation is lost': 'confirmation' } as const,
    'The order to begin arrives',
  );

  const gateways = plans.map(({ label, isFar = false, ...plan }) => {
    const gateway = new SimulatedGateway(
      { ...plan, networks, physicalId: createId(plan), address: randomHex(6) },
      { clock: systemClock, random },
    );
    gateway.disturbOrder = () => {
      // The gateway asks only when it is told to begin, so other requests leave the choice
      // untouched.
      const loss = orderFault.take();
      // Phones notice the lost link later.
      if (loss) systemClock.after(50, () => bluetooth.drop(gateway.address));
      return loss;
    };
    const place = (isNear: boolean) => {
      if (isNear) bluetooth.peripherals.add(gateway);
      else bluetooth.peripherals.delete(gateway);
      // Being out of reach also ends a connection that is already open.
      if (!isNear) bluetooth.drop(gateway.address);
    };
    // Called by hand for the starting position, so that it agrees with the switch created below.
    place(!isFar);
    return createSwitch(`${label} in reach`, !isFar, place);
  });

  const faults = [fault.element, orderFault.element];
  addDeviceControls('Bluetooth', bluetoothSwitch, permissionSwitch, ...gateways, ...faults);
  addDeviceControls('WiFi passwords', ...networks.filter(isSecured).map(describeNetwork));
  return bluetooth;
}

/** As if it was tapped in the panel. */
function flip(control: HTMLElement, isOn: boolean): void {
  const box = control.querySelector('input');
  // Clicks instead of setting the box, so that the switch's own handler runs; a box already in the
  // wanted position is left alone.
  if (box?.checked !== isOn) box?.click();
}

/**
 * Keeps the first network with each key and drops open ones: of the two Plant entries only the one
 * at index 0 gets a note.
 */
const isSecured = ({ key }: SimulatedNetwork, index: number) =>
  key !== undefined && networks.findIndex((other) => other.key === key) === index;

const describeNetwork = ({ ssid, user, key, isHidden }: SimulatedNetwork) =>
  createNote(`${ssid}${isHidden ? ' (hidden)' : ''}: ${user ? `${user}, ` : ''}${key}`);

/** Tells, as the maker's ids do, which kind of gateway it is. */
const createId = ({ interfaces }: Pick<GatewayPlan, 'interfaces'>) =>
  (interfaces === 2 ? 'E' : 'A') + randomHex(6).slice(1);

const random = (length: number) => crypto.getRandomValues(new Uint8Array(length));

/**
 * Padding keeps two digits for each byte, 5 becoming 05, so 6 bytes give 12 digits. createId puts
 * its letter in place of the first and keeps that length.
 */
const randomHex = (length: number) =>
  Array.from(random(length), (byte) => byte.toString(16).padStart(2, '0'))
    .join('')
    .toUpperCase();

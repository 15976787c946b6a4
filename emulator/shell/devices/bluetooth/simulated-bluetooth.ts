/*
 * Simulates the Bluetooth LE plugin of a phone on a clock handed in, against a set of peripherals
 * that may change at any time. Operations on devices run through #answer, which asks disturb for a
 * fault at the call and replies after a fixed delay; read and write first pass #exchange, which
 * admits one at a time per address. They share the connections map: connect fills it, drop,
 * disconnect and close empty it, and discover, read and write need an entry in it. The state of
 * the adapter goes to whatever report initialize was last given.
 */
import { fromBase64, toBase64 } from '../../../../src/core/domain/bytes.ts';
import type {
  BlePlugin,
  BleReport,
  BleSettingsPage,
} from '../../../../src/core/platform/ble-plugin.ts';
import type { Clock } from '../../../../src/core/platform/clock.ts';
import type { Peripheral } from './peripheral.ts';

/** What can go wrong between the phone and a device. */
export type Fault =
  /** The phone or the device refuses. */
  | 'refused'
  /** The link drops instead of an answer. */
  | 'lost'
  /** The answer comes when nobody waits for it any more. */
  | 'late'
  /** No answer ever comes. */
  | 'silent'
  | 'twice'
  /** The device answers with these bytes. */
  | Uint8Array;

/** A call of the plugin, with the characteristic if it is about one. */
type Disturb = (operation: keyof BlePlugin, characteristic?: string) => Fault | undefined;

interface Options {
  clock: Clock;
  platformId: 'android' | 'ios';
  /** An app would like to have Bluetooth on. */
  askToEnable?: () => void;
  openSettings?: (page: BleSettingsPage) => void;
}

type Report = (report: BleReport) => void;
type Fail = (error: { message?: string }) => void;

/**
 * In milliseconds, and in place of the usual delay: a late read is answered after 60,000 instead
 * of 20.
 */
const lateness = 60_000;

/** The Bluetooth LE of a phone, with the devices around it. */
export class SimulatedBluetooth {
  /** In range. */
  readonly peripherals = new Set<Peripheral>();
  isOn = true;
  /** Whether the user lets the app use Bluetooth. */
  isAllowed = true;
  /**
   * Asked once for each operation, when it is called and not when its answer is due. Undefined
   * lets it go its normal way.
   */
  disturb: Disturb = () => undefined;
  /** By address: whom to tell when the link drops. */
  readonly connections = new Map<string, Report>();

  readonly #clock: Clock;
  readonly #isIos: boolean;
  readonly #options: Options;
  /**
   * Does nothing until initialize has been called, so set may be used before that.
   */
  #reportAdapter: Report = () => {};
  #endScan = () => {};
  readonly #bonds = new Set<string>();
  /** Devices that have not answered yet. */
  readonly #busy = new Set<string>();

  constructor(options: Options) {
    this.#clock = options.clock;
    this.#isIos = options.platformId === 'ios';
    this.#options = options;
  }

  /** Switches Bluetooth on or off, or lets the app use it or not. */
  set({ isOn = this.isOn, isAllowed = this.isAllowed }): void {
    // What the caller leaves out keeps its value: switching Bluetooth off doesn't touch the
    // permission.
    this.isOn = isOn;
    this.isAllowed = isAllowed;
    // Which of the two an app hears first depends on the phone.
    if (this.#isIos) this.#reportAdapter(this.#describeAdapter());
    if (!isOn) {
      this.#endScan();
      // Goes through a copy of the addresses, as each drop removes an entry and calls a report
      // that may change the map too.
      for (const address of [...this.connections.keys()]) this.drop(address);
    }
    if (!this.#isIos) this.#reportAdapter(this.#describeAdapter());
  }

  /** Cuts the link to a device. */
  drop(address: string): void {
    // The entry goes before the report is called, so a second drop of the same address tells
    // nobody. The busy mark has to go as well: an exchange that is never answered would otherwise
    // block the device even after a new connection.
    const report = this.connections.get(address);
    this.connections.delete(address);
    this.#busy.delete(address);
    report?.({ status: 'disconnected' });
  }

  readonly plugin: BlePlugin = {
    initialize: (report) => {
      this.#reportAdapter = report;
      // Describes the adapter as it is after the 20 ms, not as it was at the call.
      this.#clock.after(20, () => report(this.#describeAdapter()));
    },
    enable: () => this.#options.askToEnable?.(),

    // The questions about permissions don't pass through #answer, so disturb never hears of them.
    hasPermission: (answered) => this.#clock.after(5, () => answered(this.isAllowed)),
    requestPermission: (answered) => this.#clock.after(5, () => answered(this.isAllowed)),
    isLocationEnabled: (answered) => this.#clock.after(5, () => answered(true)),
    requestLocation: (answered) => this.#clock.after(5, () => answered(true)),
    hasScanPermission: (answered) => this.#clock.after(5, () => answered(this.isAllowed)),
    requestScanPermission: (answered) => this.#clock.after(5, () => answered(this.isAllowed)),
    hasConnectPermission: (answered) => this.#clock.after(5, () => answered(this.isAllowed)),
    requestConnectPermission: (answered) => this.#clock.after(5, () => answered(this.isAllowed)),

    startScan: ([service], report, failure) =>
      this.#answer('startScan', 20, failure, () => {
        if (!this.isOn) return failure({ message: 'Bluetooth is off' });
        report({ status: 'scanStarted' });
        let cancel = () => {};
        const advertise = () => {
          // The next round is planned before anything is reported, so a report that ends the scan
          // at once still cancels it. Rounds come after 100 ms, then 400, 700 and so on, and name
          // each device anew.
          cancel = this.#clock.after(300, advertise);
          for (const device of this.peripherals) {
            if (device.service !== service || !device.isAdvertising) continue;
            if (this.connections.has(device.address)) continue;
            const { address, name, rssi } = device;
            report({ status: 'scanResult', address, name, rssi });
          }
        };
        cancel = this.#clock.after(100, advertise);
        // Reads the variable only when the scan ends, because each round puts a new timer into it.
        this.#endScan = () => cancel();
      }),
    stopScan: (report, failure) =>
      this.#answer('stopScan', 20, failure, () => {
        this.#endScan();
        report({ status: 'scanStopped' });
      }),

    isBonded: (address, answered) => this.#clock.after(5, () => answered(this.#bonds.has(address))),
    bond: (address, report, failure) => {
      // Comes whatever fault is set for the bond; the fault only changes the outcome that is due
      // at 400 ms.
      this.#clock.after(20, () => report({ status: 'bonding' }));
      this.#answer('bond', 400, failure, () => {
        const isBonded = this.#find(address) !== undefined;
        if (isBonded) this.#bonds.add(address);
        report({ status: isBonded ? 'bonded' : 'unbonded' });
      });
    },
    unbond: (address, report, failure) =>
      this.#answer('unbond', 20, failure, () => {
        this.#bonds.delete(address);
        report({ status: 'unbonded' });
      }),

    connect: (address, report, failure) =>
      this.#answer('connect', 300, failure, () => {
        const device = this.#find(address);
        // Some phones wait for ever.
        if (device?.isSilent) return;
        // A device out of range and one that doesn't advertise fail alike.
        if (!device?.isAdvertising) return failure({ message: 'Connection timeout' });
        if (this.connections.has(address)) return failure({ message: 'Device is connected' });
        // The report is kept: it hears of the connection now and of the lost link when drop is
        // called.
        this.connections.set(address, report);
        report({ status: 'connected' });
      }),
    discover: (address, report, failure) =>
      this.#answer(
        'discover',
        250,
        failure,
        () => {
          const device = this.#findConnected(address);
          if (!device) return failure({ message: 'Device is not connected' });
          const characteristics = device.characteristics.map((uuid) => ({ uuid }));
          report({ status: 'discovered', services: [{ uuid: device.service, characteristics }] });
        },
        address,
      ),
    read: ([address, , characteristic], success, failure) =>
      this.#exchange('read', address, characteristic, failure, (device, wrongAnswer) => {
        // Bytes from a fault replace the reading, and the device isn't asked. An empty array still
        // counts as an answer; only undefined is a refusal.
        const value = wrongAnswer ?? device.read(characteristic);
        if (value) success(toBase64(value));
        else failure({ message: 'Read not permitted' });
      }),
    write: ([address, , characteristic], value, report, failure) =>
      this.#exchange('write', address, characteristic, failure, (device) => {
        if (device.write(characteristic, fromBase64(value))) report({ status: 'written' });
        else failure({ message: 'Write not permitted' });
      }),

    disconnect: (address, report, failure) =>
      this.#answer('disconnect', 50, failure, () => {
        // Unlike drop, this leaves the report of the connection alone; only the caller of
        // disconnect is told. It succeeds without a connection too.
        this.connections.delete(address);
        this.#busy.delete(address);
        report({ status: 'disconnected' });
      }),
    close: (address, report, failure) =>
      this.#answer('close', 20, failure, () => {
        this.connections.delete(address);
        report({ status: 'closed' });
      }),

    openSettings: (page, answered) => {
      this.#options.openSettings?.(page);
      answered(true);
    },
  };

  /** A device does one thing at a time; phones lose what is asked of it meanwhile. */
  #exchange(
    operation: 'read' | 'write',
    address: string,
    characteristic: string,
    failure: Fail,
    answer: (device: Peripheral, wrongAnswer?: Uint8Array) => void,
  ): void {
    // Fails at once, without waiting for the clock and without asking disturb.
    if (this.#busy.has(address)) {
      failure({ message: 'Device is busy' });
      return;
    }
    this.#busy.add(address);
    // Frees the device before the callback runs, so the callback can start the next exchange
    // straight away.
    const end = (run: () => void) => {
      this.#busy.delete(address);
      run();
    };
    this.#answer(
      operation,
      20,
      (error) => end(() => failure(error)),
      (wrongAnswer) => {
        // Looked up when the answer is due, since the link may have dropped meanwhile.
        const device = this.#findConnected(address);
        if (device) end(() => answer(device, wrongAnswer));
        else end(() => failure({ message: 'Device is not connected' }));
      },
      address,
      characteristic,
    );
  }

  #answer(
    operation: keyof BlePlugin,
    ms: number,
    failure: Fail,
    answer: (wrongAnswer?: Uint8Array) => void,
    address?: string,
    characteristic?: string,
  ): void {
    const fault = this.disturb(operation, characteristic);
    if (fault === 'silent') return;
    this.#clock.after(fault === 'late' ? lateness : ms, () => {
      // Only discover, read and write hand over an address. For the others a lost link is no more
      // than a failure.
      if (fault === 'lost' && address) this.drop(address);
      if (fault === 'refused' || fault === 'lost') return failure({ message: 'Operation failed' });
      answer(fault instanceof Uint8Array ? fault : undefined);
      // Repeats the whole answer, so a write reaches the device twice.
      if (fault === 'twice') answer();
    });
  }

  #find(address: string): Peripheral | undefined {
    return [...this.peripherals].find((device) => device.address === address);
  }

  /**
   * Needs both an entry in connections and a device in range.
   */
  #findConnected(address: string): Peripheral | undefined {
    return this.connections.has(address) ? this.#find(address) : undefined;
  }

  #describeAdapter(): BleReport {
    // On iOS a missing permission outweighs the switch; on Android it isn't mentioned here at all.
    if (this.#isIos && !this.isAllowed) return disabled('Bluetooth unauthorized');
    if (this.isOn) return { status: 'enabled' };
    return disabled(this.#isIos ? 'Bluetooth powered off' : 'Bluetooth not enabled');
  }
}

const disabled = (message: string): BleReport => ({ status: 'disabled', message });

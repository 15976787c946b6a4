/*
 * Gives the app one shared object for Bluetooth LE, which turns the plugin's callbacks into
 * results for its callers. Adapter state arrives as a stream of reports, and a newer one overrides
 * those before it. Connecting goes step by step: renew the bond (skipped on iOS or on request),
 * ask for the link, then discover services. Each `connect` makes an attempt object, and its place
 * in a map by address tells late callbacks whether they still matter. Reads and writes wait in a
 * queue per address that ends with the connection. Time limits keep a silent phone from blocking a
 * caller.
 */
import { fromBase64, toBase64 } from '../../core/domain/bytes.ts';
import type {
  BleDevice,
  BleDiscoveryReport,
  BlePlace,
  BlePlugin,
  BleReport,
  BleSettingsPage,
} from '../../core/platform/ble-plugin.ts';
import { type Clock, systemClock } from '../../core/platform/clock.ts';
import { isAndroid, isIos } from '../../core/platform/platform.ts';
import { GatewayCharacteristicTable } from '../protocol/gateway-tables.ts';
import { type Done, OperationQueue } from './operation-queue.ts';
import { obtainPermissions } from './permissions.ts';
import { expectStatus, getPlugin, logFailure, once } from './plugin-calls.ts';

export const BleConnectResult = {
  OK: 0,
  /** The device dropped its pairing, and iOS won't connect before the user removes it as well. */
  ERROR_SHOULD_UNPAIR_DEVICE: 1,
  ERROR_UNKNOWN: 2,
} as const;
export type BleConnectResult = (typeof BleConnectResult)[keyof typeof BleConnectResult];

/**
 * Can be called twice for one `connect`: first with `OK`, later with an error when the link is
 * lost. `canProvideLogs` only comes with `OK`.
 */
export type ConnectDone = (result: BleConnectResult, canProvideLogs?: boolean) => void;

/**
 * Includes the first try: three `unbonded` answers mean three `bond` calls with two pauses of 250
 * ms between them, and then failure.
 */
const MaxBondAttempts = 3;
const BondRetryDelayMs = 250;
/**
 * Also includes the first try. An empty service list is asked for again after 250 ms; the third
 * empty list ends the connection.
 */
const MaxDiscoverAttempts = 3;
const DiscoverRetryDelayMs = 250;

/** Some phones look for a device that has gone for ever. */
const ConnectLimitMs = 60_000;

/** When Bluetooth itself gives up waiting for an answer. Not every phone tells. */
const AnswerLimitMs = 30_000;

/** Letting go of a device goes on without an answer, or the device would be held for ever. */
const ReleaseLimitMs = 5000;

/**
 * Looked for anywhere in the plugin's error message, so other text around it does no harm.
 */
const PairingRemovedText = 'Domain=CBErrorDomain Code=14';

/** A service that has all of them tells what went wrong on the device. */
const { LAST_ERROR, STACK_TRACE, STACK_TRACE_OFFSET } = GatewayCharacteristicTable;
/**
 * Compared with the reported `uuid` as plain strings, so spelling and letter case have to agree
 * exactly.
 */
const logCharacteristics = [LAST_ERROR, STACK_TRACE, STACK_TRACE_OFFSET];

/** The program's only door to the phone's Bluetooth LE. */
export class BleCentral {
  /**
   * Stays true until a report has been evaluated, which on Android includes the time the user
   * takes to answer permission questions.
   */
  initializing = false;
  /** Bluetooth is on and may be used. */
  initialized = false;
  /** The app has the right to use Bluetooth, be it switched on or not. */
  authorized = false;
  /**
   * Its presence also means that somebody needs Bluetooth: without it, and with no initialization
   * under way, reports lead to no questions.
   */
  initializationCallback?: (isReady: boolean) => void;

  readonly #clock: Clock;
  /** Counts what the adapter reported: only the newest report decides. */
  #adapterReports = 0;
  /** The connections that somebody wants to have, by address. */
  readonly #connections = new Map<string, ConnectionAttempt>();
  /**
   * A queue appears with the first read or write for an address and goes when that connection
   * fails or is ended.
   */
  readonly #queues = new Map<string, OperationQueue>();

  constructor(clock = systemClock) {
    this.#clock = clock;
  }

  /** The result reaches the listener of `onInitialized`, and so does every later change. */
  initialize(): void {
    if (this.initializing || this.initialized) return;
    // Read directly, because `getPlugin` would throw. Without a plugin no state changes, so a
    // later call can try again.
    const plugin = globalThis.blePlugin;
    if (!plugin) {
      console.log('The Bluetooth LE plugin is not available.');
      return;
    }
    // Set before the plugin is called: a report that came back at once would clear the flag, and
    // setting it afterwards would leave it true for ever.
    this.initializing = true;
    plugin.initialize((report) => this.#evaluateAdapter(plugin, report));
  }

  /**
   * There is one listener at a time. Returns what ends its time: from then on nobody needs Bluetooth,
   * and the user is asked for nothing.
   */
  onInitialized(listener: (isReady: boolean) => void): () => void {
    this.initializationCallback = listener;
    // With nothing under way the listener hears the present state at once, which is false if
    // `initialize` was never called. Otherwise it waits for the report.
    if (!this.initializing) listener(this.initialized);
    return () => {
      // A listener that was replaced must not end the time of its successor.
      if (this.initializationCallback !== listener) return;
      this.initializationCallback = undefined;
      this.initializing = false;
      // Makes a report that is still waiting for permissions outdated, so its remaining questions
      // aren't asked and its result is dropped.
      this.#adapterReports++;
    };
  }

  isInitialized(): boolean {
    return this.initialized;
  }

  isBLEAvailable(): boolean {
    return this.initialized && !this.initializing;
  }

  startScan(
    service: string,
    onStarted: (isOk: boolean) => void,
    onResult: (device: BleDevice) => void,
  ): void {
    // `onStarted(false)` comes from the plugin's failure callback. A report with an unknown status
    // is logged and reaches neither listener.
    getPlugin().startScan(
      [service],
      (report) => {
        if (report.status === 'scanStarted') onStarted(true);
        else if (report.status === 'scanResult') onResult(report as BleDevice & BleReport);
        else console.warn('Unknown result:', JSON.stringify(report));
      },
      logFailure('Failed to request BLE scan start:', () => onStarted(false)),
    );
  }

  stopScan(done = () => {}): void {
    getPlugin().stopScan((report) => {
      expectStatus(report, 'scanStopped', 'Failed to stop BLE scan:');
      done();
    }, logFailure('Failed to request BLE scan stop:'));
  }

  /**
   * Calls back once more when the link is lost later, but not for a connection that `disconnect` has
   * ended meanwhile.
   */
  connect(address: string, done: ConnectDone, bond = true): void {
    const attempt: ConnectionAttempt = {
      address,
      // Compares the object and not just the address: a newer `connect` to the same address makes
      // this attempt unwanted, though the map still has an entry.
      isWanted: () => this.#connections.get(address) === attempt,
      succeed: (canProvideLogs) => {
        cancelLimit();
        done(BleConnectResult.OK, canProvideLogs);
      },
      fail: (result = BleConnectResult.ERROR_UNKNOWN) => {
        cancelLimit();
        this.#connections.delete(address);
        // The queue leaves the map before `done` runs, so if `done` connects anew and reads at
        // once, that gets a fresh queue. The old operations fail last, when the caller already
        // knows that the link is gone.
        const queue = this.#takeQueue(address);
        done(result);
        queue?.end();
      },
    };
    // One limit of 60 s covers bonding, linking and discovery together, retries included. It is
    // not restarted between the steps.
    const cancelLimit = this.#clock.after(ConnectLimitMs, () => {
      if (!attempt.isWanted()) return;
      console.error('Connecting to BLE device takes too long - giving up!', address);
      // `disconnect` doesn't tell the attempt, so `fail` has to follow. The other way round, a
      // `connect` made inside `done` would be removed again by `disconnect`.
      this.disconnect(address);
      attempt.fail();
    });
    // Has to happen before the first step, since each step checks `isWanted`. An older attempt for
    // this address loses its place here.
    this.#connections.set(address, attempt);
    if (isIos() || !bond) this.#connect(attempt);
    else this.#renewBond(attempt);
  }

  bond(address: string, done: Done): void {
    // Belongs to no connection, so a `disconnect` doesn't stop its retries.
    this.#bond(address, done, () => true);
  }

  unbond(address: string, done: Done): void {
    // Without an answer the caller hears false after 5 s.
    const answer = this.#onceReleased(done);
    getPlugin().unbond(
      address,
      (report) => {
        console.log('unbond status: ', JSON.stringify(report));
        answer(report.status === 'unbonded');
      },
      logFailure('unbond() error', () => answer(false), address),
    );
  }

  read(address: string, service: string, characteristic: string, done: Done<Uint8Array>): void {
    const place: BlePlace = [address, service, characteristic];
    // A value that isn't a string still counts as success but brings no bytes, so callers have to
    // expect `undefined`.
    this.#enqueue<Uint8Array>(
      address,
      (answer) =>
        getPlugin().read(
          place,
          (value) => answer(true, typeof value === 'string' ? fromBase64(value) : undefined),
          logFailure('Failed to read BLE characteristic:', () => answer(false), ...place),
        ),
      done,
    );
  }

  write(
    address: string,
    service: string,
    characteristic: string,
    bytes: Uint8Array,
    done: Done,
  ): void {
    const place: BlePlace = [address, service, characteristic];
    this.#enqueue(
      address,
      (answer) =>
        getPlugin().write(
          place,
          toBase64(bytes),
          (report) =>
            answer(
              expectStatus(report, 'written', 'Failed to write BLE characteristic:', ...place),
            ),
          logFailure(
            'Failed to request write to BLE characteristic:',
            () => answer(false),
            ...place,
          ),
        ),
      done,
    );
  }

  /** Also ends a `connect` that is still under way. Tells whether the connection was closed. */
  disconnect(address: string, done: Done = () => {}, unbond = true): void {
    // Removed first, so that answers to the old attempt find it unwanted. The waiting reads and
    // writes then fail without reaching the device.
    this.#connections.delete(address);
    this.#takeQueue(address)?.end();
    // Whatever the plugin answers to the disconnect, closing comes next. With silence at each
    // step, closing starts after 5 s, unbonding after 10 s, and `done` runs after 15 s.
    const close = this.#onceReleased(() => {
      // Some phones answer late or never, and by then there may be a newer connection.
      if (this.#connections.get(address)?.isRequested) return done(false);
      this.#close(address, (isClosed) => {
        // A newer attempt renews the bond itself if it needs one, and unbonding now could destroy
        // what it has just made. `done` tells about the closing, whatever becomes of the
        // unbonding.
        if (!unbond || isIos() || this.#connections.has(address)) return done(isClosed);
        this.unbond(address, (isUnbonded) => {
          console.log(isUnbonded ? 'Device unbonded successfully.' : 'Failed to unbond device.');
          done(isClosed);
        });
      });
    });
    getPlugin().disconnect(
      address,
      (report) => {
        close(
          expectStatus(report, 'disconnected', 'Failed to disconnect from BLE device:', address),
        );
      },
      logFailure('Failed to request BLE disconnect from device:', () => close(false), address),
    );
  }

  openSettings(page: BleSettingsPage): void {
    getPlugin().openSettings(
      page,
      (isOpened) => {
        if (!isOpened) console.error('Failed to open BLE settings page:', page);
      },
      logFailure('Failed to request opening of BLE settings page:', undefined, page),
    );
  }

  stringToPayload(text: string): Uint8Array {
    return new TextEncoder().encode(text);
  }

  async #evaluateAdapter(plugin: BlePlugin, report: BleReport): Promise<void> {
    // If report 1 is waiting for permissions when report 2 arrives, the counter is 2 and report 1
    // may no longer change the state.
    const number = ++this.#adapterReports;
    const isNewest = () => number === this.#adapterReports;
    // Clearing `initialized` matters because `initialize` returns early while it is true.
    if (!this.initializing && !this.initializationCallback) {
      // Whoever needs Bluetooth next begins anew.
      this.initialized = false;
      return;
    }
    if (report.status === 'enabled') {
      // On Android this can wait for several questions to the user, hence the second look at
      // `isNewest` afterwards.
      const isReady = isIos() || (await obtainPermissions(plugin, isNewest));
      if (!isNewest()) return;
      this.authorized = isReady;
      this.#finishInitialization(isReady);
      return;
    }
    console.log('BLE not enabled:', JSON.stringify(report));
    if (report.message === 'Bluetooth powered off') this.authorized = true;
    if (report.message === 'Bluetooth unauthorized') this.authorized = false;
    // Switching on isn't waited for: the listener hears false right away, and a later `enabled`
    // report can still turn that into true.
    if (report.message === 'Bluetooth not enabled' && isAndroid()) {
      this.authorized = true;
      plugin.enable(logFailure('Error enabling bluetooth'));
    }
    this.#finishInitialization(false);
  }

  #finishInitialization(isReady: boolean): void {
    this.initializing = false;
    this.initialized = isReady;
    this.initializationCallback?.(isReady);
  }

  /** A bond from an earlier time may no longer hold on the other side. */
  #renewBond(attempt: ConnectionAttempt): void {
    const { address, isWanted } = attempt;
    // Reached from three sides: not bonded, unbonded, or the query failed. The outcome of the
    // unbonding is ignored, and bonding is tried in any case.
    const bond = once(() => {
      if (!isWanted()) return;
      const finish: Done = (isBonded) => {
        if (!isWanted()) return;
        if (isBonded) this.#connect(attempt);
        else attempt.fail();
      };
      this.#bond(address, finish, isWanted);
    });
    getPlugin().isBonded(
      address,
      (isBonded) => {
        if (!isBonded) {
          console.log('Device not bonded yet.');
          return bond();
        }
        console.log('Device already bonded, unbonding...');
        this.unbond(address, bond);
      },
      logFailure('isBonded() error', bond, address),
    );
  }

  /**
   * Only `unbonded` is retried; a failed request ends in false at once. If the attempt becomes
   * unwanted during a pause, `done` is not called at all.
   */
  #bond(address: string, done: Done, isWanted: () => boolean, attempts = 1): void {
    // Made anew for each try, so a repeated `unbonded` report can't start a second chain of
    // retries.
    const answer = once((status: string) => {
      if (status === 'bonded') return done(true);
      if (status !== 'unbonded') return done(false);
      if (attempts >= MaxBondAttempts) {
        console.error('Bonding failed - giving up!', address);
        return done(false);
      }
      console.log('Bonding failed - retrying...');
      this.#clock.after(BondRetryDelayMs, () => {
        if (isWanted()) this.#bond(address, done, isWanted, attempts + 1);
      });
    });
    getPlugin().bond(
      address,
      (report) => {
        console.log('bond() status', JSON.stringify(report));
        // Others tell that it is still under way.
        if (report.status === 'bonded' || report.status === 'unbonded') answer(report.status);
      },
      logFailure('bond() error', () => answer('failed'), address),
    );
  }

  #connect(attempt: ConnectionAttempt): void {
    const { address, isWanted, fail } = attempt;
    let isConnected = false;
    // Tells a late answer to an earlier `disconnect` that the link now belongs to this attempt and
    // must not be closed.
    attempt.isRequested = true;
    getPlugin().connect(
      address,
      (report) => {
        if (report.status === 'connected') {
          if (isConnected) {
            console.log('Ignoring BLE connect callback - already connected');
          } else if (isWanted()) {
            // Remembered per attempt, so a second `connected` report doesn't start discovery
            // again. Any other status after this means a lost link and ends in `fail`.
            isConnected = true;
            this.#discover(attempt);
          } else if (!this.#connections.has(address)) {
            // It was given up while it was being opened.
            this.disconnect(address, undefined, false);
          }
          return;
        }
        if (!isWanted()) return;
        console.error('Failed to connect to BLE device:', address, JSON.stringify(report));
        // Closing is requested before `fail`, because the caller may connect anew from within
        // `done`, and the close must not hit that new connection.
        this.#close(address);
        fail();
      },
      (error) => {
        if (!isWanted()) return;
        const text = 'Failed to request BLE connection to device:';
        console.error(text, address, JSON.stringify(error));
        if (error.message?.includes(PairingRemovedText)) {
          return fail(BleConnectResult.ERROR_SHOULD_UNPAIR_DEVICE);
        }
        this.#close(address);
        fail();
      },
    );
  }

  #discover(attempt: ConnectionAttempt, attempts = 1): void {
    const { address, isWanted, succeed, fail } = attempt;
    // Also removes the bond on Android, through the defaults of `disconnect`. It comes before
    // `fail` so that a reconnect made in `done` stays in the map.
    const giveUp = () => {
      this.disconnect(address);
      fail();
    };
    const evaluate = once((report: BleDiscoveryReport) => {
      if (!isWanted()) return;
      if (report.status !== 'discovered') {
        console.error('Failed to discover BLE services:', address, JSON.stringify(report));
        return giveUp();
      }
      // A missing list counts like an empty one. The first list with an entry completes the
      // connection and stops its time limit.
      if (report.services?.length) return succeed(hasLogs(report.services));
      if (attempts >= MaxDiscoverAttempts) {
        console.error('No services discovered - giving up!', address);
        return giveUp();
      }
      console.log('No services discovered so far - retrying!');
      this.#clock.after(DiscoverRetryDelayMs, () => {
        if (isWanted()) this.#discover(attempt, attempts + 1);
      });
    });
    getPlugin().discover(
      address,
      evaluate,
      logFailure('Failed to request BLE discovery:', () => isWanted() && giveUp(), address),
    );
  }

  #close(address: string, done: Done = () => {}): void {
    const answer = this.#onceReleased(done);
    getPlugin().close(
      address,
      (report) =>
        answer(expectStatus(report, 'closed', 'Failed to close BLE connection:', address)),
      logFailure('Failed to request BLE connection close:', () => answer(false), address),
    );
  }

  #onceReleased(done: Done): Done {
    const answer = once<[isOk: boolean]>((isOk) => {
      cancelLimit();
      done(isOk);
    });
    // Whichever comes first decides, the answer or the limit; `once` ignores the other.
    const cancelLimit = this.#clock.after(ReleaseLimitMs, () => answer(false));
    return answer;
  }

  #enqueue<Value>(
    address: string,
    operate: (answer: Done<Value>) => void,
    done: Done<Value>,
  ): void {
    const queue = this.#queues.get(address) ?? new OperationQueue();
    this.#queues.set(address, queue);
    // Does nothing until the operation starts, since one that is still waiting can fail when the
    // queue ends.
    let cancelLimit = () => {};
    queue.add<Value>(
      (answer) => {
        // Runs from the start of the operation, not from when it was asked: a write waiting behind
        // a slow read has its full 30 s. Set before `operate`, so that an immediate answer can
        // cancel it.
        cancelLimit = this.#clock.after(AnswerLimitMs, () => {
          // Nobody knows what became of it: that is a lost link, and no refusal.
          this.#connections.get(address)?.fail();
          answer(false);
        });
        operate(answer);
      },
      (isOk, value) => {
        cancelLimit();
        done(isOk, value);
      },
    );
  }

  /**
   * Only detaches the queue; callers end it themselves, when the order suits them.
   */
  #takeQueue(address: string): OperationQueue | undefined {
    const queue = this.#queues.get(address);
    this.#queues.delete(address);
    return queue;
  }
}

export const bleCentral = new BleCentral();

/** One call of `connect`. */
interface ConnectionAttempt {
  address: string;
  /** No longer once somebody disconnected, or connected anew. */
  isWanted: () => boolean;
  /** The phone was asked to connect. */
  isRequested?: boolean;
  succeed: (canProvideLogs: boolean) => void;
  fail: (result?: BleConnectResult) => void;
}

/**
 * One single service must have all three; characteristics spread over several services don't
 * count.
 */
function hasLogs(services: NonNullable<BleDiscoveryReport['services']>): boolean {
  return services.some(({ characteristics }) =>
    logCharacteristics.every((log) => characteristics.some(({ uuid }) => uuid === log)),
  );
}

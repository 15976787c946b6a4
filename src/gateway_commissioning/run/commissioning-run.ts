import { showWarningAlert } from '../../core/alerts.ts';
import type { BrandConfig } from '../../core/brand/brand-config.ts';
import {
  type GatewayErrorReason,
  logGatewayCommissioningError,
} from '../../core/log/gateway-events.ts';
import { type Clock, systemClock } from '../../core/platform/clock.ts';
import { requestDeleteGateway } from '../../core/service/gateways.ts';
import { type BleCentral, bleCentral } from '../bluetooth/ble-central.ts';
import { type Done, OperationQueue } from '../bluetooth/operation-queue.ts';
import type { EthernetConfig } from '../protocol/ethernet-config.ts';
import {
  type GatewayCommissioningClient,
  gatewayCommissioningClient,
} from '../protocol/gateway-commissioning-client.ts';
import { commStateCodes } from '../protocol/gateway-tables.ts';
import type { WifiNetwork } from '../protocol/networks.ts';
import { askForState } from './ask-for-state.ts';
import {
  type CommissioningContext,
  createCommissioningContext,
  noCredentials,
} from './commissioning-context.ts';
import { listGateways, listNetworks, type ScannedGateway } from './device-lists.ts';
import { readGatewayErrorReport } from './error-report.ts';
import { GatewayCommissioningState, needsConnection } from './states.ts';

/** What is done on entry into a state. */
export type Work = (run: CommissioningRun) => void;

export type Works = Partial<Record<GatewayCommissioningState, Work>>;

export interface CommissioningOptions {
  /** Where the gateway is added. */
  locationId: string;
  getBrand: () => BrandConfig;
  onDone: RunDone;
  central?: BleCentral;
  client?: GatewayCommissioningClient;
  clock?: Clock;
}

/** The run is over, whatever came of it. Its record may still be on the way out of the service. */
export type RunDone = (cleanedUp: Promise<void>) => void;

/** What the screen shows of a run: a new record with every change. */
type CommissioningView = ReturnType<CommissioningRun['createView']>;

/**
 * Sets up one gateway, state by state. What a state has begun ends with it: a result that comes later
 * changes nothing.
 */
export class CommissioningRun {
  readonly locationId: string;
  readonly getBrand: () => BrandConfig;
  readonly central: BleCentral;
  readonly client: GatewayCommissioningClient;
  readonly clock: Clock;

  /**
   * An attempt that the user gave up may still be writing: the name of one network must not meet the
   * key of another.
   */
  readonly credentialWrites = new OperationQueue();

  /** Ends what the run has begun to hear of the phone's Bluetooth. */
  stopBluetooth = () => {};

  state: GatewayCommissioningState = GatewayCommissioningState.NONE;
  context = createCommissioningContext();
  /** By address, in the order in which they were first seen. */
  readonly scannedDevices = new Map<string, ScannedGateway>();
  gateways: readonly ScannedGateway[] = [];
  view: CommissioningView;

  /** What the user chooses and types. */
  readonly choices = {
    setSelectedGateway: (selectedGateway: ScannedGateway) => this.#choose({ selectedGateway }),
    setSelectedNetwork: (selectedNetwork: WifiNetwork) =>
      this.#choose({ selectedNetwork, networkRetries: 0, ...noCredentials }),
    setManualSSID: (manualSSID: string) => this.#choose({ manualSSID, encryptedSSID: undefined }),
    setNetworkUsername: (networkUsername: string) =>
      this.#choose({ networkUsername, encryptedNetworkUsername: undefined }),
    setNetworkKey: (networkKey: string) =>
      this.#choose({ networkKey, encryptedNetworkKey: undefined }),
    setEthernetConfig: (ethernetConfig: EthernetConfig) =>
      this.#choose({ ethernetConfig, networkRetries: 0 }),
    resetErrorCode: () => this.#choose({ errorCode: undefined }),
  };

  readonly #works: Works;
  readonly #onDone: RunDone;
  readonly #listeners = new Set<() => void>();
  /** Counts the states entered. */
  #entry = 0;
  #leaveHandlers: (() => void)[] = [];
  #isOver = false;

  constructor(works: Works, options: CommissioningOptions) {
    this.#works = works;
    this.#onDone = options.onDone;
    this.locationId = options.locationId;
    this.getBrand = options.getBrand;
    this.central = options.central ?? bleCentral;
    this.client = options.client ?? gatewayCommissioningClient;
    this.clock = options.clock ?? systemClock;
    this.view = this.createView();
  }

  setState = (state: GatewayCommissioningState): void => {
    if (this.#isOver || state === this.state) return;
    this.#leave();
    this.state = state;
    this.update({});
    this.#works[state]?.(this);
  };

  /** Changes what is known of the gateway, and tells the screen. */
  update = (changes: Partial<CommissioningContext>): void => {
    Object.assign(this.context, changes);
    this.view = this.createView();
    for (const listener of this.#listeners) listener();
  };

  subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => {
      this.#listeners.delete(listener);
    };
  };

  onLeave(handler: () => void): void {
    this.#leaveHandlers.push(handler);
  }

  /** Returns what tells later whether the state has lasted until then. */
  watchState(): () => boolean {
    const entry = this.#entry;
    return () => entry === this.#entry;
  }

  /** Wraps what goes on with a state's work: once the state was left, it does nothing. */
  during<Parameters extends unknown[]>(
    next: (...parameters: Parameters) => void,
  ): (...parameters: Parameters) => void {
    const { state } = this;
    const isInState = this.watchState();
    return (...parameters) => {
      if (isInState()) return next(...parameters);
      console.log(
        `Ignoring continueWithAction because of incorrect state. Expected: ${state} Got: ${this.state}`,
      );
    };
  }

  /** Goes on to the next state, or ends the run if what the state has tried failed. */
  continueWithAction(next: GatewayCommissioningState, reason: GatewayErrorReason): Done {
    return this.during((isOk) => {
      if (isOk) this.setState(next);
      else this.fail(reason);
    });
  }

  fail(reason: GatewayErrorReason, context?: string): void {
    if (this.#isOver) return;
    void logGatewayCommissioningError({ ...this.getLogKeys(), reason, context });
    this.setState(GatewayCommissioningState.ERROR);
  }

  /** The link to the gateway is gone, be it needed or not. */
  loseConnection(): void {
    if (needsConnection(this.state)) this.fail('CONNECT_TO_GW');
  }

  /** The address of the gateway being set up. Without one the run fails. */
  getAddress(): string | undefined {
    const address = this.context.selectedGateway?.address;
    if (address === undefined) this.fail('FSM_ERROR');
    return address;
  }

  getLogKeys() {
    const { physicalID, networkRetries, connectingAttempts } = this.context;
    const { locationId } = this;
    return { locationId, physicalId: physicalID || undefined, networkRetries, connectingAttempts };
  }

  listScannedGateways(): void {
    this.gateways = listGateways(this.scannedDevices, this.getBrand(), this.clock.now());
    this.update({});
  }

  /** Ends the run, at whatever point it is. */
  dismiss = (): void => {
    if (this.#isOver) return;
    if (this.state === GatewayCommissioningState.FINALIZE) {
      // The gateway works already: there is nothing left to cancel.
      this.setState(GatewayCommissioningState.DONE);
      return;
    }
    this.#isOver = true;
    this.#leave();
    this.stopBluetooth();
    readGatewayErrorReport(this, {}, () => {
      if (!this.context.hasBegun) return this.#end();
      askForState(this, (code) => {
        if (code === commStateCodes.FAILED) this.update({ hasBegun: false });
        if (code !== commStateCodes.DONE) return this.#end();
        this.#isOver = false;
        this.completeCommissioning();
        this.setState(GatewayCommissioningState.DONE);
      });
    });
  };

  #end(): void {
    this.#onDone(this.cleanUpCommissioning());
  }

  /** The gateway works: from now on its record is in use, whatever happens to the phone. */
  completeCommissioning(): void {
    this.update({ createGatewayCompleted: false, hasBegun: false });
  }

  /** Lets go of the gateway, and of its record if it is certain that the gateway won't need it. */
  async cleanUpCommissioning(): Promise<void> {
    const { selectedGateway, createGatewayCompleted, hasBegun, physicalID } = this.context;
    const { CONNECT } = GatewayCommissioningState;
    if (this.state >= CONNECT && selectedGateway) {
      // What the gateway was asked fails with the connection, which says nothing of the gateway.
      this.#leave();
      this.central.disconnect(selectedGateway.address);
    }
    this.context = createCommissioningContext();
    this.update({});
    if (!createGatewayCompleted) return;
    if (!hasBegun) return this.deleteGateway(physicalID);
    const text = 'gateway.commissioning.error.unconfirmed';
    await showWarningAlert(text, { Name: this.#nameRecord(physicalID) }, 0);
  }

  async deleteGateway(PhysicalId: string): Promise<void> {
    try {
      await requestDeleteGateway({ PhysicalId }).doRequest();
      console.log('deleteGatewayRequest succeeded');
    } catch (error) {
      console.error('deleteGateway failed', error);
      const Name = this.#nameRecord(PhysicalId);
      void showWarningAlert('gateway.commissioning.error.failed_delete', { Name }, 0);
    }
  }

  /** As the list of gateways shows it. */
  #nameRecord(physicalId: string): string {
    return this.getBrand().gatewayNamePrefixText + physicalId;
  }

  createView() {
    const { context, state, gateways } = this;
    return {
      state,
      gateways,
      networks: listNetworks(context.networks),
      errorCode: context.errorCode,
      selectedGateway: context.selectedGateway,
      physicalId: context.physicalID,
      selectedNetwork: context.selectedNetwork,
      manualSSID: context.manualSSID,
      networkUsername: context.networkUsername,
      networkKey: context.networkKey,
      supportsWPA2Enterprise: context.networkInterfaces?.wpa2Enterprise ?? false,
      isEthernetFlow: context.isEthernetFlow,
    };
  }

  #choose(changes: Partial<CommissioningContext>): void {
    if (!this.#isOver) this.update(changes);
  }

  #leave(): void {
    this.#entry++;
    const handlers = this.#leaveHandlers;
    this.#leaveHandlers = [];
    for (const handler of handlers) handler();
  }
}

import type { Clock } from '../../../../src/core/platform/clock.ts';
import {
  createCertificateRequest,
  createKeyPair,
  decrypt,
  fromPem,
  isSameBytes,
  joinBytes,
  type KeyPair,
  type RandomSource,
  readCertificate,
  signDer,
} from '../../../crypto/index.ts';
import type { Peripheral } from '../bluetooth/peripheral.ts';
import { StateCode } from './state-code.ts';

export interface GatewayPlan {
  /** Also the name in its certificate. */
  physicalId: string;
  address: string;
  /** What stands before its physical id in the name that it advertises. */
  model: string;
  rssi: number;
  /** 1 for Wi-Fi, 2 for Ethernet, 4 for Wi-Fi with user names. */
  interfaces: number;
  networks?: readonly SimulatedNetwork[];
  /** From the first years: tells nothing of its errors, and belongs to no group. */
  isLegacy?: boolean;
  isSilent?: boolean;
}

/** A Wi-Fi network in the gateway's reach. */
export interface SimulatedNetwork {
  ssid: string;
  /** 0 for an open one, 5 for one with user names. */
  mode: number;
  rssi: number;
  user?: string;
  key?: string;
  isHidden?: boolean;
  /** Its router writes the name in Latin-1, not in UTF-8. */
  isLatin?: boolean;
}

interface Surroundings {
  clock: Clock;
  random: RandomSource;
}

/** By the last byte of their names. */
const characteristics = {
  lastError: '02',
  stackTrace: '1C',
  stackTraceOffset: '1D',
  networkCount: '03',
  networkIndex: '04',
  networkInfo: '05',
  endpoint: '06',
  ssid: '08',
  wifiKey: '09',
  request: '0A',
  wifiState: '0B',
  commissioningState: '0C',
  certificateRequest: '0D',
  certificateRequestOffset: '0E',
  physicalId: '0F',
  thingName: '10',
  certificate: '11',
  deviceGroup: '12',
  interfaces: '13',
  publicKey: '14',
  signature: '16',
  wifiUser: '17',
  ethernetState: '19',
  addresses: '1A',
};
type Characteristic = keyof typeof characteristics;

const toUuid = (lastByte: string) => `A07E2A27-42BE-4042-33CF-55AF38AEFF${lastByte}`;

const names = new Map(
  Object.entries(characteristics).map(([name, byte]) => [toUuid(byte), name as Characteristic]),
);

const chunkSize = 180;
const addressesSize = 25;

/** With what it has been given, it shall connect to the service. */
const beginRequest = 2;

/**
 * A gateway as it comes out of the factory: holds a key of its own, and keeps its side of the protocol
 * by which a phone sets it up.
 */
export class SimulatedGateway implements Peripheral {
  readonly address: string;
  readonly name: string;
  readonly rssi: number;
  readonly service = toUuid('00');
  readonly characteristics: readonly string[];
  readonly isSilent: boolean;
  readonly keyPair: KeyPair;
  /** What the phone wrote, in order. */
  readonly written: [name: Characteristic, value: Uint8Array][] = [];
  /** Says what gets lost on the way when it is told to begin: the order, or its confirmation. */
  disturbOrder: () => 'order' | 'confirmation' | undefined = () => undefined;
  readonly wifiState: StateCode;
  readonly ethernetState: StateCode;
  readonly commissioningState: StateCode;

  readonly #plan: GatewayPlan;
  readonly #certificateRequest: Uint8Array;
  readonly #stackTrace: Uint8Array;
  #lastError = Uint8Array.of(0, 0, 0, 0);

  constructor(plan: GatewayPlan, { clock, random }: Surroundings) {
    this.#plan = plan;
    this.address = plan.address;
    this.name = `${plan.model}-${plan.physicalId}`;
    this.rssi = plan.rssi;
    this.isSilent = plan.isSilent ?? false;
    this.characteristics = [...names]
      .filter(([, name]) => !plan.isLegacy || !isNewer(name))
      .map(([uuid]) => uuid);
    this.keyPair = createKeyPair(random);
    this.#certificateRequest = createCertificateRequest(this.keyPair, plan.physicalId);
    this.#stackTrace = random(600);
    this.wifiState = new StateCode(clock);
    this.ethernetState = new StateCode(clock);
    this.commissioningState = new StateCode(clock);
  }

  /** Until it has been set up. */
  get isAdvertising(): boolean {
    return this.commissioningState.value !== 5;
  }

  read(uuid: string): Uint8Array | undefined {
    const name = names.get(uuid);
    return name && this.characteristics.includes(uuid) ? this.#reads[name]?.() : undefined;
  }

  write(uuid: string, value: Uint8Array): boolean {
    const name = names.get(uuid);
    if (!name || !this.characteristics.includes(uuid)) return false;
    if (name === 'addresses' && value.length !== addressesSize) return false;
    this.written.push([name, value]);
    if (name !== 'request') return true;
    const loss = value[0] === beginRequest ? this.disturbOrder() : undefined;
    if (loss !== 'order') this.#start(value[0]);
    return !loss;
  }

  readonly #reads: Partial<Record<Characteristic, () => Uint8Array>> = {
    lastError: () => this.#lastError,
    stackTrace: () => this.#readChunk(this.#stackTrace, 'stackTraceOffset'),
    networkCount: () => Uint8Array.of(this.#visibleNetworks.length),
    networkInfo: () => this.#describeNetwork(),
    wifiState: () => Uint8Array.of(this.wifiState.value),
    ethernetState: () => Uint8Array.of(this.ethernetState.value),
    commissioningState: () => Uint8Array.of(this.commissioningState.value),
    certificateRequest: () => this.#readChunk(this.#certificateRequest, 'certificateRequestOffset'),
    physicalId: () => toBytes(this.#plan.physicalId),
    interfaces: () => Uint8Array.of(this.#plan.interfaces),
    publicKey: () => this.keyPair.publicKey,
    signature: () => signDer(this.keyPair, this.#certificateRequest),
  };

  get #visibleNetworks() {
    return (this.#plan.networks ?? []).filter(({ isHidden }) => !isHidden);
  }

  #getLast(name: Characteristic): Uint8Array {
    return this.written.findLast(([written]) => written === name)?.[1] ?? new Uint8Array();
  }

  /** The size of the whole, then as much as fits into a message. */
  #readChunk(whole: Uint8Array, offsetName: Characteristic): Uint8Array {
    const offset = toNumber(this.#getLast(offsetName));
    const size = Uint8Array.of(whole.length >> 8, whole.length & 0xff);
    return joinBytes(size, whole.subarray(offset, offset + chunkSize));
  }

  #describeNetwork(): Uint8Array {
    const network = this.#visibleNetworks[toNumber(this.#getLast('networkIndex'))];
    if (!network) return new Uint8Array();
    return joinBytes(Uint8Array.of(network.rssi + 128, network.mode), encodeName(network));
  }

  #start(request?: number): void {
    if (request === 1) this.#connectToWifi();
    if (request === beginRequest) this.#commission();
    if (request === 3)
      this.ethernetState.follow([
        [100, 1],
        [1400, 2],
        [1500, 3],
      ]);
  }

  #connectToWifi(): void {
    const isWelcome = this.#findNetwork() !== undefined;
    this.wifiState.value = 0;
    this.wifiState.follow(
      [
        [200, 1],
        [2300, isWelcome ? 2 : 0],
      ],
      () => {
        if (!isWelcome) this.#lastError = Uint8Array.of(0, 0, 0x30, 0x0f);
      },
    );
  }

  /** The network that the name, the user and the key belong to. */
  #findNetwork(): SimulatedNetwork | undefined {
    const ssid = this.#readSecret('ssid');
    const key = this.#readSecret('wifiKey');
    const user = this.#readSecret('wifiUser');
    if (!ssid || !key) return undefined;
    return this.#plan.networks?.find(
      (network) =>
        isSameBytes(encodeName(network), ssid) &&
        isSameBytes(toBytes(network.key ?? ''), key) &&
        (network.user === undefined || (user && isSameBytes(toBytes(network.user), user))),
    );
  }

  /** A single zero stands for none. */
  #readSecret(name: Characteristic): Uint8Array | undefined {
    const message = this.#getLast(name);
    if (isSameBytes(message, Uint8Array.of(0))) return new Uint8Array();
    return decrypt(this.keyPair.privateKey, message);
  }

  #commission(): void {
    const isOnline = this.wifiState.value === 2 || this.ethernetState.value === 3;
    const hasPapers =
      this.#getLast('endpoint').length > 0 &&
      this.#getLast('thingName').length > 0 &&
      this.#holdsCertificate();
    const codes = isOnline && hasPapers ? [0, 1, 2, 3, 4, 5] : [2, 6];
    this.commissioningState.follow(codes.map((code) => [700, code]));
  }

  #holdsCertificate(): boolean {
    const { der = new Uint8Array() } = fromPem(new TextDecoder().decode(this.certificate)) ?? {};
    const identity = readCertificate(der);
    return (
      identity?.commonName === this.#plan.physicalId &&
      isSameBytes(identity.publicKey, this.keyPair.publicKey)
    );
  }

  /** Put together from the pieces written last, each at the place that it names. */
  get certificate(): Uint8Array {
    const pieces = this.written
      .filter(([name]) => name === 'certificate')
      .map(([, value]) => value);
    const first = pieces.findLastIndex((piece) => toNumber(piece.subarray(0, 2)) === 0);
    let whole = new Uint8Array();
    for (const piece of pieces.slice(Math.max(0, first))) {
      const offset = toNumber(piece.subarray(0, 2));
      const end = offset + piece.length - 2;
      const longer = new Uint8Array(Math.max(whole.length, end));
      longer.set(whole);
      longer.set(piece.subarray(2), offset);
      whole = longer;
    }
    return whole;
  }
}

const isNewer = (name: Characteristic) => name === 'stackTraceOffset' || name === 'deviceGroup';

const toBytes = (text: string) => new TextEncoder().encode(text);

const encodeName = ({ ssid, isLatin }: SimulatedNetwork) =>
  isLatin ? Uint8Array.from(ssid, (letter) => letter.charCodeAt(0)) : toBytes(ssid);

/** The highest byte first. */
const toNumber = (bytes: Uint8Array) => bytes.reduce((number, byte) => number * 0x100 + byte, 0);

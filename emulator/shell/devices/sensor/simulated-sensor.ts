/*
 * Answers the messages that a tag takes from its mailbox, one answer to each and without any delay
 * of its own. A message is the byte 0x40, a command and its data; another first byte or an unknown
 * command is refused. The device group and the chunks of the certificate are kept between
 * messages, and the commit succeeds only when both are there and the certificate holds this
 * sensor's own public key.
 */
import {
  createCertificateRequest,
  createKeyPair,
  isSameBytes,
  type RandomSource,
  readCertificate,
  signRaw,
} from '../../../crypto/index.ts';

interface Options {
  /** 12 characters. */
  physicalId: string;
  random: RandomSource;
  model?: string;
  firmware?: readonly [major: number, minor: number, build: number];
}

const done = Uint8Array.of(0);
const refused = Uint8Array.of(5);

const csrChunkSize = 200;

/** What the processor of a sensor does with the messages that reach its mailbox. */
export class SimulatedSensor {
  readonly physicalId: string;
  readonly model: string;
  readonly firmware: readonly [major: number, minor: number, build: number];
  /** How often it was told to measure. */
  measurementCount = 0;
  isCommissioned = false;

  readonly #keyPair;
  readonly #request: Uint8Array;
  #deviceGroupId?: Uint8Array;
  #certificate: number[] = [];

  constructor({ physicalId, random, model = 'VQ7A001', firmware = [1, 6, 0] }: Options) {
    this.physicalId = physicalId;
    this.model = model;
    this.firmware = firmware;
    this.#keyPair = createKeyPair(random);
    this.#request = createCertificateRequest(this.#keyPair, physicalId);
  }

  /** The first byte of the answer is 0 when all went well. */
  answer([prefix, command, ...data]: Uint8Array): Uint8Array {
    if (prefix !== 0x40) return refused;
    switch (command) {
      case 0x00:
        return done;
      case 0x02: {
        const [major, minor, build] = this.firmware;
        return Uint8Array.of(0, ...toTwoBytes(build), minor, major);
      }
      case 0x04:
        return Uint8Array.of(0, ...new TextEncoder().encode(this.model));
      case 0x91:
        return Uint8Array.of(0, ...new TextEncoder().encode(this.physicalId));
      // The full length comes with each chunk, so the reader knows when to stop: of 450 bytes,
      // offset 400 yields the last 50 and offset 450 none.
      case 0x92: {
        const offset = fromTwoBytes(data);
        const chunk = this.#request.subarray(offset, offset + csrChunkSize);
        return Uint8Array.of(0, ...toTwoBytes(this.#request.length), ...chunk);
      }
      case 0xa1: {
        const signature = signRaw(this.#keyPair, this.#request);
        return Uint8Array.of(0, ...toTwoBytes(signature.length), ...signature);
      }
      case 0x93:
        return this.#takeDeviceGroupId(data);
      case 0x94:
        return this.#takeCertificateChunk(fromTwoBytes(data), data.slice(2));
      case 0x95:
        return this.#commit();
      case 0x99:
        this.measurementCount += 1;
        return done;
      default:
        return refused;
    }
  }

  /** From firmware 1.3.2 on the id has 32 bytes, of which the last 16 are empty so far. */
  #takeDeviceGroupId(bytes: number[]): Uint8Array {
    // Firmware 1.6.0 gives 0x01060000 and wants 32 bytes; 1.3.1 gives exactly the limit and still
    // wants 16.
    const [major, minor, build] = this.firmware;
    // The parts as the sensor keeps them: a byte, a byte and two bytes.
    const isLong = (major << 24) + (minor << 16) + build > 0x01_03_0001;
    // With 16 bytes nothing is left to check, and `every` is true for an empty list.
    const isEmpty = bytes.slice(16).every((byte) => byte === 0);
    if (bytes.length !== (isLong ? 32 : 16) || !isEmpty) return refused;
    this.#deviceGroupId = Uint8Array.from(bytes.slice(0, 16));
    return done;
  }

  #takeCertificateChunk(offset: number, bytes: number[]): Uint8Array {
    // A gap is refused, but an earlier offset replaces everything from there on, so a chunk can be
    // sent again and offset 0 starts afresh.
    if (offset > this.#certificate.length) return refused;
    this.#certificate.splice(offset, Number.POSITIVE_INFINITY, ...bytes);
    return done;
  }

  #commit(): Uint8Array {
    const identity = readCertificate(Uint8Array.from(this.#certificate));
    const isMine = identity && isSameBytes(identity.publicKey, this.#keyPair.publicKey);
    if (!isMine || !this.#deviceGroupId) return refused;
    this.isCommissioned = true;
    return done;
  }
}

/**
 * The low byte comes first: 300 becomes 44 and 1.
 */
const toTwoBytes = (value: number) => [value & 0xff, value >> 8];

/**
 * Missing bytes count as 0, so a message without an offset means the start.
 */
const fromTwoBytes = ([low = 0, high = 0]: number[]) => low + 256 * high;

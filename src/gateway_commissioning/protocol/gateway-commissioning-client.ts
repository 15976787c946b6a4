/*
 * Turns the steps of setting up a gateway into reads and writes of characteristics of one
 * Bluetooth service. Results come through callbacks whose first argument tells success; failures
 * are reported that way and not thrown. Actions follow one pattern: the data is written first, and
 * a one-byte request code then tells the gateway to use it. Long values are read in pieces by
 * writing an offset before each read. Lists and longer sequences run strictly one message after
 * the other, because the meaning of a read often depends on the write before it. The class keeps
 * no state about a connection, hence the address in each call.
 */
import { fromHex } from '../../core/domain/bytes.ts';
import type { BleDevice } from '../../core/platform/ble-plugin.ts';
import { type BleCentral, bleCentral, type ConnectDone } from '../bluetooth/ble-central.ts';
import type { Done } from '../bluetooth/operation-queue.ts';
import { concatBytes, encodeUint16BE, parseChunk, splitCertificate } from './chunks.ts';
import { type EthernetConfig, encodeIpConfig } from './ethernet-config.ts';
import {
  commStateCodes,
  ethernetStateCodes,
  type GatewayCharacteristic,
  GatewayCharacteristicTable,
  requestCodes,
  services,
  wifiStateCodes,
} from './gateway-tables.ts';
import {
  type GatewayNetworkInterfaces,
  parseNetworkInterfaces,
  parseWifiNetwork,
  type WifiNetwork,
} from './networks.ts';

const DefaultIpAddress = '0.0.0.0';

/** So often may a gateway answer without a piece of the value before the read fails. */
const MaxEmptyChunks = 3;

/** In place of a user name or a key where there is none. */
const nothing = Uint8Array.of(0);

/**
 * Cancelling sets a flag that is looked at when the message under way is answered; the message
 * itself is not called back. What the caller then hears differs: readNetworks stays silent, while
 * a sequence completes with false.
 */
interface Cancellable {
  cancel: () => void;
}

/** Speaks with a gateway that waits to be set up. Every operation takes its address first. */
export class GatewayCommissioningClient {
  readonly services = services;
  readonly characteristics = GatewayCharacteristicTable;
  readonly requestCodes = requestCodes;
  readonly wifiStateCodes = wifiStateCodes;
  readonly ethernetStateCodes = ethernetStateCodes;
  readonly commStateCodes = commStateCodes;

  readonly #central: BleCentral;

  /**
   * The shared central is the default; the tests pass a fake one.
   */
  constructor(central = bleCentral) {
    this.#central = central;
  }

  scanForGateways(onStarted: (isOk: boolean) => void, onResult: (device: BleDevice) => void): void {
    this.#central.startScan(services.GATEWAY_COMMISSIONING, onStarted, onResult);
  }

  stopScan(): void {
    this.#central.stopScan();
  }

  connectToGateway(address: string, done: ConnectDone): void {
    this.#central.connect(address, done);
  }

  disconnectFromGateway(address: string, done: Done): void {
    this.#central.disconnect(address, done);
  }

  /**
   * Starts at offset 0 with nothing collected; readChunk carries on from there.
   */
  readCSR(address: string, done: Done<Uint8Array>): void {
    this.readChunk(address, 'CSR_OFFSET', 'CSR_DATA', 0, new Uint8Array(), done);
  }

  readPhysicalID(address: string, done: Done<string>): void {
    this.#read(address, 'PHYSICAL_ID', (isOk, bytes) =>
      isOk ? done(true, new TextDecoder().decode(bytes)) : done(false),
    );
  }

  readDevicePubKey(address: string, done: Done<Uint8Array>): void {
    this.#read(address, 'DEVICE_PUBKEY', done);
  }

  readCsrSignature(address: string, done: Done<Uint8Array>): void {
    this.#read(address, 'CSR_SIGNATURE', done);
  }

  /**
   * Tells two cases apart: a failed read ends as a failure, but an answer that is not exactly one
   * byte long counts as a gateway with Wi-Fi alone.
   */
  readNetworkInterfaces(address: string, done: Done<GatewayNetworkInterfaces>): void {
    this.#read(address, 'NET_INTERFACES', (isOk, bytes) => {
      if (!isOk) {
        console.error('Failed to read network interfaces. This probably is a legacy gateway.');
        return done(false);
      }
      const [flags] = bytes ?? [];
      if (flags !== undefined && bytes?.length === 1) {
        return done(true, parseNetworkInterfaces(flags));
      }
      console.warn('Invalid network interfaces response, returning fallback!');
      done(true, { wifi: true, ethernet: false, wpa2Enterprise: false });
    });
  }

  /** Lists the Wi-Fi networks that the gateway sees. Once cancelled, nothing is called any more. */
  readNetworks(
    address: string,
    done: Done,
    onNetwork: (network: WifiNetwork) => void,
  ): Cancellable {
    let isCancelled = false;

    // All networks are read through the same characteristic, so the index must be written before
    // each read. For a count of 2 the order is: write 0, read, write 1, read, done. A count of 0
    // completes at once.
    const readFrom = (index: number, count: number) => {
      if (index >= count) return done(true);
      this.#write(address, 'NETWORK_INDEX', Uint8Array.of(index), (isSet) => {
        if (isCancelled) return;
        // A refused index ends the whole list, unlike a network that cannot be read or parsed,
        // which is passed over.
        if (!isSet) {
          console.error('Failed to set network index:', index);
          return done(false);
        }
        this.#read(address, 'NETWORK_INFO', (isOk, bytes) => {
          if (isCancelled) return;
          const network = bytes && parseWifiNetwork(bytes);
          if (!isOk || !bytes) console.error('Failed to read network info:', index);
          if (network) onNetwork(network);
          // Whoever was told of the network may have cancelled.
          if (!isCancelled) readFrom(index + 1, count);
        });
      });
    };

    this.#read(address, 'NETWORK_COUNT', (isOk, bytes) => {
      if (isCancelled) return;
      if (!isOk || !bytes) return done(false);
      if (bytes.length !== 1) console.warn('Unexpected network count data');
      // An unexpected length is treated as no networks, so the list completes with success and
      // stays empty.
      readFrom(0, bytes.length === 1 ? (bytes[0] ?? 0) : 0);
    });
    return {
      cancel: () => {
        isCancelled = true;
      },
    };
  }

  /**
   * Writes the addresses first and asks the gateway to connect just when they were accepted.
   */
  async connectToEthernet(address: string, config: EthernetConfig, done: Done): Promise<void> {
    const fields = Object.entries(config).map(([name, value]) => `${name}=${value}`);
    console.log(`Connect to Ethernet: ${fields.join(', ')}`);
    const { isStaticIp, ipAddress, mask, router, preferredDNS, alternateDNS } = config;
    // Empty texts become undefined, because default parameters do not step in for an empty string.
    const isSet = await this.setIpConfig(
      address,
      isStaticIp,
      ipAddress || undefined,
      mask || undefined,
      router || undefined,
      preferredDNS || undefined,
      alternateDNS || undefined,
    );
    if (!isSet) return done(false);
    this.#request(address, 'CONNECT_TO_ETHERNET', done);
  }

  setIpConfig(
    address: string,
    isStatic: boolean,
    ip = DefaultIpAddress,
    mask = DefaultIpAddress,
    router = DefaultIpAddress,
    preferredDNS = DefaultIpAddress,
    alternateDNS = DefaultIpAddress,
  ): Promise<boolean> {
    console.log('setting ip config');
    // The order in this list fixes the place in the frame: ip at byte 1, mask at 5, router at 9,
    // and the DNS addresses at 13 and 17.
    const bytes = encodeIpConfig(isStatic, [ip, mask, router, preferredDNS, alternateDNS]);
    // A failed write resolves to false and does not reject, so callers have to look at the value.
    return new Promise((resolve) => this.#write(address, 'IP_CONFIG', bytes, resolve));
  }

  /** Takes encrypted texts. Once cancelled, no more of them is written, and it ends as failed. */
  connectToWiFi(
    address: string,
    ssid: Uint8Array,
    user: Uint8Array | undefined,
    key: Uint8Array | undefined,
    supportsEnterprise: boolean,
    done: Done,
  ): Cancellable {
    return runInSequence(
      [
        (next) => this.#write(address, 'WIFI_SSID', ssid, next),
        (next) => {
          // A gateway without enterprise support skips this step; next(true) is needed there, or
          // the sequence would stop before the key.
          if (supportsEnterprise) return this.#write(address, 'WIFI_USER', user ?? nothing, next);
          console.log("Gateway doesn't support WPA2 Enterprise - not writing username.");
          next(true);
        },
        (next) => this.#write(address, 'WIFI_KEY', key ?? nothing, next),
        (next) => this.#request(address, 'CONNECT_TO_WIFI', next),
      ],
      done,
    );
  }

  /**
   * pollCode picks this method and the two after it by name, so the three must keep the same
   * signature.
   */
  readWiFiStatus(address: string, done: Done<number>): void {
    this.#readCode(address, 'WIFI_STATE', 'WiFi state', done);
  }

  readEthernetStatus(address: string, done: Done<number>): void {
    this.#readCode(address, 'ETHERNET_STATE', 'ethernet state', done);
  }

  readCommissionStatus(address: string, done: Done<number>): void {
    this.#readCode(address, 'COMM_STATE', 'commissioning state', done);
  }

  /**
   * Hands over what the service has issued, and lets the gateway begin, unless it is cancelled before.
   * The group is written in hexadecimal digits; a project may have none. `onBegin` is called when the
   * gateway is about to be told: if no answer comes, it may have begun all the same.
   */
  commission(
    address: string,
    certificate: string,
    endpoint: string,
    thingName: string,
    deviceGroupId: string | undefined,
    done: Done,
    onBegin = () => {},
  ): Cancellable {
    const toBytes = (text: string) => this.#central.stringToPayload(text);
    // There are three outcomes: undefined for text that is not hexadecimal, an empty array for no
    // group, and the bytes of the group.
    const group = fromHex(deviceGroupId ?? '');
    return runInSequence(
      [
        ...splitCertificate(toBytes(certificate)).map(
          (chunk) => (next: Done) => this.#write(address, 'CERTIFICATE', chunk, next),
        ),
        (next) => this.#write(address, 'ENDPOINT', toBytes(endpoint), next),
        (next) => this.#write(address, 'THING_NAME', toBytes(thingName), next),
        (next) => {
          // An unreadable group ends the sequence here. Certificate, endpoint and name have been
          // written by then, but the gateway is not told to begin.
          if (!group) next(false);
          else if (group.length === 0) next(true);
          else this.#writeDeviceGroup(address, group, next);
        },
        (next) => {
          // Must come before the request: the gateway may act on the message even if its answer
          // gets lost. It is not called when an earlier step failed.
          onBegin();
          this.#request(address, 'COMMISSION', next);
        },
      ],
      done,
    );
  }

  readExtendedErrorCode(address: string, done: Done<Uint8Array>): void {
    // A read that succeeds without bytes is reported as a failure, so success means that there is
    // a value.
    this.#read(address, 'LAST_ERROR', (isOk, bytes) => done(isOk && bytes !== undefined, bytes));
  }

  readStackTrace(address: string, done: Done<Uint8Array>): void {
    this.readChunk(address, 'STACK_TRACE_OFFSET', 'STACK_TRACE', 0, new Uint8Array(), done);
  }

  parseResponse = parseChunk;

  /** Reads a long value from an offset on, and adds it to the bytes that came before. */
  readChunk(
    address: string,
    offsetName: GatewayCharacteristic,
    dataName: GatewayCharacteristic,
    offset: number,
    bytesSoFar: Uint8Array,
    done: Done<Uint8Array>,
    emptyChunks = 0,
  ): void {
    // The offset must be accepted first, as it decides which piece the next read returns.
    this.#write(address, offsetName, encodeUint16BE(offset), (isSet) => {
      if (!isSet) {
        console.error(`Failed to set the offset of ${dataName}.`);
        return done(false);
      }
      this.#read(address, dataName, (isOk, answer) => {
        // A failed read and an answer too short to hold the two-byte size both end the whole read.
        const response = isOk ? this.parseResponse(answer) : undefined;
        if (!response) return done(false);
        const { totalSize, chunk } = response;
        const bytes = concatBytes(bytesSoFar, chunk);
        // The size is taken from each answer anew. More bytes than announced are kept and count as
        // complete, and a size of 0 completes with an empty value.
        if (bytes.length >= totalSize) return done(true, bytes);
        // Counts empty pieces in a row: any piece with bytes sets it back to 0, and the third
        // empty one fails. Without this limit, a gateway that sends nothing more would be asked
        // forever.
        const emptyCount = chunk.length > 0 ? 0 : emptyChunks + 1;
        if (emptyCount >= MaxEmptyChunks) return done(false);
        // The number of bytes collected is the next offset, so pieces may differ in length: after
        // 180 and 180 bytes it asks at 360. It stays below a total size of at most 65535, and so
        // fits into two bytes.
        this.readChunk(address, offsetName, dataName, bytes.length, bytes, done, emptyCount);
      });
    });
  }

  /** Gateways of the first years have no place for it, and work without. */
  #writeDeviceGroup(address: string, deviceGroupId: Uint8Array, next: Done): void {
    this.#write(address, 'DEVICE_GROUP_ID', deviceGroupId, (isOk) => {
      if (!isOk) {
        console.warn('Failed to write device group ID. This probably is a legacy gateway.');
      }
      // Reports success even after a refusal, so that commissioning goes on.
      next(true);
    });
  }

  /**
   * Passes on a code when the answer is exactly one byte long. Both other cases log their own
   * message and fall through to the failure at the end.
   */
  #readCode(address: string, name: GatewayCharacteristic, title: string, done: Done<number>): void {
    this.#read(address, name, (isOk, bytes) => {
      if (!isOk) console.error(`Failed to read ${title}!`);
      else if (bytes?.length === 1) return done(true, bytes[0]);
      else console.warn(`Unexpected ${title} data`);
      done(false);
    });
  }

  #request(address: string, code: keyof typeof requestCodes, done: Done): void {
    this.#write(address, 'REQUEST', Uint8Array.of(requestCodes[code]), done);
  }

  #read(address: string, name: GatewayCharacteristic, done: Done<Uint8Array>): void {
    const { GATEWAY_COMMISSIONING } = services;
    this.#central.read(address, GATEWAY_COMMISSIONING, GatewayCharacteristicTable[name], done);
  }

  #write(address: string, name: GatewayCharacteristic, bytes: Uint8Array, done: Done): void {
    const characteristic = GatewayCharacteristicTable[name];
    this.#central.write(address, services.GATEWAY_COMMISSIONING, characteristic, bytes, done);
  }
}

export const gatewayCommissioningClient = new GatewayCommissioningClient();

/** The first step that fails ends the row, and so does the one under way when it is cancelled. */
function runInSequence(steps: readonly ((next: Done) => void)[], done: Done): Cancellable {
  // Checked when a step answers, so cancelling lets the step under way finish and then completes
  // with false.
  let isCancelled = false;
  // Each step gets a callback that starts the next one. Running past the last step means that all
  // succeeded, which also holds for an empty list.
  const runFrom = (index: number) => {
    const step = steps[index];
    if (step) step((isOk) => (isOk && !isCancelled ? runFrom(index + 1) : done(false)));
    else done(true);
  };
  // The first step starts at once, before the caller has the object to cancel with.
  runFrom(0);
  return {
    cancel: () => {
      isCancelled = true;
    },
  };
}

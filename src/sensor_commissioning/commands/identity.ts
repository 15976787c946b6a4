// Who the sensor is, and what it shows for it.
import { isVersionNewer } from '../../core/domain/devices.ts';
import type { OnProgress } from '../mailbox/transport.ts';
import { exchange, fromLittleEndian, SensorCommands, toLittleEndian } from './exchange.ts';

interface FirmwareVersion {
  major: number;
  minor: number;
  build: number;
}

export async function readFirmwareVersion(): Promise<FirmwareVersion> {
  const { reply, status, data } = await exchange(SensorCommands.CMD_READ_FIRMWARE_VERSION);
  // Five bytes are the status and four of data.
  if (status === 0 && reply.length === 5) {
    console.log('readFirmwareVersion() command successful.');
    // The build comes first, in two bytes, so minor and major are the third and fourth: `2C 01 03
    // 01` is 1.3.300.
    const [, , minor = 0, major = 0] = data;
    return { major, minor, build: fromLittleEndian(data) };
  }
  // A failing status is reported whatever the reply's length. An empty reply has no status and
  // ends at the next line.
  if (status) throw new Error(`Failed to read firmware version: ${status}`);
  throw new Error('Invalid response message!');
}

/** Newer sensors take a longer id of their device group. */
export function checkFirmwareSupportsPadding({ major, minor, build }: FirmwareVersion): boolean {
  return isVersionNewer([major, minor, build], [1, 3, 1]);
}

/** The code of the sensor's model. */
export async function readIdentification(onProgress: OnProgress = () => {}): Promise<string> {
  // Progress is 0 before sending, 0.5 once the command is out and 1 once a reply is in, even a
  // failing one. If the exchange throws, it stays where it was.
  onProgress(0);
  const { reply, status, data } = await exchange(SensorCommands.CMD_READ_IDENTIFICATION, [], () =>
    onProgress(0.5),
  );
  onProgress(1);
  if (status === 0) {
    // Spelled as ever: people search old logs for it.
    console.log('readIndentification() command successful.');
    // A lone status 0 is accepted here and gives an empty text.
    return toText(data);
  }
  if (reply.length === 1) throw new Error(`Failed to read identification: ${status}`);
  throw new Error('Invalid response message!');
}

/**
 * Counted without the status, so a good reply has 13 bytes.
 */
const SensorIdLength = 12;

/** The id on the sensor's label, by which the service knows it. */
export async function readSensorId(): Promise<string> {
  const { reply, status, data } = await exchange(SensorCommands.CMD_READ_SENSOR_ID);
  if (status === 0 && data.length === SensorIdLength) {
    console.log('readSensorId() command successful.');
    return toText(data);
  }
  // A bare status 0 lands here too, as the id is missing: the error then ends in 0.
  if (reply.length === 1) throw new Error(`Failed to read sensor ID: ${status}`);
  throw new Error('Invalid response message!');
}

const toText = (bytes: Uint8Array) => new TextDecoder().decode(bytes);

/** The sensor's request for a certificate. It decides how much of it each reply brings. */
export async function readCsr(): Promise<Uint8Array> {
  const csr: number[] = [];
  for (;;) {
    // What has been collected so far is the next offset: after 200 bytes of 300, the next call
    // asks from 200.
    const { csrSize, chunk } = await readCsrChunk(csr.length);
    csr.push(...chunk);
    // Compared before the check for an empty chunk, so that a request of size 0 counts as
    // complete.
    if (csr.length === csrSize) {
      console.log('CSR reading complete.');
      return Uint8Array.from(csr);
    }
    if (csr.length > csrSize) throw new Error('CSR too long!');
    // An empty chunk would leave the offset where it is, and the loop would ask for the same piece
    // forever.
    if (chunk.length === 0) throw new Error('CSR too short!');
  }
}

async function readCsrChunk(offset: number) {
  const { reply, status, data } = await exchange(
    SensorCommands.CMD_READ_CSR_CHUNK,
    toLittleEndian(offset),
  );
  // Comes first because an empty reply has an undefined status, which the next check would report
  // as a failed command.
  if (reply.length === 0) throw new Error('Empty response!');
  if (status !== 0) throw new Error(`CSR reading command failed: ${status}`);
  // Three bytes, the status and the size, are enough: the chunk is then empty, and `readCsr`
  // decides whether that is an error.
  if (reply.length < 3) throw new Error('Corrupt response!');
  console.log('readCsrChunk() command successful.');
  return { csrSize: fromLittleEndian(data), chunk: data.slice(2) };
}

/** Made with the sensor's own key over its request. */
export async function readCsrSignature(): Promise<Uint8Array> {
  const { reply, status, data } = await exchange(SensorCommands.CMD_READ_CSR_SIGNATURE, [0, 0]);
  // Asks for at least one byte of signature: `00 00 00`, with a size of 0, is refused.
  if (status === 0 && reply.length > 3) {
    const size = fromLittleEndian(data);
    const signature = data.slice(2);
    // The signature has to fit in one reply, unlike the request. `00 02 00 AA` announces two bytes
    // and brings one, and the error names 4, the length of the whole reply.
    if (signature.length !== size) {
      throw new Error(
        `readCsrSignature response length is ${reply.length}, which does not match the signatureSize ${size} that it contains.`,
      );
    }
    console.log('readCsrSignature() command successful.');
    return signature;
  }
  if (reply.length === 1) throw new Error(`Failed to read CSR signature: ${status}`);
  throw new Error('Invalid response message!');
}

// What the sensor is told to do and to keep.
import { getMaxTransceiveLength, WriteOverhead } from '../mailbox/frames.ts';
import { perform, SensorCommands, toLittleEndian } from './exchange.ts';

/** Keeps the sensor listening. */
export const noop = () => perform('noop', SensorCommands.CMD_NOOP, 'Noop command failed');

/** Makes the sensor measure at once. */
export const triggerMeasurement = () =>
  perform(
    'triggerMeasurement',
    SensorCommands.CMD_TAKE_MEASUREMENT,
    'CMD_TAKE_MEASUREMENT command failed',
  );

/**
 * Gives the sensor all that it needs to join the plant. Nothing counts before the last command, and
 * nothing is taken back when one fails.
 */
export async function writeCommissioningData(
  certificate: Uint8Array,
  deviceGroupId: Uint8Array,
  isPadded: boolean,
): Promise<void> {
  await writeDeviceGroupId(deviceGroupId, isPadded);
  console.log(`certificate size: ${certificate.length}`);
  await writeCertificate(certificate);
  await finalizeCommissioning();
}

const finalizeCommissioning = () =>
  perform(
    'finalizeCommissioning',
    SensorCommands.CMD_FINALIZE_COMMISSIONING,
    'Commissioning command failed',
  );

const DeviceGroupPadding = new Uint8Array(16);

async function writeDeviceGroupId(id: Uint8Array, isPadded: boolean): Promise<void> {
  console.log(`Writing ${isPadded ? 'padded' : 'unpadded'} DGID.`);
  const argument = isPadded ? [...id, ...DeviceGroupPadding] : id;
  await perform(
    'writeDeviceGroupId',
    SensorCommands.CMD_WRITE_DEVICE_GROUP_ID,
    'DGI writing command failed',
    argument,
  );
}

/** How many bytes of a message its command and offset take. */
const ChunkHeaderLength = 4;

/** An empty one is written as well. */
async function writeCertificate(certificate: Uint8Array): Promise<void> {
  // A phone whose frames hold no byte of it fails at the first.
  const chunkSize = Math.max(1, getMaxTransceiveLength() - WriteOverhead - ChunkHeaderLength);
  let offset = 0;
  do {
    const chunk = certificate.slice(offset, offset + chunkSize);
    console.log(`Chunk size: ${chunk.length}`);
    await writeCertificateChunk(offset, chunk);
    offset += chunk.length;
  } while (offset < certificate.length);
  console.log('writeCertificateChunk() completed');
}

const writeCertificateChunk = (offset: number, chunk: Uint8Array) =>
  perform(
    'writeCertificateChunk',
    SensorCommands.CMD_WRITE_CERTIFICATE_CHUNK,
    'CRT writing command failed',
    [...toLittleEndian(offset), ...chunk],
  );

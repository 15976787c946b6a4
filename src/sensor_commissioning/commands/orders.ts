// What the sensor is told to do and to keep.
import { getMaxTransceiveLength, WriteOverhead } from '../mailbox/frames.ts';
import { perform, SensorCommands, toLittleEndian } from './exchange.ts';

/** Keeps the sensor listening. */
export async function noop(): Promise<void> {
  await perform('Noop command failed', SensorCommands.CMD_NOOP);
  console.log('noop() command successful');
}

/** Makes the sensor measure at once. */
export async function triggerMeasurement(): Promise<void> {
  await perform('CMD_TAKE_MEASUREMENT command failed', SensorCommands.CMD_TAKE_MEASUREMENT);
  console.log('triggerMeasurement() command successful');
}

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
  await perform('Commissioning command failed', SensorCommands.CMD_FINALIZE_COMMISSIONING);
  console.log('finalizeCommissioning() command successful');
}

const DeviceGroupPadding = new Uint8Array(16);

async function writeDeviceGroupId(id: Uint8Array, isPadded: boolean): Promise<void> {
  console.log(`Writing ${isPadded ? 'padded' : 'unpadded'} DGID.`);
  const argument = isPadded ? [...id, ...DeviceGroupPadding] : id;
  await perform('DGI writing command failed', SensorCommands.CMD_WRITE_DEVICE_GROUP_ID, argument);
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
    await perform('CRT writing command failed', SensorCommands.CMD_WRITE_CERTIFICATE_CHUNK, [
      ...toLittleEndian(offset),
      ...chunk,
    ]);
    offset += chunk.length;
  } while (offset < certificate.length);
  console.log('writeCertificateChunk() completed');
}

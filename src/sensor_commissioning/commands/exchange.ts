import { readReply, sendCommand } from '../mailbox/transport.ts';

const SensorCommandPrefix = 0x40;

/** What the sensor understands. */
export const SensorCommands = {
  CMD_NOOP: 0x00,
  CMD_READ_FIRMWARE_VERSION: 0x02,
  CMD_READ_IDENTIFICATION: 0x04,
  CMD_READ_SENSOR_ID: 0x91,
  CMD_READ_CSR_CHUNK: 0x92,
  CMD_WRITE_DEVICE_GROUP_ID: 0x93,
  CMD_WRITE_CERTIFICATE_CHUNK: 0x94,
  CMD_FINALIZE_COMMISSIONING: 0x95,
  CMD_TAKE_MEASUREMENT: 0x99,
  CMD_READ_CSR_SIGNATURE: 0xa1,
};

/** Sends one command with what it takes, and returns the reply: its status, 0 for success, and data. */
export async function exchange(
  command: number,
  argument: Iterable<number> = [],
  onSent: () => void = () => {},
) {
  await sendCommand(Uint8Array.of(SensorCommandPrefix, command, ...argument));
  onSent();
  const reply = await readReply();
  return { reply, status: reply[0], data: reply.slice(1) };
}

/** For commands whose reply is nothing but a status. */
export async function perform(
  name: string,
  command: number,
  failureText: string,
  argument?: Iterable<number>,
): Promise<void> {
  const { reply, status } = await exchange(command, argument);
  if (reply.length !== 1) throw new Error('Unexpected response length!');
  if (status !== 0) throw new Error(`${failureText}: ${status}`);
  console.log(`${name}() command successful`);
}

/** Two bytes, the lower one first; gateways have them the other way round. */
export const toLittleEndian = (value: number) => [value & 0xff, value >> 8];

export const fromLittleEndian = ([low = 0, high = 0]: Uint8Array) => low + 256 * high;

/*
 * Runs the sensor commands against a fake tag that gives scripted replies. `outcomeOf` turns a
 * command into either its result or the text of its error, and the frames that the tag received
 * are compared as hex text. Writes begin with `02 AA`; the longer tests follow how a request or
 * certificate is cut into pieces, with the offset of each.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { connectToSensor } from '../mailbox/transport.ts';
import { fromHex, outcomeOf, placeTag, toHex } from '../testing.ts';
import {
  readCsr,
  readCsrSignature,
  readFirmwareVersion,
  readIdentification,
  readSensorId,
} from './identity.ts';
import { noop, triggerMeasurement, writeCommissioningData } from './orders.ts';

beforeEach(() => {
  vi.useFakeTimers();
});

/**
 * Values start again at 0 after 255, as the array keeps the low eight bits of an index: byte 256
 * is 0.
 */
const bytes = (length: number) => Uint8Array.from({ length }, (_, index) => index);
const isWrite = (frame: string) => frame.startsWith('02 AA');

test('a command is written, and its answer read once it is there', async () => {
  // Status 0, then the build with its lower byte first (0x2C + 256 * 1 = 300), minor 3 and major
  // 1.
  const frames = placeTag({ replies: ['00 2C 01 03 01'], register: ['05', '01', '43'] });
  expect(await outcomeOf(readFirmwareVersion())).toEqual({ major: 1, minor: 3, build: 300 });
  // The fourth byte of a write is the message's length less one: `40 02` has two bytes, so it is
  // 01.
  expect(frames).toEqual(['02 AA 02 01 40 02', '02 AB 02', '02 AC 02 00 00']);
});

// An outcome that is text can be a result, such as `AB`, or an error's message; `undefined` is
// success without a value.
test.each<[command: () => Promise<unknown>, message: string, reply: string, outcome: unknown]>([
  [noop, '40 00', '00', undefined],
  [noop, '40 00', '07', 'Noop command failed: 7'],
  [noop, '40 00', '00 00', 'Unexpected response length!'],
  [readFirmwareVersion, '40 02', '05', 'Failed to read firmware version: 5'],
  [readFirmwareVersion, '40 02', '00 01 02', 'Invalid response message!'],
  [readIdentification, '40 04', '00 41 42', 'AB'],
  [readIdentification, '40 04', '00', ''],
  [readIdentification, '40 04', '03', 'Failed to read identification: 3'],
  [readIdentification, '40 04', '03 00', 'Invalid response message!'],
  [readSensorId, '40 91', '00 41 42 43 44 45 46 47 48 49 4A 4B 4C', 'ABCDEFGHIJKL'],
  [readSensorId, '40 91', '00', 'Failed to read sensor ID: 0'],
  [readSensorId, '40 91', '00 41 42 43 44 45 46 47 48 49 4A 4B', 'Invalid response message!'],
  [readCsr, '40 92 00 00', '00 00 00', new Uint8Array()],
  [readCsr, '40 92 00 00', '00 05', 'Corrupt response!'],
  [readCsr, '40 92 00 00', '09', 'CSR reading command failed: 9'],
  [readCsr, '40 92 00 00', '00 01 00 AA BB', 'CSR too long!'],
  [readCsr, '40 92 00 00', '00 01 00', 'CSR too short!'],
  [readCsrSignature, '40 A1 00 00', '00 02 00 AA BB', fromHex('AA BB')],
  [readCsrSignature, '40 A1 00 00', '00 00 00', 'Invalid response message!'],
  [
    readCsrSignature,
    '40 A1 00 00',
    '00 02 00 AA',
    'readCsrSignature response length is 4, which does not match the signatureSize 2 that it contains.',
  ],
  [triggerMeasurement, '40 99', '04', 'CMD_TAKE_MEASUREMENT command failed: 4'],
])('%o sends %s, and makes of %s %o', async (command, message, reply, outcome) => {
  const frames = placeTag({ replies: [reply] });
  expect(await outcomeOf(command())).toEqual(outcome);
  // Cuts off the four bytes before the message, at three characters each with their spaces.
  expect(frames.find(isWrite)?.slice(12)).toBe(message);
});

test('a long certificate request comes in pieces', async () => {
  const request = bytes(300);
  // Each piece repeats the size of the whole request, 0x012C = 300, after the status.
  const toReply = (chunk: Uint8Array) => `00 2C 01 ${toHex(chunk)}`;
  const frames = placeTag({
    replies: [toReply(request.slice(0, 200)), toReply(request.slice(200))],
  });
  expect(await outcomeOf(readCsr())).toEqual(request);
  expect(frames.filter(isWrite)).toEqual(['02 AA 02 03 40 92 00 00', '02 AA 02 03 40 92 C8 00']);
});

test.each([
  // How long a phone's frames are, and the pieces that a certificate of 600 bytes is cut into.
  [undefined, [245, 245, 110], ['00 00', 'F5 00', 'EA 01']],
  [128, [120, 120, 120, 120, 120], ['00 00', '78 00', 'F0 00', '68 01', 'E0 01']],
  // The mailbox holds 256 bytes, whatever the phone can send.
  [512, [252, 252, 96], ['00 00', 'FC 00', 'F8 01']],
])('a phone that sends %s bytes at a time writes pieces of %j', async (max, lengths, offsets) => {
  const frames = placeTag({ maxTransceiveLength: max });
  await outcomeOf(connectToSensor());
  // Drops what connecting sent, so that the frames below come from the commissioning alone.
  frames.length = 0;
  const certificate = bytes(600);
  expect(await outcomeOf(writeCommissioningData(certificate, bytes(16), true))).toBeUndefined();

  const [group, ...pieces] = frames.filter(isWrite);
  expect(group).toBe(`02 AA 02 21 40 93 ${toHex(bytes(16))}${' 00'.repeat(16)}`);
  // `pop` also takes the closing command away, which leaves just the certificate's pieces to
  // compare.
  expect(pieces.pop()).toBe('02 AA 02 01 40 95');
  let start = 0;
  expect(pieces).toEqual(
    lengths.map((length, index) => {
      const piece = toHex(certificate.slice(start, start + length));
      start += length;
      // A piece has four bytes before it, command and offset, and the length byte is one less than
      // the sum: 120 bytes give 123, or 7B.
      return `02 AA 02 ${toHex(Uint8Array.of(length + 3))} 40 94 ${offsets[index]} ${piece}`;
    }),
  );
});

/*
 * Runs the transport against a simulated tag on fake timers, and checks the outcome, the frames
 * sent and the time that passed. An outcome is undefined when all went well, otherwise the
 * failure's message. The memo of human errors is shared by all tests, so it is emptied before
 * each.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { HumanErrorMemo } from '../tag/human-errors.ts';
import { outcomeOf, placeTag } from '../testing.ts';
import { connectToSensor, readReply, sendCommand } from './transport.ts';

beforeEach(() => {
  vi.useFakeTimers();
  HumanErrorMemo.humanError = undefined;
});

/**
 * More than a wait can use up: 2000 ms in steps of 50 ms take 41 readings at most.
 */
const often = (value: string) => Array(100).fill(value);
const readingFrames = ['02 AB 02', '02 AC 02 00 00'];

// In the register, 01 is mbEn alone, 05 adds rfPutMsg and 03 adds hostPutMsg. Each reading that
// doesn't suffice costs one poll of 50 ms, so three times 05 make 150.
test.each([
  ['an open mailbox', ['01'], undefined, [], 0],
  ['one that opens', ['00', '00', '01'], undefined, [], 100],
  ['one with a message for the sensor', ['05', '05', '05', '01'], undefined, [], 150],
  ['one with an old answer, which goes', ['03'], undefined, readingFrames, 0],
  ['one that stays closed', often('00'), 'Timeout waiting for MB_ON', [], 2000],
])('connects to %s', async (_, register, outcome, frames, time) => {
  const start = Date.now();
  const sent = placeTag({ register });
  expect(await outcomeOf(connectToSensor())).toBe(outcome);
  expect(sent).toEqual(frames);
  expect(Date.now() - start).toBe(time);
});

test('nobody waits for an answer longer than two seconds', async () => {
  // The sensor has put a message, but the last one is the phone's.
  placeTag({ register: often('02') });
  const start = Date.now();
  expect(await outcomeOf(readReply())).toBe('Timeout waiting for message');
  expect(Date.now() - start).toBe(2000);
});

test('each transfer has ten tries', async () => {
  let count = 0;
  const refuse = () => {
    count += 1;
    return '01';
  };
  placeTag({ answer: refuse });
  const start = Date.now();
  const message = Uint8Array.of(0x40, 0);
  expect(await outcomeOf(sendCommand(message))).toBe('writeMessage: Command failed: 1');
  // Ten tries have nine pauses between them; the last failure is thrown without another.
  expect([count, Date.now() - start]).toEqual([10, 9 * 150]);
});

test.each([
  ['02 AB 02', '00 00 00', 'readMessageLength: Invalid response length!'],
  ['02 AB 02', '01 00', 'readMessageLength: Command failed: 1'],
  ['02 AC 02 00 00', '', 'readMessage: Invalid response length!'],
  ['02 AC 02 00 00', '02 00', 'readMessage: Command failed: 2'],
  ['02 AC 02 00 00', '00 01 02', 'Invalid message length! Expected: 3, actual: 2'],
])('a tag that answers %s with "%s" is not believed', async (asked, answer, failure) => {
  // 43 sets bits 0, 1 and 6: mbEn, hostPutMsg and hostCurrentMsg, so the reply counts as ready at
  // once.
  const frames = placeTag({
    replies: ['00 01 02'],
    register: ['43'],
    answer: (frame) => (frame === asked ? answer : undefined),
  });
  expect(await outcomeOf(readReply())).toBe(failure);
  // The length is asked for again each time.
  expect(frames.filter((frame) => frame === '02 AB 02')).toHaveLength(10);
});

// With 4 bytes of overhead, 249 just fills the limit of 253. At 250 the check fails before a frame
// goes out.
test.each([
  [249, undefined, 1],
  [250, 'Message too long for FTM transfer!', 0],
])('a message of %i bytes is sent: %s', async (length, outcome, frameCount) => {
  const frames = placeTag();
  expect(await outcomeOf(sendCommand(new Uint8Array(length)))).toBe(outcome);
  expect(frames).toHaveLength(frameCount);
});

test('a phone that was moved is remembered, also when the next try goes well', async () => {
  placeTag();
  vi.spyOn(
    globalThis.nfc as object as { transceive: () => Promise<unknown> },
    'transceive',
  ).mockRejectedValueOnce('Tag was lost.');
  expect(await outcomeOf(sendCommand(Uint8Array.of(0x40, 0)))).toBeUndefined();
  expect(HumanErrorMemo.humanError).toBe('Tag was lost.');
});

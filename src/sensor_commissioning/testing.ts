// What tests of the conversation with a sensor share: a tag that answers by the book.
import { vi } from 'vitest';
import type { NfcPlugin } from '../core/platform/nfc-plugin.ts';

export const toHex = (bytes: Uint8Array) =>
  Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0').toUpperCase()).join(' ');

export const fromHex = (text: string) =>
  Uint8Array.from(text ? text.split(' ') : [], (pair) => Number.parseInt(pair, 16));

const readRegister = '02 AD 02 0D';

interface TagOptions {
  /** What the sensor answers to each message in turn, in hexadecimal digits. */
  replies?: string[];
  /** The values of the mailbox's register in turn; by itself all is as it should be. */
  register?: string[];
  /** What the tag itself answers to a frame. Nothing leaves it to the book. */
  answer?: (frame: string) => string | undefined;
  maxTransceiveLength?: number;
}

/** Puts a tag before the phone, and notes every frame to it but the questions for its register. */
export function placeTag({
  replies = [],
  register = [],
  answer = () => undefined,
  maxTransceiveLength,
}: TagOptions = {}) {
  const frames: string[] = [];
  let isReplyWaiting = false;

  function obey(frame: string): string {
    if (frame === readRegister) return `00 ${register.shift() ?? (isReplyWaiting ? '43' : '01')}`;
    frames.push(frame);
    const own = answer(frame);
    if (own !== undefined) return own;
    const reply = replies[0] ?? '00';
    if (frame === '02 AB 02') return `00 ${toHex(Uint8Array.of(fromHex(reply).length - 1))}`;
    isReplyWaiting = frame !== '02 AC 02 00 00';
    if (isReplyWaiting) return '00';
    replies.shift();
    return `00 ${reply}`;
  }

  const plugin: Partial<NfcPlugin> = {
    connect: async () => ({ maxTransceiveLength }),
    transceive: async (data) => fromHex(obey(typeof data === 'string' ? data : toHex(data))).buffer,
  };
  vi.stubGlobal('nfc', plugin);
  return frames;
}

/** Lets time pass until the work has ended, and tells how: by its result, or by what it failed with. */
export async function outcomeOf<Result>(work: Promise<Result>): Promise<Result | string> {
  const outcome = work.catch((error) => String(error.message ?? error));
  await vi.runAllTimersAsync();
  return outcome;
}

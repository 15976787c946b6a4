import type { NfcConnection } from '../../core/platform/nfc-plugin.ts';
import { isIos } from '../../core/platform/platform.ts';
import { NfcHumanError } from './human-errors.ts';
import { isIosSheetOpen, noteIosSheetClosed } from './ios-sheet.ts';

/** Far more than a transfer takes. */
const AnswerLimitMs = 3000;

/** A phone that loses a tag may never answer, and no other tag could be read from then on. */
async function orLost<Answer>(answering?: Promise<Answer>): Promise<Answer | undefined> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const losing = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error(NfcHumanError.TAG_WAS_LOST)), AnswerLimitMs);
  });
  try {
    return await Promise.race([answering, losing]);
  } finally {
    clearTimeout(timer);
  }
}

let isClosed = false;

/** Whether the program or the user has ended the connection: nothing more is worth a try then. */
export const isTagConnectionClosed = () => isClosed || (isIos() && !isIosSheetOpen());

/** Connects to the tag found last: the phone knows only one at a time. */
export async function connectTag(
  technology: string,
  timeoutMs: number,
): Promise<NfcConnection | undefined> {
  isClosed = false;
  return orLost(globalThis.nfc?.connect(technology, timeoutMs));
}

/** From here on the first byte of an answer on iOS is an error of the phone. */
const FirstIosError = 100;

/** Sends a frame, as bytes or as their hexadecimal digits, and returns the tag's answer. */
export async function transceive(data: string | Uint8Array): Promise<Uint8Array> {
  const answer = new Uint8Array((await orLost(globalThis.nfc?.transceive(data))) ?? []);
  const [first = 0] = answer;
  if (isIos() && first >= FirstIosError) throw new Error(String(first));
  return answer;
}

/** Never fails. On iOS it closes the phone's sheet, which shows the message. */
export async function closeTagConnection(message: string, isSuccess: boolean): Promise<boolean> {
  isClosed = true;
  noteIosSheetClosed(isSuccess);
  try {
    await orLost(globalThis.nfc?.close(message, isSuccess));
    return true;
  } catch (error) {
    console.log('Failed to close NFC tag connection:', error);
    return false;
  }
}

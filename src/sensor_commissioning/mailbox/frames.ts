// The tag's mailbox, which the phone reaches by radio and the sensor's processor from inside. Each of
// these is one frame to the tag and its answer, whose first byte is 0 when all went well. (What the
// sensor has to say to a message is a reply, and comes as a message of its own.)
import { connectTag, transceive } from '../tag/connection.ts';
import { NfcHumanError } from '../tag/human-errors.ts';

/** Flags, command, the tag's maker, and what the command takes. */
const MailboxCommand = {
  readMbCtrlDyn: '02 AD 02 0D',
  readMessageLength: '02 AB 02',
  readMessage: '02 AC 02 00 00',
  writeMessage: [0x02, 0xaa, 0x02],
};

/** What a write needs around its message: the command and a byte for the length. */
export const WriteOverhead = 4;

/** The mailbox holds 256 bytes, whatever the phone can send. */
const LongestUsefulFrame = 256 + WriteOverhead;

let maxTransceiveLength = 253;

export const getMaxTransceiveLength = () => maxTransceiveLength;

/** Connects to the tag, and notes how long the phone's frames may be from now on. */
export async function connectMailbox(timeoutMs: number): Promise<void> {
  const connection = await connectTag('android.nfc.tech.NfcV', timeoutMs);
  if (!connection?.maxTransceiveLength) return;
  maxTransceiveLength = Math.min(connection.maxTransceiveLength, LongestUsefulFrame);
  console.log(`Max NFC transceive length set to ${maxTransceiveLength}`);
}

/** From the lowest bit on. */
const MailboxControlBits = [
  'mbEn',
  'hostPutMsg',
  'rfPutMsg',
  '',
  'hostMissMsg',
  'rfMissMsg',
  'hostCurrentMsg',
  'rfCurrentMsg',
] as const;

/** Whether each named bit is set. */
function decodeBitFlags<Name extends string>(
  value: number,
  names: readonly Name[],
): Record<Exclude<Name, ''>, boolean> {
  const flags = names
    .map((name, bit) => [name, (value & (1 << bit)) !== 0] as const)
    .filter(([name]) => name !== '');
  return Object.fromEntries(flags) as Record<Exclude<Name, ''>, boolean>;
}

/** Tells whose message is in the mailbox, if there is one. */
export async function readMbCtrlDyn() {
  const answer = await transceive(MailboxCommand.readMbCtrlDyn);
  const [status, value = 0] = answer;
  if (answer.length !== 2) {
    console.error('readMbCtrlDyn: Invalid response length!');
    throw NfcHumanError.READ_MB_CTRL_DYN_INVALID_RESPONSE_LENGTH;
  }
  if (status !== 0) {
    console.error(`readMbCtrlDyn: Command failed: ${status}`);
    throw NfcHumanError.READ_MB_CTRL_DYN_INVALID_RESPONSE;
  }
  return decodeBitFlags(value, MailboxControlBits);
}

/** Of the message in the mailbox, from 1 to 256. */
export async function readMessageLength(): Promise<number> {
  const answer = await transceive(MailboxCommand.readMessageLength);
  const [status, lastIndex = 0] = answer;
  if (answer.length !== 2) throw new Error('readMessageLength: Invalid response length!');
  if (status !== 0) throw new Error(`readMessageLength: Command failed: ${status}`);
  return lastIndex + 1;
}

export async function readMessage(expectedLength: number): Promise<Uint8Array> {
  const answer = await transceive(MailboxCommand.readMessage);
  const [status] = answer;
  const message = answer.slice(1);
  if (status === undefined) throw new Error('readMessage: Invalid response length!');
  if (status !== 0) throw new Error(`readMessage: Command failed: ${status}`);
  if (message.length !== expectedLength) {
    const lengths = `Expected: ${expectedLength}, actual: ${message.length}`;
    throw new Error(`Invalid message length! ${lengths}`);
  }
  return message;
}

export async function writeMessage(message: Uint8Array): Promise<void> {
  if (message.length + WriteOverhead > maxTransceiveLength) {
    throw new Error('Message too long for FTM transfer!');
  }
  const answer = await transceive(
    Uint8Array.of(...MailboxCommand.writeMessage, message.length - 1, ...message),
  );
  const [status] = answer;
  if (answer.length !== 1) {
    throw new Error(`writeMessage: Invalid response length: ${answer.length}`);
  }
  if (status !== 0) throw new Error(`writeMessage: Command failed: ${status}`);
}

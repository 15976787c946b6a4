// One exchange with the sensor at a time: write a message, wait until the sensor has put its reply into
// the mailbox, read it. Radio contact comes and goes, so every single transfer is tried again.
import { waitMs } from '../../core/platform/platform.ts';
import { SensorCommissioningError } from '../commissioning-error.ts';
import { isTagConnectionClosed } from '../tag/connection.ts';
import { recordHumanError } from '../tag/human-errors.ts';
import {
  connectMailbox,
  readMbCtrlDyn,
  readMessage,
  readMessageLength,
  writeMessage,
} from './frames.ts';

const NfcConnectTimeoutMs = 500;
const MbOnTimeoutMs = 2000;
const ReplyTimeoutMs = 2000;
const PollIntervalMs = 50;
const MaxTransferAttempts = 10;
const RetryDelayMs = 150;
const PostWriteDelayMs = 10;

/** From 0 to 1. */
export type OnProgress = (progress: number) => void;

/** Connects to the tag found last, and waits until its sensor listens. */
export async function connectToSensor(onProgress: OnProgress = () => {}): Promise<void> {
  onProgress(0);
  await connectMailbox(NfcConnectTimeoutMs);
  onProgress(0.5);
  await waitForMbOn();
  onProgress(1);
}

/** Every `sendCommand` is followed by one `readReply`, before the next begins. */
export async function sendCommand(message: Uint8Array): Promise<void> {
  await performWithRetry(() => writeMessage(message));
  await waitMs(PostWriteDelayMs);
}

export async function readReply(): Promise<Uint8Array> {
  await waitForReply();
  return readPendingMessage();
}

/** The length is read anew with each attempt. */
const readPendingMessage = () =>
  performWithRetry(async () => readMessage(await readMessageLength()));

async function waitForMbOn(start = Date.now()): Promise<void> {
  const { mbEn, rfPutMsg, hostPutMsg } = await performWithRetry(readMbCtrlDyn);
  if (mbEn && !rfPutMsg) {
    console.log('NFC: Ear firmware is ready');
    if (!hostPutMsg) return;
    console.log('Host message pending from previous session - discarding.');
    // It is there already: nothing to wait for.
    await readPendingMessage();
    return;
  }
  if (Date.now() - start >= MbOnTimeoutMs) {
    throw new SensorCommissioningError(new Error('Timeout waiting for MB_ON'), {
      occasion: 'SENSOR_COMMISSIONING_HUMAN_ERROR',
      reason: 'WAITING_FOR_MB_ON',
    });
  }
  await waitMs(PollIntervalMs);
  console.log(`waitForMbOn retry${rfPutMsg ? ' (RF message still pending)' : ''}`);
  return waitForMbOn(start);
}

async function waitForReply(): Promise<void> {
  const start = Date.now();
  const isTimeOver = () => Date.now() - start >= ReplyTimeoutMs;
  do {
    console.log('waitForMessage()...');
    try {
      const { hostPutMsg, hostCurrentMsg } = await performWithRetry(readMbCtrlDyn);
      if (hostPutMsg && hostCurrentMsg) {
        console.log('NFC: Message from host ready');
        return;
      }
    } catch (error) {
      if (isTagConnectionClosed()) throw error;
      if (isTimeOver()) {
        console.error('Timeout waiting for message and caught exception');
        throw error;
      }
      console.log('waitForMessage() will retry after catching:', error);
      recordHumanError(error);
    }
    await waitMs(PollIntervalMs);
  } while (!isTimeOver());
  throw new SensorCommissioningError(new Error('Timeout waiting for message'), {
    occasion: 'SENSOR_COMMISSIONING_HUMAN_ERROR',
    reason: 'WAITING_FOR_MESSAGE',
  });
}

/** Only the failure of the last attempt counts; earlier ones may tell that the phone was moved. */
async function performWithRetry<Result>(transfer: () => Promise<Result>): Promise<Result> {
  for (let attempt = 0; ; attempt++) {
    try {
      return await transfer();
    } catch (error) {
      console.log(`performWithRetry exception: ${error}, attempt ${attempt}`);
      if (attempt + 1 === MaxTransferAttempts || isTagConnectionClosed()) throw error;
      recordHumanError(error);
      await waitMs(RetryDelayMs);
    }
  }
}

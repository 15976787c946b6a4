import type { Clock } from '../../../src/core/platform/clock.ts';
import type { NfcPlugin, NfcTagEvent, NfcTagInfo } from '../../../src/core/platform/nfc-plugin.ts';
import type { MailboxTag } from './sensor/mailbox-tag.ts';

/** What the phone draws for NFC over the app. */
export interface NfcScreen {
  /** The sheet of iOS; nothing closes it. */
  showSheet(text: string | undefined): void;
  showSettings(): void;
}

interface Options {
  clock: Clock;
  platformId: 'android' | 'ios';
  screen?: NfcScreen;
}

const noScreen: NfcScreen = { showSheet() {}, showSettings() {} };

const connectionTime = 30;
const transferTime = 5;
/** So long the last words of the sheet stay. */
const readingTime = 2000;
const lostOnAndroid = 'Tag was lost.';
/** There the plugin answers with a byte instead of failing. */
const lostOnIos = Uint8Array.of(100);

/** The NFC of a phone, which can be held to one tag at a time. */
export class SimulatedNfc {
  isOn = true;
  /** What the phone is held to. */
  tag?: MailboxTag;
  /** Says what gets lost on the way: a frame to the tag, or the tag's answer to it. */
  disturb: (frame: Uint8Array) => 'frame' | 'answer' | undefined = () => undefined;
  /** In bytes; some phones don't tell. */
  maxTransceiveLength?: number = 253;
  isConnected = false;

  readonly #clock: Clock;
  readonly #isIos: boolean;
  readonly #screen: NfcScreen;
  #report?: (tag: NfcTagInfo) => void;
  #sheet?: { isLooking: boolean; end: (isSuccess: boolean) => void };

  constructor({ clock, platformId, screen = noScreen }: Options) {
    this.#clock = clock;
    this.#isIos = platformId === 'ios';
    this.#screen = screen;
  }

  get isSheetOpen(): boolean {
    return this.#sheet !== undefined;
  }

  holdTo(tag: MailboxTag): void {
    this.takeAway();
    this.tag = tag;
    tag.approach();
    this.#discover();
  }

  takeAway(): void {
    this.tag?.leave();
    this.tag = undefined;
    this.isConnected = false;
  }

  /** On iOS the user can close the sheet at any time. */
  closeSheet(isSuccess = false): void {
    this.#sheet?.end(isSuccess);
    this.#sheet = undefined;
    this.isConnected = false;
    this.#hideSheet();
  }

  #hideSheet(): void {
    if (!this.#sheet) this.#screen.showSheet(undefined);
  }

  /** The phone finds a tag when both are near each other and somebody looks for one. */
  #discover(): void {
    const { tag } = this;
    const isLooking = this.#isIos ? this.#sheet?.isLooking : this.#report;
    if (!this.isOn || !tag?.isNear || !isLooking) return;
    if (this.#sheet) this.#sheet.isLooking = false;
    // Plugins deliver signed bytes.
    const id = [...new Int8Array(tag.id)];
    this.#clock.after(transferTime, () => this.#report?.({ id, techTypes: tag.techTypes }));
  }

  #wait = (ms: number) => new Promise<void>((resolve) => this.#clock.after(ms, resolve));

  readonly plugin: NfcPlugin = {
    FLAG_READER_NFC_V: 8,
    FLAG_READER_SKIP_NDEF_CHECK: 128,
    FLAG_READER_NO_PLATFORM_SOUNDS: 256,

    enabled: (success, failure) =>
      this.#clock.after(transferTime, () => (this.isOn ? success() : failure('NFC_DISABLED'))),
    showSettings: () => this.#screen.showSettings(),

    readerMode: (_flags, found) => {
      this.#report = found;
      this.#discover();
    },
    disableReaderMode: (success) => {
      this.#report = undefined;
      this.#clock.after(transferTime, success);
    },

    addNdefListener: (found: (event: NfcTagEvent) => void) => {
      this.#report = (tag) => found({ tag });
    },
    removeNdefListener: (_found, success) => {
      this.#report = undefined;
      this.#clock.after(transferTime, success);
    },
    scanTag: ({ alertMessage }) =>
      new Promise((resolve, reject) => {
        if (this.#sheet) return reject('The sheet is open already.');
        const end = (isSuccess: boolean) => (isSuccess ? resolve(undefined) : reject('Closed.'));
        this.#sheet = { isLooking: true, end };
        this.#screen.showSheet(alertMessage);
        this.#discover();
      }),
    restartPolling: async () => {
      if (!this.#sheet) throw 'The sheet is closed.';
      this.#sheet.isLooking = true;
    },
    changeAlertMessage: (text) => {
      if (this.#sheet) this.#screen.showSheet(text);
    },

    connect: async () => {
      await this.#wait(connectionTime);
      if (!this.tag?.isNear) throw 'Tag connection failed';
      this.isConnected = true;
      const { maxTransceiveLength } = this;
      return { maxTransceiveLength };
    },
    transceive: async (data) => {
      await this.#wait(transferTime);
      const frame = typeof data === 'string' ? fromHex(data) : data;
      const loss = this.disturb(frame);
      const isReached = this.isConnected && this.tag?.isNear && loss !== 'frame';
      const reply = isReached && this.tag?.answer(frame);
      if (reply && !loss) return Uint8Array.from(reply).buffer;
      if (this.#isIos) return Uint8Array.from(lostOnIos).buffer;
      throw lostOnAndroid;
    },
    close: async (message, isSuccess) => {
      await this.#wait(transferTime);
      this.isConnected = false;
      if (!this.#sheet) return;
      this.#screen.showSheet(message);
      this.#sheet.end(isSuccess);
      this.#sheet = undefined;
      this.#clock.after(readingTime, () => this.#hideSheet());
    },
  };
}

const fromHex = (text: string) =>
  Uint8Array.from(text.split(' '), (byte) => Number.parseInt(byte, 16));

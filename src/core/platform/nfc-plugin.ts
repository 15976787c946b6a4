// What the program expects of the phone's NFC plugin.

declare global {
  /** Absent in a browser. */
  var nfc: NfcPlugin | undefined;
}

export interface NfcPlugin {
  /** Fails with "NFC_DISABLED" when NFC is only switched off. */
  enabled(success: () => void, failure: (reason: unknown) => void): void;
  /** Opens the phone's NFC settings. */
  showSettings(): void;

  /** On Android, as what has to do with the reader mode: reports every tag that comes near. */
  readerMode(
    flags: number,
    found: (tag: NfcTagInfo) => void,
    failure: (error: unknown) => void,
  ): void;
  disableReaderMode(success: () => void, failure: (error: unknown) => void): void;
  readonly FLAG_READER_NFC_V: number;
  readonly FLAG_READER_SKIP_NDEF_CHECK: number;
  readonly FLAG_READER_NO_PLATFORM_SOUNDS: number;

  /** On iOS: reports the tags that the open sheet reads. */
  addNdefListener(found: (event: NfcTagEvent) => void): void;
  removeNdefListener(
    found: (event: NfcTagEvent) => void,
    success: () => void,
    failure: (error: unknown) => void,
  ): void;
  /**
   * On iOS: opens the phone's own sheet, without which no tag is read. Ends with the sheet, and fails
   * unless the program closed it as a success.
   */
  scanTag(options: { alertMessage: string }): Promise<unknown>;
  /** On iOS: lets the open sheet look for another tag. */
  restartPolling(): Promise<unknown>;
  /** On iOS: changes what the open sheet says. */
  changeAlertMessage(text: string): unknown;

  /** Connects to the tag found last. */
  connect(technology: string, timeoutMs: number): Promise<NfcConnection | undefined>;
  /** Takes bytes, or their hexadecimal digits in pairs between blanks. */
  transceive(data: string | Uint8Array): Promise<ArrayBuffer | undefined>;
  /** On iOS the sheet closes with the message. */
  close(message: string, isSuccess: boolean): Promise<unknown>;
}

export interface NfcConnection {
  /** The longest frame that the phone can send, in bytes. */
  maxTransceiveLength?: number;
}

export interface NfcTagInfo {
  /** Signed bytes, the lowest first. */
  id?: readonly number[];
  techTypes?: readonly string[];
}

export interface NfcTagEvent {
  tag: NfcTagInfo;
}

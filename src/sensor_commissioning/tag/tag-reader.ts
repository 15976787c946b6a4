import type { NfcTagEvent } from '../../core/platform/nfc-plugin.ts';
import { isIos } from '../../core/platform/platform.ts';
import { closeTagConnection } from './connection.ts';
import { addTagListener, removeTagListener } from './discovery.ts';
import {
  addIosSessionClosedListener,
  isIosSheetOpen,
  removeIosSessionClosedListener,
  startNFCSessionForIOS,
} from './ios-sheet.ts';
import { takeTag, takeTagNext, waitForTag } from './tag-use.ts';

export interface TagReaderOptions {
  /** What the phone's sheet says on iOS. */
  iosText: string;
  /** Works with the tag. Never fails; false means that another contact may do better. */
  onTag: (event: NfcTagEvent) => Promise<boolean>;
  /** Another tag, or the same one again, has come while one is at work. */
  onIgnoredTag: () => void;
  /** Also when the program closed the sheet, unless that was for a success. */
  onIosSheetClosed: () => void;
}

/** Works with one tag after the other. Returns what ends that; work that has begun goes on. */
export function startTagReader({
  iosText,
  onTag,
  onIgnoredTag,
  onIosSheetClosed,
}: TagReaderOptions): () => void {
  let isOpen = true;
  let isWorking = false;
  /** The phone reports a tag once, however long it is held to it: so none is forgotten. */
  let nextTag: NfcTagEvent | undefined;

  async function work(event: NfcTagEvent): Promise<void> {
    isWorking = true;
    const isDone = await onTag(event);
    isWorking = false;
    if (isDone) nextTag = undefined;
  }

  async function read(event: NfcTagEvent): Promise<void> {
    const isTaken = takeTag(() => work(event));
    nextTag = isTaken ? undefined : event;
    if (!isTaken && isWorking) onIgnoredTag();
    await waitForTag();
    if (isOpen && nextTag) void read(nextTag);
  }

  const tagListener = addTagListener((event) => void read(event));
  let sheetListener: number | undefined;
  // Whoever still works with a tag closes the sheet of the screen before.
  void waitForTag().then(() => {
    if (!isOpen) return;
    sheetListener = addIosSessionClosedListener(onIosSheetClosed);
    void startNFCSessionForIOS(iosText);
  });

  return () => {
    isOpen = false;
    removeTagListener(tagListener);
    if (sheetListener) removeIosSessionClosedListener(sheetListener);
    if (isIos()) takeTagNext(closeForgottenSheet);
  };
}

/** Nobody would hear of the tags that it reads. */
async function closeForgottenSheet(): Promise<void> {
  if (isIosSheetOpen()) await closeTagConnection('', false);
}

import { useEffect } from 'react';
import { useStableHandler } from '../../core/hooks.ts';
import type { NfcTagEvent } from '../../core/platform/nfc-plugin.ts';
import { acquireWakeLock, releaseWakeLock } from '../../core/platform/wake-lock.ts';
import {
  addIosSessionClosedListener,
  addTagListener,
  removeIosSessionClosedListener,
  removeTagListener,
  startNFCSessionForIOS,
} from './discovery.ts';
import { waitForTag } from './tag-use.ts';

export interface TagReaderOptions {
  /** What the phone's sheet says on iOS. */
  iosText: string;
  onTag: (event: NfcTagEvent) => void;
  /** Also when the program closed the sheet, unless that was for a success. */
  onIosSheetClosed: () => void;
}

/** Waits for tags, and keeps the screen awake, as long as the caller is shown. */
export function useTagReader({ iosText, onTag, onIosSheetClosed }: TagReaderOptions): void {
  const handleTag = useStableHandler(onTag);
  const handleSheetClosed = useStableHandler(onIosSheetClosed);

  useEffect(() => {
    // The phone reports a tag once: one that comes while the last screen still works with its own is
    // kept until then.
    let isReady = false;
    let waiting: NfcTagEvent | undefined;
    const tagListener = addTagListener((event) => {
      if (isReady) handleTag(event);
      else waiting = event;
    });
    void waitForTag().then(() => {
      isReady = true;
      if (waiting) handleTag(waiting);
    });
    const sheetListener = addIosSessionClosedListener(handleSheetClosed);
    acquireWakeLock();
    return () => {
      waiting = undefined;
      removeTagListener(tagListener);
      removeIosSessionClosedListener(sheetListener);
      releaseWakeLock();
    };
  }, [handleTag, handleSheetClosed]);

  useEffect(() => {
    let isShown = true;
    // Who still works with a tag closes the sheet in the end, and would close the new one.
    void waitForTag().then(() => {
      if (isShown) void startNFCSessionForIOS(iosText);
    });
    return () => {
      isShown = false;
    };
  }, [iosText]);
}

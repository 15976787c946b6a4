/*
 * Ties a tag reader and a wake lock to the life of a component by two effects, so that a new
 * iosText starts the reader again without touching the lock.
 */
import { useEffect } from 'react';
import { acquireWakeLock, releaseWakeLock } from '../../core/platform/wake-lock.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { startTagReader, type TagReaderOptions } from './tag-reader.ts';

/** Waits for tags, and keeps the screen awake, as long as the caller is shown. */
export function useTagReader({ iosText, ...handlers }: TagReaderOptions): void {
  const onTag = useLatestCallback(handlers.onTag);
  const onIgnoredTag = useLatestCallback(handlers.onIgnoredTag);
  const onIosSheetClosed = useLatestCallback(handlers.onIosSheetClosed);
  useEffect(
    () => startTagReader({ iosText, onTag, onIgnoredTag, onIosSheetClosed }),
    [iosText, onTag, onIgnoredTag, onIosSheetClosed],
  );
  // The empty list takes the lock once on mounting and gives it back on unmounting.
  useEffect(() => {
    acquireWakeLock();
    return releaseWakeLock;
  }, []);
}

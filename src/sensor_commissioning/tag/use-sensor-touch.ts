import { isIos } from '../../core/platform/platform.ts';
import { isSupportedTag } from './discovery.ts';
import { restartPollingForIOS } from './ios-sheet.ts';
import type { TagReaderOptions } from './tag-reader.ts';
import { useTagReader } from './use-tag-reader.ts';

interface SensorTouchOptions extends Pick<TagReaderOptions, 'iosText' | 'onIosSheetClosed'> {
  /** Never fails; false means that another contact may do better. */
  onSensor: () => Promise<boolean>;
  onUnknownTag: () => void;
}

/** Works with each sensor that the phone is held to, one at a time. */
export function useSensorTouch({ onSensor, onUnknownTag, ...reader }: SensorTouchOptions): void {
  useTagReader({
    ...reader,
    onTag: async ({ tag }) => {
      if (isSupportedTag(tag)) return onSensor();
      onUnknownTag();
      if (isIos()) await lookForAnotherTag();
      return false;
    },
    onIgnoredTag: () =>
      console.log('Ignoring discovered tag because another session is still active!'),
  });
}

async function lookForAnotherTag(): Promise<void> {
  try {
    await restartPollingForIOS();
  } catch (error) {
    console.log('Failed to look for another tag:', error);
  }
}

import { isIos } from '../../core/platform/platform.ts';
import { isSupportedTag, restartPollingForIOS } from './discovery.ts';
import { takeTag } from './tag-use.ts';
import { type TagReaderOptions, useTagReader } from './use-tag-reader.ts';

interface SensorTouchOptions extends Omit<TagReaderOptions, 'onTag'> {
  /** Never fails. */
  onSensor: () => Promise<void>;
  onUnknownTag: () => void;
}

/** Works with each sensor that the phone is held to, one at a time. */
export function useSensorTouch({ onSensor, onUnknownTag, ...reader }: SensorTouchOptions): void {
  useTagReader({
    ...reader,
    onTag: ({ tag }) => {
      const isTaken = takeTag(async () => {
        if (isSupportedTag(tag)) return onSensor();
        onUnknownTag();
        if (isIos()) await lookForAnotherTag();
      });
      if (!isTaken) {
        console.log('Ignoring discovered tag because another session is still active!');
      }
    },
  });
}

/** The phone's sheet reads one tag, and would wait in vain for the next. */
async function lookForAnotherTag(): Promise<void> {
  try {
    await restartPollingForIOS();
  } catch (error) {
    console.log('Failed to look for another tag:', error);
  }
}

import { isSupportedTag } from './discovery.ts';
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
        if (isSupportedTag(tag)) await onSensor();
        else onUnknownTag();
      });
      if (!isTaken) {
        console.log('Ignoring discovered tag because another session is still active!');
      }
    },
  });
}

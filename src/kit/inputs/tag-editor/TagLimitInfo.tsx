import { FormFieldError } from '../form-field/FormFieldError.tsx';
import type { TagEditorStrings } from './tag-editor-strings.ts';

interface TagLimitInfoProps {
  /** Below 0 there are too many. */
  availableTags: number;
  tagLimit: number;
  texts: TagEditorStrings;
}

/** How many more tags the resource may have. */
export function TagLimitInfo({ availableTags, tagLimit, texts }: TagLimitInfoProps) {
  if (availableTags < 0) {
    return (
      <FormFieldError errorIconAriaLabel={texts.errorIconAriaLabel}>
        {texts.tagLimitExceeded?.(tagLimit)}
      </FormFieldError>
    );
  }
  return availableTags === 0
    ? texts.tagLimitReached?.(tagLimit)
    : texts.tagLimit?.(availableTags, tagLimit);
}

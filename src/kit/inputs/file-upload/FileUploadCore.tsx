/*
 * Joins the button or drop zone, the hints and the tokens into one controlled field. The list of
 * files lives with the owner: choosing, dropping and dismissing each work out a new array from
 * `value` and emit it, and the screen changes once that array comes back as `value`. The drop zone
 * and the button replace each other, and both hand their files to the same function.
 */
import clsx from 'clsx';
import { useRef } from 'react';
import { emitEvent } from '../../foundation/base/events.ts';
import { useFieldContextProps } from '../../foundation/base/field-context.ts';
import { joinTexts, useGeneratedId } from '../../foundation/base/ids.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { useFocusForwarding } from '../../foundation/base/refs.ts';
import { warnControlledWithoutHandler, warnOnce } from '../../foundation/base/warnings.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { SpaceBetweenCore } from '../../foundation/space-between/SpaceBetweenCore.tsx';
import { ConstraintText } from '../form-field/ConstraintText.tsx';
import { FormFieldError } from '../form-field/FormFieldError.tsx';
import { FileDropZone } from './FileDropZone.tsx';
import { FileInputButton } from './FileInputButton.tsx';
import { FileTokens } from './FileTokens.tsx';
import type { FileUploadProps } from './FileUpload.tsx';
import styles from './file-upload.module.css';
import { useDropzoneVisible } from './use-dropzone-visible.ts';

export function FileUploadCore({
  ref,
  __internalRootRef,
  value,
  onChange,
  multiple = false,
  accept,
  ariaRequired,
  i18nStrings,
  constraintText,
  errorText,
  fileErrors,
  ...props
}: FileUploadProps & InternalProps) {
  warnControlledWithoutHandler('FileUpload', 'value', value, 'onChange', onChange);
  // This only warns: the surplus files stay in `value`, though the tokens show just the first.
  if (!multiple && value.length > 1) {
    warnOnce('FileUpload', 'Value must be an array of size 0 or 1 when `multiple=false`.');
  }
  // Null while the drop zone stands in for the button, since the input isn't mounted then.
  const input = useRef<HTMLInputElement>(null);
  useFocusForwarding(ref, input);
  const field = useFieldContextProps(props);
  // Both ids are generated even without texts, because hooks must run in the same order on every
  // render; the input refers to an id only when its text is there.
  const errorId = useGeneratedId('error-');
  const constraintId = useGeneratedId('constraint-text-');
  const isDropzoneVisible = useDropzoneVisible(multiple);

  // With `multiple`, new files are added behind the old: a and then b, c give a, b, c, and a file
  // chosen twice stands twice. Otherwise the new choice replaces the old one.
  const take = (files: readonly File[]) => {
    // An empty choice, such as a chooser that was cancelled, keeps the present file instead of
    // clearing it.
    const single = files.length > 0 ? files : value;
    emitEvent(onChange, { value: multiple ? [...value, ...files] : single });
  };
  const remove = (fileIndex: number) => {
    // The last token is about to go and its dismiss button with it, so focus moves to the input
    // first. While other files remain, focus is not touched here.
    if (value.length === 1) input.current?.focus();
    // Filters by position, not by file, so of two equal entries only the dismissed one goes.
    // `value` itself stays unchanged.
    emitEvent(onChange, { value: value.filter((_, index) => index !== fileIndex) });
  };

  return (
    <SpaceBetweenCore
      {...pickRootAttributes(props)}
      __internalRootRef={__internalRootRef}
      className={clsx(props.className, styles.root)}
      size="xs"
    >
      <BoxCore>
        {isDropzoneVisible ? (
          <FileDropZone onChange={take}>{i18nStrings.dropzoneText(multiple)}</FileDropZone>
        ) : (
          <FileInputButton
            ref={input}
            {...{ accept, ariaRequired, multiple, value }}
            controlId={field.controlId}
            ariaLabelledby={field.ariaLabelledby}
            ariaDescribedby={
              joinTexts([
                field.ariaDescribedby,
                errorText ? errorId : undefined,
                constraintText ? constraintId : undefined,
              ]) || undefined
            }
            invalid={field.invalid || !!errorText || fileErrors?.some(Boolean)}
            onChange={take}
          >
            {i18nStrings.uploadButtonText(multiple)}
          </FileInputButton>
        )}
        {(constraintText || errorText) && (
          <div className={styles.hints}>
            {errorText && (
              <FormFieldError id={errorId} errorIconAriaLabel={i18nStrings.errorIconAriaLabel}>
                {errorText}
              </FormFieldError>
            )}
            {constraintText && (
              <ConstraintText id={constraintId} hasError={!!errorText}>
                {constraintText}
              </ConstraintText>
            )}
          </div>
        )}
      </BoxCore>
      {value.length > 0 && (
        <BoxCore>
          <FileTokens
            files={value}
            metadata={props}
            tokenLimit={props.tokenLimit}
            {...{ multiple, fileErrors, i18nStrings }}
            onDismiss={remove}
          />
        </BoxCore>
      )}
    </SpaceBetweenCore>
  );
}

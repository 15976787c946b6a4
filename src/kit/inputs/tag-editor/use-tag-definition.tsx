/*
 * Builds the two columns from which a tag's row is drawn, one for its key and one for its value. A
 * control gets the row's record and number and returns a suggestion field, or the undo prompt in
 * place of the value of a tag marked for removal. The controls leave their handles in `controls`
 * by kind and row, through which the caller can reach them to set the focus. Changes go back to
 * the caller through handlers that take the row's number.
 */
import { type RefObject, useMemo, useRef } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import type { AttributeDefinition } from '../attribute-editor/AttributeEditor.tsx';
import type { SelectOption } from '../options/option-model.ts';
import type { TagControls, TagEditorProps } from './TagEditor.tsx';
import { TagKeyValueInput } from './TagKeyValueInput.tsx';
import { TagUndoButton } from './TagUndoButton.tsx';
import type { TagEditorStrings } from './tag-editor-strings.ts';
import type { TagRow } from './use-tag-rows.ts';

interface TagDefinitionInput extends Pick<TagEditorProps, 'keysRequest' | 'valuesRequest'> {
  /**
   * The caller owns this record; the columns fill it as their controls come and go.
   */
  controls: RefObject<TagControls>;
  texts: TagEditorStrings;
  onKeyChange: (key: string, row: number) => void;
  onKeyBlur: (row: number) => void;
  onValueChange: (value: string, row: number) => void;
  onUndo: (row: number) => void;
}

const SuggestionLimit = 200;
/**
 * One shared array, so a field without options of its own gets the same default at each render.
 */
const noOptions: [] = [];

/** The columns of keys and values. They stay the same, so that a letter typed draws one row anew. */
export function useTagDefinition({
  controls,
  texts,
  keysRequest,
  valuesRequest,
  ...handlers
}: TagDefinitionInput): readonly AttributeDefinition<TagRow>[] {
  // The handlers may be new at each render. Wrapped like this they can stand among the
  // dependencies below without making new columns.
  const onKeyChange = useLatestCallback(handlers.onKeyChange);
  const onKeyBlur = useLatestCallback(handlers.onKeyBlur);
  const onValueChange = useLatestCallback(handlers.onValueChange);
  const onUndo = useLatestCallback(handlers.onUndo);
  // Shared by the key fields, so a row just added can offer the keys loaded by another while its
  // own request runs. The value fields get no such list, since their suggestions depend on the
  // key.
  const lastKeys = useRef<readonly SelectOption[]>(noOptions);
  // A new `texts`, `keysRequest` or `valuesRequest` makes new columns, so an owner who writes a
  // request function inline gives up the saving.
  return useMemo(() => {
    // React calls this with `null` when the control goes, so a place in the list may be empty and
    // has to be checked before use.
    const store = (control: keyof TagControls, row: number) => (handle: FocusHandle | null) => {
      controls.current[control][row] = handle;
    };
    return [
      {
        label: texts.keyHeader,
        // The key of an existing tag can be read but not changed; to be rid of it, the tag is
        // marked for removal.
        control: ({ tag }, row) => (
          <TagKeyValueInput
            ref={store('key', row)}
            {...{ row, onRequest: keysRequest, initialOptionsRef: lastKeys }}
            value={tag.key}
            readOnly={tag.existing}
            defaultOptions={noOptions}
            limit={SuggestionLimit}
            placeholder={texts.keyPlaceholder}
            errorText={texts.keysSuggestionError}
            loadingText={texts.keysSuggestionLoading}
            suggestionText={texts.keySuggestion}
            tooManySuggestionText={texts.tooManyKeysSuggestion}
            enteredTextLabel={texts.enteredKeyLabel}
            clearAriaLabel={texts.clearAriaLabel}
            onChange={onKeyChange}
            onBlur={onKeyBlur}
          />
        ),
        errorText: ({ error }) => error?.key,
      },
      {
        label: (
          <>
            {texts.valueHeader} - <i>{texts.optional}</i>
          </>
        ),
        // Without `valuesRequest` the field gets no `onRequest` and stays with the tag's own
        // options. With it, the key is passed along, and `filteringKey` tells the hook to drop the
        // old suggestions when the key changes.
        control: ({ tag }, row) =>
          tag.markedForRemoval ? (
            <div role="alert">
              <BoxCore margin={{ top: 'xxs' }}>
                {texts.undoPrompt}{' '}
                <TagUndoButton ref={store('undo', row)} onClick={() => onUndo(row)}>
                  {texts.undoButton}
                </TagUndoButton>
              </BoxCore>
            </div>
          ) : (
            <TagKeyValueInput
              ref={store('value', row)}
              row={row}
              value={tag.value}
              filteringKey={tag.key}
              onRequest={valuesRequest && ((text) => valuesRequest(tag.key, text))}
              defaultOptions={tag.valueSuggestionOptions ?? noOptions}
              limit={SuggestionLimit}
              placeholder={texts.valuePlaceholder}
              errorText={texts.valuesSuggestionError}
              loadingText={texts.valuesSuggestionLoading}
              suggestionText={texts.valueSuggestion}
              tooManySuggestionText={texts.tooManyValuesSuggestion}
              enteredTextLabel={texts.enteredValueLabel}
              clearAriaLabel={texts.clearAriaLabel}
              onChange={onValueChange}
            />
          ),
        errorText: ({ error }) => error?.value,
      },
    ];
  }, [controls, texts, keysRequest, valuesRequest, onKeyChange, onKeyBlur, onValueChange, onUndo]);
}

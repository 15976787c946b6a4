import clsx from 'clsx';
import {
  type Ref,
  useCallback,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  pickRootAttributes,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { StatusIndicatorCore } from '../../foundation/status-indicator/StatusIndicatorCore.tsx';
import type { AttributeEditorHandle } from '../attribute-editor/AttributeEditor.tsx';
import { AttributeEditorCore } from '../attribute-editor/AttributeEditorCore.tsx';
import type { SelectOption } from '../options/option-model.ts';
import { TagLimitInfo } from './TagLimitInfo.tsx';
import styles from './tag-editor.module.css';
import { type TagEditorStrings, useTagEditorStrings } from './tag-editor-strings.ts';
import { validateTags } from './tag-rules.ts';
import { useTagDefinition } from './use-tag-definition.tsx';
import { type TagRow, useTagRows } from './use-tag-rows.ts';

export interface Tag {
  key: string;
  value: string;
  /** The resource has it already: its key stays, and removing only marks it. */
  existing: boolean;
  markedForRemoval?: boolean;
  /** Suggested for its value before any are asked for. */
  valueSuggestionOptions?: readonly SelectOption[];
}

export interface TagEditorProps extends BaseComponentProps {
  /** They change only when the owner answers `onChange`. */
  tags?: readonly Tag[];
  tagLimit?: number;
  loading?: boolean;
  /** A regular expression for keys and values, in place of the cloud's usual one. */
  allowedCharacterPattern?: string;
  /** Finds keys to suggest. */
  keysRequest?: (text: string) => Promise<readonly string[]>;
  valuesRequest?: (key: string, text: string) => Promise<readonly string[]>;
  i18nStrings?: TagEditorStrings;
  onChange?: ComponentEventHandler<{ tags: readonly Tag[]; valid: boolean }>;
  /** Its focus goes to the first field with an error. */
  ref?: Ref<FocusHandle>;
}

/** What the editor can focus in a row: a field, or the link that takes a removal back. */
export type TagControls = Record<'key' | 'value' | 'undo', (FocusHandle | null)[]>;

const noTags: [] = [];

/** Edits the tags of a cloud resource: a key and a value each. */
export function TagEditor({
  ref,
  tags = noTags,
  tagLimit = 50,
  loading = false,
  allowedCharacterPattern,
  keysRequest,
  valuesRequest,
  i18nStrings,
  onChange,
  ...props
}: TagEditorProps) {
  const { __internalRootRef } = usePublicComponent('TagEditor');
  const texts = useTagEditorStrings(i18nStrings);
  const editor = useRef<AttributeEditorHandle>(null);
  const controls = useRef<TagControls>({ key: [], value: [], undo: [] });
  const focusOn = (control: keyof TagControls, row: number) =>
    controls.current[control][row]?.focus();

  const [touchedKeys, setTouchedKeys] = useState<readonly boolean[]>([]);
  // What comes in the place of a row that the owner has discarded is a new one.
  if (touchedKeys.length > tags.length) setTouchedKeys(touchedKeys.slice(0, tags.length));
  const violations = validateTags(tags, touchedKeys, allowedCharacterPattern);
  const rows = useTagRows(tags, violations, texts);
  useImperativeHandle(ref, () => ({
    focus: () => {
      const row = violations.findIndex(Boolean);
      if (row >= 0) focusOn(violations[row]?.key ? 'key' : 'value', row);
    },
  }));

  // What is to take the focus comes with the owner's answer. Until then the user may move on.
  const pendingFocus = useRef<{ from: Element | null; take: () => void }>(undefined);
  const focusLater = (take: () => void) => {
    pendingFocus.current = { from: document.activeElement, take };
  };
  useLayoutEffect(() => {
    const { from, take } = pendingFocus.current ?? {};
    const { activeElement, body } = document;
    if (activeElement === from || activeElement === body) take?.();
    if (document.activeElement !== from) pendingFocus.current = undefined;
  });

  const change = (newTags: readonly Tag[], newTouchedKeys = touchedKeys) => {
    setTouchedKeys(newTouchedKeys);
    const newViolations = validateTags(newTags, newTouchedKeys, allowedCharacterPattern);
    emitEvent(onChange, { tags: newTags, valid: !newViolations.some(Boolean) });
  };
  const withTag = (row: number, changed: Partial<Tag>) =>
    tags.map((tag, index) => (index === row ? { ...tag, ...changed } : tag));
  const withTouchedKey = (row: number) =>
    tags.map((_, index) => index === row || !!touchedKeys[index]);

  const add = () => {
    focusLater(() => focusOn('key', tags.length));
    change([...tags, { key: '', value: '', existing: false }]);
  };
  const remove = (row: number) => {
    if (tags[row]?.existing) {
      focusLater(() => focusOn('undo', row));
      return change(withTag(row, { markedForRemoval: true }));
    }
    const previous = tags[row - 1];
    // The field at this place is about to show the next tag.
    if (row < tags.length - 1) focusOn('key', row);
    else if (!previous) editor.current?.focusAddButton();
    else if (previous.markedForRemoval) focusOn('undo', row - 1);
    else focusOn(previous.existing ? 'value' : 'key', row - 1);
    const isOther = (_: unknown, index: number) => index !== row;
    change(tags.filter(isOther), touchedKeys.filter(isOther));
  };

  const definition = useTagDefinition({
    ...{ controls, texts, keysRequest, valuesRequest },
    onKeyChange: (key, row) => change(withTag(row, { key }), withTouchedKey(row)),
    onKeyBlur: (row) => change(tags, withTouchedKey(row)),
    onValueChange: (value, row) => change(withTag(row, { value })),
    onUndo: (row) => {
      focusLater(() => editor.current?.focusRemoveButton(row));
      change(withTag(row, { markedForRemoval: false }));
    },
  });

  const removeLabel = useCallback(
    ({ tag }: TagRow) => texts.removeButtonAriaLabel?.(tag) ?? '',
    [texts],
  );

  if (loading) {
    return (
      <div {...pickRootAttributes(props)} ref={__internalRootRef} className={styles.root}>
        <StatusIndicatorCore type="loading" className={styles.loading}>
          <AriaLiveAnnouncer visible>{texts.loading}</AriaLiveAnnouncer>
        </StatusIndicatorCore>
      </div>
    );
  }
  const availableTags = tagLimit - tags.filter((it) => !it.markedForRemoval).length;
  return (
    <AttributeEditorCore
      {...props}
      __internalRootRef={__internalRootRef}
      ref={editor}
      className={clsx(props.className, styles.root)}
      items={rows}
      definition={definition}
      isItemRemovable={({ tag }) => !tag.markedForRemoval}
      empty={texts.emptyTags}
      addButtonText={texts.addButton}
      disableAddButton={availableTags <= 0}
      removeButtonText={texts.removeButton}
      removeButtonAriaLabel={removeLabel}
      i18nStrings={{
        errorIconAriaLabel: texts.errorIconAriaLabel,
        itemRemovedAriaLive: texts.itemRemovedAriaLive,
      }}
      additionalInfo={<TagLimitInfo {...{ availableTags, tagLimit, texts }} />}
      onAddButtonClick={add}
      onRemoveButtonClick={({ detail }) => remove(detail.itemIndex)}
    />
  );
}

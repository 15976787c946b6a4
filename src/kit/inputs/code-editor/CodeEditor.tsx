/*
 * Frames a text editor engine supplied by the page with a resizable box, a status bar, a pane of
 * annotations and a preferences dialog. Value, language and preferences belong to the owner and
 * are passed on to the engine; its edits come back as `onChange` and then `onDelayedChange`.
 * Cursor, annotations, pane and dialog are local state, fed by the engine's callbacks and by the
 * user's presses. While there is no engine to show, a loading or an error screen takes the place
 * of the editor.
 */
import clsx from 'clsx';
import { type KeyboardEvent, type Ref, useRef, useState } from 'react';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import { usePropOrLocalState } from '../../foundation/base/controllable.ts';
import { useEffectOnUpdate } from '../../foundation/base/effects.ts';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';
import { type FieldAttributes, useFieldContextProps } from '../../foundation/base/field-context.ts';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import {
  type BaseComponentProps,
  pickRootAttributes,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { combineRefs, type FocusHandle, useFocusForwarding } from '../../foundation/base/refs.ts';
import { useElementSizeQuery } from '../../foundation/base/sizes.ts';
import { isVisualRefreshTheme, useColorMode } from '../../foundation/base/visual-mode.ts';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import { LinkCore } from '../../foundation/link/LinkCore.tsx';
import { SpinnerCore } from '../../foundation/spinner/SpinnerCore.tsx';
import { useDebouncedCallback } from '../debounced-callback.ts';
import { CodeEditorAnnotationPane } from './CodeEditorAnnotationPane.tsx';
import { CodeEditorPreferencesModal } from './CodeEditorPreferencesModal.tsx';
import { DualStatusBar, type PaneStatus } from './CodeEditorStatusBar.tsx';
import styles from './code-editor.module.css';
import { type CodeEditorStrings, useCodeEditorStrings } from './code-editor-strings.ts';
import type { CodeEngine, EngineAnnotation, EnginePosition } from './engine.ts';
import { CodeEditorLanguages } from './languages.ts';
import { ResizableBox } from './ResizableBox.tsx';
import { type AvailableThemes, getDefaultTheme } from './themes.ts';
import { useCodeEditorInstance } from './use-code-editor-instance.ts';
import { useEngineSync } from './use-engine-sync.ts';

export interface CodeEditorPreferences {
  /** Long lines go on in a further one; so they do when it is missing. */
  wrapLines?: boolean;
  /**
   * When it is missing, the default theme of the current colour mode applies.
   */
  theme?: string;
}

export interface CodeEditorProps extends BaseComponentProps, Omit<FieldAttributes, 'invalid'> {
  /** The top-level object of the editor that the page has loaded. */
  engine?: CodeEngine;
  /** It is still being loaded. */
  loading?: boolean;
  /** It changes only when the owner answers `onChange`. */
  value: string;
  /** The name of one of the engine's modes. */
  language: string;
  /** Takes the place of the language's usual name. */
  languageLabel?: string;
  preferences?: CodeEditorPreferences;
  /** Those to choose from. */
  themes?: AvailableThemes;
  /** In px. Without it the user alone decides. */
  editorContentHeight?: number;
  ariaLabel?: string;
  i18nStrings?: CodeEditorStrings;
  onChange?: ComponentEventHandler<{ value: string }>;
  /** Follows `onChange` once the engine is done with a change. */
  onDelayedChange?: ComponentEventHandler<{ value: string }>;
  /** The engine has checked the text. */
  onValidate?: ComponentEventHandler<{ annotations: readonly EngineAnnotation[] }>;
  onPreferencesChange?: ComponentEventHandler<CodeEditorPreferences>;
  onEditorContentResize?: ComponentEventHandler<{ height: number }>;
  /** The user wants the engine to be loaded again. */
  onRecoveryClick?: ComponentEventHandler;
  ref?: Ref<FocusHandle>;
}

/**
 * In px. It is a floor for the owner's height as well as for the user's: an `editorContentHeight`
 * of 5 is drawn as 20.
 */
const MinHeight = 20;

/** A field for program text. The page brings the editor, the kit all that stands around it. */
export function CodeEditor({
  ref,
  engine,
  loading = false,
  value,
  language,
  preferences,
  onChange,
  onDelayedChange,
  ...props
}: CodeEditorProps) {
  const { __internalRootRef } = usePublicComponent('CodeEditor');
  const texts = useCodeEditorStrings(props.i18nStrings);
  const { controlId, ariaLabelledby, ariaDescribedby } = useFieldContextProps(props);
  const root = useRef<HTMLDivElement>(null);
  // The engine's host element, and the target of focus forwarding: focus asked for through `ref`
  // goes to the group around the text. Only `renderEditor` attaches it, so it is null on the
  // loading and error screens.
  const element = useRef<HTMLDivElement>(null);
  useFocusForwarding(ref, element);
  const paneId = useGeneratedId('code-editor-pane');
  const defaultTheme = getDefaultTheme(useColorMode(root));
  const [width, widthRef] = useElementSizeQuery((size) => size.contentBoxWidth);
  const [height, setHeight] = usePropOrLocalState(
    props.editorContentHeight,
    props.onEditorContentResize,
    480,
    {
      componentName: 'CodeEditor',
      controlledProp: 'editorContentHeight',
      changeHandler: 'onEditorContentResize',
    },
  );

  // Rows and columns count from zero. The status bar shows both with one added, while `gotoLine`
  // gets one added to the row alone.
  const [cursor, setCursor] = useState<EnginePosition>({ row: 0, column: 0 });
  const [annotations, setAnnotations] = useState<readonly EngineAnnotation[]>([]);
  // Set when a row is chosen in the text, and cleared by a click or a mouse move in the pane.
  const [highlighted, setHighlighted] = useState<EngineAnnotation>();
  const [paneStatus, setPaneStatus] = useState<PaneStatus>('hidden');
  const [isPreferencesOpen, setIsPreferencesOpen] = useState(false);

  const editor = useCodeEditorInstance(engine, loading, element, value, {
    onCursorChange: setCursor,
    onAnnotationsChange: setAnnotations,
    // It must not be called during the render itself: `editor` is assigned only once the hook has
    // returned.
    onRowSelect: (row) => {
      const ofRow = annotations.filter((it) => it.row === row);
      const found = ofRow.find(({ type }) => type === 'error') ?? ofRow[0];
      setHighlighted(found);
      setPaneStatus(found ? paneFor(found) : 'hidden');
      editor?.gotoLine(row + 1, found?.column ?? 0, false);
    },
  });
  const emitDelayedChange = useDebouncedCallback(
    (text: string) => emitEvent(onDelayedChange, { value: text }),
    0,
  );
  // What the engine has to follow, with the gaps filled: lines wrap when the preference is
  // missing, and a theme from the preferences stays in force when the colour mode changes.
  useEngineSync(editor, {
    ...{ value, language, controlId, ariaLabelledby, ariaDescribedby, width, height },
    ariaLabel: props.ariaLabel,
    wrapLines: preferences?.wrapLines ?? true,
    theme: preferences?.theme ?? defaultTheme,
    // The owner hears of the change first, and the delayed event carries the same text. What the
    // engine is told to hold is still `value`, so an owner who ignores `onChange` does not accept
    // the edit.
    onTextChange: (text) => {
      emitEvent(onChange, { value: text });
      emitDelayedChange(text);
    },
  });
  // Runs when the engine hands over a new list, not on the first render. An empty list hides the
  // pane, which would have nothing to show, and is reported to the owner like any other.
  useEffectOnUpdate(() => {
    if (annotations.length === 0) setPaneStatus('hidden');
    emitEvent(props.onValidate, { annotations });
  }, [annotations]);

  const enterText = (press: KeyboardEvent) => {
    // Key presses in the text bubble up to this handler too, and have to pass untouched. Only
    // Enter on the group itself leads into the text.
    if (press.key !== 'Enter' || press.target !== element.current) return;
    press.stopPropagation();
    // The focus moves while the key is still going down, so without this the same Enter could go
    // on to make a new line in the text.
    press.preventDefault();
    editor?.focus();
  };
  // Makes the handler for one button of the status bar. With the error pane open, the error button
  // hides it and the warning button switches to the warnings.
  const togglePane = (status: PaneStatus) => () =>
    setPaneStatus(paneStatus === status ? 'hidden' : status);
  // Whatever is not an error counts as a warning, here and in the status bar. For 'hidden' the
  // list is empty, as `paneFor` never gives that.
  const ofType = (status: PaneStatus) => annotations.filter((it) => paneFor(it) === status);

  // This and `renderContent` are called as plain functions. Used as components they would be a new
  // type on each render, and React would throw away the element that holds the engine.
  const renderEditor = () => (
    <>
      <ResizableBox
        height={Math.max(height, MinHeight)}
        minHeight={MinHeight}
        ariaLabel={texts.editorGroupAriaLabel}
        onResize={(newHeight) => {
          setHeight(newHeight);
          editor?.resize();
          emitEvent(props.onEditorContentResize, { height: newHeight });
        }}
      >
        {/* biome-ignore lint/a11y/useSemanticElements: a fieldset groups fields */}
        <div
          ref={element}
          className={clsx(styles.editor, isVisualRefreshTheme() && styles['editor-refresh'])}
          // biome-ignore lint/a11y/noNoninteractiveTabindex: from here Enter goes on into the text
          tabIndex={0}
          role="group"
          aria-label={texts.editorGroupAriaLabel}
          onKeyDown={enterText}
        />
      </ResizableBox>
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset groups fields */}
      <div role="group" aria-label={texts.statusBarGroupAriaLabel}>
        <DualStatusBar
          languageLabel={props.languageLabel ?? findLanguageLabel(language)}
          cursorPosition={texts.cursorPosition?.(cursor.row + 1, cursor.column + 1)}
          errorCount={ofType('error').length}
          warningCount={ofType('warning').length}
          paneId={paneStatus === 'hidden' ? undefined : paneId}
          {...{ paneStatus, texts }}
          onErrorPaneToggle={togglePane('error')}
          onWarningPaneToggle={togglePane('warning')}
          onPreferencesOpen={() => setIsPreferencesOpen(true)}
        />
        <CodeEditorAnnotationPane
          id={paneId}
          visible={paneStatus !== 'hidden'}
          annotations={ofType(paneStatus)}
          highlighted={highlighted}
          cursorPositionLabel={texts.cursorPosition}
          closeButtonAriaLabel={texts.paneCloseButtonAriaLabel}
          onClose={() => setPaneStatus('hidden')}
          onAnnotationClick={({ row = 0, column = 0 }) => {
            editor?.focus();
            editor?.gotoLine(row + 1, column, false);
            // If it stayed set, choosing the same annotation in the text again would change no
            // state, and the open pane would not move the focus to it.
            setHighlighted(undefined);
          }}
          onAnnotationClear={() => setHighlighted(undefined)}
        />
      </div>
      {isPreferencesOpen && (
        <CodeEditorPreferencesModal
          {...{ preferences, defaultTheme, texts }}
          themes={props.themes}
          onConfirm={(chosen) => {
            // The choice is only reported here. It takes effect once the owner passes it back as
            // `preferences`.
            emitEvent(props.onPreferencesChange, chosen);
            setIsPreferencesOpen(false);
          }}
          onDismiss={() => setIsPreferencesOpen(false)}
        />
      )}
    </>
  );

  const renderContent = () => {
    // Loading comes before the check for an engine, so a reload shows the spinner even if an
    // engine is still given. The error screen appears only when there is neither.
    if (loading) {
      return (
        <div className={styles['loading-screen']}>
          <SpinnerCore />
          &nbsp;<AriaLiveAnnouncer visible>{texts.loadingState}</AriaLiveAnnouncer>
        </div>
      );
    }
    if (engine) return renderEditor();
    return (
      <div className={styles['error-screen']}>
        <IconCore name="status-negative" variant="error" />
        &nbsp;{texts.errorState}&nbsp;
        <LinkCore variant="recovery" onFollow={() => emitEvent(props.onRecoveryClick)}>
          {texts.errorStateRecovery}
        </LinkCore>
      </div>
    );
  };
  // The root stays mounted across all three screens, so the colour mode and the width can be read
  // from it with or without an engine.
  return (
    <div
      {...pickRootAttributes(props)}
      ref={combineRefs(__internalRootRef, root, widthRef)}
      className={clsx(
        styles['code-editor'],
        props.className,
        isVisualRefreshTheme() && styles['code-editor-refresh'],
      )}
    >
      {renderContent()}
    </div>
  );
}

const paneFor = ({ type }: EngineAnnotation): PaneStatus =>
  type === 'error' ? 'error' : 'warning';

/**
 * A language without an entry is shown under its own name. The check for own keys keeps inherited
 * ones out: 'constructor' gives 'constructor', not a function from the prototype.
 */
function findLanguageLabel(language: string): string {
  return Object.hasOwn(CodeEditorLanguages, language)
    ? CodeEditorLanguages[language as keyof typeof CodeEditorLanguages]
    : language;
}

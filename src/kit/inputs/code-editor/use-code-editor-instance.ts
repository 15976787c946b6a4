/*
 * Starts the engine's editor on an element and hands it back through state, so callers get
 * undefined until the engine has loaded and the effect has run. The effect writes the text,
 * creates the editor, configures it and only then publishes it. The listeners stand among its
 * dependencies, so useLatestCallback has to keep their identity, or each render would rebuild the
 * editor.
 */
import { type RefObject, useEffect, useState } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { getColorMode } from '../../foundation/base/visual-mode.ts';
import { configureCodeEditor, type EditorListeners } from './configure-code-editor.ts';
import { type CodeEngine, type EngineEditor, supportsMinimumEditorVersion } from './engine.ts';
import { getDefaultTheme, themeModule } from './themes.ts';

/** The engine's editor on the element, once the engine is there. */
export function useCodeEditorInstance(
  engine: CodeEngine | undefined,
  loading: boolean,
  elementRef: RefObject<HTMLElement | null>,
  text: string,
  listeners: EditorListeners,
): EngineEditor | undefined {
  const [editor, setEditor] = useState<EngineEditor>();
  const onCursorChange = useLatestCallback(listeners.onCursorChange);
  const onAnnotationsChange = useLatestCallback(listeners.onAnnotationsChange);
  const onRowSelect = useLatestCallback(listeners.onRowSelect);
  // Read through a callback because a dependency on the text itself would destroy the editor, its
  // caret and its undo history at each change.
  const getText = useLatestCallback(() => text);
  useEffect(() => {
    const element = elementRef.current;
    if (!engine || loading || !element) return;
    // The engine begins with what it finds. A text set later could be undone, and would be gone.
    element.textContent = getText();
    const created = engine.edit(element, {
      behavioursEnabled: true,
      enableKeyboardAccessibility: supportsMinimumEditorVersion(engine),
      theme: themeModule(getDefaultTheme(getColorMode(element))),
    });
    configureCodeEditor(engine, created, { onCursorChange, onAnnotationsChange, onRowSelect });
    setEditor(created);
    return () => {
      setEditor(undefined);
      created.destroy();
    };
  }, [engine, loading, elementRef, getText, onCursorChange, onAnnotationsChange, onRowSelect]);
  return editor;
}

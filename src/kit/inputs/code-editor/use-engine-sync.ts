import { useEffect, useRef } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import type { FieldAttributes } from '../../foundation/base/field-context.ts';
import type { EngineEditor } from './engine.ts';
import { themeModule } from './themes.ts';

interface EngineState extends Omit<FieldAttributes, 'invalid'> {
  value: string;
  language: string;
  wrapLines: boolean;
  theme: string;
  ariaLabel: string | undefined;
  /** In px. */
  width: number | null;
  height: number;
  /** Only for what the user changes. */
  onTextChange: (text: string) => void;
}

/** An owner who is so many texts behind answers none of them. */
const mostUnanswered = 100;

/** Keeps the engine's editor as the owner wants it. */
export function useEngineSync(editor: EngineEditor | undefined, state: EngineState) {
  const { value, language, wrapLines, theme, width, height } = state;
  const { controlId, ariaLabel, ariaLabelledby, ariaDescribedby } = state;

  // To replace the text the engine first removes it, and tells of both.
  const isReplacing = useRef(false);
  /** What the owner was told and has not answered yet, oldest first. */
  const unanswered = useRef<string[]>([]);
  useEffect(() => {
    if (!editor) return;
    // A late answer repeats what the user has long typed on from.
    const answered = unanswered.current.indexOf(value);
    unanswered.current.splice(0, answered + 1);
    if (answered >= 0 || editor.getValue() === value) return;
    unanswered.current = [];
    const { selection } = editor.session;
    const selected = selection.toJSON();
    isReplacing.current = true;
    editor.setValue(value, -1);
    isReplacing.current = false;
    selection.fromJSON(selected);
    if (!value) editor.session.clearAnnotations();
  }, [editor, value]);

  const reportText = useLatestCallback(() => {
    if (!editor || isReplacing.current) return;
    const text = editor.getValue();
    unanswered.current = [...unanswered.current.slice(1 - mostUnanswered), text];
    state.onTextChange(text);
    if (!text) editor.session.clearAnnotations();
  });
  useEffect(() => {
    editor?.on('change', reportText);
    return () => editor?.off('change', reportText);
  }, [editor, reportText]);

  useEffect(() => editor?.session.setMode(`ace/mode/${language}`), [editor, language]);
  useEffect(() => editor?.session.setUseWrapMode(wrapLines), [editor, wrapLines]);
  useEffect(() => editor?.setTheme(themeModule(theme)), [editor, theme]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the engine measures itself when either changes
  useEffect(() => editor?.resize(), [editor, width, height]);

  useEffect(() => {
    const textarea = editor?.renderer.textarea;
    const attributes = {
      id: controlId,
      'aria-label': ariaLabel,
      'aria-labelledby': ariaLabelledby,
      'aria-describedby': ariaDescribedby,
    };
    for (const [name, text] of Object.entries(attributes)) {
      if (text) textarea?.setAttribute(name, text);
      else textarea?.removeAttribute(name);
    }
  }, [editor, controlId, ariaLabel, ariaLabelledby, ariaDescribedby]);
}

import type {
  CodeEngine,
  EngineAnnotation,
  EngineEditor,
  EnginePosition,
  GutterClick,
  GutterKeyDown,
} from './engine.ts';
import { supportsMinimumEditorVersion } from './engine.ts';

export interface EditorListeners {
  onCursorChange: (position: EnginePosition) => void;
  onAnnotationsChange: (annotations: EngineAnnotation[]) => void;
  /** The user asks what is to be said of a line. */
  onRowSelect: (row: number) => void;
}

/** Makes a new editor behave as a field of a form does. Done once for each. */
export function configureCodeEditor(
  engine: CodeEngine,
  editor: EngineEditor,
  { onCursorChange, onAnnotationsChange, onRowSelect }: EditorListeners,
) {
  engine.config.loadModule('ace/ext/language_tools', () =>
    editor.setOptions({
      displayIndentGuides: false,
      enableSnippets: true,
      enableBasicAutocompletion: true,
    }),
  );
  editor.setAutoScrollEditorIntoView(true);
  if (!supportsMinimumEditorVersion(engine)) {
    editor.commands.addCommand({
      name: 'exitCodeEditor',
      bindKey: 'Esc',
      exec: () => editor.container.focus(),
    });
  }
  editor.commands.removeCommand('showSettingsMenu');

  // The Tab key stops at the editor around: inside, it writes a tab.
  const textInput = editor.textInput.getElement();
  const setTabIndex = (index: number) => textInput.setAttribute('tabindex', `${index}`);
  setTabIndex(-1);
  editor.on('focus', () => setTabIndex(0));
  editor.on('blur', () => setTabIndex(-1));

  editor.on('guttermousedown', (press: { stop(): void }) => press.stop());
  editor.on('showGutterTooltip', (tooltip: { hide(): void }) => tooltip.hide());
  editor.on('gutterclick', (click: GutterClick) => onRowSelect(click.getDocumentPosition().row));
  editor.on('gutterkeydown', (press: GutterKeyDown) => {
    const isAsking = press.getKey() === 'space' || press.getKey() === 'return';
    if (isAsking && press.isInAnnotationLane()) onRowSelect(press.getRow());
  });

  editor.setHighlightActiveLine(false);
  editor.$updateHighlightActiveLine = () => markActiveLine(engine, editor);
  editor.setHighlightActiveLine(true);

  const { session } = editor;
  session.selection.on('changeCursor', () => onCursorChange(editor.getCursorPosition()));
  session.on('changeAnnotation', () => {
    const all = session.getAnnotations();
    const shown = all.filter(({ type }) => type !== 'info');
    // Writing them back tells of another change.
    if (shown.length < all.length) session.setAnnotations(shown);
    else onAnnotationsChange(shown);
  });
}

/** Marks the whole line that the cursor is in, from its very start. */
function markActiveLine(engine: CodeEngine, editor: EngineEditor) {
  const { session } = editor;
  const row = findActiveRow(editor);
  const marker = session.$highlightLineMarker;
  if (row === undefined) {
    if (marker?.id !== undefined) session.removeMarker(marker.id);
    session.$highlightLineMarker = null;
  } else if (marker) {
    marker.start.row = row;
    marker.start.column = 0;
    marker.end.row = row;
    session._signal?.('changeBackMarker');
  } else {
    const range = new engine.Range(row, 0, row, Number.POSITIVE_INFINITY);
    const id = session.addMarker(range, 'ace_active-line', 'fullLine');
    session.$highlightLineMarker = Object.assign(range, { id });
  }
}

/** None when whole lines are selected anyway, or when there is only one line to write in. */
function findActiveRow(editor: EngineEditor): number | undefined {
  const { session, renderer } = editor;
  if (!editor.$highlightActiveLine) return undefined;
  if (editor.$selectionStyle === 'line' && session.selection.isMultiLine()) return undefined;
  const isOneLineField = renderer.$maxLines && session.getLength() === 1;
  if (isOneLineField && !((renderer.$minLines ?? 0) > 1)) return undefined;
  return editor.getCursorPosition().row;
}

// What the kit asks of the editor that a page hands in. The page loads it, with its languages and themes.

export interface EngineAnnotation {
  /** From 0. */
  row?: number;
  column?: number;
  text: string;
  type: string;
}

export interface EnginePosition {
  row: number;
  column: number;
}

interface EngineRange {
  start: EnginePosition;
  end: EnginePosition;
}

interface EngineMarker extends EngineRange {
  id?: number;
}

// biome-ignore lint/suspicious/noExplicitAny: each event has its own kind of record
type Listener = (event: any) => void;

interface EngineSelection {
  isMultiLine(): boolean;
  toJSON(): unknown;
  fromJSON(saved: unknown): void;
  on(name: 'changeCursor', listener: () => void): void;
}

interface EngineSession {
  selection: EngineSelection;
  /** The mark of the line that the cursor is in. */
  $highlightLineMarker?: EngineMarker | null;
  getAnnotations(): EngineAnnotation[];
  setAnnotations(annotations: EngineAnnotation[]): void;
  clearAnnotations(): void;
  getLength(): number;
  setMode(mode: string): void;
  setUseWrapMode(isOn: boolean): void;
  addMarker(range: EngineRange, className: string, kind: 'fullLine'): number;
  removeMarker(id: number): void;
  _signal?(name: 'changeBackMarker'): void;
  on(name: 'changeAnnotation', listener: () => void): void;
}

export interface GutterClick {
  getDocumentPosition(): EnginePosition;
}

export interface GutterKeyDown {
  isInAnnotationLane(): boolean;
  getKey(): string;
  getRow(): number;
}

export interface EngineEditor {
  container: HTMLElement;
  session: EngineSession;
  textInput: { getElement(): HTMLElement };
  renderer: { textarea: HTMLElement; $maxLines?: number | null; $minLines?: number | null };
  commands: {
    addCommand(command: { name: string; bindKey: string; exec: () => void }): void;
    removeCommand(name: string): void;
  };
  $highlightActiveLine?: boolean;
  $selectionStyle?: string;
  $updateHighlightActiveLine?: () => void;
  setOptions(options: object): void;
  setAutoScrollEditorIntoView(isOn: boolean): void;
  setHighlightActiveLine(isOn: boolean): void;
  setTheme(theme: string): void;
  on(name: string, listener: Listener): void;
  off(name: string, listener: Listener): void;
  getCursorPosition(): EnginePosition;
  /** The line counts from 1, the column from 0. */
  gotoLine(line: number, column: number, isAnimated: boolean): void;
  getValue(): string;
  /** With -1 the cursor goes to the start. */
  setValue(text: string, cursor: -1): void;
  focus(): void;
  resize(): void;
  destroy(): void;
}

/** The editor's top-level object. */
export interface CodeEngine {
  version?: string;
  edit(element: HTMLElement, options: object): EngineEditor;
  config: { loadModule(name: string, onLoad: () => void): void };
  Range: new (
    startRow: number,
    startColumn: number,
    endRow: number,
    endColumn: number,
  ) => EngineRange;
}

/** From here on the engine can be left and entered by keyboard without our help. */
const MinimumEditorVersion = [1, 23] as const;

export function supportsMinimumEditorVersion({ version = '' }: Pick<CodeEngine, 'version'>) {
  const [major = Number.NaN, minor = Number.NaN] = version
    .split('.')
    .map((it) => Number.parseInt(it, 10));
  const [minimumMajor, minimumMinor] = MinimumEditorVersion;
  return major > minimumMajor || (major === minimumMajor && minor >= minimumMinor);
}

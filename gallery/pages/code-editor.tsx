/*
 * Shows a code editor with JSON, with JavaScript, while loading and without an engine. Ace is
 * imported first because the modes, snippets and themes after it register themselves with the
 * global object it creates. An owner component holds text and preferences per editor and passes
 * them back in, so edits and chosen colours last as long as the page is mounted.
 */
import ace from 'ace-builds';
import 'ace-builds/src-noconflict/ext-language_tools';
import 'ace-builds/src-noconflict/mode-json';
import 'ace-builds/src-noconflict/mode-javascript';
import 'ace-builds/src-noconflict/snippets/json';
import 'ace-builds/src-noconflict/snippets/javascript';
import 'ace-builds/src-noconflict/theme-dawn';
import 'ace-builds/src-noconflict/theme-github';
import 'ace-builds/src-noconflict/theme-dracula';
import 'ace-builds/src-noconflict/theme-tomorrow_night_bright';
import scriptWorker from 'ace-builds/src-noconflict/worker-javascript.js?url';
import jsonWorker from 'ace-builds/src-noconflict/worker-json.js?url';
import { useState } from 'react';
import { CodeEditor, type CodeEditorProps } from '../../src/kit/inputs/code-editor/CodeEditor.tsx';
import { FormField } from '../../src/kit/inputs/form-field/FormField.tsx';
import styles from './states.module.css';

// Ace starts a worker from a blob by default, where a relative path cannot be resolved, so the
// bundler's path is made absolute against the page's address first. Both addresses have to be set
// before an editor opens in the language concerned, or Ace would look for the worker in its own
// default place.
ace.config.setModuleUrl('ace/mode/json_worker', new URL(jsonWorker, location.href).href);
ace.config.setModuleUrl('ace/mode/javascript_worker', new URL(scriptWorker, location.href).href);

const i18nStrings: CodeEditorProps['i18nStrings'] = {
  loadingState: 'Loading the editor',
  errorState: 'The editor could not be loaded.',
  errorStateRecovery: 'Try again',
  editorGroupAriaLabel: 'Editor',
  statusBarGroupAriaLabel: 'Status',
  cursorPosition: (row, column) => `Line ${row}, column ${column}`,
  errorsTab: 'Errors',
  warningsTab: 'Warnings',
  preferencesButtonAriaLabel: 'Preferences',
  paneCloseButtonAriaLabel: 'Close',
  preferencesModalHeader: 'Preferences',
  preferencesModalCancel: 'Cancel',
  preferencesModalConfirm: 'Confirm',
  preferencesModalWrapLines: 'Wrap long lines',
  preferencesModalTheme: 'Colours',
  preferencesModalLightThemes: 'Light',
  preferencesModalDarkThemes: 'Dark',
  preferencesModalThemeFilteringAriaLabel: 'Find colours',
  preferencesModalThemeFilteringClearAriaLabel: 'Clear',
};
/**
 * Content for the editor only: the page neither parses nor runs this text, and the same goes for
 * the script below.
 */
const thresholds = `{
  "sensor": "KLDV3100",
  "thresholds": { "warning": 4.5, "alarm": 7.1, },
  "unit": "mm/s"
}`;
const script = `function highest(measurements) {
  var unused = 1
  if (measurements.length = 0) return undefined;
  return Math.max(...measurements;
}`;

/** An owner who takes every text and all preferences. */
function OwnedEditor({ value: first = '', ...props }: Partial<CodeEditorProps>) {
  // The given text is only the start; later changes come from typing.
  const [value, setValue] = useState(first);
  // Stays undefined until preferences are confirmed for the first time, so the editor begins with
  // whatever it uses without any.
  const [preferences, setPreferences] = useState<CodeEditorProps['preferences']>();
  // Props spread after the defaults can replace them even with undefined, and this is how the last
  // sample takes the engine away. The text is taken out of the props beforehand, so the spread
  // cannot undo what was typed. The handlers come last and always write to this state.
  return (
    <CodeEditor
      engine={ace}
      language="json"
      i18nStrings={i18nStrings}
      themes={{ light: ['dawn', 'github'], dark: ['dracula', 'tomorrow_night_bright'] }}
      {...{ value, preferences }}
      {...props}
      onChange={({ detail }) => setValue(detail.value)}
      onPreferencesChange={({ detail }) => setPreferences(detail)}
    />
  );
}

export function Page() {
  // The height of the first editor only. It starts at 120, and each resize writes the new height
  // back; without that the passed height would stay 120. The other editors get no height.
  const [height, setHeight] = useState(120);
  return (
    <main className={`${styles.page} ${styles.column}`}>
      <FormField label="Thresholds" stretch>
        <OwnedEditor
          value={thresholds}
          editorContentHeight={height}
          onEditorContentResize={({ detail }) => setHeight(detail.height)}
        />
      </FormField>
      <FormField label="Script" stretch>
        <OwnedEditor value={script} language="javascript" />
      </FormField>
      <OwnedEditor loading />
      <OwnedEditor engine={undefined} />
    </main>
  );
}

/*
 * Shows form fields with hints and errors, and an input that can also scan a code. Objects for the
 * phone's scanner and dialogs are put on globalThis as the module loads, so they are there before
 * anything renders. The three inputs share one name, so typing in one changes them all.
 */
import { useState } from 'react';
import { AppFormField } from '../../src/widgets/forms/AppFormField.tsx';
import { AppInput } from '../../src/widgets/forms/AppInput.tsx';
import { FormFieldErrorHint } from '../../src/widgets/forms/FormFieldErrorHint.tsx';
import { ScannableInput } from '../../src/widgets/forms/ScannableInput.tsx';
import { WidgetPage } from '../WidgetPage.tsx';
import styles from './states.module.css';

// A phone whose camera finds no code.
globalThis.qrScanner = {
  // Answers at once that the camera may be used. The other methods do nothing, so a scan that has
  // begun never reports a result.
  prepare: (done) => done(null, { authorized: true, denied: false }),
  show() {},
  scan() {},
  destroy() {},
  openSettings() {},
};
globalThis.nativeDialogs = { alert() {}, confirm() {} };

export function Page() {
  const [name, setName] = useState('Pump 7');
  // AppInput hands over an event with the text in its detail, which is unpacked here.
  // ScannableInput gets the setter itself.
  const field = {
    value: name,
    onChange: (event: { detail: { value: string } }) => setName(event.detail.value),
  };
  return (
    <WidgetPage>
      <div className={styles.column}>
        <AppFormField
          label="Name of the site"
          description="Shown in lists."
          constraintText="Up to 64 characters."
        >
          <AppInput {...field} />
        </AppFormField>
        <AppFormField
          label="Name of the site"
          constraintText="Up to 64 characters."
          errorText="Another site has this name."
        >
          <AppInput {...field} />
        </AppFormField>
        <AppFormField label="Name of the asset" description="Type it, or scan its code.">
          <ScannableInput value={name} onChange={setName} />
        </AppFormField>
        <FormFieldErrorHint>There is no such user in the project.</FormFieldErrorHint>
      </div>
    </WidgetPage>
  );
}

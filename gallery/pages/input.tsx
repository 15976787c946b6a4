/*
 * Shows the text field of the kit in the states listed in one table. Each row of `states` pairs a
 * name with a set of props, and FieldStates gets the whole table along with Input. Below it stands
 * a single InputCore with an icon on both sides and square corners, whose text the page holds
 * itself.
 */
import { useState } from 'react';
import { Input, type InputProps } from '../../src/kit/inputs/input/Input.tsx';
import { InputCore } from '../../src/kit/inputs/input/InputCore.tsx';
import { FieldStates } from '../FieldStates.tsx';
import styles from './states.module.css';

const states: [name: string, props: InputProps][] = [
  ['empty', { placeholder: 'Name of the site' }],
  ['text', { value: 'Hall 2' }],
  ['invalid', { value: 'Hall/2', invalid: true }],
  ['read-only', { value: 'Hall 2', readOnly: true }],
  ['disabled', { value: 'Hall 2', disabled: true }],
  ['search', { type: 'search', placeholder: 'Find assets' }],
  ['search, with text', { type: 'search', value: 'pump', clearAriaLabel: 'Clear' }],
  ['search, disabled', { type: 'search', value: 'pump', disabled: true }],
  ['password', { type: 'password', value: 'secret' }],
  ['number', { type: 'number', value: '12' }],
];

export function Page() {
  // The field below is controlled: what is typed shows only because onChange writes
  // event.detail.value back here.
  const [text, setText] = useState('pump');
  return (
    <main className={`${styles.page} ${styles.column}`}>
      <FieldStates Field={Input} states={states} />
      <section className={styles.narrow}>
        <h2>other icons, square</h2>
        <InputCore
          ariaLabel="Date"
          value={text}
          onChange={(event) => setText(event.detail.value)}
          __leftIcon="calendar"
          __rightIcon="settings"
          __noBorderRadius
        />
      </section>
    </main>
  );
}

/*
 * Shows the preferences dialog of a collection with all settings, with simple switches, with a
 * custom setting and disabled. An owner component per sample stores what was confirmed and prints
 * it as JSON below, so the effect of a confirmation can be read directly.
 */
import { useState } from 'react';
import {
  CollectionPreferences,
  type CollectionPreferencesProps,
} from '../../src/kit/collections/preferences/CollectionPreferences.tsx';
import { Textarea } from '../../src/kit/inputs/textarea/Textarea.tsx';
import { tableSettings, visibleContentPreference } from '../collection-settings.ts';
import styles from './states.module.css';

const texts = { title: 'Preferences', confirmLabel: 'Confirm', cancelLabel: 'Cancel' };

/**
 * Only the first sample takes the complete table settings; the others combine the three common
 * texts with the one thing they show.
 */
const states: [name: string, props: CollectionPreferencesProps][] = [
  ['everything, with an order', tableSettings],
  ['mere switches', { ...texts, visibleContentPreference }],
  [
    'a setting of the page’s own',
    {
      ...texts,
      pageSizePreference: tableSettings.pageSizePreference,
      // The custom value can have any type and is missing at first. Without the fallback the
      // template string would turn that into the text "undefined"; with it the field starts empty.
      customPreference: (value, setValue) => (
        <Textarea
          ariaLabel="Remark"
          value={`${value ?? ''}`}
          onChange={({ detail }) => setValue(detail.value)}
        />
      ),
    },
  ],
  ['disabled', { ...texts, disabled: true }],
];

export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      {states.map(([name, props]) => (
        <section key={name}>
          <h2>{name}</h2>
          <Preferences {...props} />
        </section>
      ))}
    </main>
  );
}

function Preferences(props: CollectionPreferencesProps) {
  // Seeded once from the props and replaced as a whole on confirmation. Where a sample brings no
  // preferences, `JSON.stringify` returns undefined and the block below stays empty.
  const [preferences, setPreferences] = useState(props.preferences);
  return (
    <>
      <CollectionPreferences
        {...props}
        preferences={preferences}
        onConfirm={({ detail }) => setPreferences(detail)}
      />
      <pre>{JSON.stringify(preferences)}</pre>
    </>
  );
}

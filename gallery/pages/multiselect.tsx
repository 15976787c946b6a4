/*
 * Shows the multiselect with different ways to present what is chosen: as tokens, limited, inside
 * the field or not at all. Each row of `states` becomes a labelled FormField around an
 * OwnedMultiselect, which keeps its own selection, so a choice in one field does not touch the
 * others.
 */
import { useState } from 'react';
import { FormField } from '../../src/kit/inputs/form-field/FormField.tsx';
import {
  Multiselect,
  type MultiselectProps,
} from '../../src/kit/inputs/multiselect/Multiselect.tsx';
import styles from './states.module.css';

const pumps = [
  { value: 'p1', label: 'Pump 1', labelTag: '4 positions' },
  { value: 'p2', label: 'Pump 2', description: 'Cooling water' },
  { value: 'p3', label: 'Pump 3', disabled: true },
];
const fans = [
  { value: 'f1', label: 'Fan 1' },
  { value: 'f2', label: 'Fan 2' },
];
/**
 * Mixes a plain option with groups, which are the entries that have `options` of their own.
 */
const assets: MultiselectProps['options'] = [
  { value: 'c1', label: 'Compressor' },
  { label: 'Pumps', options: pumps },
  { label: 'Fans', options: fans },
];
/**
 * Pump 1 and both fans: three options, one more than the tokenLimit of 2 used below, so the limit
 * has something to hide.
 */
const chosen = [...pumps.slice(0, 1), ...fans];

/** An owner who takes every choice. */
function OwnedMultiselect({ selectedOptions = [], ...props }: MultiselectProps) {
  // The prop is only the starting value; a later change of it is ignored. In the JSX the selection
  // and onChange come after the spread, so props cannot replace them.
  const [selected, setSelected] = useState(selectedOptions);
  return (
    <Multiselect
      options={assets}
      placeholder="Choose assets"
      deselectAriaLabel={(option) => `Remove ${option.label}`}
      {...props}
      selectedOptions={selected}
      onChange={({ detail }) => setSelected(detail.selectedOptions)}
    />
  );
}

const states: [name: string, props: MultiselectProps][] = [
  ['Nothing chosen', {}],
  ['Some chosen', { selectedOptions: chosen }],
  [
    'With a filter, and a limit',
    {
      selectedOptions: chosen,
      filteringType: 'auto',
      filteringAriaLabel: 'Find assets',
      tokenLimit: 2,
      i18nStrings: { tokenLimitShowMore: 'Show more', tokenLimitShowFewer: 'Show fewer' },
    },
  ],
  ['Inside the field', { selectedOptions: chosen, inlineTokens: true }],
  ['Inside the field, disabled', { selectedOptions: chosen, inlineTokens: true, disabled: true }],
  ['Not shown', { selectedOptions: chosen, hideTokens: true }],
  ['Disabled', { selectedOptions: chosen, disabled: true }],
];

export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      {states.map(([name, props]) => (
        <FormField key={name} label={name}>
          <OwnedMultiselect {...props} />
        </FormField>
      ))}
    </main>
  );
}

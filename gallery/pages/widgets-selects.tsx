/*
 * Shows the select widgets in their states: with descriptions, in groups, with an error, disabled,
 * and as a search field for users. Only the search field keeps what one enters, in the page's
 * state. The other fields get fixed options and no change handler from here.
 */
import { useState } from 'react';
import { AppFormField } from '../../src/widgets/forms/AppFormField.tsx';
import { ResponsiveSelect } from '../../src/widgets/selects/ResponsiveSelect.tsx';
import { SelectedOptionField } from '../../src/widgets/selects/SelectedOptionField.tsx';
import { WidgetPage } from '../WidgetPage.tsx';
import styles from './states.module.css';

const roles = [
  { value: 'admin', label: 'Administrator', description: 'Manages people, sites and devices.' },
  { value: 'technician', label: 'Technician', description: 'Sets up devices.', border: true },
  { value: 'viewer', label: 'Viewer', disabled: true, description: 'The user is one already.' },
];
/**
 * Values count from 0 and labels from 1, so pumps[2], which the asset field shows as selected, has
 * the value "pump2" and the label "Pump 3".
 */
const pumps = Array.from({ length: 30 }, (_, index) => ({
  value: `pump${index}`,
  label: `Pump ${index + 1}`,
}));
/**
 * The two slices split the pumps without overlap: Pump 1 to Pump 4 in the first hall, the other 26
 * in the second. They hold the same objects as the list, so the selected pump is one of the
 * options.
 */
const assets = [
  { label: 'Hall 1', options: pumps.slice(0, 4) },
  { label: 'Hall 2, the long gallery above the old turbine', options: pumps.slice(4) },
];
const users = [
  { value: 'jdoe', label: 'Jane Doe', description: 'jane.doe@plant.example (jdoe)' },
  { value: 'mroe', label: 'Max Roe', description: 'max.roe@plant.example (mroe)' },
];

export function Page() {
  // Starts empty, so that the field shows its placeholder. The last field needs no state, as its
  // text and its shown option are both given.
  const [name, setName] = useState('');
  return (
    <WidgetPage>
      <div className={styles.column}>
        <AppFormField label="Role" description="What the user may do.">
          <ResponsiveSelect options={roles} placeholder="Choose a role" />
        </AppFormField>
        <AppFormField label="Asset">
          <ResponsiveSelect options={assets} selectedOption={pumps[2]} />
        </AppFormField>
        <AppFormField label="Role" errorText="The user has this role already.">
          <ResponsiveSelect options={roles} selectedOption={roles[2]} />
        </AppFormField>
        <AppFormField label="Cause">
          <ResponsiveSelect options={roles} disabled na="n/a" placeholder="Choose a cause" />
        </AppFormField>
        <AppFormField label="User" description="On phones a user stands here in full.">
          <SelectedOptionField
            value={name}
            options={users}
            placeholder="Search for a name"
            clearAriaLabel="Clear"
            hideEnteredTextLabel
            onChange={({ detail }) => setName(detail.value)}
          />
        </AppFormField>
        <AppFormField label="User">
          <SelectedOptionField value="Jane Doe" shownOption={users[0]} hideEnteredTextLabel />
        </AppFormField>
      </div>
    </WidgetPage>
  );
}

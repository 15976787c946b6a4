/*
 * Holds the settings that a table's preferences dialog can offer, once with columns that can be
 * ordered and once with plain switches. Both take their columns from the machine table, so a
 * column added there appears here too.
 */
import type { CollectionPreferencesProps } from '../src/kit/collections/preferences/CollectionPreferences.tsx';
import { machineColumns } from './machine-samples.tsx';

/**
 * The order of machineColumns matters below: the first four, name to maker, form the group "What
 * it is", the rest "How it runs". The header is turned into text, so it has to be a string to read
 * well as a label.
 */
const columns = machineColumns.map(({ id = '', header }) => ({ id, label: `${header}` }));

/**
 * The index is the number of columns: "None" is 0, "One" 1 and "Two" 2. For the last columns the
 * list is cut after "One".
 */
const counts = ['None', 'One', 'Two'].map((label, value) => ({ label, value }));

/** Everything that can be set about a table. */
export const tableSettings: CollectionPreferencesProps = {
  title: 'Preferences',
  confirmLabel: 'Confirm',
  cancelLabel: 'Cancel',
  pageSizePreference: {
    title: 'Page size',
    options: [10, 25, 50].map((value) => ({ value, label: `${value} machines` })),
  },
  wrapLinesPreference: { label: 'Wrap lines', description: 'Shows long texts whole.' },
  stripedRowsPreference: { label: 'Striped rows', description: 'Shades every other row.' },
  contentDensityPreference: { label: 'Compact', description: 'Shows more rows at once.' },
  stickyColumnsPreference: {
    firstColumns: { title: 'First columns that stay', options: counts },
    lastColumns: { title: 'Last columns that stay', options: counts.slice(0, 2) },
  },
  contentDisplayPreference: {
    title: 'Columns',
    description: 'Choose which columns show, and their order.',
    options: columns.map((column) => ({ ...column, alwaysVisible: column.id === 'name' })),
    dragHandleAriaLabel: 'Move',
    dragHandleAriaDescription:
      'Space or Enter picks the row up and drops it, the arrow keys move it, Escape puts it back.',
    liveAnnouncementDndStarted: (position, total) => `Picked up, ${position} of ${total}`,
    // The first argument is left out of the text, which tells only the new position, such as
    // "Moved to 3 of 8".
    liveAnnouncementDndItemReordered: (_, position, total) => `Moved to ${position} of ${total}`,
    liveAnnouncementDndItemCommitted: (from, to) => `Dropped, from ${from} to ${to}`,
    liveAnnouncementDndDiscarded: 'Put back',
  },
};

/** The same columns as mere switches. */
export const visibleContentPreference = {
  title: 'Columns',
  options: [
    {
      label: 'What it is',
      options: columns.slice(0, 4).map((it) => ({ ...it, editable: it.id !== 'name' })),
    },
    { label: 'How it runs', options: columns.slice(4) },
  ],
};

/*
 * Shows the segmented control with different kinds of options, each under a heading. Page walks a
 * table of named props and gives each entry its own wrapper, which holds the selected id and feeds
 * it back to the control after a change, so the samples don't influence one another.
 */
import { useState } from 'react';
import {
  SegmentedControl,
  type SegmentedControlProps,
} from '../../src/kit/inputs/segmented-control/SegmentedControl.tsx';
import styles from './states.module.css';

/**
 * The name serves as React key, heading and label of the control at once, so it has to be unique
 * in this list. An entry may leave out selectedId, as the one with icons alone does, and then
 * starts with no selection.
 */
const states: [name: string, props: SegmentedControlProps][] = [
  [
    'Texts',
    {
      options: [
        { id: 'relative', text: 'Relative range' },
        { id: 'absolute', text: 'Absolute range' },
      ],
      selectedId: 'relative',
    },
  ],
  [
    'Icons with text, one disabled',
    {
      options: [
        { id: 'list', text: 'List', iconName: 'view-vertical' },
        { id: 'map', text: 'Map', iconName: 'view-full', disabled: true },
        { id: 'tree', text: 'Tree', iconName: 'view-horizontal' },
      ],
      selectedId: 'list',
    },
  ],
  [
    'Icons alone',
    {
      options: [
        { id: 'list', iconName: 'view-vertical', iconAlt: 'List' },
        { id: 'map', iconName: 'view-full', iconAlt: 'Map' },
        { id: 'tree', iconName: 'view-horizontal', iconAlt: 'Tree' },
      ],
    },
  ],
  [
    'Six of them',
    {
      options: ['Hour', 'Day', 'Week', 'Month', 'Quarter', 'Year'].map((text) => ({
        id: text,
        text,
      })),
      selectedId: 'Day',
    },
  ],
];

/** An owner who takes every choice. */
function OwnedSegments({ selectedId, ...props }: SegmentedControlProps) {
  // The selectedId from the table is just the starting value. It is taken out of the props so that
  // the spread can't carry the old id along.
  const [selected, setSelected] = useState(selectedId);
  return (
    <SegmentedControl
      {...props}
      selectedId={selected}
      onChange={({ detail }) => setSelected(detail.selectedId)}
    />
  );
}

export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      {states.map(([name, props]) => (
        <section key={name}>
          <h2>{name}</h2>
          <OwnedSegments {...props} label={name} />
        </section>
      ))}
    </main>
  );
}

/*
 * Shows an editable list of contacts with its labels, without them, and empty with adding
 * disabled. Each editor sits in an owner component that holds the list in state and answers
 * typing, adding and removing by setting a new array, so the samples do not affect each other or
 * the common start list.
 */
import { useState } from 'react';
import {
  AttributeEditor,
  type AttributeEditorProps,
} from '../../src/kit/inputs/attribute-editor/AttributeEditor.tsx';
import { Input } from '../../src/kit/inputs/input/Input.tsx';
import styles from './states.module.css';

interface Contact {
  name: string;
  phone: string;
  /**
   * Contacts added on the page leave this out, which counts as false, so they can be removed
   * again.
   */
  isOwner?: boolean;
}

const contacts: Contact[] = [
  { name: 'Ada Lang', phone: '+49 40 1234', isOwner: true },
  { name: 'Ben Ohm', phone: 'none' },
  { name: '', phone: '' },
];

/** An owner who takes every change. */
function OwnedEditor({
  start = contacts,
  labels = ['Name', 'Telephone'],
  ...props
}: Partial<AttributeEditorProps<Contact>> & { start?: Contact[]; labels?: string[] }) {
  // The start list is read on the first render only; a later change of the prop would not reset
  // the editor.
  const [items, setItems] = useState(start);
  // Takes a key and returns the function that draws the input for it. A change copies the contact
  // at that index and keeps the other objects as they are. The key becomes the accessible name
  // only when there are no labels to name the input.
  const field = (key: 'name' | 'phone') => (item: Contact, index: number) => (
    <Input
      value={item[key]}
      ariaLabel={labels.length === 0 ? key : undefined}
      onChange={({ detail }) =>
        setItems(items.map((it, place) => (place === index ? { ...it, [key]: detail.value } : it)))
      }
    />
  );
  // Texts stand before the spread, so a caller may replace them; the items, definition and
  // handlers stand after it, so they stay tied to this state.
  return (
    <AttributeEditor
      addButtonText="Add a contact"
      removeButtonText="Remove"
      empty="Nobody is told of alarms."
      i18nStrings={{
        itemRemovedAriaLive: 'The contact has been removed.',
        // An empty name is falsy, so the blank third contact yields "Remove the contact without a
        // name".
        removeButtonAriaLabel: (item) => `Remove ${item.name || 'the contact without a name'}`,
        errorIconAriaLabel: 'Error',
      }}
      {...props}
      items={items}
      isItemRemovable={(item) => !item.isOwner}
      definition={[
        { label: labels[0], control: field('name') },
        {
          label: labels[1],
          control: field('phone'),
          constraintText: (item) => item.isOwner && 'Also called at night',
          // 'none' matches, so the second contact has this message from the start, while '+49 40
          // 1234' and an empty phone give false.
          errorText: (item) => /[a-z]/.test(item.phone) && 'A number has no letters.',
        },
      ]}
      onAddButtonClick={() => setItems([...items, { name: '', phone: '' }])}
      onRemoveButtonClick={({ detail }) =>
        setItems(items.filter((_, index) => index !== detail.itemIndex))
      }
    />
  );
}

export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      <h2>Contacts</h2>
      <OwnedEditor additionalInfo="You can add 47 more contacts." />
      <h2>Without labels</h2>
      <OwnedEditor labels={[]} start={contacts.slice(0, 2)} />
      <h2>Empty, and nothing can be added</h2>
      <OwnedEditor start={[]} disableAddButton />
    </main>
  );
}

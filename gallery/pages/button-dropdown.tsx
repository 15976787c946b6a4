/*
 * Shows menus that open from a button: by variant, with a main action beside the menu, and with a
 * heading or placed over everything. Two constant lists feed all samples, one flat and one with
 * groups, so differences between the samples come from their props alone. The page keeps no state
 * and passes no handlers, so choosing an entry changes nothing in it.
 */
import { ButtonDropdown } from '../../src/kit/layout/button-dropdown/ButtonDropdown.tsx';
import { ButtonDropdownCore } from '../../src/kit/layout/button-dropdown/ButtonDropdownCore.tsx';
import type { MenuEntry } from '../../src/kit/layout/button-dropdown/menu-items.ts';
import styles from './states.module.css';

/**
 * Covers the kinds of plain entry: with an icon, with text only, disabled with a reason, and a
 * link that counts as external. The link's target is a fragment, so this page stays the document
 * it points to.
 */
const actions: MenuEntry[] = [
  { id: 'edit', text: 'Edit name', iconName: 'edit' },
  { id: 'move', text: 'Move to another site' },
  {
    id: 'delete',
    text: 'Delete',
    disabled: true,
    disabledReason: 'Remove its sensors first: they keep measuring.',
  },
  { id: 'manual', text: 'Manual', href: '#button-dropdown', external: true },
];

/**
 * An entry with `items` is a group and has no id here. 'Gateway' holds the flat list itself, so a
 * change to that list shows in both kinds of sample. 'Sensors' is disabled as a group, while its
 * two entries carry no flag of their own.
 */
const sections: MenuEntry[] = [
  { id: 'rename', text: 'Rename' },
  { text: 'Gateway', items: actions },
  {
    text: 'Sensors',
    disabled: true,
    items: [
      { id: 'add', text: 'Add a sensor' },
      { id: 'replace', text: 'Replace a sensor' },
    ],
  },
  { id: 'help', text: 'Help' },
];

/**
 * Menus without children, which are the icon variants and those with a main action, get an
 * `ariaLabel`, since they have no text of their own to name the menu. The last main action has an
 * `href` and so covers the link form.
 */
export function Page() {
  return (
    <main className={styles.page}>
      <section className={styles.row}>
        <h2>Variants</h2>
        <ButtonDropdown items={actions}>Actions</ButtonDropdown>
        <ButtonDropdown items={sections} variant="primary">
          Sections
        </ButtonDropdown>
        <ButtonDropdown items={sections} expandableGroups>
          Groups that open
        </ButtonDropdown>
        <ButtonDropdown items={actions} variant="icon" ariaLabel="More" />
        <ButtonDropdown items={actions} variant="inline-icon" ariaLabel="More" />
        <ButtonDropdown items={actions} loading>
          Loading
        </ButtonDropdown>
        <ButtonDropdown items={actions} disabled>
          Disabled
        </ButtonDropdown>
      </section>
      <section className={styles.row}>
        <h2>With a main action</h2>
        <ButtonDropdown
          items={actions}
          mainAction={{ text: 'Take measurement' }}
          ariaLabel="More"
        />
        <ButtonDropdown
          items={actions}
          variant="primary"
          mainAction={{ text: 'Take measurement' }}
          ariaLabel="More"
        />
        <ButtonDropdown
          items={actions}
          mainAction={{ text: 'Manual', href: '#button-dropdown', external: true }}
          ariaLabel="More"
        />
      </section>
      <section className={styles.row}>
        <h2>With a heading, and at the end of the page</h2>
        <ButtonDropdownCore items={sections} title="Ada Lang" description="ada.lang@example.com">
          Account
        </ButtonDropdownCore>
        <ButtonDropdown items={sections} expandToViewport expandableGroups>
          Over everything
        </ButtonDropdown>
      </section>
    </main>
  );
}

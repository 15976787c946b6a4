/*
 * Draws a complete sample application from fixed data: navigation, a table of pumps, drawers and a
 * split panel with the details of the selected pump. The selection, the open panel and the message
 * are state of SampleApplication, which hands them to the kit's components and changes them in
 * their event handlers. Selecting a row both replaces the pump in the split panel and opens it.
 * The labels, navigation and drawers are exported because the page that tries out the bare frame
 * uses them too.
 */
import { useState } from 'react';
import {
  AppLayout,
  type AppLayoutProps,
  BreadcrumbGroup,
  Button,
  Drawer,
  type DrawerItem,
  Flashbar,
  FormField,
  Header,
  HelpPanel,
  Input,
  SideNavigation,
  SplitPanel,
  StatusIndicator,
  Table,
  type TableProps,
  Textarea,
} from '../src/kit/index.ts';
import styles from './sample-application.module.css';

/**
 * One row of the table. The id has to be unique, as the table tracks its rows by it; velocity is
 * shown in mm/s and temperature in °C.
 */
interface Pump {
  id: string;
  name: string;
  hall: string;
  velocity: number;
  temperature: number;
  state: 'success' | 'warning' | 'error';
}

/**
 * The pumps run through this list in turn, so the repeats set the proportions: of 24 pumps 16 are
 * healthy, 4 have a warning and 4 an alarm.
 */
const states = ['success', 'success', 'warning', 'success', 'success', 'error'] as const;
/**
 * Needs a name for each state that a pump can have, as the table looks the text up by it.
 */
const stateNames = { success: 'Healthy', warning: 'Warning', error: 'Alarm' };

/**
 * Built once on loading and from the index alone, so the rows are the same on every visit. Index 5
 * gives P-105, "Condensate pump 6" in Hall 2, with 1.2 + 35 / 10 = 4.7 mm/s, 41 + 2 = 43 °C and
 * the state "error". The remainders keep the velocity from 1.2 to 5.1 and the temperature from 41
 * to 63.
 */
const pumps = Array.from(
  { length: 24 },
  (_, index): Pump => ({
    id: `P-${100 + index}`,
    name: `${['Feed', 'Cooling', 'Condensate'][index % 3]} pump ${index + 1}`,
    hall: `Hall ${1 + (index % 4)}`,
    velocity: 1.2 + ((index * 7) % 40) / 10,
    temperature: 41 + ((index * 5) % 23),
    state: states[index % states.length] ?? 'success',
  }),
);

/**
 * Stands outside the component, so the table gets the same array at each render. Units are added
 * here, in the cells; the pumps hold bare numbers.
 */
const columnDefinitions: TableProps<Pump>['columnDefinitions'] = [
  { id: 'name', header: 'Asset', isRowHeader: true, cell: (it) => it.name },
  { id: 'hall', header: 'Location', cell: (it) => it.hall },
  { id: 'velocity', header: 'Velocity', cell: (it) => `${it.velocity.toFixed(1)} mm/s` },
  { id: 'temperature', header: 'Temperature', cell: (it) => `${it.temperature} °C` },
  {
    id: 'state',
    header: 'State',
    // The state doubles as the indicator's type, so its values must be ones that StatusIndicator
    // knows.
    cell: (it) => <StatusIndicator type={it.state}>{stateNames[it.state]}</StatusIndicator>,
  },
];

export const appLayoutLabels: AppLayoutProps['ariaLabels'] = {
  navigation: 'Navigation',
  navigationToggle: 'Open navigation',
  navigationClose: 'Close navigation',
  notifications: 'Messages',
  tools: 'Help',
  toolsToggle: 'Open help',
  toolsClose: 'Close help',
  drawers: 'Side panels',
  drawersOverflow: 'More panels',
  drawersOverflowWithBadge: 'More panels, with news',
};

export const splitPanelStrings = {
  openButtonAriaLabel: 'Open details',
  closeButtonAriaLabel: 'Close details',
  resizeHandleAriaLabel: 'Size of the details',
  preferencesTitle: 'Where the details stand',
  preferencesConfirm: 'Confirm',
  preferencesCancel: 'Cancel',
  preferencesPositionLabel: 'Position',
  preferencesPositionDescription: 'In narrow windows they are always at the bottom.',
  preferencesPositionBottom: 'Bottom',
  preferencesPositionSide: 'Side',
};

/**
 * Each place is both the text of a link and the end of its address, so the names must differ from
 * each other.
 */
const places = ['Assets', 'Gateways', 'Sensors', 'Asset classes', 'Users', 'Settings'];

/**
 * The addresses extend the current hash, for example "#app-layout" to "#app-layout/Assets". The
 * gallery finds no page by such a name and would fall back to its index, which is why following a
 * link is prevented. "Assets" is always the active link.
 */
export function SampleNavigation() {
  return (
    <SideNavigation
      header={{ text: 'Plant Augsburg', href: location.hash }}
      activeHref={`${location.hash}/Assets`}
      items={places.map((text) => ({ type: 'link', text, href: `${location.hash}/${text}` }))}
      onFollow={(event) => event.preventDefault()}
    />
  );
}

/**
 * Constant, so the badge on the notes stays even after they have been opened. The ids tell the
 * drawers apart and must be unique.
 */
export const sampleDrawers: DrawerItem[] = [
  {
    id: 'help',
    content: (
      <HelpPanel header={<h2>Assets</h2>}>
        <p>An asset is a machine with the positions at which its sensors measure.</p>
        <h3>States</h3>
        <p>The worst state of its positions is the state of the asset.</p>
      </HelpPanel>
    ),
    trigger: { iconName: 'status-info' },
    ariaLabels: { drawerName: 'Help', triggerButton: 'Open help', closeButton: 'Close help' },
  },
  {
    id: 'notes',
    content: (
      <Drawer header={<h2>Notes</h2>}>
        <Notes />
      </Drawer>
    ),
    trigger: { iconName: 'edit' },
    badge: true,
    resizable: true,
    defaultSize: 360,
    ariaLabels: {
      drawerName: 'Notes',
      triggerButton: 'Open notes, with news',
      closeButton: 'Close notes',
      resizeHandle: 'Size of the notes',
    },
  },
];

/**
 * Keeps the text in its own state, because the drawers are a constant outside any component and
 * cannot hold it. The text is lost when this component is unmounted.
 */
function Notes() {
  const [text, setText] = useState('');
  return (
    <FormField label="For the next shift" stretch>
      <Textarea value={text} rows={8} onChange={({ detail }) => setText(detail.value)} />
    </FormField>
  );
}

/** A whole application in the page frame, as its users would build it. */
export function SampleApplication() {
  // The first pump is selected from the start, while the split panel is still closed; opening it
  // by hand therefore shows a pump at once.
  const [selectedItems, setSelectedItems] = useState<readonly Pump[]>(pumps.slice(0, 1));
  const [hasMessage, setHasMessage] = useState(true);
  const [isDetailOpen, setIsDetailOpen] = useState(false);
  // Undefined if the selection is empty; the split panel then has the header "No asset" and no
  // details.
  const [selected] = selectedItems;
  return (
    <>
      <header id="sample-header" className={styles.header}>
        Kelvaron
      </header>
      <AppLayout
        headerSelector="#sample-header"
        footerSelector="#sample-footer"
        contentType="table"
        ariaLabels={appLayoutLabels}
        navigation={<SampleNavigation />}
        breadcrumbs={
          <BreadcrumbGroup
            ariaLabel="Path"
            items={['Augsburg', 'Assets'].map((text) => ({ text, href: location.hash }))}
          />
        }
        stickyNotifications
        notifications={
          hasMessage && (
            <Flashbar
              items={[
                {
                  type: 'warning',
                  content: 'Two sensors have weak batteries.',
                  dismissible: true,
                  dismissLabel: 'Close',
                  // Nothing sets this back to true, so the message returns only when the
                  // application is mounted anew.
                  onDismiss: () => setHasMessage(false),
                },
              ]}
            />
          )
        }
        contentHeader={
          <Header variant="h1" actions={<Button variant="primary">Add asset</Button>}>
            Assets
          </Header>
        }
        content={
          <Table
            items={pumps}
            columnDefinitions={columnDefinitions}
            trackBy="id"
            selectionType="single"
            selectedItems={selectedItems}
            onSelectionChange={({ detail }) => {
              setSelectedItems(detail.selectedItems);
              // Runs on each change of the selection, so a panel that was closed by hand opens
              // again with the next pump. Closing it leaves the selection as it is.
              setIsDetailOpen(true);
            }}
            ariaLabels={{
              tableLabel: 'Assets',
              selectionGroupLabel: 'Asset',
              itemSelectionLabel: (_, item) => item.name,
            }}
            header={<Header counter={`(${pumps.length})`}>Pumps</Header>}
          />
        }
        drawers={sampleDrawers}
        splitPanelOpen={isDetailOpen}
        onSplitPanelToggle={({ detail }) => setIsDetailOpen(detail.open)}
        splitPanel={
          <SplitPanel header={selected?.name ?? 'No asset'} i18nStrings={splitPanelStrings}>
            {selected && <Details pump={selected} />}
          </SplitPanel>
        }
      />
      <footer id="sample-footer" className={styles.footer}>
        Version 1.0.0
      </footer>
    </>
  );
}

function Details({ pump }: { pump: Pump }) {
  const [comment, setComment] = useState('');
  return (
    <div className={styles.details}>
      <p>
        {pump.id} in {pump.hall}: {pump.velocity.toFixed(1)} mm/s at {pump.temperature} °C.
      </p>
      <FormField label="Comment">
        <Input value={comment} onChange={({ detail }) => setComment(detail.value)} />
      </FormField>
    </div>
  );
}

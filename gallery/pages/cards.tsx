/*
 * Shows machines as cards: selectable ones, a single section, loading, empty, and a full
 * collection with filter and pages. A common set of props describes four machines and how a card
 * looks, and each sample spreads it and overrides what differs. Selection lives in a small owner
 * component per sample, while the full collection takes its filtering and paging from a hook.
 */
import { useState } from 'react';
import { Cards, type CardsProps } from '../../src/kit/collections/cards/Cards.tsx';
import { useCollectionState } from '../../src/kit/collections/collection-state/use-collection-state.ts';
import { Pagination } from '../../src/kit/collections/pagination/Pagination.tsx';
import { TextFilter } from '../../src/kit/collections/text-filter/TextFilter.tsx';
import { LinkCore } from '../../src/kit/foundation/link/LinkCore.tsx';
import { StatusIndicatorCore } from '../../src/kit/foundation/status-indicator/StatusIndicatorCore.tsx';
import { Header } from '../../src/kit/layout/header/Header.tsx';
import { type Machine, machineLabels, makeMachines } from '../machine-samples.tsx';
import styles from './content.module.css';

/**
 * Made once when the module loads, so all samples share the same machine objects.
 */
const machines = makeMachines(60);

/**
 * The base for all samples. It has to be spread first, since later props win: the empty sample
 * replaces `items`, and another one picks the section to show by its id, 'state'.
 */
const few: CardsProps<Machine> = {
  items: machines.slice(0, 4),
  trackBy: 'id',
  ariaLabels: machineLabels,
  cardDefinition: {
    header: (it) => <LinkCore href="#cards">{it.name}</LinkCore>,
    sections: [
      { id: 'site', header: 'Site', content: (it) => it.site },
      { id: 'power', header: 'Power', content: (it) => `${it.power} kW`, width: 50 },
      { id: 'speed', header: 'Speed', content: (it) => `${it.speed} 1/min`, width: 50 },
      {
        id: 'state',
        // This section has no header, unlike the other three, so the indicator has to explain
        // itself by its text and not by colour alone.
        content: (it) => (
          <StatusIndicatorCore type={it.healthy ? 'success' : 'warning'}>
            {it.healthy ? 'Healthy' : 'Warning'}
          </StatusIndicatorCore>
        ),
      },
    ],
  },
};

export function Page() {
  return (
    <main className={styles.page}>
      <SelectableCards
        selectionType="multi"
        entireCardClickable
        header={<Header>Select by a press anywhere</Header>}
      />
      <SelectableCards
        selectionType="single"
        cardsPerRow={[{ cards: 1 }, { minWidth: 300, cards: 2 }]}
      />
      <Cards {...few} visibleSections={['state']} header="Only the state" />
      <Cards {...few} loading loadingText="Loading machines" header={<Header>Loading</Header>} />
      <Cards
        {...few}
        items={[]}
        empty="No machines"
        header={<Header counter="(0)">Empty</Header>}
      />
      <AllCards />
    </main>
  );
}

/**
 * The caller's props may replace anything from the base but not the selection, which is passed
 * after them. Machines that are not healthy cannot be selected.
 */
function SelectableCards(props: Partial<CardsProps<Machine>>) {
  // Starts with the second machine. `slice(1, 2)` gives a list of exactly one, which suits both
  // single and multiple selection, and the machine is among the four on display.
  const [selectedItems, setSelectedItems] = useState<readonly Machine[]>(machines.slice(1, 2));
  return (
    <Cards
      {...few}
      {...props}
      selectedItems={selectedItems}
      isItemDisabled={(it) => !it.healthy}
      onSelectionChange={({ detail }) => setSelectedItems(detail.selectedItems)}
    />
  );
}

/**
 * Pages through all 60 machines, 24 at a time, so unfiltered there are three pages of 24, 24 and
 * 12. The hook supplies the props for cards, filter and pagination, which keeps the three in step.
 */
function AllCards() {
  const { items, filteredItemsCount, collectionProps, filterProps, paginationProps } =
    useCollectionState(machines, {
      filtering: { empty: 'No machines', noMatch: 'No machine matches' },
      pagination: { pageSize: 24 },
    });
  // `items` has to come after the base, or the four machines from there would show instead of the
  // current page. The counter is a fixed text and has to be changed together with the number
  // passed to `makeMachines`.
  return (
    <Cards
      {...few}
      {...collectionProps}
      items={items}
      stickyHeader
      header={<Header counter="(60)">With a header that stays</Header>}
      filter={
        <TextFilter
          {...filterProps}
          filteringAriaLabel="Find a machine"
          countText={`${filteredItemsCount} matches`}
        />
      }
      pagination={<Pagination {...paginationProps} />}
    />
  );
}

/*
 * Shows three phone lists side by side in behavior: a long one with search, a short one whose
 * items expand, and an empty one that is loading. The first two draw on the same gateways and the
 * same menu of actions, but each keeps its own state, so a search in one leaves the other alone.
 */
import { useState } from 'react';
import { StatusIndicator } from '../../src/kit/index.ts';
import { AppButton } from '../../src/widgets/buttons/AppButton.tsx';
import { ActionsMenu } from '../../src/widgets/hash-dialogs/ActionsMenu.tsx';
import { MobileList } from '../../src/widgets/phone-lists/MobileList.tsx';
import { MobileListItem } from '../../src/widgets/phone-lists/MobileListItem.tsx';
import { WidgetPage } from '../WidgetPage.tsx';
import styles from './widgets-phone-lists.module.css';

/**
 * Every seventh name is long, to show how a row copes with it: index 3 gives "Hall 4, the long
 * gallery above the old turbine", and index 10 the next one. The ids count from 0, the names from
 * 1.
 */
const gateways = Array.from({ length: 60 }, (_, index) => ({
  id: `gateway-${index}`,
  name: `Hall ${index + 1}${index % 7 === 3 ? ', the long gallery above the old turbine' : ''}`,
}));

const options = [
  { value: 'edit', label: 'Edit name' },
  { value: 'delete', label: 'Delete gateway' },
];

/**
 * The id of the row goes into its menu, so that the menus of a list differ.
 */
const menu = (id: string) => (
  <ActionsMenu variant="overflow" id={id} ariaLabel="Gateway actions" options={options} />
);

export function Page() {
  return (
    <WidgetPage>
      <div className={styles.phones}>
        <GatewayList />
        <AssetList />
        <MobileList
          titleText="Sites"
          items={[]}
          mapCallback={() => <p />}
          listLoader={{
            // Nothing is ever fetched: the loader stays in its loading state, with no items and no
            // more to come.
            fetchMore: async () => {},
            canFetchMore: false,
            isLoading: true,
            hasMore: false,
            isHighVolume: false,
          }}
          loadingText="Loading sites"
        />
      </div>
    </WidgetPage>
  );
}

function GatewayList() {
  // Both sides are lowercased, so "HALL 6" finds Hall 6 and Hall 60. An empty text is part of
  // every name and keeps the whole list.
  const [searchText, setSearchText] = useState('');
  return (
    <MobileList
      titleText="Gateways"
      items={gateways}
      filterCallback={({ name }) => name.toLowerCase().includes(searchText.toLowerCase())}
      searchText={searchText}
      setSearchText={setSearchText}
      actions={<AppButton variant="primary">Add gateway</AppButton>}
      mapCallback={({ id, name }) => (
        <MobileListItem
          key={id}
          main={name}
          subs={['KLDV-GW1', 'Wi-Fi']}
          status={<StatusIndicator type="success">Online</StatusIndicator>}
          actionsButton={menu(id)}
          onClick={() => {}}
        />
      )}
    />
  );
}

function AssetList() {
  // One id is enough because at most one item is open. A click on the open item clears the id, and
  // a click on another moves it there. The second of the three items starts open.
  const [expanded, setExpanded] = useState<string | undefined>('gateway-1');
  return (
    <MobileList
      titleText="Assets"
      items={gateways.slice(0, 3)}
      couldNotLoadAll
      disallowAssetCreationPopover
      actions={
        <AppButton variant="primary" disabled>
          Add asset
        </AppButton>
      }
      mapCallback={({ id, name }) => (
        <MobileListItem
          key={id}
          main={name}
          subs={id === 'gateway-2' ? ['3 positions'] : []}
          status={<StatusIndicator type="warning">Warning</StatusIndicator>}
          statusPosition="center"
          isExpandable
          expanded={expanded === id}
          expandableSection={<p>Bearing, drive end</p>}
          actionsButton={menu(id)}
          onClick={() => setExpanded(expanded === id ? undefined : id)}
        />
      )}
    />
  );
}

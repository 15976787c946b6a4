/*
 * Puts three sites into the store and shows them as a path and as a table in which one can be
 * selected. The table reads the sites back from the store, while the selection is local state.
 */
import { useState } from 'react';
import { useStoreDispatch, useStoreSelector } from '../../src/core/store/hooks.ts';
import { setLegacySites } from '../../src/core/store/slices/locations.ts';
import { AppButton } from '../../src/widgets/buttons/AppButton.tsx';
import { LocationPath } from '../../src/widgets/locations/LocationPath.tsx';
import { LocationsTable } from '../../src/widgets/locations/LocationsTable.tsx';
import { WidgetPage } from '../WidgetPage.tsx';
import styles from './states.module.css';

const sites = [
  { Path: '/plant', DisplayName: 'Plant' },
  { Path: '/plant/hall', DisplayName: 'Hall 2, north side of the river' },
  { Path: '/plant/lab', DisplayName: 'Laboratory', Restricted: true },
];

export function Page() {
  return (
    <WidgetPage>
      <Locations />
    </WidgetPage>
  );
}

function Locations() {
  const dispatch = useStoreDispatch();
  // The state serves only for its initializer, which does not run again on later renders. It
  // stands before the selector so that the sites are in the store when the first render reads
  // them.
  useState(() => dispatch(setLegacySites({ SiteList: sites })));
  const locations = Object.values(useStoreSelector((state) => state.locations.locationsById));
  // Only the id is kept, and the location is looked up on each render, so the selected row is an
  // object from the current list. Until an id is set the lookup gives undefined and the edit
  // button is disabled.
  const [selectedId, setSelectedId] = useState<string>();
  return (
    <div className={styles.column}>
      <h2>A location and those above it</h2>
      <div>
        <LocationPath locationId="/plant//hall" />
      </div>
      <h2>One can be selected, but not the closed one</h2>
      <LocationsTable
        title="Sites"
        locations={locations}
        selected={locations.find(({ Id }) => Id === selectedId)}
        setSelectedId={setSelectedId}
        isItemDisabled={({ Restricted }) => Restricted === true}
        columnDefinitions={[
          { id: 'name', header: 'Name', cell: ({ DisplayName }) => DisplayName },
          { id: 'id', header: 'ID', cell: ({ Id }) => Id },
        ]}
        searchPlaceholder="Find sites"
        toMatchCountText={(count) => `${count} matches`}
      >
        <AppButton disabled={!selectedId}>Edit name</AppButton>
      </LocationsTable>
    </div>
  );
}

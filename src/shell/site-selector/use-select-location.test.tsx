/*
 * Checks which address and which current location follow from a call of selectLocation, with and
 * without the apiv2 flag. Page renders nothing and merely hands the hook's function and the
 * history out to module variables, so openPage has to finish before a test uses them. The store is
 * shared by the tests, which is why flags and sites are set anew before each.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { renderInApp } from '../../core/context/testing.tsx';
import { saveFeatureFlags } from '../../core/domain/flags.ts';
import type { HashHistory } from '../../core/router/hash-history.ts';
import { useHistory } from '../../core/router/router.tsx';
import { setCurrentLocationId, setLegacySites } from '../../core/store/slices/locations.ts';
import { getStore } from '../../core/store/store.ts';
import { initTranslations } from '../../i18n/translations.ts';
import { useSelectLocation } from './use-select-location.ts';

initTranslations();

const store = await getStore();
const currentId = () => store.getState().locations.currentLocationId;

let history: HashHistory;
let selectLocation: (locationId: string) => void;

function Page() {
  history = useHistory();
  ({ selectLocation } = useSelectLocation());
  return null;
}

/**
 * Location and address are set before rendering, so that the page starts out with both; pushState
 * fires no event that would announce the address later.
 */
async function openPage(path: string, locationId: string) {
  store.dispatch(setCurrentLocationId({ locationId }));
  window.history.pushState(null, '', `#${path}`);
  await renderInApp(<Page />);
}

beforeEach(() => {
  saveFeatureFlags({});
  store.dispatch(
    setLegacySites({
      SiteList: [
        { Path: '/plant', DisplayName: 'Plant' },
        { Path: '/plant/a', DisplayName: 'Hall A' },
        { Path: '/plant/b', DisplayName: 'Hall B' },
        { Path: '/plant/lab', DisplayName: 'Laboratory', Restricted: true },
      ],
    }),
  );
});

// Ids mark the last level with a double slash: /plant//b has the path /plant/b. The dialog's hash
// is dropped, the sites page exists for the top only and so becomes the asset list, and an address
// without a route ends at /.
test.each([
  ['/plant/a/@gateways', '/plant//b', '/plant/b/@gateways'],
  ['/plant/a/@settings', '//plant', '/plant/@settings'],
  ['/plant/a/@users#addUser', '/plant//b', '/plant/b/@users'],
  ['/plant/@sites', '/plant//b', '/plant/b/@assets'],
  ['/plant/a/@assets/pump/@details', '/plant//b', '/plant/b/@assets'],
  ['/plant/a/@assets/pump/motor/@details', '/plant//b', '/plant/b/@assets'],
  ['/nowhere', '/plant//b', '/'],
])('from %s to the location %s it goes to %s', async (from, to, path) => {
  await openPage(from, '/plant//a');
  selectLocation(to);
  expect(history.location).toEqual({ pathname: path, search: '', hash: '' });
  expect(currentId()).toBe(to);
});

test.each(['/plant//lab', '/plant//gone'])('%s cannot be chosen', async (id) => {
  await openPage('/plant/a/@users', '/plant//a');
  selectLocation(id);
  expect(history.location.pathname).toBe('/plant/a/@users');
  expect(currentId()).toBe('/plant//a');
});

test('a page that holds the user back also keeps him at its location', async () => {
  await openPage('/plant/a/@settings', '/plant//a');
  const mayLeave = vi.fn(() => false);
  history.block(mayLeave);
  selectLocation('/plant//b');
  expect(mayLeave).toHaveBeenCalledOnce();
  expect(currentId()).toBe('/plant//a');
});

// /legal has no location in its address: nothing is pushed, yet the current location changes. An
// address with /@ spells out the site and is still handled by its route.
test.each([
  ['/gateways?location-id=%2Fplant%2F%2Fa', '/gateways?location-id=%2Fplant%2F%2Fb'],
  ['/assets/%2Fplant%2Fa%2F%40asset%2F%2Fpump', '/assets?location-id=%2Fplant%2F%2Fb'],
  ['/legal', '/legal'],
  ['/plant/a/@settings', '/plant/b/@settings'],
])('with ids in routes it goes from %s to %s', async (from, path) => {
  saveFeatureFlags({ apiv2: '1' });
  await openPage(from, '/plant//a');
  selectLocation('/plant//b');
  expect(history.location.pathname + history.location.search).toBe(path);
  expect(currentId()).toBe('/plant//b');
});

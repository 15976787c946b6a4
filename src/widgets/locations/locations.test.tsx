/*
 * Runs the location widgets and hooks against the app's store, which is filled through its own
 * actions. The tests share that one store, so the sites are set anew before each of them, and a
 * test that needs other sites replaces them itself before it renders.
 */
import { beforeEach, expect, test } from 'vitest';
import { renderInApp } from '../../core/context/testing.tsx';
import type { AccessLevel } from '../../core/domain/people.ts';
import type { Site } from '../../core/domain/sites.ts';
import { setAccessRights } from '../../core/store/slices/access-rights.ts';
import { setCurrentLocationId, setLegacySites } from '../../core/store/slices/locations.ts';
import { setProject } from '../../core/store/slices/project.ts';
import { getStore } from '../../core/store/store.ts';
import { initTranslations } from '../../i18n/translations.ts';
import { canAccessPositionSite } from './can-access-position-site.ts';
import { LocationPath } from './LocationPath.tsx';
import { useSiteAccess } from './use-site-access.ts';

initTranslations();
const store = await getStore();

/**
 * Sites are given by path, but looked up by an id with a double slash below the root:
 * `/plant/hall` becomes `/plant//hall`.
 */
const plant = { Path: '/plant', DisplayName: 'Plant' };
const hall = { Path: '/plant/hall', DisplayName: 'Hall' };
const lab = { Path: '/plant/lab', DisplayName: 'Laboratory', Restricted: true };

beforeEach(() => {
  store.dispatch(setProject({ Name: 'p', DisplayName: 'Plant', RootSitePath: '/plant' }));
  store.dispatch(setLegacySites({ SiteList: [plant, hall, lab] }));
});

test.each([
  ['/plant//hall', 'Plant > Hall'],
  ['/plant//gone', ''],
])('the path of %s reads "%s"', async (locationId, path) => {
  const { container } = await renderInApp(<LocationPath locationId={locationId} divider=">" />);
  expect(container.textContent).toBe(path);
});

// The three cases are an open site, a restricted one and one that the store does not know.
test.each([
  ['/plant/hall/@asset/pump/motor', true],
  ['/plant/lab/@asset/pump/motor', false],
  ['/plant/gone/@asset/pump/motor', false],
])('the site of the position %s is open to the user: %s', (positionId, isOpen) => {
  expect(canAccessPositionSite(positionId, store.getState().locations.locationsById)).toBe(isOpen);
});

/**
 * Hooks need a component to run in. This one prints the values in the order in which the hook
 * returns them: root site open, sites manageable, several sites open.
 */
function SiteAccess() {
  return JSON.stringify(Object.values(useSiteAccess()));
}

// In the last case the plant and the laboratory are restricted, which leaves the hall as the one
// open site: 1 > 1 is false, and so is access to the root.
test.each<[string, Site[], AccessLevel, boolean[]]>([
  ['manages the project', [plant, hall], 'WRITE', [true, true, true]],
  ['may only read', [plant, hall], 'READ', [true, false, true]],
  ['has but one site', [{ ...plant, Restricted: true }, hall, lab], 'READ', [false, false, false]],
])('how far a user may go who %s', async (_, SiteList, right, expected) => {
  store.dispatch(setLegacySites({ SiteList }));
  store.dispatch(setCurrentLocationId({ locationId: '/plant//hall' }));
  store.dispatch(setAccessRights({ currentSitePath: '/plant', accessRights: { SITE: right } }));
  const { container } = await renderInApp(<SiteAccess />);
  expect(container).toHaveTextContent(JSON.stringify(expected));
});

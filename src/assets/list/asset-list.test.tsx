/*
 * Runs the asset pages at phone size against a test service and its store. Before each test the
 * plant is filled with two assets, one with a single position and one with two; tests that need
 * other data enter the plant anew before they open the page. Several hold back an answer or change
 * the store while the page is open, to see what the list shows in between and afterwards.
 */
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { toAssetItem } from '../../core/domain/assets.ts';
import { toLocationId } from '../../core/domain/ids.ts';
import { createTestService, type TestAnswer } from '../../core/service/testing.ts';
import { deleteAsset } from '../../core/store/slices/asset-lists.ts';
import {
  removeLegacySite,
  setCurrentLocationId,
  updateLegacySite,
} from '../../core/store/slices/locations.ts';
import { setGettingStartedState } from '../../core/store/slices/user-settings.ts';
import { expectAccessible } from '../../kit/testing.ts';
import type { HashDialogs } from '../../widgets/hash-dialogs/registered-dialogs.tsx';
import { button, message, plant, renderPage } from '../../widgets/testing.tsx';
import { AssetPages, enterAssetPlant, makeAsset } from '../testing.tsx';

const service = await createTestService();
const { store, sentTo } = service;

/**
 * Data and store have to be set up before this is called, as the page starts loading when it is
 * rendered.
 */
const open = (address = '/plant/a/@assets', dialogs: HashDialogs = {}) =>
  renderPage(<AssetPages />, { address, device: 'phone', dialogs });
const search = page.getByRole('searchbox').first();

/**
 * One position only, so its row leads straight to the page.
 */
const mill = [makeAsset('/mill'), makeAsset('/mill/rotor', { State: 'ALARM' })];
/**
 * Two positions make this the row that expands. The healthy one is put first on purpose of order:
 * the list has to show the warning before it.
 */
const pump = [
  makeAsset('/pump'),
  makeAsset('/pump/motor', { State: 'HEALTHY' }),
  makeAsset('/pump/shaft', { State: 'WARNING' }),
];

beforeEach(() => {
  enterAssetPlant(service, { assets: [...pump, ...mill] });
  store.dispatch(setGettingStartedState('SHOW'));
});

test('an asset opens to show its positions, or its page when there is just one', async () => {
  const { container } = await open();
  // Only the pump can be expanded, so this finds a single button. A second one would make the
  // click fail as ambiguous.
  const caret = page.getByRole('button', { name: 'Expand' });
  await expect.element(caret).toBeVisible();
  await expectAccessible(container);
  await caret.click();
  await expect.element(button('View "pump"')).toBeVisible();
  const positions = page.getByRole('button', { name: /motor|shaft/ });
  expect(positions.elements().map((it) => it.textContent)).toEqual([
    'shaftWarning',
    'motorHealthy',
  ]);

  // The mill has just the rotor, so the same tap changes the address instead of unfolding
  // anything.
  await page.getByRole('button', { name: /^mill/ }).click();
  await expect.poll(() => location.hash).toBe('#/plant/a/@assets/mill/@details');
});

test('only an answer tells that there are no assets', async () => {
  // Does nothing until the request arrives and puts the real function in its place.
  let answerLate = () => {};
  const holdList = () =>
    new Promise<TestAnswer>((resolve) => {
      answerLate = () => resolve({ body: { AssetList: [] } });
    });
  enterAssetPlant(service, { assets: [], answers: { ListAssets: holdList } });
  await open();
  // Waits until the request is under way. Before that the missing message would prove nothing, and
  // `answerLate` would have no effect.
  await expect.poll(() => sentTo('ListAssets')).toHaveLength(1);
  await expect.element(message('No assets')).not.toBeInTheDocument();
  answerLate();
  await expect.element(message('No assets')).toBeVisible();
});

test('the search narrows the list', async () => {
  await open();
  // Counts the pump and the mill but not their three positions. Waiting for it makes sure that the
  // list is loaded before the search.
  await expect.element(page.getByText('(2)')).toBeVisible();
  // Capitals, to show that case doesn't matter: "pump" matches and "mill" doesn't, hence 1 of 2.
  await search.fill('UMP');
  await expect.element(page.getByText('(1/2)')).toBeVisible();
  await expect.element(page.getByRole('button', { name: /^mill/ })).not.toBeInTheDocument();
});

test('the list holds the machines of every level below', async () => {
  // Two levels below the open location `/plant/a`. With the mill that makes the 2 expected in the
  // title.
  const SitePath = '/plant/a/line/cell';
  enterAssetPlant(service, { assets: [...mill, makeAsset('/robot', { SitePath })] });
  await open();
  await expect.element(page.getByRole('button', { name: /^robot/ })).toBeVisible();
  await expect.element(page.getByText('(2)')).toBeVisible();
});

test('who may change nothing sees no button for it', async () => {
  enterAssetPlant(service, { assets: mill, right: 'READ' });
  await open();
  // Has to come first: on a page that is still empty the checks for missing buttons would pass
  // without proving anything.
  await expect.element(page.getByRole('button', { name: /^mill/ })).toBeVisible();
  await expect.element(button('Add asset')).not.toBeInTheDocument();
  await expect.element(button('Asset actions')).not.toBeInTheDocument();
});

test('the guide is told that its step is done, until the user has read it', async () => {
  const saw = toAssetItem(makeAsset('/saw'));
  // Replaces the state set before each test, so that the guide is at this step when the asset is
  // added.
  store.dispatch(setGettingStartedState('EXECUTE_STEP2'));
  // The hash opens the dialog, for which a plain button stands in. It reports the saw as created
  // without sending anything.
  await open('/plant/a/@assets#addAsset', {
    addAsset: ({ onSuccess }) => (
      <button type="button" onClick={() => onSuccess?.(saw)}>
        Create
      </button>
    ),
  });
  await button('Create').click();
  await expect.element(message(/Asset "saw" added/)).toBeVisible();
});

test('a list that is cut short says so, until another location has it all', async () => {
  // Nine machines and the pump make ten assets, the number expected at the end. The pump's
  // positions don't count.
  const assets = Array.from({ length: 9 }, (_, index) => makeAsset(`/m${index}`));
  enterAssetPlant(service, { assets: [...assets, ...pump], sitePath: plant.Path, pageSize: 1 });
  // With one asset to a page the list ends early here, and the plus in the title says that there
  // are more than the 7 shown.
  await open('/plant/@assets');
  await expect.element(page.getByText('(7+)')).toBeVisible();
  await expect.element(message(/does not currently display results for all/)).toBeVisible();
  // Nobody has looked at the sensors of these.
  await expect.element(page.getByText('No sensor')).not.toBeInTheDocument();
  // The plant itself is asked without its levels below, one asset at a time.
  expect(sentTo('ListAssets')).toContainEqual({
    SitePath: '/plant',
    Recursive: false,
    MaxResults: 1,
  });

  // Changes the location in the store while the page stays open, so the notice must go without a
  // new rendering from outside.
  store.dispatch(setCurrentLocationId({ locationId: toLocationId('/plant/a') }));
  await expect.element(page.getByText('(10)')).toBeVisible();
  await expect.element(message(/does not currently display/)).not.toBeInTheDocument();
});

test('with a site that was deleted, its machines leave a list that is cut short, too', async () => {
  const site = { Path: '/plant/b', DisplayName: 'Hall B' };
  const others = Array.from({ length: 9 }, (_, index) => makeAsset(`/m${index}`));
  // The saw stands first so that it is among the rows that get loaded although the list is cut
  // short.
  const assets = [makeAsset('/saw', { SitePath: site.Path }), ...others];
  enterAssetPlant(service, { assets, sitePath: plant.Path, pageSize: 1 });
  store.dispatch(updateLegacySite({ site }));
  await open('/plant/@assets');
  const saw = page.getByRole('button', { name: /^saw/ });
  await expect.element(saw).toBeVisible();
  // Only the store learns of the deletion; the service's data still holds the saw. It has to leave
  // the list all the same.
  store.dispatch(removeLegacySite({ site }));
  await expect.element(saw).not.toBeInTheDocument();
});

test('what the user deletes while the list is loading does not come back with it', async () => {
  const assets = [...mill, ...pump];
  // A copy, taken before the mill is removed below, so this answer still names it.
  const listBefore = { body: { AssetList: [...assets] } };
  const held: ((answer: TestAnswer) => void)[] = [];
  // Holds the first request only. From the second on `held` has an entry, and the function returns
  // undefined.
  const holdFirst = () =>
    held.length === 0 ? new Promise<TestAnswer>((answer) => held.push(answer)) : undefined;
  enterAssetPlant(service, { assets, answers: { ListAssets: holdFirst } });
  await open();
  await expect.poll(() => held).toHaveLength(1);
  // Takes the mill and its rotor out of the very array given to the plant, as a deletion on the
  // service would.
  assets.splice(0, 2);
  store.dispatch(deleteAsset({ asset: makeAsset('/mill') }));
  // Released after the deletion, this older answer still lists the mill. Only the pump may be
  // left, hence the 1.
  held[0]?.(listBefore);
  await expect.element(page.getByText('(1)')).toBeVisible();
  await expect.element(page.getByRole('button', { name: /^mill/ })).not.toBeInTheDocument();
});

/*
 * Runs the asset pages in a real browser against a test service and checks the navigation through
 * roles, focus, scrolling and the address. Before each test a small plant is set up, whose records
 * and answers the tests change to play other cases. Service and store are shared by all tests, so
 * whatever a test needs beyond the plant it puts there itself. The address is mostly polled, since
 * pages open some time after the key or click.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import type { Asset } from '../../core/domain/assets.ts';
import { saveFeatureFlags } from '../../core/domain/flags.ts';
import { createTestService, type TestAnswer } from '../../core/service/testing.ts';
import { setAssets } from '../../core/store/slices/asset-lists.ts';
import { expectAccessible } from '../../kit/testing.ts';
import { button, renderPage } from '../../widgets/testing.tsx';
import { AssetPages, enterAssetPlant, makeAsset } from '../testing.tsx';

const service = await createTestService();
const { store, sentTo } = service;

const list = '/plant/a/@assets';
const pageOf = (path: string) => `#${list}${path}/@details`;
const open = (address = list) => renderPage(<AssetPages />, { address });

const panel = page.getByRole('navigation', { name: 'Assets' });
/**
 * Matches only the beginning of the label, because the state follows the name, as in "Asset mill
 * Alarm". A name that begins another one matches both: 'pump' would also find pump100.
 */
const row = (name: string) => panel.getByRole('group', { name: new RegExp(`^Asset ${name}`) });
const search = page.getByRole('searchbox', { name: 'Find assets by name' });
const expectPage = (path: string) => expect.poll(() => location.hash).toBe(pageOf(path));

/**
 * The service gets this very array. Tests therefore change it in place with push, splice or
 * length; assigning a new array later would not reach the service.
 */
let assets: Asset[];
/** In place of the lists of the plant. */
let listAnswer: (() => TestAnswer) | undefined;
/** In place of a single record. */
let recordAnswer: (() => Promise<TestAnswer>) | undefined;

beforeEach(() => {
  // Four assets, two of them with one position each. The mill's position is in alarm, which puts
  // the mill first in the tree; then come Lüfter, pump and saw.
  assets = [
    makeAsset('/fan', { DisplayName: 'Lüfter' }),
    makeAsset('/fan/a', { State: 'HEALTHY' }),
    makeAsset('/mill', { AssetPositionCount: 1 }),
    makeAsset('/mill/b', { State: 'ALARM', DisplayName: 'Rotor' }),
    makeAsset('/pump'),
    makeAsset('/saw'),
  ];
  listAnswer = undefined;
  recordAnswer = undefined;
  // The variables are read at each request, so a test can change an answer while the page is open.
  // When they are undefined, the plant's own records are served.
  const answers = { ListAssets: () => listAnswer?.(), GetAsset: () => recordAnswer?.() };
  enterAssetPlant(service, { assets, answers });
});

test('the machine in alarm opens by itself, and Back does not lead to the list again', async () => {
  const { container } = await open();
  const { length } = history;
  await expectPage('/mill');
  // An unchanged length shows that the address of the list was replaced and not followed by a new
  // entry; otherwise Back would return to the list, which would open the mill again.
  expect(history.length).toBe(length);
  await expect.element(page.getByRole('heading', { name: 'mill' })).toBeVisible();
  // Counts the assets only, not the two positions.
  await expect.element(panel.getByText('(4)')).toBeVisible();
  await expectAccessible(container);
});

test('a dialog that was opened by its address stays open over the first asset', async () => {
  await open(`${list}#addAsset`);
  // The second hash names the dialog and has to survive the change of the path before it.
  await expect.poll(() => location.hash).toBe(`${pageOf('/mill')}#addAsset`);
});

test('the arrow keys move the mark at once, and the page follows where they stop', async () => {
  await open();
  await expect.element(row('mill')).toHaveFocus();
  // Three presses lead from the mill over Lüfter and pump to the saw. The fourth finds no further
  // row and must leave the mark where it is.
  await userEvent.keyboard('{ArrowDown}{ArrowDown}{ArrowDown}{ArrowDown}');
  await expect.element(row('saw')).toHaveFocus();
  // Checked without polling: the focus has already moved while the page is still the old one.
  expect(location.hash).toBe(pageOf('/mill'));
  await expectPage('/saw');
  // One request for the mill and one for the saw. The rows passed on the way must not be fetched.
  expect(sentTo('GetAsset')).toHaveLength(2);
});

test('however late the service answers, the keys go on from the row that they have reached', async () => {
  await open();
  await expect.element(row('mill')).toHaveFocus();
  // A promise that never settles stands for a service that is too slow. The heading must then come
  // from what the list already knows.
  recordAnswer = () => new Promise(() => {});
  // Records each move of the focus within the panel, so that a short jump back to an earlier row
  // would show up even if the focus ended in the right place.
  const focused: unknown[] = [];
  panel.element().addEventListener('focusin', ({ target }) => focused.push(target));
  await userEvent.keyboard('{ArrowDown}');
  await expectPage('/fan');
  await expect.element(page.getByRole('heading', { name: 'Lüfter' })).toBeVisible();
  await userEvent.keyboard('{ArrowDown}');
  await expectPage('/pump');
  expect(focused).toEqual([row('Lüfter').element(), row('pump').element()]);
});

// The last column is the first button after the title: an asset's header begins with adding a
// position, a position's header with its actions.
test.each([
  ['/mill', 'mill', 'Add position'],
  ['/mill/b', 'Rotor', 'Actions'],
])(
  'from %s in the tree one key leads past all other rows to its page',
  async (path, title, next) => {
    await open(`${list}${path}/@details`);
    await expect.element(page.getByRole('heading', { name: title })).toBeVisible();
    const skip = panel.getByRole('link', { name: 'Skip: Assets' });
    skip.element().focus();
    await userEvent.keyboard('{Enter}');
    // The link moves the focus to the heading itself, so that the next Tab goes on from there and
    // not from the tree.
    await expect.element(page.getByRole('heading', { name: title })).toHaveFocus();
    await userEvent.tab();
    await expect.element(button(next)).toHaveFocus();
  },
);

test('hiding the tree leaves the focus on what shows it again', async () => {
  await open();
  await expectPage('/mill');
  // Focused and pressed by keyboard, since the point is where the focus goes once this button has
  // disappeared.
  button('Hide').element().focus();
  await userEvent.keyboard('{Enter}');
  await expect.element(button('Assets')).toHaveFocus();
});

test('who clicks elsewhere right after an arrow key stays there', async () => {
  await open();
  await expect.element(row('mill')).toHaveFocus();
  await userEvent.keyboard('{ArrowDown}');
  await row('pump').getByRole('link').click();
  await expectPage('/pump');
  // Gives the page that the arrow key had announced time to open after all. Without the wait the
  // check would pass before a late change could happen.
  await new Promise((resolve) => setTimeout(resolve, 600));
  expect(location.hash).toBe(pageOf('/pump'));
});

test('the search finds names however they are typed, and keeps the focus', async () => {
  await open();
  await expectPage('/mill');
  // Upper case, with the umlaut typed as a U and a combining mark. It is found only if the search
  // evens out both case and Unicode form.
  await search.fill('LU\u0308F');
  // One find out of four assets.
  await expect.element(panel.getByText('(1/4)')).toBeVisible();
  await expect.element(row('Lüfter')).toBeVisible();
  await expect.element(row('mill')).not.toBeInTheDocument();
  await search.fill('m');
  await expect.element(row('mill')).toBeVisible();
  await expect.element(search).toHaveFocus();
  await search.fill('nothing');
  await expect.element(panel.getByText('No matches')).toBeVisible();
  await search.fill('');
  // The search field still has the focus after being cleared, and the button for adding stands
  // directly before it in the tab order.
  await userEvent.tab({ shift: true });
  await expect.element(button('Add asset')).toHaveFocus();
});

test('a search shows its first finds, however far down the list one was', async () => {
  // Makes pump100 to pump198, enough rows to push the last one far below the first screen.
  assets.push(...Array.from({ length: 99 }, (_, index) => makeAsset(`/pump${index + 100}`)));
  await open(`${list}/pump198/@details`);
  await expect.element(row('pump198')).toBeInViewport();
  // Finds all 99 new pumps but not the plain "pump". The list stays long, so pump100 is in view
  // only if the list went back to its top.
  await search.fill('pump1');
  await expect.element(row('pump100')).toBeInViewport();
});

test('what was opened from a search shows in the whole list after it', async () => {
  assets.push(...Array.from({ length: 60 }, (_, index) => makeAsset(`/x${index}`)));
  await open();
  await search.fill('x59');
  await row('x59').getByRole('link').click();
  await expectPage('/x59');
  // The row was opened while the list held a single find. With the whole list back, 4 + 60 = 64
  // assets, it has to start at the open asset.
  await search.fill('');
  await expect.element(panel.getByText('(64)')).toBeVisible();
  await expect.element(row('x59')).toBeInViewport();
});

test('the open position shows in the tree, and closing its asset over it leads to the asset', async () => {
  await open(`${list}/mill/b/@details`);
  const position = panel.getByRole('button', { name: /Rotor/ });
  await expect.element(position).toHaveAttribute('aria-current', 'page');
  // The collapsed row would hide the page that is open, so the user is taken to the asset above
  // it.
  await row('mill').getByRole('button', { name: 'Collapse' }).click();
  await expect.element(position).not.toBeInTheDocument();
  await expectPage('/mill');
  // Another one closes without leading anywhere.
  await row('Lüfter').getByRole('button', { name: 'Expand' }).click();
  await row('Lüfter').getByRole('button', { name: 'Collapse' }).click();
  expect(location.hash).toBe(pageOf('/mill'));
});

test('an open position shows in the list, however many its machine has', async () => {
  // Makes p100 to p159, so that the rows of one single asset overflow the panel.
  const names = Array.from({ length: 60 }, (_, index) => `/mill/p${100 + index}`);
  assets.push(...names.map((path) => makeAsset(path)));
  await open(`${list}/mill/p155/@details`);
  const position = (name: string) => panel.getByRole('button', { name });
  await expect.element(position('p155')).toBeInViewport();
  // One target lies far above p155 and the other below p101, so the list has to scroll in both
  // directions. Each is first checked to be out of view, or the scrolling would prove nothing.
  for (const name of ['p101', 'p130']) {
    await expect.element(position(name)).not.toBeInViewport();
    location.hash = pageOf(`/mill/${name}`);
    await expect.element(position(name)).toBeInViewport();
  }
  await expect.element(panel.getByText('mill', { exact: true })).not.toBeInViewport();
  // Closing the position by the address alone must bring the asset's own name back, which had been
  // scrolled away.
  location.hash = pageOf('/mill');
  await expect.element(panel.getByText('mill', { exact: true })).toBeInViewport();
});

test('a position that opens from elsewhere shows below the name of its machine', async () => {
  assets.push(...Array.from({ length: 40 }, (_, index) => makeAsset(`/x${index}`)));
  await open(`${list}/x39/@details`);
  await expect.element(row('x39')).toBeInViewport();
  await expect.element(row('mill')).not.toBeInViewport();
  // Changes the asset and the position at once. The list has to move to the mill, and not so far
  // that only the position is seen.
  location.hash = pageOf('/mill/b');
  await expect.element(panel.getByRole('button', { name: /Rotor/ })).toBeInViewport();
  await expect.element(panel.getByText('mill', { exact: true })).toBeInViewport();
});

test('a list that could not be loaded is not called empty', async () => {
  listAnswer = () => ({ status: 500 });
  await open();
  const retry = button('Try again');
  await expect.element(retry).toBeVisible();
  await expect.element(page.getByText(/no assets/i)).not.toBeInTheDocument();
  // Ends the failure before the retry, so the same page recovers without being loaded again.
  listAnswer = undefined;
  await retry.click();
  await expectPage('/mill');
});

test('what is known of one hall never passes for the whole plant', async () => {
  // Puts the list of one hall into the store before the whole plant is opened, whose own list then
  // fails to load.
  store.dispatch(setAssets({ SitePath: '/plant/a', AssetList: assets }));
  enterAssetPlant(service, {
    assets,
    sitePath: '/plant',
    answers: { ListAssets: () => listAnswer?.() },
  });
  listAnswer = () => ({ status: 500 });
  await open('/plant/@assets');
  await expect.element(button('Try again')).toBeVisible();
  await expect.element(row('mill')).not.toBeInTheDocument();
  // With no list to choose from, no first asset may open either.
  expect(location.hash).toBe('#/plant/@assets');
});

test('a location without assets says how to add one, to those who may', async () => {
  // Emptied in place, so that the service sees it too.
  assets.length = 0;
  await open();
  await expect.element(panel.getByText('No assets')).toBeVisible();
  await expect.element(page.getByText(/You can add assets/)).toBeVisible();
  // One button stands above the search, the other within the empty state.
  expect(button('Add asset').elements()).toHaveLength(2);
});

test('viewers find nothing to add or change', async () => {
  // Sets up the plant once more over the one from beforeEach, now with the right to read only.
  enterAssetPlant(service, { assets, right: 'READ' });
  await open();
  await expect.element(page.getByRole('heading', { name: 'mill' })).toBeVisible();
  await expect.element(button('Add asset')).not.toBeInTheDocument();
  await expect.element(button('Actions')).not.toBeInTheDocument();
});

test('where a list was cut short, nobody says that there is no sensor', async () => {
  // With pages of one record, loading stops before all are there, which the plus sign in the count
  // tells. A sensor missing from such a list may just not have arrived.
  const more = Array.from({ length: 9 }, (_, index) => makeAsset(`/m${index}`));
  enterAssetPlant(service, { assets: [...more, ...assets], sitePath: '/plant', pageSize: 1 });
  await open('/plant/@assets');
  await expect.element(panel.getByText('(7+)')).toBeVisible();
  await expect.element(panel.getByText('No sensor')).not.toBeInTheDocument();
});

test('a reworked list loads positions when their asset is opened, again after a failure', async () => {
  // With this flag a row can be expanded because of the position count of its asset, before any
  // position is loaded. The mill has a count of 1 and gets the button; the pump has none.
  saveFeatureFlags({ listAssetsRework: '1' });
  const AssetList = [makeAsset('/mill', { AssetPositionCount: 1 }), makeAsset('/pump')];
  store.dispatch(setAssets({ SitePath: '/plant/a', AssetList }));
  await open(`${list}/pump/@details?listAssetsRework=1`);
  const expand = row('mill').getByRole('button', { name: 'Expand' });
  await expect.element(row('pump')).toBeVisible();
  await expect.element(row('pump').getByRole('button')).not.toBeInTheDocument();

  listAnswer = () => ({ status: 500 });
  await expand.click();
  // The failed row folds up again, so the same button is there for a second try.
  await expect.element(expand).toBeVisible();
  listAnswer = undefined;
  await expand.click();
  await expect.element(panel.getByRole('button', { name: /Rotor/ })).toBeVisible();
});

test('an open row of a reworked list and its asset follow what others do', async () => {
  saveFeatureFlags({ listAssetsRework: '1' });
  const mill = makeAsset('/mill', { AssetPositionCount: 1, State: 'ALARM' });
  // Replaces the mill and its position, at indexes 2 and 3, in the service; the store gets only
  // the assets, without positions.
  assets.splice(2, 2, mill, makeAsset('/mill/b', { State: 'ALARM' }));
  store.dispatch(setAssets({ SitePath: '/plant/a', AssetList: [mill, makeAsset('/pump')] }));
  await open(`${list}/pump/@details?listAssetsRework=1`);
  await row('mill Alarm').getByRole('button', { name: 'Expand' }).click();
  await expect.element(panel.getByRole('button', { name: /b Alarm/ })).toBeVisible();

  const changed = { State: 'NEEDS_MAINTENANCE' } as const;
  // Changed in the service alone: position b gives way to c, and the mill gets another state. The
  // page can learn of it only by asking again.
  assets.splice(2, 2, { ...mill, ...changed }, makeAsset('/mill/c', changed));
  // Plays a user who leaves the tab and comes back. The event alone carries no state, so the
  // property is faked to match it each time.
  for (const visibility of ['hidden', 'visible'] as const) {
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(visibility);
    document.dispatchEvent(new Event('visibilitychange'));
    // Lets the page react to being hidden before it is shown again.
    await new Promise(requestAnimationFrame);
  }
  await expect.element(panel.getByRole('button', { name: /c Maintenance/ })).toBeVisible();
  await expect.element(row('mill Maintenance')).toBeVisible();
});

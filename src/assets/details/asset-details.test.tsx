/*
 * Runs the asset pages in a browser against a test service, at the address of one pump. Before
 * each test the plant is filled with the pump and three positions; tests that need other data or
 * rights fill it again before they open the page. They cover order, selection, classes, empty
 * states, and what happens when the right to write is lost.
 */
import { beforeEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import type { Asset } from '../../core/domain/assets.ts';
import { saveFeatureFlags } from '../../core/domain/flags.ts';
import { createTestService } from '../../core/service/testing.ts';
import { setAccessRights } from '../../core/store/slices/access-rights.ts';
import { setBulkUserSettings } from '../../core/store/slices/user-settings.ts';
import { expectAccessible } from '../../kit/testing.ts';
import { button, type Device, devices, message, renderPage } from '../../widgets/testing.tsx';
import { AssetPages, enterAssetPlant, makeAsset } from '../testing.tsx';

const service = await createTestService();
const { store } = service;

/**
 * Opens the details of the pump, on the desktop unless told otherwise. The data has to be in place
 * before.
 */
const open = (device: Device = 'desktop') =>
  renderPage(<AssetPages />, { address: '/plant/a/@assets/pump/@details', device });

const pump = makeAsset('/pump');
/**
 * Chosen to differ in state, class and type: a is healthy, b is in alarm and has a custom class, c
 * is given no state.
 */
const positions = [
  makeAsset('/pump/a', { State: 'HEALTHY', IsoClass: 'CLASS2', Type: 'MOTOR' }),
  makeAsset('/pump/b', { State: 'ALARM', IsoClass: 'CUSTOM', AssetClassId: 'c1', Type: 'FAN' }),
  makeAsset('/pump/c', { IsoClass: 'CLASS1' }),
];
/**
 * The id matches that of position b, so its class can be looked up. The thresholds are stored in
 * metres per second.
 */
const AssetClassList = [
  {
    AssetClassId: 'c1',
    AssetClassName: 'Small fans',
    AssetClassDescription: 'On light frames',
    AssetClassThresholds: { WarningThreshold: 0.0028, AlarmThreshold: 0.0071 },
  },
];

/**
 * Leaving out the right keeps the default of the plant, with which the tests can write; READ makes
 * a viewer.
 */
function enter(assets: Asset[], right?: 'READ') {
  const answers = { 'asset-class': () => ({ body: { AssetClassList } }) };
  // A position a page: all of them count.
  enterAssetPlant(service, { assets, right, pageSize: 1, answers });
}

/**
 * Reads the page anew at each call, so that poll can repeat it until the order is right.
 */
const shownNames = () =>
  page
    .getByRole('rowheader')
    .elements()
    .map((it) => it.textContent);

beforeEach(() => {
  enter([pump, ...positions]);
  // The unit is fixed because the thresholds are expected in mm/s or inch/s.
  store.dispatch(setBulkUserSettings({ lengthUnit: 'mm' }));
});

test('the table begins with the worst position; by status, that comes first when turned round', async () => {
  const { container } = await open();
  // Nothing was clicked yet, so this is the order in which the page hands the positions over.
  await expect.poll(shownNames).toEqual(['b', 'a', 'c']);
  await expectAccessible(container);
  const status = page.getByRole('button', { name: /^Status/ });
  await status.click();
  // The first click sorts the best first, which puts the alarm of b last; the second turns that
  // round.
  await expect.poll(shownNames).toEqual(['c', 'a', 'b']);
  await status.click();
  await expect.poll(shownNames).toEqual(['b', 'a', 'c']);
});

test('a selected position can be changed, its class only while it is well', async () => {
  await open();
  // On the desktop the asset has a button of the same name further up, so the last one is that of
  // the table.
  const actions = page.getByRole('button', { name: 'Actions' }).last();
  await expect.element(actions).toBeDisabled();
  await page.getByRole('radio', { name: 'Select b', exact: true }).click();
  await expect.element(page.getByText('(1/3)')).toBeVisible();
  await actions.click();
  await page.getByRole('menuitem', { name: 'Edit class' }).click();
  // Position b is in alarm, so the same menu item leads to the dialog for unhealthy positions.
  await expect.poll(() => location.hash).toMatch(/#editPositionIsoClassUnhealthy$/);
});

// Both rows come from the same stored values: 0.0028 m/s is 2.8 mm/s, and divided by 0.0254 it is
// about 0.11 inch/s.
test.each([
  ['mm', 'Warning: 2.8 mm/s, Alarm: 7.1 mm/s'],
  ['inch', 'Warning: 0.11 inch/s, Alarm: 0.28 inch/s'],
] as const)('a custom class tells its thresholds in %s', async (lengthUnit, text) => {
  store.dispatch(setBulkUserSettings({ lengthUnit }));
  await open();
  await button('Small fans').click();
  await expect.element(page.getByText(text)).toBeVisible();
});

test.each<[Device, string]>([
  ['desktop', 'You can pair sensors using'],
  ['phone', 'Add a position and then pair a sensor'],
])(
  'on the %s an asset without positions says what to do, to those who may',
  async (device, text) => {
    enter([pump]);
    const { container, unmount } = await open(device);
    await expect.element(message(new RegExp(text))).toBeVisible();
    await expectAccessible(container);
    // The first page has to go before the second opens, or its texts would still be found.
    await unmount();

    enter([pump], 'READ');
    await open(device);
    await expect.element(page.getByText('No sensors paired to this asset')).toBeVisible();
    // Checked once without waiting, which is sound because the viewer's text is already visible by
    // then.
    expect(page.getByText(new RegExp(text)).elements()).toEqual([]);
  },
);

test('a custom class has its name before the classes of the project are known', async () => {
  const known = { IsoClass: 'CUSTOM', AssetClassId: 'c1', AssetClassName: 'Small fans' } as const;
  // The request for the classes fails, so the name can come from the position alone.
  const answers = { 'asset-class': () => ({ status: 500 }) };
  enterAssetPlant(service, { assets: [pump, makeAsset('/pump/a', known)], answers });
  await open();
  await expect.element(button('Small fans')).toBeVisible();
});

test('an asset whose positions somebody else has deleted does not wait for them', async () => {
  // The count promises two positions, but the service has none to give. Waiting for the count to
  // be met would never end.
  enter([makeAsset('/pump', { AssetPositionCount: 2 })]);
  saveFeatureFlags({ listAssetsRework: '1' });
  await renderPage(<AssetPages />, {
    address: '/plant/a/@assets/pump/@details?listAssetsRework=1',
  });
  await expect.element(page.getByText('No sensors paired to this asset')).toBeVisible();
});

// The first row includes b, which is in alarm; the second keeps just a, which is healthy.
test.each([
  ['open', positions, /variant-normal/],
  ['closed', positions.slice(0, 1), /variant-primary/],
])('on a phone a new position is the next step once anomalies are %s', async (_, list, look) => {
  enter([pump, ...list]);
  await open('phone');
  // Waits for the positions first: until they are there, the button looks normal in both cases.
  await expect.element(page.getByRole('button', { name: /^a/ })).toBeVisible();
  await expect
    .element(button('Add position'))
    .toHaveAttribute('class', expect.stringMatching(look));
});

test('as long as its positions are unknown, an asset on a phone is not said to be calm', async () => {
  // The request for the positions fails, so the list stays empty and the wait goes on. An empty
  // list alone would pass for calm and make the button primary.
  const answers = { ListAssets: () => ({ status: 500 }) };
  enterAssetPlant(service, { assets: [pump, ...positions], answers });
  await open('phone');
  await expect
    .element(button('Add position'))
    .toHaveAttribute('class', expect.stringMatching(/variant-normal/));
  await expect.element(page.getByText('No sensor')).not.toBeInTheDocument();
});

test.each(devices)('on a %s an open dialog outlasts the right to write', async (device) => {
  // A plain input keeps its text in the DOM. Were the dialog mounted anew, the text would be gone,
  // so its value shows that the dialog stayed.
  const dialogs = { editAsset: () => <input aria-label="Name" /> };
  await renderPage(<AssetPages />, { address: '/plant/a/@assets/pump/@details', device, dialogs });
  await button(device === 'phone' ? 'Asset actions' : 'Actions')
    .first()
    .click();
  await page.getByText('Edit asset name').click();
  const field = page.getByLabelText('Name', { exact: true });
  await field.fill('Pump 1');

  store.dispatch(setAccessRights({ currentSitePath: '/plant/a', accessRights: { ASSET: 'READ' } }));
  // Lets a frame pass so that the lost right can reach the page; otherwise the check could succeed
  // on the old one.
  await new Promise(requestAnimationFrame);
  await expect.element(field).toHaveValue('Pump 1');
  // The dialog is part of the address, so going back closes it. After that the actions must be
  // gone too; the pattern fits both "Actions" and "Asset actions".
  history.back();
  await expect.element(field).not.toBeInTheDocument();
  await expect.element(page.getByRole('button', { name: /ctions$/ })).not.toBeInTheDocument();
});

// The phone starts on the page without an asset in its address, the desktop on the details of the
// pump. The dialog is open from the start through the address.
test.each<[Device, path: string]>([
  ['phone', ''],
  ['desktop', '/pump/@details'],
])('on a %s a machine that is being added outlasts the right to add it', async (device, path) => {
  const dialogs = { addAsset: () => <input aria-label="Name" /> };
  await renderPage(<AssetPages />, {
    address: `/plant/a/@assets${path}#addAsset`,
    device,
    dialogs,
  });
  const field = page.getByLabelText('Name', { exact: true });
  await field.fill('Fan');
  store.dispatch(setAccessRights({ currentSitePath: '/plant/a', accessRights: { ASSET: 'READ' } }));
  await new Promise(requestAnimationFrame);
  await expect.element(field).toHaveValue('Fan');
});

// The state has to be there without the button it otherwise stands beside.
test('viewers see the state of an asset on a phone, and nothing to change it', async () => {
  enter([pump, ...positions], 'READ');
  await open('phone');
  await expect.element(page.getByRole('img', { name: 'Alarm' })).toBeVisible();
  await expect.element(button('Add position')).not.toBeInTheDocument();
  await expect.element(button('Actions')).not.toBeInTheDocument();
});

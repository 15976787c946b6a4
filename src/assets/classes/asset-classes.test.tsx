/*
 * Drives the page of asset classes and its dialogs in a browser, with a test service in place of
 * the real one. The handler set up in beforeEach answers from classes and associations at the time
 * of each request, so a test changes these before it calls open. With associationsAnswer a test
 * can delay the list of positions or let it fail. What was sent is then checked in requests, and
 * what the user sees on the page.
 */
import { beforeEach, expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import type { AssetClass, AssetClassAssociation } from '../../core/domain/asset-classes.ts';
import { toLocationId } from '../../core/domain/ids.ts';
import type { AccessLevel } from '../../core/domain/people.ts';
import { createTestService, type TestAnswer } from '../../core/service/testing.ts';
import { setAccessRights } from '../../core/store/slices/access-rights.ts';
import { setCurrentLocationId, setLegacySites } from '../../core/store/slices/locations.ts';
import { setBulkUserSettings } from '../../core/store/slices/user-settings.ts';
import { expectAccessible } from '../../kit/testing.ts';
import {
  button,
  type Device,
  dialog,
  enterPlant,
  hallA,
  message,
  plant,
  renderPage,
  showOn,
} from '../../widgets/testing.tsx';
import { AddAssetClassModal } from './AddAssetClassModal.tsx';
import { AssetClassDetailsModal } from './AssetClassDetailsModal.tsx';
import { AssetClassesView } from './AssetClassesView.tsx';
import { DeleteAssetClassModal } from './DeleteAssetClassModal.tsx';
import { EditAssetClassModal } from './EditAssetClassModal.tsx';

/**
 * One service and one store serve all tests here, so beforeEach has to set back what a test
 * changes, such as the unit of length.
 */
const service = await createTestService();
const { store, requests } = service;

const dialogs = {
  addAssetClass: AddAssetClassModal,
  assetClassDetails: AssetClassDetailsModal,
  deleteAssetClass: DeleteAssetClassModal,
  editAssetClass: EditAssetClassModal,
};

let classes: AssetClass[];
let associations: AssetClassAssociation[];
/** In place of the next list of positions. */
let associationsAnswer: Promise<TestAnswer> | undefined;

/**
 * The default warning of 0.0033274 shows as 3.33 in mm/s. The digits lost in rounding let a test
 * tell a stored value that was kept from one that was converted back. Ids are the names in lower
 * case, so names must differ in more than case.
 */
const makeClass = (name: string, warning = 0.0033274): AssetClass => ({
  AssetClassId: name.toLowerCase(),
  AssetClassName: name,
  AssetClassDescription: `About ${name}`,
  AssetClassThresholds: { WarningThreshold: warning, AlarmThreshold: 0.02 },
});

/**
 * Puts the rights into the store before the page is rendered, the same for classes and sites.
 * Without arguments it is a desktop and a user who may write.
 */
function open({ device = 'desktop' as Device, right = 'WRITE' as AccessLevel } = {}) {
  const accessRights = { ASSET_CLASS: right, SITE: right };
  store.dispatch(setAccessRights({ currentSitePath: '/plant', accessRights }));
  return renderPage(<AssetClassesView />, { address: '/plant/@settings', device, dialogs });
}

const field = (name: string | RegExp) => dialog.getByRole('textbox', { name });
const link = (name: string) => page.getByRole('link', { name, exact: true });
const select = (name: string) => userEvent.click(page.getByRole('radio', { name }));

beforeEach(() => {
  // The "<" would spoil the texts expected below if a name were ever read as markup.
  classes = [makeClass('Fans <15 kW'), makeClass('Mills')];
  associations = [];
  associationsAnswer = undefined;
  enterPlant(service, ({ path, method, body }) => {
    // Asked before the method, so that a request for positions never gets the list of classes.
    if (path.includes('association')) {
      return associationsAnswer ?? { body: { AssetClassAssociationList: associations } };
    }
    if (method === 'GET') return { body: { AssetClassList: classes } };
    // An update wraps the class in AssetClass and gets it back unchanged. A creation sends the
    // bare fields and gets them back with the id "new". Without a body only that id is left in the
    // answer.
    const { AssetClass } = body ? (body as { AssetClass?: AssetClass }) : {};
    return { body: { AssetClass: AssetClass ?? { ...(body ?? {}), AssetClassId: 'new' } } };
  });
  store.dispatch(setBulkUserSettings({ lengthUnit: 'mm' }));
  store.dispatch(setLegacySites({ SiteList: [plant, hallA] }));
  store.dispatch(setCurrentLocationId({ locationId: toLocationId('/plant') }));
});

test('the table lists standard and custom classes, and sorts them by what they show', async () => {
  const { container } = await open();
  await expect.element(link('Mills')).toBeVisible();
  await expectAccessible(container);
  await userEvent.click(page.getByRole('button', { name: /^Vibration thresholds/ }));
  const names = () =>
    page
      .getByRole('rowheader')
      .elements()
      .map((it) => it.textContent);
  // Both custom classes have their alarm at 0.02, which is 20 mm/s, so they are equal in this
  // order and stand behind the four standard ones. The names are polled because the table renders
  // again after the click.
  await expect
    .poll(names)
    .toEqual(['Class I', 'Class II', 'Class III', 'Class IV', 'Fans <15 kW', 'Mills']);
  // A standard class cannot be selected, so neither editing nor deleting can be started for it.
  await expect
    .element(page.getByRole('radio', { name: 'Select Class I', exact: true }))
    .toBeDisabled();
});

test('a class is created in the unit of the user, and a comma is refused with a reason', async () => {
  store.dispatch(setBulkUserSettings({ lengthUnit: 'inch' }));
  await open();
  await userEvent.click(button('Create class'));
  await userEvent.fill(field('Class name'), 'Saws');
  await userEvent.fill(field('Description'), 'Loud');
  // Number("0,131") is NaN, so the text is refused as not positive. The alarm of 0.2 is then
  // compared with 0 and has no error, which leaves the comma as the one thing that keeps Save
  // disabled.
  await userEvent.fill(field(/warning/), '0,131');
  await userEvent.fill(field(/alarm/), '0.2');
  await expect.element(dialog).toHaveTextContent('Threshold must be a positive number');
  await expect.element(button('Save')).toBeDisabled();
  await userEvent.fill(field(/warning/), '0.131');

  // A change of layout and back must not lose what was typed.
  showOn('phone');
  await expect.element(field('Class name')).toHaveValue('Saws');
  showOn('desktop');
  await userEvent.click(button('Save'));
  await expect.element(message('Custom class Saws added successfully.')).toBeVisible();
  await expect.element(link('Saws')).toBeVisible();
  // 0.131 inch is 0.0033274 m. The products are written out because toEqual compares floating
  // point numbers exactly, so both sides have to be rounded in the same way.
  expect(requests.find(({ method }) => method === 'POST')?.body).toEqual({
    AssetClassName: 'Saws',
    AssetClassDescription: 'Loud',
    AssetClassThresholds: { WarningThreshold: 0.131 * 0.0254, AlarmThreshold: 0.2 * 0.0254 },
  });
});

test('a class gets another name, and keeps the thresholds that nobody touched', async () => {
  await open();
  await select('Select Mills');
  await userEvent.click(button('Edit'));
  await expect.element(field(/warning/)).toHaveValue('3.33');
  // Another tab goes over to inches. In them, 3.33 would be 25 times as much.
  store.dispatch(setBulkUserSettings({ lengthUnit: 'inch' }));
  await userEvent.fill(field('Class name'), 'Ball mills');
  await userEvent.click(button('Save'));
  await expect.element(message('Custom class Mills updated successfully.')).toBeVisible();
  await expect.element(link('Ball mills')).toBeVisible();
  // The whole record is sent, with nothing but the name changed. A warning converted from the text
  // "3.33" would arrive as 0.00333 in mm, or as about 0.0846 if it were taken for inches.
  expect(requests.find(({ method }) => method === 'PUT')?.body).toEqual({
    AssetClass: { ...makeClass('Mills'), AssetClassName: 'Ball mills' },
  });
});

test('a class is deleted by the word for it, once it is known that nothing uses it', async () => {
  // Replaced by the resolver as soon as the promise below is made, so the test itself decides when
  // the list of positions arrives.
  let answerLate = (_: TestAnswer) => {};
  associationsAnswer = new Promise((resolve) => {
    answerLate = resolve;
  });
  await open();
  await select('Select Fans');
  await userEvent.click(button('Delete'));
  await expect.element(dialog).toHaveTextContent('Delete Fans <15 kW from your custom class list?');
  await expect.element(field(/To confirm/)).toBeDisabled();
  // An empty list without a NextToken ends the read as complete. That unlocks the field, which
  // then takes the focus.
  answerLate({ body: { AssetClassAssociationList: [] } });

  await expect.element(field(/To confirm/)).toHaveFocus();
  const confirm = dialog.getByRole('button', { name: 'Delete', exact: true });
  // One space too many is enough to keep the button disabled, while capital letters are accepted
  // below.
  await userEvent.fill(field(/To confirm/), 'delete ');
  await expect.element(confirm).toBeDisabled();
  await userEvent.fill(field(/To confirm/), 'DELETE');
  await userEvent.click(confirm);
  await expect.element(message(/Fans <15 kW deleted successfully/)).toBeVisible();
  await expect.element(link('Fans <15 kW')).not.toBeInTheDocument();
  // Once the class is gone, the address is that of the page again, with nothing left of the
  // dialog.
  expect(window.location.hash).toBe('#/plant/@settings');
});

test.each([
  ['a position uses it', { status: 200, positions: true }],
  ['nobody could say whether a position uses it', { status: 500, positions: false }],
])('no class is deleted while %s', async (_, { status, positions }) => {
  // The list is empty in the failing case too, so the status alone must keep the class from
  // passing as unused.
  const AssetClassAssociationList = positions
    ? [{ PositionId: '/plant/a/@asset/pump/de', PositionName: 'Motor' }]
    : [];
  associationsAnswer = Promise.resolve({ status, body: { AssetClassAssociationList } });
  await open();
  await select('Select Mills');
  await userEvent.click(button('Delete'));
  // Waits for the sign that the read has ended. Checked any earlier, the lock would hold merely
  // because nothing is known yet, and the test would prove nothing.
  await (positions
    ? expect.element(link('Motor')).toHaveAttribute('href', '#/plant/a/@assets/pump/de/@details')
    : expect.element(button('Try again')).toBeVisible());
  await expect.element(field(/To confirm/)).toBeDisabled();
});

// The limit is 25 custom classes: with 24 there is room for one more, with 25 there is none.
test.each([
  [24, true],
  [25, false],
])('beside %i custom classes another one can be created: %s', async (count, canCreate) => {
  classes = Array.from({ length: count }, (_, index) => makeClass(`Class no. ${index}`));
  await open();
  // The button is looked at only after the list has arrived, as the number of classes is not known
  // before.
  await expect.element(link('Class no. 1')).toBeVisible();
  const create = button('Create class');
  await (canCreate ? expect.element(create).toBeEnabled() : expect.element(create).toBeDisabled());
});

test('who may only look sees the thresholds of a class, and not who uses it', async () => {
  await open({ right: 'READ' });
  await userEvent.click(link('Mills'));
  // Label and value stand in elements of their own, so the text of the dialog has no space between
  // them. 0.0033274 is shown as 3.33 and 0.02 as 20.
  await expect.element(dialog).toHaveTextContent('Min warning threshold3.33 mm/s');
  await expect.element(dialog).toHaveTextContent('Min alarm threshold20 mm/s');
  expect(page.getByRole('radio').elements()).toEqual([]);
  expect(button('Create class').elements()).toEqual([]);
  // The positions are not merely hidden from this user: they are never asked for.
  expect(requests.filter(({ path }) => path.includes('association'))).toEqual([]);
});

test('on a phone a tap on a class opens its details', async () => {
  associations = [{ PositionId: '/plant/a/@asset/pump//de', PositionName: 'Motor' }];
  const { container } = await open({ device: 'phone' });
  await userEvent.click(page.getByRole('button', { name: /^Mills/ }));
  await expectAccessible(container);
  await expect.element(dialog).toHaveTextContent('Positions using class (1)Motor');
  await userEvent.click(button('Close'));
  await expect.element(dialog).not.toBeInTheDocument();
  // Missing because of the phone and not for want of rights, since open grants WRITE by default.
  expect(button('Create class').elements()).toEqual([]);
});

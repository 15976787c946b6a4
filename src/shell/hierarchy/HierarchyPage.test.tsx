/*
 * Runs the page with its dialogs in a browser against a test service. Each test calls open, which
 * fills the store and renders the page at its address, then acts as a user would and checks the
 * texts, the requests sent or the address. The service and its store are shared by the tests, so
 * open sets the locations and the access rights again each time.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import type { Location } from '../../core/domain/locations.ts';
import type { AccessLevel } from '../../core/domain/people.ts';
import { createTestService, type TestAnswer } from '../../core/service/testing.ts';
import { setAccessRights } from '../../core/store/slices/access-rights.ts';
import { resetLocations, setCurrentLocationId } from '../../core/store/slices/locations.ts';
import { expectAccessible } from '../../kit/testing.ts';
import {
  button,
  type Device,
  dialog,
  enterPlant,
  message,
  renderPage,
} from '../../widgets/testing.tsx';
import { AddLocationModal } from './AddLocationModal.tsx';
import { DeleteLocationModal } from './DeleteLocationModal.tsx';
import { EditLocationModal } from './EditLocationModal.tsx';
import { HierarchyPage } from './HierarchyPage.tsx';
import { MoveLocationModal } from './MoveLocationModal.tsx';

const service = await createTestService();
const { store, requests } = service;

/**
 * The names are those that an address uses for the dialogs, as in '#deleteLocation' below.
 */
const dialogs = {
  addLocation: AddLocationModal,
  editLocation: EditLocationModal,
  moveLocation: MoveLocationModal,
  deleteLocation: DeleteLocationModal,
};
/**
 * The root of the tree: it has no parent and stands on level 1, which the table shows as "Level 1
 * - Plant".
 */
const plant: Location = {
  Id: '//plant',
  ParentId: '',
  HierarchyLevel: 1,
  DisplayName: 'Plant',
  Restricted: false,
};

/**
 * A function, because the list of requests grows during a test and has to be filtered at the
 * moment of the check.
 */
const changes = () => requests.filter(({ method }) => method !== 'GET');
const field = dialog.getByRole('textbox');
const row = page.getByRole('radio', { name: 'Select Plant' });

/**
 * The plant first arrives unrestricted together with a child and is made the current location; the
 * value of Restricted follows with the last page of locations.
 */
async function open({
  device = 'desktop' as Device,
  right = 'WRITE' as AccessLevel,
  Restricted = false,
} = {}) {
  const locations = [plant, { ...plant, Id: '/plant//a', ParentId: '//plant' }];
  store.dispatch(resetLocations({ locations, isFirstPage: true }));
  store.dispatch(setCurrentLocationId({ locationId: '//plant' }));
  store.dispatch(resetLocations({ locations: [{ ...plant, Restricted }], isFirstPage: false }));
  store.dispatch(setAccessRights({ currentSitePath: '/plant', accessRights: { SITE: right } }));
  return renderPage(<HierarchyPage />, { address: '/hierarchy', device, dialogs });
}

/**
 * The order matters: the Actions button stays disabled until the row is selected.
 */
async function choose(action: string) {
  await userEvent.click(row);
  await userEvent.click(button('Actions'));
  await userEvent.click(page.getByRole('menuitem', { name: action }));
}

beforeEach(() => {
  // A PUT is answered with the plant overlaid by the body that was sent, so { DisplayName: 'Works'
  // } comes back as the plant under its new name, and the table can show it. Other requests get an
  // empty answer.
  enterPlant(service, ({ method, body }): TestAnswer => {
    return method === 'PUT' ? { body: { Location: { ...plant, ...(body as object) } } } : {};
  });
});

test('a location is added below the selected one, else the level has to be chosen', async () => {
  const { container } = await open();
  await expect.element(page.getByText('Level 1 - Plant')).toBeVisible();
  await expect.element(button('Actions')).toBeDisabled();
  await expectAccessible(container);
  const level = dialog.getByText('Level', { exact: true });
  // Nothing is selected yet, so the dialog has no parent and shows the level; after the row is
  // selected the same button opens it without that field.
  await userEvent.click(button('Add location'));
  await expect.element(level).toBeVisible();
  await userEvent.click(button('Cancel'));
  await userEvent.click(row);
  await userEvent.click(button('Add location'));
  await expect.element(field).toHaveFocus();
  await expect.element(level).not.toBeInTheDocument();
});

test('a location is renamed', async () => {
  await open();
  await choose('Rename location');
  await expect.element(field).toHaveValue('Plant');
  await expect.element(button('Update')).toBeDisabled();
  // One name is empty and the other has angle brackets; neither may be sent.
  for (const refused of ['', 'Plant <1>']) {
    await userEvent.fill(field, refused);
    await expect.element(button('Update')).toBeDisabled();
  }
  await userEvent.fill(field, 'Works');
  await userEvent.click(button('Update'));
  await expect.element(message('Successfully renamed location to "Works".')).toBeVisible();
  await expect.element(page.getByText('Level 1 - Works')).toBeVisible();
  await expect.element(dialog).not.toBeInTheDocument();
  // The id '//plant' is encoded to %2F%2Fplant, so that its slashes do not split the path.
  expect(changes()).toMatchObject([
    {
      method: 'PUT',
      path: '/v2/projects/North/locations/%2F%2Fplant',
      body: { DisplayName: 'Works' },
    },
  ]);
});

test('a location is deleted by the word for it, in whatever case', async () => {
  await open();
  await choose('Delete location');
  // The blank at the end shows that the input is not trimmed before it is compared.
  for (const refused of ['', 'delete ']) {
    await userEvent.fill(field, refused);
    await expect.element(button('Delete')).toBeDisabled();
  }
  await userEvent.fill(field, 'DELETE');
  await userEvent.click(button('Delete'));
  await expect.element(message('Successfully deleted location "Plant".')).toBeVisible();
  await expect.element(page.getByText('Level 1 - Plant')).not.toBeInTheDocument();
  expect(changes()).toMatchObject([
    { method: 'DELETE', path: '/v2/projects/North/locations/%2F%2Fplant' },
  ]);
  // The address may change later than the message appears, so it is waited for.
  await vi.waitFor(() => expect(window.location.hash).toBe('#/hierarchy'));
});

test('nobody can be led to believe that a location moves', async () => {
  await open();
  await choose('Move location');
  await expect.element(dialog).toHaveAccessibleName('Move Plant?');
  await expect.element(button('Move')).toBeDisabled();
});

// With no row selected the dialog has no location, and its hash is dropped. Selecting the row
// afterwards shows that the dialog does not open late; the wait for the enabled button makes sure
// that the selection has taken effect before the dialogs are counted.
test('the address of a dialog without its location is forgotten', async () => {
  await open();
  window.location.hash = '/hierarchy#deleteLocation';
  await expect.poll(() => window.location.hash).toBe('#/hierarchy');
  await userEvent.click(row);
  await expect.element(button('Actions')).toBeEnabled();
  expect(dialog.elements()).toEqual([]);
});

test('a closed location cannot be selected', async () => {
  await open({ Restricted: true });
  await expect.element(row).toBeDisabled();
});

test('who may only read is offered nothing', async () => {
  await open({ right: 'READ' });
  // This wait shows that the page is rendered. The checks after it do not wait, and on an empty
  // page they would succeed for the wrong reason.
  await expect.element(row).toBeDisabled();
  expect(button('Actions').elements()).toEqual([]);
  expect(button('Add location').elements()).toEqual([]);
});

test('phones show no table', async () => {
  await open({ device: 'phone' });
  // The tab is awaited first, for the same reason: the table must be missing from a page that is
  // there.
  await expect.element(page.getByRole('tab', { name: 'Assign locations' })).toBeVisible();
  expect(page.getByRole('table').elements()).toEqual([]);
});

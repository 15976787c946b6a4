/*
 * Runs the sites page with its dialogs in a browser against a test service that keeps its own list
 * of sites. The answer function changes that list as requests demand, so a test can follow a
 * change from the dialog through the request to the screen. Tests replace single replies through
 * answers, and open and choose hide the difference between table and phone list. The list and the
 * replies are reset before each test, while service and store live on.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { saveFeatureFlags } from '../../core/domain/flags.ts';
import type { AccessLevel } from '../../core/domain/people.ts';
import type { Site } from '../../core/domain/sites.ts';
import {
  createTestService,
  type TestAnswer,
  type TestRequest,
} from '../../core/service/testing.ts';
import { setAccessRights } from '../../core/store/slices/access-rights.ts';
import { setCurrentLocationId, setLegacySites } from '../../core/store/slices/locations.ts';
import { expectAccessible } from '../../kit/testing.ts';
import {
  button,
  type Device,
  devices,
  dialog,
  enterPlant,
  hallA,
  message,
  plant,
  renderPage,
} from '../../widgets/testing.tsx';
import { AddSiteModal } from './AddSiteModal.tsx';
import { DeleteSiteModal } from './DeleteSiteModal.tsx';
import { EditSiteModal } from './EditSiteModal.tsx';
import { SitesPage } from './SitesPage.tsx';

const service = await createTestService();
const { store, sentTo } = service;

const dialogs = { addSite: AddSiteModal, editSite: EditSiteModal, deleteSite: DeleteSiteModal };

let sites: Site[];
/** By the operation's name; without one the service does as it is told. */
let answers: Record<string, TestAnswer | Promise<TestAnswer>>;

function answer(request: TestRequest): TestAnswer | Promise<TestAnswer> {
  // The last part of the request's path names the operation, and a test's own answer for it wins
  // over the cases below.
  const operation = request.path.split('/').at(-1) ?? '';
  const ownAnswer = answers[operation];
  if (ownAnswer) return ownAnswer;
  const { Site, SitePath } = (request.body ?? {}) as { Site: Site; SitePath: string };
  switch (operation) {
    case 'GetSiteInfo':
      return { body: { SiteInfo: { HasGateways: false, HasAssets: false, HasSensors: false } } };
    case 'ListUserAccessRoleAssociations':
      return { body: { AccessAssociationList: [] } };
    case 'CreateSite':
      // Each change makes a new array instead of altering the old one, so a list captured earlier,
      // such as oldAnswer below, keeps its content.
      sites = [...sites, Site];
      return { body: { Site } };
    case 'UpdateSite':
      sites = sites.map((site) => (site.Path === Site.Path ? Site : site));
      return { body: { Site } };
    case 'DeleteSite':
      sites = sites.filter(({ Path }) => Path !== SitePath);
      return {};
    // ListSites ends up here and gets the list as it stands at that moment.
    default:
      return { body: { SiteList: sites } };
  }
}

const field = dialog.getByRole('textbox');

async function open({
  device = 'desktop' as Device,
  right = 'WRITE' as AccessLevel,
  path = '/plant/@sites',
} = {}) {
  store.dispatch(setLegacySites({ SiteList: sites }));
  store.dispatch(setCurrentLocationId({ locationId: '//plant' }));
  store.dispatch(setAccessRights({ currentSitePath: '/plant', accessRights: { SITE: right } }));
  return renderPage(<SitesPage />, { address: path, device, dialogs });
}

/** Opens what the table offers for a selected row, and the phone list in the menu of each. */
async function choose(siteName: string, action: string) {
  const radio = page.getByRole('radio', { name: `Select ${siteName}` });
  // The radio buttons exist in the table only. elements() looks just once and does not wait, so
  // the page has to be rendered by then.
  if (radio.elements().length > 0) {
    await userEvent.click(radio);
  } else {
    // The service's list starts with the plant itself, which has no row: Hall A is at 1 and gets
    // the menu 0. This works as long as the rows, sorted by name, have the same order as the list.
    const index = sites.findIndex(({ DisplayName }) => DisplayName === siteName) - 1;
    await userEvent.click(button('Site actions').nth(index));
  }
  await userEvent.click(button(action));
}

beforeEach(() => {
  sites = [
    plant,
    hallA,
    { Path: '/plant/b', DisplayName: 'Hall B' },
    { Path: '/plant/lab', DisplayName: 'Laboratory', Restricted: true },
  ];
  answers = {};
  enterPlant(service, answer);
});

test('the table leads to each site that the user may open', async () => {
  const { container } = await open();
  await expect.element(page.getByRole('link', { name: 'Hall A' })).toBeVisible();
  await expect.element(page.getByText('Laboratory')).toBeVisible();
  // Hall A and Hall B; the restricted Laboratory is plain text, yet it counts among the three
  // sites.
  expect(page.getByRole('link').elements()).toHaveLength(2);
  await expect.element(page.getByRole('status', { name: 'Sites 3' })).toBeVisible();
  await userEvent.click(page.getByRole('radio', { name: 'Select Hall A' }));
  await expect.element(page.getByRole('status', { name: 'Sites 1/3' })).toBeVisible();
  await expectAccessible(container);
  await userEvent.click(page.getByRole('link', { name: 'Hall B' }));
  expect(store.getState().locations.currentLocationId).toBe('/plant//b');
});

test.each(devices)('on a %s sites are found by a part of their name', async (device) => {
  await open({ device });
  await userEvent.fill(page.getByRole('searchbox'), 'hall b');
  await expect.element(page.getByText('Hall A')).not.toBeInTheDocument();
  await expect.element(page.getByText('Hall B')).toBeVisible();
});

test('who may only read changes nothing', async () => {
  await open({ right: 'READ' });
  await expect.element(page.getByRole('radio', { name: 'Select Hall A' })).toBeDisabled();
  for (const name of ['Add site', 'Edit name', 'Delete site']) {
    await expect.element(button(name)).toBeDisabled();
  }
  // The address opens the dialog although its button is disabled. Hall C is a valid name, so only
  // the missing right can keep Add disabled.
  window.location.hash = '#/plant/@sites#addSite';
  await userEvent.fill(field, 'Hall C');
  await expect.element(dialog.getByRole('button', { name: 'Add' })).toBeDisabled();
});

// The end address comes from the root location: its sites page with the hash kept, or / without it
// when the plant is restricted.
test.each([
  ['/nowhere/@sites#addSite', false, '#/plant/@sites#addSite'],
  ['/nowhere/@sites#addSite', true, '#/'],
])('%s leads to the top of the project; closed to the user: %s', async (path, Restricted, end) => {
  sites = [{ ...plant, Restricted }];
  await open({ path });
  await vi.waitFor(() => expect(window.location.hash).toBe(end));
});

test('a site is added below the top of the project', async () => {
  // With the plant alone there are no children yet, so the message for a first site is expected.
  sites = [plant];
  await open({ path: '/plant/@sites#addSite' });
  await expect.element(field).toHaveFocus();
  const add = dialog.getByRole('button', { name: 'Add' });
  for (const refused of ['', 'a'.repeat(61), 'Hall <A>']) {
    await userEvent.fill(field, refused);
    await expect.element(add).toBeDisabled();
  }
  await expect.element(field).toHaveAccessibleDescription(/Invalid name/);
  await userEvent.fill(field, 'Hall C');
  await userEvent.click(add);

  await expect.element(message(/"Hall C" added.* You can switch to this site/)).toBeVisible();
  await expect.element(page.getByRole('link', { name: 'Hall C' })).toBeVisible();
  await expect.element(dialog).not.toBeInTheDocument();
  const Path = expect.stringMatching(/^\/plant\/\w{10}$/);
  expect(sentTo('CreateSite')).toEqual([{ Site: { Path, DisplayName: 'Hall C' } }]);
});

test('a list that was asked for before a change does not undo it', async () => {
  let answerLate = () => {};
  // Holds the list from before the change; the promise below keeps it back until answerLate is
  // called.
  const oldAnswer = { body: { SiteList: sites } };
  answers.ListSites = new Promise((resolve) => {
    answerLate = () => resolve(oldAnswer);
  });
  await open();
  await vi.waitFor(() => expect(sentTo('ListSites')).toHaveLength(1));
  answers = {};
  await userEvent.click(button('Add site'));
  await userEvent.fill(field, 'Hall C');
  await userEvent.click(dialog.getByRole('button', { name: 'Add' }));
  await expect.element(dialog).not.toBeInTheDocument();
  // The old answer arrives after Hall C was created. Its request was cancelled when the dialog
  // opened, so the second ListSites decides what is shown.
  answerLate();
  await vi.waitFor(() => expect(sentTo('ListSites')).toHaveLength(2));
  await expect.element(page.getByRole('link', { name: 'Hall C' })).toBeVisible();
});

test('where locations have levels, the page leaves those below the sites where they are', async () => {
  saveFeatureFlags({ apiv2: '1' });
  // beforeEach here does not touch the flags, so the test has to clear its own, even when it
  // fails.
  onTestFinished(() => saveFeatureFlags({}));
  await open();
  await expect.element(page.getByText('Hall A')).toBeVisible();
  expect(sentTo('ListSites')).toEqual([]);
});

test.each(devices)('on a %s a site is renamed, and renamed again', async (device) => {
  await open({ device });
  await choose('Hall A', 'Edit name');
  await expect.element(field).toHaveValue('Hall A');
  await userEvent.fill(field, 'Assembly');
  await userEvent.click(button('Save'));
  await expect.element(message('Site "Assembly" edited successfully.')).toBeVisible();
  await expect.element(dialog).not.toBeInTheDocument();
  expect(sentTo('UpdateSite')).toEqual([
    { Site: { Path: '/plant/a', DisplayName: 'Assembly', Restricted: undefined } },
  ]);
  // The second round shows that the dialog starts from the new name and not from the site it held
  // before.
  await choose('Assembly', 'Edit name');
  await expect.element(field).toHaveValue('Assembly');
});

const gateway = { SiteInfo: { HasGateways: true, HasAssets: false, HasSensors: false } };
const user = {
  AccessAssociationList: [
    { SitePath: '/plant/a', User: { Name: 'maja' }, AccessRoleName: 'viewer' },
  ],
};

test.each<[Device, string, string, object]>([
  ['desktop', 'a gateway', 'GetSiteInfo', gateway],
  ['phone', 'a gateway', 'GetSiteInfo', gateway],
  ['phone', 'a user', 'ListUserAccessRoleAssociations', user],
])('on a %s a site with %s cannot be deleted', async (device, _, operation, body) => {
  // The other check keeps its default answer, which finds nothing, so the refusal can only come
  // from this one.
  answers = { [operation]: { body } };
  await open({ device });
  await choose('Hall A', 'Delete site');
  await expect.element(dialog).toHaveAccessibleName('Can\'t delete "Hall A"');
  expect(dialog.getByRole('button').elements()).toHaveLength(1);
});

test.each(['GetSiteInfo', 'ListUserAccessRoleAssociations'])(
  'without an answer to %s nothing is deleted',
  async (operation) => {
    answers = { [operation]: { status: 400, body: { message: 'Not now.' } } };
    await open();
    await choose('Hall A', 'Delete site');
    await expect.element(message('Not now.')).toBeVisible();
    // A failed check gives neither a refusal nor a confirmation: the message appears and the hash
    // is taken out of the address.
    await vi.waitFor(() => expect(window.location.hash).toBe('#/plant/@sites'));
    expect(dialog.elements()).toEqual([]);
  },
);

test('a site of which nothing is known is deleted by the word for it', async () => {
  // An answer without SiteInfo does not stand in the way of the deletion.
  answers.GetSiteInfo = { body: {} };
  await open();
  await choose('Hall A', 'Delete site');
  // Nothing, another case, a trailing space and an accent: each differs from the word delete.
  for (const refused of ['', 'Delete', 'delete ', 'délete']) {
    await userEvent.fill(field, refused);
    await expect.element(button('Delete')).toBeDisabled();
  }
  await userEvent.fill(field, 'delete');
  await userEvent.click(button('Delete'));
  await expect.element(message('You successfully deleted "Hall A".')).toBeVisible();
  await expect.element(page.getByRole('link', { name: 'Hall A' })).not.toBeInTheDocument();
  await expect.element(dialog).not.toBeInTheDocument();
  expect(sentTo('DeleteSite')).toEqual([{ SitePath: '/plant/a' }]);
});

test('a dialog opens also where Back has led to another one that was closed', async () => {
  await open();
  await choose('Hall A', 'Delete site');
  await userEvent.click(button('Cancel'));
  await expect.element(dialog).not.toBeInTheDocument();
  // Back returns to the address with the dialog's hash, but the site was forgotten on closing.
  // history.back() works asynchronously and the address is already right before it, so without the
  // pause the next check could pass too early.
  window.history.back();
  // There is nothing left for it to be about.
  await new Promise((resolve) => setTimeout(resolve, 100));
  await vi.waitFor(() => expect(window.location.hash).toBe('#/plant/@sites'));
  await userEvent.click(button('Edit name'));
  await expect.element(field).toHaveValue('Hall A');
});

test('on a phone a question will do, but not offline', async () => {
  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  await open({ device: 'phone' });
  await choose('Hall A', 'Delete site');
  await expect.element(button('Delete')).toBeDisabled();
  // Changing the mocked value notifies nobody; the event is what makes the page look again.
  online.mockReturnValue(true);
  window.dispatchEvent(new Event('online'));
  // The second click must not send a second request, as the single DeleteSite below shows.
  await userEvent.dblClick(button('Delete'));
  await expect.element(message('Site "Hall A" deleted successfully.')).toBeVisible();
  await vi.waitFor(() => expect(window.location.hash).toBe('#/plant/@sites'));
  expect(sentTo('DeleteSite')).toEqual([{ SitePath: '/plant/a' }]);
});

test('a refused change leaves the list as it was', async () => {
  answers.DeleteSite = { status: 400, body: { message: 'Still in use.' } };
  await open({ device: 'phone' });
  await choose('Hall A', 'Delete site');
  await userEvent.click(button('Delete'));
  await expect.element(message('Still in use.')).toBeVisible();
  // The dialog closes on a refusal too; the message tells the reason.
  await expect.element(dialog).not.toBeInTheDocument();
  await expect.element(page.getByText('Hall A', { exact: true })).toBeVisible();
});

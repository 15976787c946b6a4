/*
 * Drives the dialogs that add, rename, delete and move assets in a browser page, with a test
 * service in place of a backend. The small plant is set up before each test; a test then opens a
 * dialog, acts as a user would, and checks messages, recorded requests, the store or the hash of
 * the address. Service and store are created once and shared, so a test that needs other answers
 * installs them itself: through enterSmallPlant, or through answerWith where an answer has to be
 * held back.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { toAssetItem } from '../../core/domain/assets.ts';
import { saveFeatureFlags } from '../../core/domain/flags.ts';
import { createTestService } from '../../core/service/testing.ts';
import { setAssets } from '../../core/store/slices/asset-lists.ts';
import { setLegacySites } from '../../core/store/slices/locations.ts';
import { setPathContext } from '../../core/store/slices/path-context.ts';
import { button, devices, dialog, message, plant, showOn } from '../../widgets/testing.tsx';
import { AddAssetModal } from './AddAssetModal.tsx';
import { DeleteAssetModal } from './DeleteAssetModal.tsx';
import { EditNameModal } from './EditNameModal.tsx';
import { MoveAssetModal } from './MoveAssetModal.tsx';
import {
  enterSmallPlant,
  motor,
  motorItem,
  openDialog,
  pump,
  pumpItem,
  shownNames,
} from './testing.tsx';

const service = await createTestService();
const { store, requests, sentTo } = service;
const field = dialog.getByRole('textbox');
/**
 * Gives the last part of the path of each recorded request, in order. It reads the shared array
 * when called, so tests empty that array in place with length = 0; a new array would not be the
 * one read here.
 */
const operations = () => requests.map(({ path }) => path.split('/').at(-1));

beforeEach(() => {
  vi.spyOn(console, 'error').mockReturnValue();
  enterSmallPlant(service);
});

const addAsset = {
  Dialog: AddAssetModal,
  props: { SitePath: '/plant/a' },
} as const;

test.each(devices)('on a %s an asset is added by its name, and opened', async (device) => {
  await openDialog({ ...addAsset, device });
  await userEvent.fill(field, 'Fan <3>');
  await expect.element(dialog).toHaveTextContent('Invalid name');
  await userEvent.fill(field, 'Fan 3');
  // Switches to the other layout and back while the dialog is open. The text typed so far has to
  // survive both changes.
  showOn(device === 'phone' ? 'desktop' : 'phone');
  await expect.element(field).toHaveValue('Fan 3');
  showOn(device);
  await userEvent.click(button(device === 'phone' ? 'Add' : 'Add asset'));

  await expect.element(message('Asset "Fan 3" added successfully.')).toBeVisible();
  await expect.element(dialog).not.toBeInTheDocument();
  // The path of the new asset is made up at run time. It is checked by its pattern, a slash and
  // ten word characters, and then taken from the request to build the address expected below.
  const [sent] = sentTo('CreateAsset') as { Asset: { AssetPath: string } }[];
  expect(sent).toEqual({
    Asset: {
      SitePath: '/plant/a',
      AssetPath: expect.stringMatching(/^\/\w{10}$/),
      DisplayName: 'Fan 3',
    },
  });
  expect(window.location.hash).toBe(`#/plant/a/@assets${sent?.Asset.AssetPath}/@details`);
  expect(shownNames()).toContain('Fan 3');
});

test('the first asset of a project brings a site with it', async () => {
  // The small plant has no answer of its own for CreateSite, so the request is echoed here as the
  // site that was created.
  enterSmallPlant(service, {
    CreateSite: (body) => ({ body }),
  });
  // Has to follow enterSmallPlant, which dispatches a list with hall A in it. This list has the
  // project alone, so there is no site yet to take the asset.
  store.dispatch(setLegacySites({ SiteList: [plant] }));
  await openDialog({ ...addAsset, props: { SitePath: '/plant' }, address: '/plant/@assets' });
  await userEvent.fill(field, 'Fan 3');
  await userEvent.click(button('Add asset'));
  await expect.element(message(/auto-created a site called "Site 1"/)).toBeVisible();
  const [{ Site }] = sentTo('CreateSite') as [{ Site: { Path: string } }];
  expect(Site).toEqual({
    Path: expect.stringMatching(/^\/plant\/\w{10}$/),
    DisplayName: 'Site 1',
  });
  expect(sentTo('CreateAsset')).toMatchObject([{ Asset: { SitePath: Site.Path } }]);
  // The id of a location doubles the slash before its last part: a path /plant/abcdefghij becomes
  // /plant//abcdefghij. The lookahead finds just that last slash.
  expect(store.getState().locations.currentLocationId).toBe(Site.Path.replace(/\/(?=\w+$)/, '//'));
});

test('who follows the guide is led on from the first asset, too', async () => {
  enterSmallPlant(service, { CreateSite: (body) => ({ body }) });
  store.dispatch(setLegacySites({ SiteList: [plant] }));
  // The callback has to receive the asset even though a site had to be created before it.
  const onSuccess = vi.fn();
  const props = { SitePath: '/plant', onSuccess };
  await openDialog({ ...addAsset, props, address: '/plant/@assets' });
  await userEvent.fill(field, 'Fan 3');
  await userEvent.click(button('Add asset'));
  await expect.element(message(/auto-created a site called "Site 1"/)).toBeVisible();
  expect(onSuccess).toHaveBeenCalledWith(expect.objectContaining({ DisplayName: 'Fan 3' }));
});

test('the first site is entered also when its asset fails, and takes the next one', async () => {
  // The handler reads this variable each time it answers. The first attempt therefore fails with
  // 500, and the second succeeds after the assignment further down, without new handlers.
  let status = 500;
  enterSmallPlant(service, {
    CreateSite: (body) => ({ body }),
    CreateAsset: (body) => ({ status, body }),
  });
  store.dispatch(setLegacySites({ SiteList: [plant] }));
  await openDialog({ ...addAsset, props: { SitePath: '/plant' }, address: '/plant/@assets' });
  await userEvent.fill(field, 'Fan 3');
  await userEvent.click(button('Add asset'));
  await expect.element(dialog).not.toBeInTheDocument();
  const [{ Site }] = sentTo('CreateSite') as [{ Site: { Path: string } }];
  // The address is polled because the dialog may be gone before the hash has changed.
  await expect.poll(() => window.location.hash).toBe(`#${Site.Path}/@assets`);

  status = 200;
  await openDialog({ ...addAsset, props: { SitePath: Site.Path } });
  await userEvent.fill(field, 'Fan 3');
  await userEvent.click(button('Add asset'));
  await expect.element(message('Asset "Fan 3" added successfully.')).toBeVisible();
});

test('a first site that comes late takes nobody away from where he works by then', async () => {
  // Does nothing until the request for the site comes in and puts its resolver here. Called any
  // earlier, it would leave the request pending, hence the wait for CreateSite below.
  let answerLate = () => {};
  await openDialog({ ...addAsset, props: { SitePath: '/plant' }, address: '/plant/@assets' });
  store.dispatch(setLegacySites({ SiteList: [plant] }));
  service.answerWith(({ path, body }) =>
    path.endsWith('CreateSite')
      ? new Promise((resolve) => {
          answerLate = () => resolve({ body });
        })
      : { body },
  );
  await userEvent.fill(field, 'Fan 3');
  await userEvent.click(button('Add asset'));
  await vi.waitFor(() => expect(sentTo('CreateSite')).toHaveLength(1));
  window.location.hash = '#/plant/@gateways';
  const { currentLocationId } = store.getState().locations;
  answerLate();
  await expect.element(message(/auto-created a site called "Site 1"/)).toBeVisible();
  // The message shows that the late answer has been handled by now, so the location is compared
  // after the point at which a wrong jump could have happened.
  expect(store.getState().locations.currentLocationId).toBe(currentLocationId);
});

test('an asset is added also when its dialog was closed meanwhile, and the user stays', async () => {
  let answerLate = () => {};
  await openDialog(addAsset);
  // Holds back every request from here on, not just CreateAsset. Each new one overwrites
  // answerLate, which settles the latest alone.
  service.answerWith(
    ({ body }) =>
      new Promise((resolve) => {
        answerLate = () => resolve({ body });
      }),
  );
  await userEvent.fill(field, 'Fan 3');
  await userEvent.click(button('Add asset'));
  await vi.waitFor(() => expect(sentTo('CreateAsset')).toHaveLength(1));
  await userEvent.click(button('Cancel'));
  answerLate();
  await expect.element(message('Asset "Fan 3" added successfully.')).toBeVisible();
  // With the dialog still open, a finished creation leads to the details of the new asset, as the
  // first test checks. After Cancel the address has to remain that of the list.
  expect(window.location.hash).toBe('#/plant/a/@assets');
});

test.each(devices)('where a site has to come first, the dialog says so on a %s', async (device) => {
  const props = { SitePath: '/plant', hasRootAssets: false };
  await openDialog({ ...addAsset, props, device, address: '/plant/@assets' });
  await expect.element(dialog).toHaveTextContent('first switch to the site');
  // The disabled button is looked up by the reason, because its accessible name begins with that
  // text in this case.
  const reason = /^To add an asset, first switch/;
  await userEvent.fill(field, 'Fan 3');
  await expect.element(dialog.getByRole('button', { name: reason })).toBeDisabled();
});

test('a refused asset is reported once, in words of its own', async () => {
  enterSmallPlant(service, {
    CreateAsset: () => ({
      status: 400,
      headers: { 'x-hxqn-errortype': 'InvalidRequestException' },
    }),
  });
  await openDialog(addAsset);
  await userEvent.fill(field, 'Fan 3');
  await userEvent.click(button('Add asset'));
  await expect.element(message('Asset could not be created. Try again later.')).toBeVisible();
  await expect.element(dialog).not.toBeInTheDocument();
  // One alert in the store proves that the refusal was not reported a second time by some general
  // message.
  expect(store.getState().alerts).toHaveLength(1);
});

test.each([
  ['asset', { asset: pumpItem }, 'Pump 1'],
  ['position', { position: motorItem }, 'Motor'],
])('the %s gets another name', async (kind, props, name) => {
  await openDialog({ Dialog: EditNameModal, props });
  await expect.element(field).toHaveValue(name);
  await userEvent.fill(field, 'x'.repeat(61));
  await expect.element(button('Save')).toBeDisabled();
  await userEvent.fill(field, 'South 2');
  await userEvent.click(button('Save'));
  // Case is ignored because the kind is written in lower case in the table, while the message may
  // begin with a capital.
  await expect.element(message(new RegExp(`${kind} "South 2" edited`, 'i'))).toBeVisible();
  expect(shownNames()).toContain('South 2');
  expect(shownNames()).not.toContain(name);
});

// The path /pump10 begins with /pump1, so a plain comparison of prefixes would also take sensor
// S10 from the other pump. The request for S1 alone shows that this does not happen.
test('an asset goes after its own sensors and positions, and no other one loses a sensor', async () => {
  await openDialog({ Dialog: DeleteAssetModal, props: { asset: pumpItem } });
  // Names match by substring unless exact is set, so without it this locator would also find the
  // button that deletes sensors and positions.
  const confirm = dialog.getByRole('button', { name: 'Delete', exact: true });
  await expect.element(button('Delete sensors and positions')).toBeEnabled();
  await expect.element(confirm).toBeDisabled();
  // Drops what was requested while the dialog opened, so that the list below holds the removal and
  // nothing else.
  requests.length = 0;
  await userEvent.click(button('Delete sensors and positions'));
  await expect.element(dialog).toHaveTextContent('Sensors and positions deleted');
  // The order matters: the sensor goes first, then the position. The DeleteAsset seen here is that
  // of the position, which is why the check for the pump itself takes the last one.
  expect(operations()).toEqual(['DeleteSensor', 'DeleteAsset']);
  expect(sentTo('DeleteSensor')).toEqual([{ PhysicalId: 'S1' }]);

  await userEvent.click(confirm);
  await expect.element(message('"Pump 1" deleted successfully')).toBeVisible();
  expect(sentTo('DeleteAsset').at(-1)).toEqual({ SitePath: '/plant/a', AssetPath: '/pump1' });
  expect(shownNames()).toEqual(['Pump 10']);
});

test.each([
  ['sensor', ['DeleteSensor']],
  ['position', ['DeleteSensor', 'DeleteAsset']],
])('a removal that fails at a %s ends there, and is not called done', async (_, sent) => {
  // The last entry of the row is both the operation that fails and the last one that may be sent.
  // For the position, DeleteSensor succeeds, DeleteAsset answers 500, and nothing may follow.
  enterSmallPlant(service, { [sent.at(-1) ?? '']: () => ({ status: 500 }) });
  await openDialog({ Dialog: DeleteAssetModal, props: { asset: pumpItem } });
  await expect.element(button('Delete sensors and positions')).toBeEnabled();
  requests.length = 0;
  await userEvent.click(button('Delete sensors and positions'));
  await expect.element(message(/status code 500/)).toBeVisible();
  // A request that must not come cannot be waited for, so a short pause gives it the time to show
  // up.
  await new Promise((resolve) => setTimeout(resolve, 50));
  // A removal also asks for the project, a second after it.
  expect(operations().filter((operation) => operation !== 'GetProject')).toEqual(sent);
  await expect.element(dialog).not.toHaveTextContent('Sensors and positions deleted');
});

test('as long as one of its positions is in alarm, an asset keeps its sensors', async () => {
  // The store is filled with the motor as HEALTHY, and only the answer of the service says ALARM.
  // The dialog thus has to go by the list it fetches, not by the one already held.
  const AssetList = [{ ...motor, State: 'ALARM' }];
  enterSmallPlant(service, { ListAssets: () => ({ body: { AssetList } }) });
  await openDialog({ Dialog: DeleteAssetModal, props: { asset: pumpItem } });
  await expect.element(button('Delete sensors and positions')).toBeDisabled();
});

/**
 * Differs from the pump in its path alone and keeps the display name, which is why the messages
 * about the fan speak of "Pump 1".
 */
const fan = toAssetItem({ ...pump, AssetPath: '/fan' });

/** Closes the dialog before the service has answered. Returns what lets it answer. */
async function deleteFanLate(address: string) {
  let answerLate = () => {};
  // Other requests get empty lists. The fan then has no sensors or positions to remove first, and
  // its own deletion can be confirmed at once.
  service.answerWith(({ path }) =>
    path.endsWith('DeleteAsset')
      ? new Promise((resolve) => {
          answerLate = () => resolve({});
        })
      : { body: { AssetList: [], Sensors: [] } },
  );
  await openDialog({ Dialog: DeleteAssetModal, props: { asset: fan }, address });
  await userEvent.click(dialog.getByRole('button', { name: 'Delete', exact: true }));
  await vi.waitFor(() => expect(sentTo('DeleteAsset')).toHaveLength(1));
  await userEvent.click(button('Cancel'));
  await expect.element(dialog).not.toBeInTheDocument();
  // Reads the variable when called, so it runs the resolver that the handler has stored by then
  // and not the empty function from the start.
  return () => answerLate();
}

// Each row gives the asset in the path context, the address of the page, and what may remain
// behind the address of the list. With the fan as context its page is left and the dialog goes
// with it; with no asset the dialog remains.
test.each([
  ['stays open over a list', undefined, '/plant/a/@assets', '#addAssetClass'],
  ['goes with the page of the asset', fan.Id, '/plant/a/@assets/fan/@details', ''],
])('a dialog that is open when an asset has gone late %s', async (_, AssetId, address, hash) => {
  store.dispatch(setPathContext({ AssetId }));
  const answerLate = await deleteFanLate(address);
  // The dialog is opened again through the address, where its id follows a second hash sign. It is
  // thus a newly opened dialog, not the cancelled one, that the late answer meets.
  window.location.hash = `#${address}#addAssetClass`;
  await expect.element(dialog).toBeVisible();
  answerLate();
  await expect.element(message('"Pump 1" deleted successfully')).toBeVisible();
  expect(window.location.hash).toBe(`#/plant/a/@assets${hash}`);
});

test('with ids in the addresses, too, an asset that has gone late leads nobody back to its site', async () => {
  saveFeatureFlags({ apiv2: '1' });
  // Registered right after the flag is saved, so that it is reset even if the test fails and later
  // tests get addresses with paths again.
  onTestFinished(() => saveFeatureFlags({}));
  const answerLate = await deleteFanLate('/assets?location-id=%2Fplant%2F%2Fa');
  // Decoded, this is the location //plant, the top of the project, whereas the deletion began at
  // /plant//a. The late answer must not lead back there.
  const elsewhere = '#/assets?location-id=%2F%2Fplant';
  window.location.hash = elsewhere;
  answerLate();
  await expect.element(message('"Pump 1" deleted successfully')).toBeVisible();
  expect(window.location.hash).toBe(elsewhere);
});

test('a position that a colleague has deleted keeps no asset', async () => {
  enterSmallPlant(service, { ListAssets: () => ({ body: { AssetList: [] } }) });
  // The store knows a position below the fan, but the service answers with an empty list. The
  // answer has to win, or the fan could not be deleted. The next test has it the other way round:
  // the store knows no such position and the service names one.
  const AssetList = [{ ...motor, AssetPath: '/fan/de' }];
  store.dispatch(setAssets({ SitePath: '/plant/a', AssetPath: '/fan', AssetList }));
  await openDialog({ Dialog: DeleteAssetModal, props: { asset: fan } });
  await expect.element(button('Delete')).toBeEnabled();
});

test('positions that were not loaded yet keep their asset, too', async () => {
  const AssetList = [{ ...motor, AssetPath: '/fan/de' }];
  enterSmallPlant(service, { ListAssets: () => ({ body: { AssetList } }) });
  await openDialog({ Dialog: DeleteAssetModal, props: { asset: fan } });
  await expect.element(button('Delete sensors and positions')).toBeVisible();
  await expect.element(button('Delete')).toBeDisabled();
});

test('what an asset holds is asked for again after a failure, and until then nothing goes', async () => {
  enterSmallPlant(service, { ListSensors: () => ({ status: 500 }) });
  await openDialog({ Dialog: DeleteAssetModal, props: { asset: pumpItem } });
  await expect.element(button('Try again')).toBeVisible();
  await expect.element(button('Delete')).toBeDisabled();
  // Restores the working answers before the retry; otherwise the second attempt would fail like
  // the first.
  enterSmallPlant(service);
  await userEvent.click(button('Try again'));
  await expect.element(button('Delete sensors and positions')).toBeEnabled();
});

// Either condition alone has to block confirming: the first row is online without the right to
// write, the second has the right but no connection.
test.each([
  ['who may only look', 'READ', true],
  ['who is offline', 'WRITE', false],
] as const)('%s can confirm nothing that an address opens', async (_, right, isOnline) => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
  enterSmallPlant(service).setRight(right);
  const add = await openDialog(addAsset);
  await userEvent.fill(field, 'Fan 3');
  await expect.element(button('Add asset')).toBeDisabled();
  // Each dialog is taken away before the next one opens, since they all share the same hash and
  // are found by the same locator.
  await add.unmount();
  const props = { asset: pumpItem };
  const rename = await openDialog({ Dialog: EditNameModal, props });
  await expect.element(button('Save')).toBeDisabled();
  await rename.unmount();
  await openDialog({ Dialog: DeleteAssetModal, props });
  await expect.element(button('Delete sensors and positions')).toBeDisabled();
});

/** Opens the dialog, and chooses another site in it. */
async function startMove() {
  localStorage.setItem('featureFlags', '{"listAssetsRework":"1","assetMovement":"1"}');
  store.dispatch(
    setLegacySites({
      SiteList: [
        plant,
        { Path: '/plant/a', DisplayName: 'Hall A' },
        { Path: '/plant/b', DisplayName: 'Hall B' },
        { Path: '/plant/b/line', DisplayName: 'Line 1' },
        { Path: '/plant/b/lab', DisplayName: 'Laboratory', Restricted: true },
      ],
    }),
  );
  // This is the id that belongs to the path /plant/a, so Hall A counts as the present site and
  // Hall B as a new one.
  const asset = { ...pumpItem, ParentId: '/plant//a' };
  await openDialog({ Dialog: MoveAssetModal, props: { asset } });
  await expect.element(button('Move')).toBeDisabled();
  await userEvent.click(dialog.getByRole('button', { name: 'New site' }));
  await userEvent.click(page.getByRole('option', { name: 'Hall B' }));
}
const movedMessage = message(/moved asset "Pump 1" to new site "Hall B"/);

test('an asset is moved to another site, and the list goes on without it', async () => {
  await startMove();
  await userEvent.click(button('Move'));
  await expect.element(movedMessage).toBeVisible();
  const { path, body } = requests.find(({ method }) => method === 'PUT') ?? expect.fail();
  // The id of the asset contains slashes and goes into the path encoded, so the path is decoded
  // before it is matched.
  expect(decodeURIComponent(path)).toMatch(
    /projects\/p\/assets\/\/plant\/a\/@asset\/\/pump1\/parentLocation$/,
  );
  expect(body).toEqual({ ParentId: '/plant//b' });
  await expect.element(dialog).not.toBeInTheDocument();
});

test('an asset may go to every open level below the top', async () => {
  await startMove();
  await userEvent.click(dialog.getByRole('button', { name: 'New site' }));
  const options = page.getByRole('option').elements();
  // The text of an option runs on from the name into the description, which begins with "ID", so
  // the cut leaves the name. The plant is absent as the top and the laboratory as restricted,
  // while Hall A is listed although it cannot be chosen.
  expect(options.map((option) => option.textContent?.split('ID')[0])).toEqual([
    'Hall A',
    'Hall B',
    'Line 1',
  ]);
});

test('who has gone elsewhere while an asset was being moved stays there', async () => {
  await startMove();
  let answerLate = () => {};
  // Holds back the move alone and answers everything else at once, so the page can go on while the
  // user leaves it.
  service.answerWith(({ method }) =>
    method === 'PUT'
      ? new Promise((resolve) => {
          answerLate = () => resolve({ body: {} });
        })
      : { body: {} },
  );
  await userEvent.click(button('Move'));
  await vi.waitFor(() => expect(requests.some(({ method }) => method === 'PUT')).toBe(true));
  window.location.hash = '#/plant/@gateways';
  answerLate();
  await expect.element(movedMessage).toBeVisible();
  expect(window.location.hash).toBe('#/plant/@gateways');
});

/*
 * Tests the gateways page in a real browser against a simulated service. The variable gateways
 * plays the service's stored data, and answer serves and changes it, unless a test puts its own
 * function for an operation into answers. Each test sets up this data, calls open to render the
 * page with a location, a right and a device, and then acts through visible controls. Assertions
 * look at the screen and at the requests that were sent. Both variables are read on each call, so
 * a test can also swap them while the page is open.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { type Locator, page, userEvent } from 'vitest/browser';
import type { Gateway } from '../../core/domain/gateways.ts';
import { toLocationId } from '../../core/domain/ids.ts';
import type { AccessLevel } from '../../core/domain/people.ts';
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
  dialog,
  enterPlant,
  hallA,
  message,
  plant,
  renderPage,
} from '../../widgets/testing.tsx';
import { DeleteGatewayModal } from '../changes/DeleteGatewayModal.tsx';
import { EditGatewayModal } from '../changes/EditGatewayModal.tsx';
import { GatewayDetailsModal } from '../details/GatewayDetailsModal.tsx';
import { GatewayGuideModal } from '../guide/GatewayGuideModal.tsx';
import { AddGatewayModal } from '../screens/AddGatewayModal.tsx';
import { GatewaysPage } from './GatewaysPage.tsx';

const service = await createTestService();
const { store, requests, sentTo } = service;

/**
 * The page knows its dialogs by name only, so the components behind these names are handed to
 * renderPage.
 */
const dialogs = {
  addGateway: AddGatewayModal,
  editGateway: EditGatewayModal,
  gatewayDetails: GatewayDetailsModal,
  gatewayDelete: DeleteGatewayModal,
  gatewayGuide: GatewayGuideModal,
};

/**
 * Replaced rather than changed in place by answer, so a list already sent as an answer does not
 * change afterwards.
 */
let gateways: Gateway[];
/** By the end of the call's path; without one the service does as it is told. */
let answers: Record<string, (request: TestRequest) => TestAnswer | Promise<TestAnswer>>;

/**
 * A connected gateway in Hall A by default. Overrides are shallow: a test that passes Properties
 * replaces all of them, so one that gives only wiFiRSSI has neither an IP address nor traffic.
 */
const makeGateway = (PhysicalId: string, gateway: Partial<Gateway> = {}): Gateway => ({
  SitePath: '/plant/a',
  PhysicalId,
  DisplayName: `Gateway ${PhysicalId}`,
  Created: 1e12,
  DeviceStatus: 'CONNECTED',
  Properties: { wiFiRSSI: '-65', ipAddress: '10.0.0.1', trafficIn: '512', trafficOut: '2048' },
  ...gateway,
});

function answer(request: TestRequest) {
  // The last segment of the path, with its query string if there is one. Encoded slashes do not
  // split it.
  const operation = request.path.split('/').at(-1) ?? '';
  const ownAnswer = answers[operation];
  // Comes before the stored data is touched, so an operation that a test refuses leaves gateways
  // as it was.
  if (ownAnswer) return ownAnswer(request);
  const { Gateway, PhysicalId } = (request.body ?? {}) as { Gateway: Gateway; PhysicalId: string };
  if (operation === 'UpdateGateway') {
    const id = Gateway.PhysicalId;
    // Merges the sent fields into the stored record, because the page sends only id, location and
    // name; status and properties have to survive.
    gateways = gateways.map((it) => (it.PhysicalId === id ? { ...it, ...Gateway } : it));
    return { body: { Gateway: gateways.find((it) => it.PhysicalId === id) } };
  }
  // Has no answer of its own: it falls through to the list, as does any operation not handled
  // above.
  if (operation === 'DeleteGateway') {
    gateways = gateways.filter((it) => it.PhysicalId !== PhysicalId);
  }
  return { body: { GatewayList: gateways } };
}

const link = (name: string) => page.getByRole('link', { name });

/**
 * Renders the page at the address of SitePath. The defaults are a desktop, the right to write, and
 * the plant, whose list also covers the hall below it.
 */
function open({
  device = 'desktop' as Device,
  right = 'WRITE' as AccessLevel,
  SitePath = '/plant',
} = {}) {
  const accessRights = { GATEWAY: right, SITE: right };
  // Rights are kept per location, so both get the same ones, whichever of them the test opens.
  for (const currentSitePath of ['/plant', '/plant/a']) {
    store.dispatch(setAccessRights({ currentSitePath, accessRights }));
  }
  store.dispatch(setCurrentLocationId({ locationId: toLocationId(SitePath) }));
  return renderPage(<GatewaysPage />, { address: `${SitePath}/@gateways`, device, dialogs });
}

// Starts each test with two gateways and no answers of its own, so nothing that an earlier test
// changed carries over.
beforeEach(() => {
  gateways = [
    makeGateway('G1'),
    makeGateway('G2', { DisplayName: 'ZophGateway-G2', Properties: { wiFiRSSI: '127' } }),
  ];
  answers = {};
  enterPlant(service, answer);
  store.dispatch(setLegacySites({ SiteList: [plant, hallA] }));
});

test('the table tells how each gateway is', async () => {
  gateways.push(
    makeGateway('G3', { DeviceStatus: 'DISCONNECTED', DeviceStatusUpdatedIoT: 1e12 }),
    makeGateway('G4', { Properties: {} }),
    makeGateway('G5', { DeviceStatus: 'asleep', Properties: undefined, SitePath: '/plant' }),
  );
  const { container } = await open();
  await expect.element(link('Gateway G1')).toBeVisible();
  // The first row holds the column headings, and the first cell of each other row is skipped
  // below, so that only the cells with data are compared. For G1, trafficOut of 2048 reads 2.0 KB
  // and comes before trafficIn of 512, which reads 512 B.
  const rows = page.getByRole('row').elements().slice(1);
  expect(rows.map((row) => [...row.children].slice(1).map((cell) => cell.textContent))).toEqual([
    ['Gateway G1', 'G1', 'Online', 'Hall A', 'WiFi', '2.0 KB512 B10.0.0.1Good'],
    ['KelvaronGateway-G2', 'G2', 'Online', 'Hall A', 'Ethernet', '0 B0 B'],
    ['Gateway G3', 'G3', 'Offline', 'Hall A', 'WiFi', 'Not connected'],
    ['Gateway G4', 'G4', 'Online', 'Hall A', 'Connecting', '0 B0 B'],
    ['Gateway G5', 'G5', 'Unknown', 'Plant', 'Unknown', 'Not connected'],
  ]);
  // A single request covers the halls too, because it is recursive; the table does not ask once
  // per location.
  expect(sentTo('ListGateways')).toEqual([{ SitePath: '/plant', Recursive: true }]);
  // Only G3 is offline. Its status time of 1e12 milliseconds falls on 9 September 2001, which the
  // popover has to tell.
  await userEvent.click(button('Offline'));
  await expect.element(page.getByText('Last connected at Sep 9, 2001')).toBeVisible();
  await expectAccessible(container);
});

test('a gateway is renamed, whatever characters its name holds', async () => {
  // The name travels through the address to the dialog, where commas separate the fields and
  // percent signs start an escape. Unescaped, it would be cut at "Hall 1" or fail to decode.
  gateways = [makeGateway('G1', { DisplayName: 'Hall 1, South (50%)' })];
  await open();
  await userEvent.click(page.getByRole('radio'));
  await userEvent.click(button('Edit name'));
  const field = dialog.getByRole('textbox', { name: 'Gateway name' });
  await expect.element(field).toHaveFocus();
  await expect.element(field).toHaveValue('Hall 1, South (50%)');
  for (const refused of ['', 'Hall+1']) {
    await userEvent.fill(field, refused);
    await expect.element(button('Save')).toBeDisabled();
  }
  await userEvent.fill(field, 'Hall 2');
  await userEvent.click(button('Save'));

  await expect.element(message('Gateway "Hall 2" edited successfully.')).toBeVisible();
  await expect.element(link('Hall 2')).toBeVisible();
  await expect.element(dialog).not.toBeInTheDocument();
  // Only the changed name and what identifies the gateway are sent. SitePath is the gateway's own
  // location, /plant/a, although the page is open at /plant.
  expect(requests.at(-1)?.body).toEqual({
    Gateway: { PhysicalId: 'G1', SitePath: '/plant/a', DisplayName: 'Hall 2' },
  });
});

test('a name that is saved late leaves the one alone that is typed by then', async () => {
  // Does nothing until the request arrives and the promise below hands over its resolver.
  let answerLate = () => {};
  answers.UpdateGateway = ({ body }) =>
    new Promise((resolve) => {
      answerLate = () => resolve({ body });
    });
  await open();
  await userEvent.click(page.getByRole('radio').first());
  await userEvent.click(button('Edit name'));
  const field = dialog.getByRole('textbox');
  await userEvent.fill(field, 'Hall 2');
  await userEvent.click(button('Save'));
  // The request has to be under way before the dialog is closed; otherwise answerLate would still
  // be the empty function and the answer would never come.
  await expect.poll(() => sentTo('UpdateGateway')).toHaveLength(1);
  await userEvent.click(button('Cancel'));
  await userEvent.click(button('Edit name'));
  // The locator is looked up anew at each use, so it now means the field of the second dialog.
  await userEvent.fill(field, 'Hall 3');
  answerLate();
  await expect.element(message('Gateway "Hall 2" edited successfully.')).toBeVisible();
  // The success message has appeared by now, so the late answer has been dealt with and could have
  // overwritten the field or closed the dialog.
  await expect.element(field).toHaveValue('Hall 3');
});

test('a refused name leaves the old one', async () => {
  // Keeps the expected failure out of the test output.
  vi.spyOn(console, 'error').mockReturnValue();
  answers.UpdateGateway = () => ({ status: 400, body: { message: 'Gone' } });
  await open();
  await userEvent.click(page.getByRole('radio').first());
  await userEvent.click(button('Edit name'));
  await userEvent.fill(dialog.getByRole('textbox'), 'Hall 2');
  await userEvent.click(button('Save'));
  await expect.element(message(/Gone/)).toBeVisible();
  // The dialog closes on a refusal as well; the message is what tells of it, and the table keeps
  // the stored name.
  await expect.element(dialog).not.toBeInTheDocument();
  await expect.element(link('Gateway G1')).toBeVisible();
});

test('a gateway is deleted by the word for it, and no late answer brings it back', async () => {
  let answerLate = (_: TestAnswer) => {};
  // The second page of the list stays pending until answerLate is called, which happens after the
  // deletion.
  const latePage = new Promise<TestAnswer>((resolve) => {
    answerLate = resolve;
  });
  answers.ListGateways = ({ body }) => {
    if ((body as { NextToken?: string }).NextToken) return latePage;
    // Two gateways promise a second page, so the list is known to be incomplete. Once one is
    // deleted there is no token, and a new load ends with its first page.
    return { body: { GatewayList: gateways, NextToken: gateways.length > 1 ? '2' : undefined } };
  };
  await open();
  // The plus sign says that more may follow: two gateways have arrived and the second page is
  // pending.
  await expect.element(page.getByRole('heading')).toHaveTextContent('Gateways (2+)');
  await userEvent.click(page.getByRole('radio').first());
  await userEvent.click(button('Delete gateway'));
  await expect.element(dialog).toHaveTextContent('"Gateway G1"');
  const field = dialog.getByRole('textbox');
  // The word has to match exactly; a capital letter is enough to keep the button disabled.
  await userEvent.fill(field, 'Delete');
  await expect.element(button('Delete')).toBeDisabled();
  await userEvent.fill(field, 'delete');
  await userEvent.click(button('Delete'));
  await expect.element(message(/"Gateway G1" deleted/)).toBeVisible();
  // The late page still contains G1, as if it had been read before the deletion. Added to the
  // list, it would raise the count in the heading to 2.
  answerLate({ body: { GatewayList: [makeGateway('G1')] } });

  await expect.element(dialog).not.toBeInTheDocument();
  await expect.element(page.getByRole('heading')).toHaveTextContent('Gateways (1)');
  await expect.element(link('KelvaronGateway-G2')).toBeVisible();
  // The selection has gone with the deleted gateway, so there is nothing left to delete.
  await expect.element(button('Delete gateway')).toBeDisabled();
});

test('a long list stays whole when the dialog for a new gateway closes', async () => {
  vi.spyOn(console, 'log').mockReturnValue();
  // Spreads the two gateways over two pages, so a reload that stopped after the first would lose
  // the second.
  answers.ListGateways = ({ body }) => {
    const isSecond = Boolean((body as { NextToken?: string }).NextToken);
    const [first, second] = gateways;
    return {
      body: isSecond ? { GatewayList: [second] } : { GatewayList: [first], NextToken: '2' },
    };
  };
  // The button for adding exists only in the native app, so the test pretends to run in one, with
  // a shell that does nothing.
  globalThis.nativeShell = { platformId: 'android', exec: () => {} };
  try {
    await open();
    await expect.element(link('KelvaronGateway-G2')).toBeVisible();
    const calls = sentTo('ListGateways').length;
    await userEvent.click(button('Add gateway'));
    await userEvent.click(button('Cancel'));
    await expect.element(dialog).not.toBeInTheDocument();
    // Closing the dialog has to load as many pages again as the first load did: with 2 requests
    // before, 4 in all.
    await expect.poll(() => sentTo('ListGateways')).toHaveLength(2 * calls);
    await expect.element(link('KelvaronGateway-G2')).toBeVisible();
  } finally {
    // Reset even when an assertion fails, as the global would otherwise make later tests run as a
    // native app.
    globalThis.nativeShell = undefined;
  }
});

test('a gateway that is being set up outlasts the right to add it', async () => {
  vi.spyOn(console, 'log').mockReturnValue();
  globalThis.nativeShell = { platformId: 'android', exec: () => {} };
  onTestFinished(() => {
    globalThis.nativeShell = undefined;
  });
  await open({ device: 'phone' });
  await userEvent.click(button('Add gateway'));
  await expect.element(dialog).toBeVisible();
  store.dispatch(setAccessRights({ currentSitePath: '/plant', accessRights: { GATEWAY: 'READ' } }));
  await new Promise(requestAnimationFrame);
  await userEvent.click(dialog.getByRole('button', { name: 'Cancel' }));
  await expect.element(dialog).not.toBeInTheDocument();
  await expect.element(button('Add gateway')).not.toBeInTheDocument();
});

test('on a phone a tap on the row opens the details, and its menu deletes without a word', async () => {
  gateways = [
    makeGateway('G1', { DeviceStatus: 'DISCONNECTED', DisplayName: undefined }),
    makeGateway('G2'),
  ];
  const { container } = await open({ device: 'phone' });
  const row = page.getByRole('button', { name: /^G1/ });
  // Without a name the id takes its place and is not repeated below it. No time follows either,
  // since this gateway is offline but has no time of its last status.
  await expect.element(row).toHaveTextContent(/^G1WiFiHall A$/);
  await expectAccessible(container);

  // The status is a button within the row: it has to open its own popover and not the details.
  await userEvent.click(button('Offline'));
  await expect.element(page.getByText('This gateway is not connected')).toBeVisible();
  await userEvent.keyboard('{Escape}');
  await expect.element(dialog).not.toBeInTheDocument();
  await userEvent.click(row);
  await expect.element(dialog).toHaveTextContent('IP address-');
  await expectAccessible(dialog.element());
  await userEvent.click(button('Close'));

  await userEvent.click(button('Gateway actions').first());
  await userEvent.click(button('Delete gateway'));
  await expect.element(dialog).toHaveTextContent('"G1"');
  await userEvent.click(button('Delete'));
  await expect.element(message('Gateway "G1" deleted successfully.')).toBeVisible();
  await expect.element(row).not.toBeInTheDocument();
  // The address is back to that of the page, with no part left that would open a dialog again.
  expect(window.location.hash).toBe('#/plant/@gateways');
});

test.each<[Device, () => Locator]>([
  ['desktop', () => link('Gateway G1')],
  ['phone', () => page.getByRole('button', { name: /^Gateway G1/ })],
])('who may only look finds the details on a %s, and nothing else', async (device, row) => {
  await open({ device, right: 'READ' });
  await expect.element(row()).toBeVisible();
  // The radio buttons select a gateway for editing or deleting, so a reader gets none. The loop
  // below checks the controls themselves, on both devices.
  expect(page.getByRole('radio').elements()).toEqual([]);
  for (const name of ['Gateway actions', 'Delete gateway', 'Edit name']) {
    expect(button(name).elements()).toEqual([]);
  }
  await userEvent.click(row());
  await expect.element(dialog).toHaveTextContent('Physical IDG1');
  await expect.element(dialog).toHaveTextContent('IP address10.0.0.1');
});

test.each([
  ['who may only look', 'READ', true],
  ['who is offline', 'WRITE', false],
] as const)('%s cannot rename a gateway by its address', async (_, right, isOnline) => {
  // Set before the page renders, so it starts out offline instead of learning it from an event.
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
  await open({ right });
  // Opens the dialog without its button, as a bookmark would. The fields are the id, the name and
  // the encoded location, so the dialog itself has to refuse saving.
  window.location.hash = '#/plant/@gateways#editGateway,G1,Hall,%2Fplant';
  await expect.element(dialog.getByRole('textbox')).toHaveValue('Hall');
  await expect.element(button('Save')).toBeDisabled();
});

test('only an answer tells that there are no gateways', async () => {
  answers.ListGateways = () => ({ status: 500 });
  await open({ SitePath: '/plant/a' });
  await userEvent.click(button('Try again'));
  // The second attempt fails as well, and the page must offer a retry again instead of claiming
  // that the list is empty.
  await expect.element(button('Try again')).toBeVisible();
  // From here the service answers with an empty list, which is the only thing that may show the
  // text for no gateways.
  answers = {};
  gateways = [];
  await userEvent.click(button('Try again'));
  await expect.element(page.getByText('No gateways')).toBeVisible();
  await expect.element(link('Android app')).toBeVisible();
  // Only who may set one up is told how.
  const accessRights = { GATEWAY: 'READ' } as const;
  store.dispatch(setAccessRights({ currentSitePath: '/plant/a', accessRights }));
  await expect.element(link('Android app')).not.toBeInTheDocument();
});

test('with ids in the addresses the list is asked for by id', async () => {
  localStorage.setItem('featureFlags', '{"apiv2":"on"}');
  // The key is the whole last segment with its query. It shows the id form of the location:
  // /plant/a is asked for as /plant//a, with each slash encoded.
  answers['gateways?location-id=%2Fplant%2F%2Fa'] = () => ({
    body: { GatewaySummaries: [{ PhysicalId: 'G7', LocationId: '/plant//a' }] },
  });
  await open({ SitePath: '/plant/a' });
  // This answer carries no name, so the link shows the physical id.
  await expect.element(link('G7')).toBeVisible();
});

/*
 * Renders the checklist in a browser and checks it by what the user sees, the address, the stored
 * state and the requests sent. One service and its store serve all tests; before each one the site
 * is made empty, the tour is switched off and the plant becomes the current location, and `open`
 * then stores a state and renders. The first tests concern the progress of the site and the next
 * step, the later ones closing the list and the messages that lead from step to step.
 */
import { beforeEach, expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { showContentAlert } from '../../core/alerts.ts';
import type { SiteInfo } from '../../core/domain/sites.ts';
import { createTestService, makeUserConfig, type TestAnswer } from '../../core/service/testing.ts';
import { setAccessRights } from '../../core/store/slices/access-rights.ts';
import type { AlertContent } from '../../core/store/slices/alerts.ts';
import { setCurrentLocationId, setLegacySites } from '../../core/store/slices/locations.ts';
import { addSavedProject } from '../../core/store/slices/projects.ts';
import {
  type GettingStartedState,
  setGettingStartedState,
} from '../../core/store/slices/user-settings.ts';
import { allByKey, expectAccessible } from '../../kit/testing.ts';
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
import { GettingStartedChecklist } from './GettingStartedChecklist.tsx';

const service = await createTestService();
const { store } = service;
const getState = () => store.getState().userSettings.gettingStartedState;

/**
 * `enterPlant` gets a function that reads this, not the value, so a test can still change the
 * answer before it renders.
 */
let siteInfo: TestAnswer;
const answerWithSite = (HasGateways: boolean, HasAssets: boolean, HasSensors: boolean) => {
  const SiteInfo: SiteInfo = { HasGateways, HasAssets, HasSensors };
  siteInfo = { body: { SiteInfo } };
};

beforeEach(() => {
  answerWithSite(false, false, false);
  enterPlant(service, () => siteInfo);
  // The tour comes first.
  localStorage.setItem('preferences', JSON.stringify({ showGettingStartedDesktop: false }));
  const UserConfig = { ...makeUserConfig('North'), projectId: 'p' };
  store.dispatch(addSavedProject({ Name: 'Plant', UserConfig }));
  store.dispatch(setLegacySites({ SiteList: [plant, hallA] }));
  for (const { Path } of [plant, hallA]) {
    store.dispatch(setAccessRights({ currentSitePath: Path, accessRights: {} }));
  }
  store.dispatch(setCurrentLocationId({ locationId: '//plant' }));
});

function open(state: GettingStartedState, device: Device = 'phone') {
  store.dispatch(setGettingStartedState(state));
  return renderPage(<GettingStartedChecklist />, { address: '/plant/@gateways', device });
}

test.each([
  [false, false, false, 'Add gateway'],
  [true, false, true, 'Add asset'],
  [true, true, false, 'Add position'],
  [true, true, true, undefined],
])('with gateways %s, assets %s, sensors %s the next step is "%s"', async (...site) => {
  const [hasGateways, hasAssets, hasSensors, next] = site;
  answerWithSite(hasGateways, hasAssets, hasSensors);
  await open('SHOW');
  if (next) await expect.element(button(next)).toHaveFocus();
  const completed = page.getByText('Completed');
  // The row also holds the name of the button, so only the values that are `true` are counted:
  // true, false, true, 'Add asset' asks for two marks.
  await expect
    .poll(() => completed.elements())
    .toHaveLength(site.filter((it) => it === true).length);
  const primary = allByKey(dialog.element(), 'variant-primary');
  expect(primary.map((it) => it.textContent)).toEqual(next ? [next] : []);
});

// The site itself still reports no gateway, as prepared before each test, so the one completed
// mark can only come from the list of the site above.
test('a gateway of the site above counts, for it hears the sensors below', async () => {
  service.answerWith(({ path }) =>
    path.endsWith('/ListGateways') ? { body: { GatewayList: [{ SitePath: '/plant' }] } } : siteInfo,
  );
  store.dispatch(setCurrentLocationId({ locationId: '/plant//a' }));
  await open('SHOW');
  await expect.element(button('Add asset')).toHaveFocus();
  await expect.element(page.getByText('Completed')).toBeVisible();
  const asked = { SitePath: '/plant', Recursive: false, MaxResults: 1 };
  // One request in all, to the site above and for one entry at most: it is enough to know that
  // there is a gateway.
  expect(service.sentTo('ListGateways')).toEqual([asked]);
});

test('a step can be done also when the service does not say what there is', async () => {
  // Without an answer no step is put forward, yet a press still leads to the gateway dialog and
  // stores `EXECUTE_STEP1`.
  siteInfo = { status: 400 };
  store.dispatch(setCurrentLocationId({ locationId: '/plant//a' }));
  await open('SHOW');
  await userEvent.click(button('Add gateway'));
  expect(window.location.hash).toBe('#/plant/a/@gateways#addGateway');
  expect(getState()).toBe('EXECUTE_STEP1');
});

test.each(['Add gateway', 'Add asset'])('Back leads from "%s" to the checklist', async (step) => {
  await open('SHOW');
  await userEvent.click(button(step));
  // Waits until the list is gone; otherwise the check after going back could pass on a list that
  // had not closed yet.
  await expect.element(dialog).not.toBeInTheDocument();
  window.history.back();
  await expect.element(dialog).toBeVisible();
});

test.each(devices)('who closes it is told where it is (%s)', async (device) => {
  await open('SHOW', device);
  await userEvent.click(button('Cancel'));
  await expect.element(message('You can open "Getting started" again')).toBeVisible();
  await expect.element(dialog).not.toBeInTheDocument();
  expect(getState()).toBe('DISMISSED');
});

const asset = { Id: '/plant/@asset//pump', DisplayName: 'Pump' };
const gatewayAdded = { phrase: 'gateway.commissioning.successfully_commissioned' } as const;
/**
 * The message carries the asset itself: the next address gets its `pump` from the record. Without
 * the record the message is left as it is, which a row of the last table checks.
 */
const assetAdded = { phrase: 'asset.addSuccess', args: { name: 'Pump', Asset: asset } } as const;
const sensorPaired = { phrase: 'sensor.commissioning.success_msg' } as const;

test.each<[GettingStartedState, string, string, GettingStartedState, AlertContent]>([
  ['EXECUTE_STEP1', 'Add asset', '#/plant/@assets#addAsset', 'EXECUTE_STEP2', gatewayAdded],
  [
    'EXECUTE_STEP2',
    'Add position',
    '#/plant/@assets/pump/@details#addPosition',
    'ADD_SENSOR_CLICKED',
    assetAdded,
  ],
])('at %s the message that it is done offers "%s"', async (state, next, address, nextState, it) => {
  await open(state);
  await showContentAlert([it], 'success', 0);
  await expectAccessible();
  await userEvent.click(button(next));
  expect(window.location.hash).toBe(address);
  expect(getState()).toBe(nextState);
  // Going on to the next step also takes the message away.
  expect(store.getState().alerts).toEqual([]);
});

// The guide ends when a sensor is reported at a state that waits for one and the content is that
// phrase alone. At `SHOW`, with a second part or with plain text, the message and the state both
// stay as they were.
test.each<[string, GettingStartedState, boolean, AlertContent[]]>([
  ['a sensor for a chosen asset', 'EXECUTE_STEP3', true, [sensorPaired]],
  ['a sensor for the new asset', 'ADD_SENSOR_CLICKED', true, [sensorPaired]],
  ['a sensor without the guide', 'SHOW', false, [sensorPaired]],
  ['more than one phrase', 'EXECUTE_STEP3', false, [sensorPaired, ' ']],
  ['no phrase', 'EXECUTE_STEP3', false, ['paired']],
  ['another step', 'EXECUTE_STEP2', false, [gatewayAdded]],
  ['an asset without its record', 'EXECUTE_STEP2', false, [{ phrase: 'asset.addSuccess' }]],
])('the message about %s at %s ends the guide: %s', async (_, state, isLast, content) => {
  await open(state);
  await showContentAlert(content, 'success', 0);
  const [alert] = store.getState().alerts;
  if (!isLast) expect(alert?.content).toEqual(content);
  else await expect.element(message('You can learn more about the alerts')).toBeVisible();
  expect(getState()).toBe(isLast ? 'DISMISSED' : state);
});

test('who is to install a sensor is told once to choose the asset', async () => {
  await open('SHOW');
  await userEvent.click(button('Add position'));
  const hint = message('Choose the asset that the sensor is for.');
  await expect.element(hint).toBeVisible();
  await userEvent.click(button('Close'));
  window.location.hash = '/plant/@assets/pump/@details';
  // Leaving for the page of an asset takes the hint away; going back to the list must not bring it
  // again.
  await expect.poll(() => store.getState().alerts).toEqual([]);
  window.location.hash = '/plant/@assets';
  // Absence cannot be polled for: the alerts are empty already, so a check at once would pass
  // before a hint had time to return.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(store.getState().alerts).toEqual([]);
});

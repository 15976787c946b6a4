/*
 * Plays through the ways out of a position's state, from the button over the dialog to the request
 * and the store. `open` puts a position and the user's right into the store and renders a page
 * that follows it, so a stored answer changes the buttons. An open dialog is part of the address,
 * which is why some tests start with a hash and others check that it has gone. The tests share one
 * service and its store, and both are set up again before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { AssetStateTransition } from '../../core/domain/asset-state-transitions.ts';
import type { Asset, AssetState } from '../../core/domain/assets.ts';
import { toLocationId } from '../../core/domain/ids.ts';
import type { AccessLevel } from '../../core/domain/people.ts';
import { createTestService, type TestRequest } from '../../core/service/testing.ts';
import { setAccessRights } from '../../core/store/slices/access-rights.ts';
import { setAssets } from '../../core/store/slices/asset-lists.ts';
import { setCurrentLocationId, setLegacySites } from '../../core/store/slices/locations.ts';
import {
  button,
  type Device,
  devices,
  dialog,
  enterPlant,
  plant,
  renderPage,
  showOn,
} from '../../widgets/testing.tsx';
import { StateTransitionButtons } from './StateTransitionButtons.tsx';

const service = await createTestService();
const { store, sentTo } = service;
const position: Asset = { SitePath: '/plant', AssetPath: '/pump/de', DisplayName: 'Motor' };
const address = '/plant/@assets/pump/de/@details';

/**
 * Read when a request is answered, so a test has to set it before it opens the page.
 */
let transitions: AssetStateTransition[];

/**
 * A new transition is answered with the very state that was sent. Other requests get the list of
 * transitions.
 */
function answer({ path, body }: TestRequest) {
  if (path.endsWith('/CreateAssetStateTransition')) {
    return { body: { State: (body as { State: AssetState }).State } };
  }
  return { body: { AssetStateTransitionList: transitions } };
}

/** Follows the store, as pages do. */
function PositionPage() {
  // Positions are listed under their asset: "/pump/de" is found in the list of "/pump".
  const { positionLists } = useAppContext().assetsSlice;
  return <StateTransitionButtons asset={positionLists['/plant/@assets/pump']?.[0]} />;
}

/**
 * The store is filled before rendering, so the first render already knows the state and the right.
 * A `hash` such as "#resolve@HEALTHY" goes after the address of the position and asks for a
 * dialog.
 */
function open(
  State: AssetState,
  { hash = '', device = 'desktop' as Device, right = 'WRITE' as AccessLevel } = {},
) {
  store.dispatch(setAssets({ SitePath: '/plant', AssetList: [{ ...position, State }] }));
  const accessRights = { ASSET_STATE_TRANSITION: right };
  store.dispatch(setAccessRights({ currentSitePath: '/plant', accessRights }));
  return renderPage(<PositionPage />, { address: address + hash, device });
}

async function choose(field: string, option: string, device: Device) {
  await userEvent.click(dialog.first().getByRole('button', { name: field }));
  // A phone offers the options as buttons. They are looked for on the whole page, not just inside
  // the first dialog.
  const role = device === 'phone' ? 'button' : 'option';
  await userEvent.click(page.getByRole(role, { name: option, exact: true }));
}

beforeEach(() => {
  transitions = [];
  enterPlant(service, answer);
  store.dispatch(setLegacySites({ SiteList: [plant] }));
  store.dispatch(setCurrentLocationId({ locationId: toLocationId('/plant') }));
});

test('an alarm is acknowledged at once, and the focus is on what follows', async () => {
  await open('ALARM');
  await userEvent.tab();
  await expect.element(button('Acknowledge')).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  // The focus stays because `OfferedTransitions` uses the index as key: the pressed button remains
  // and gets a new label. With the state as key it would be replaced, and the focus lost.
  await expect.element(button('Resolve')).toHaveFocus();
  expect(sentTo('CreateAssetStateTransition')).toEqual([
    { SitePath: '/plant', AssetPath: '/pump/de', State: 'NEEDS_MAINTENANCE' },
  ]);
  await expect.element(dialog).not.toBeInTheDocument();
});

test.each(devices)('on a %s an issue is resolved by what was found', async (device) => {
  await open('NEEDS_MAINTENANCE', { device });
  await userEvent.click(button('Resolve'));
  const confirm = dialog.getByRole('button', { name: 'Resolve', exact: true });
  await choose('Failure mode', 'Imbalance', device);
  await choose('Failure cause', 'Wear', device);
  // Two of three codes are not enough for a mode that implies nothing.
  await expect.element(confirm).toBeDisabled();
  await choose('Action taken', 'Replace', device);
  // REPLACE is one of the actions after which the models start anew, so the remark about it
  // appears.
  await expect.element(page.getByText(/14-21 days/)).toBeVisible();

  // What was chosen stays when the window gets another size.
  showOn(device === 'phone' ? 'desktop' : 'phone');
  await expect.element(page.getByText(/14-21 days/)).toBeVisible();
  await userEvent.click(confirm);
  await expect.element(button('Report issue')).toBeVisible();
  expect(sentTo('CreateAssetStateTransition')).toEqual([
    {
      SitePath: '/plant',
      AssetPath: '/pump/de',
      State: 'HEALTHY',
      ClosureCode: { FailureMode: 'IMBALANCE', FailureCause: 'WEAR', ActionTaken: 'REPLACE' },
    },
  ]);
  // The part that had opened the dialog is gone from the address, so a reload would not ask again.
  expect(window.location.hash).toBe(`#${address}`);
});

test('who finds no failure hears which alerts will stop', async () => {
  const found = { ModelName: 'VIBRATION_ISO', State: 'ALARM' } as const;
  // The alarm is not the newest entry, since its acknowledgement came later. The remark appears
  // only if the dialog looks past that one to the transition that names the models.
  transitions = [
    { NewState: 'NEEDS_MAINTENANCE', Timestamp: 2 },
    { NewState: 'ALARM', Timestamp: 1, InferenceStateReason: { ModelStateList: [found] } },
  ];
  await open('NEEDS_MAINTENANCE', { hash: '#resolve@HEALTHY' });
  await choose('Failure mode', 'No failure detected', 'desktop');
  await expect.element(page.getByText(/stops sending alerts based on class thres/)).toBeVisible();
  await expect.element(page.getByRole('button', { name: 'Failure cause' })).toBeDisabled();
});

test('who acknowledges an alarm and goes on at once has acknowledged it', async () => {
  // Does nothing until the request has arrived. Then it is replaced by a function that releases
  // the answer.
  let answerLate = () => {};
  service.answerWith((request) =>
    request.path.endsWith('/CreateAssetStateTransition')
      ? new Promise((resolve) => {
          answerLate = () => resolve(answer(request));
        })
      : answer(request),
  );
  const screen = await open('ALARM');
  await userEvent.click(button('Acknowledge'));
  // The page must not go before the request is out, as the test is about an answer that finds its
  // page gone.
  await vi.waitFor(() => expect(sentTo('CreateAssetStateTransition')).toHaveLength(1));
  await screen.unmount();
  answerLate();
  // With no page left to look at, the store itself is asked.
  const getState = () =>
    store.getState().assetCache.positionLists['/plant/@assets/pump']?.[0]?.State;
  await expect.poll(getState).toBe('NEEDS_MAINTENANCE');
});

test('a reported issue is asked about first', async () => {
  await open('HEALTHY');
  await userEvent.click(button('Report issue'));
  // The first click has merely opened the question.
  expect(sentTo('CreateAssetStateTransition')).toEqual([]);
  await userEvent.click(button('Report'));
  await expect.element(button('Resolve')).toBeVisible();
  await expect.element(dialog).not.toBeInTheDocument();
});

test('a refused change leaves the state, and closes the dialog', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  service.answerWith(() => ({ status: 500 }));
  await open('HEALTHY', { hash: '#transitionConfirmation@NEEDS_MAINTENANCE' });
  await userEvent.click(button('Report'));
  await expect.element(dialog).not.toBeInTheDocument();
  // The old label shows that the position is still HEALTHY, and the button can be used for another
  // try.
  await expect.element(button('Report issue')).toBeEnabled();
});

test('who acknowledges what a colleague has acknowledged sees it at once', async () => {
  // The transition is refused with 400, while GetAsset already knows the new state. "Resolve" can
  // therefore appear only if the position is fetched again after the refusal.
  service.answerWith(({ path }) =>
    path.endsWith('/GetAsset')
      ? { body: { Asset: { ...position, State: 'NEEDS_MAINTENANCE' } } }
      : { status: 400 },
  );
  await open('ALARM');
  await userEvent.click(button('Acknowledge'));
  await expect.element(button('Resolve')).toBeVisible();
});

test('what a colleague has resolved meanwhile is not asked about again with the next issue', async () => {
  await open('NEEDS_MAINTENANCE', { hash: '#resolve@HEALTHY' });
  await expect.element(dialog).toBeVisible();
  // Stands for news from elsewhere: the state changes in the store without a click on this page.
  const learn = (State: AssetState) =>
    store.dispatch(setAssets({ SitePath: '/plant', AssetList: [{ ...position, State }] }));
  learn('HEALTHY');
  // Waits until the dialog has left the address. Only then does the next issue show whether the
  // old question comes back.
  await expect.poll(() => window.location.hash).toBe(`#${address}`);
  learn('NEEDS_MAINTENANCE');
  await expect.element(button('Resolve')).toBeVisible();
  await expect.element(dialog).not.toBeInTheDocument();
});

test('an address can open only what the state offers, and confirm only what the user may', async () => {
  // An alarm does lead to NEEDS_MAINTENANCE, but without a question, so this address has no dialog
  // to open.
  const screen = await open('ALARM', { hash: '#transitionConfirmation@NEEDS_MAINTENANCE' });
  await expect.element(button('Acknowledge')).toBeVisible();
  await expect.element(dialog).not.toBeInTheDocument();
  // Otherwise both pages would be there at once, and their buttons could be confused.
  await screen.unmount();

  // The dialog does open for a user who may only read, but neither its button nor the one on the
  // page can be pressed.
  await open('HEALTHY', { hash: '#transitionConfirmation@NEEDS_MAINTENANCE', right: 'READ' });
  await expect.element(button('Report')).toBeDisabled();
  await expect.element(button('Report issue')).toBeDisabled();
});

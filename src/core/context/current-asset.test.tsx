/*
 * Checks how the AssetId or PositionId of a route becomes the current asset and position, and how
 * the current location moves along. A test opens a route through the store, the test service
 * answers GetAsset, and the reader notes the state of each render. That record lets a test rule
 * out even a brief moment in which an asset looks missing, meaning no asset and no loading. Other
 * tests hold answers back, refuse them or change them, to cover late replies, bad connections and
 * records that the lists already know.
 */
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { initTranslations } from '../../i18n/translations.ts';
import { saveFeatureFlags } from '../domain/flags.ts';
import { toAssetId, toLocationId } from '../domain/ids.ts';
import { createTestService, type TestRequest } from '../service/testing.ts';
import { setAssets, updateAsset } from '../store/slices/asset-lists.ts';
import {
  setCurrentLocationId,
  setLegacySites,
  updateLegacySite,
} from '../store/slices/locations.ts';
import { type PathContext, setPathContext } from '../store/slices/path-context.ts';
import { setProject } from '../store/slices/project.ts';
import { useAppContext } from './app-context.tsx';
import type { CurrentAssetAndPosition } from './current-asset.ts';
import { renderInApp } from './testing.tsx';

initTranslations();
const service = await createTestService();
const { store } = service;

let current: CurrentAssetAndPosition;
/** Each state that a screen saw since the route changed. */
let seen: CurrentAssetAndPosition[];

function Reader() {
  current = useAppContext().currentVirtualAsset;
  seen.push(current);
  return null;
}

/**
 * Sends the request's own fields back as the asset, so each answer carries the SitePath and
 * AssetPath that were asked for, and one function serves for the pump, the bearing and the fan.
 */
const answerAsset = ({ path, body }: TestRequest) =>
  path === '/v1/GetAsset'
    ? { body: { Asset: { DisplayName: 'Any', ...(body as object) } } }
    : { body: { updates: {} } };

const open = (route: PathContext) => {
  // Emptied before the dispatch, so that the first render for the new route is already noted.
  seen = [];
  store.dispatch(setPathContext(route));
};
const currentLocation = () => store.getState().locations.currentLocationId;

beforeEach(async () => {
  seen = [];
  service.answerWith(answerAsset);
  service.signIn();
  store.dispatch(setProject({ Name: 'North', RootSitePath: '/plant' }));
  const SiteList = ['/plant', '/plant/hall-1', '/plant/hall-2'].map((Path) => ({
    Path,
    DisplayName: Path,
  }));
  store.dispatch(setLegacySites({ SiteList }));
  // In an id, a double slash stands before the last part: the path '/plant/hall-1' has the id
  // '/plant//hall-1', and the root '/plant' has '//plant'.
  store.dispatch(setCurrentLocationId({ locationId: '/plant//hall-1' }));
  await renderInApp(<Reader />);
});

test('a position brings its asset, and both bring their location', async () => {
  // The asset is one step above the position: '/pump' for '/pump/bearing'. The route names only
  // the position, so the asset has to be worked out from it.
  open({ PositionId: '/plant/hall-2/@asset/pump//bearing' });
  await vi.waitFor(() =>
    expect(current).toMatchObject({
      asset: { Id: '/plant/hall-2/@asset//pump' },
      position: { Id: '/plant/hall-2/@asset/pump//bearing' },
      isLoading: false,
    }),
  );
  await vi.waitFor(() => expect(currentLocation()).toBe('/plant//hall-2'));
  // At no time did anything look missing.
  expect(seen.filter(({ asset, isLoading }) => !asset && !isLoading)).toEqual([]);

  open({});
  // toEqual passes over undefined fields, so this says that neither asset nor position is left.
  await vi.waitFor(() => expect(current).toEqual({ isLoading: false }));
});

test('who works in the whole project stays there', async () => {
  // The root already contains hall-2, so opening the pump must not narrow the view to that hall.
  store.dispatch(setCurrentLocationId({ locationId: '//plant' }));
  open({ AssetId: '/plant/hall-2/@asset//pump' });
  await vi.waitFor(() => expect(current.asset).toBeDefined());
  expect(currentLocation()).toBe('//plant');
});

// The user starts at hall-1 and the asset hangs one level deeper, in the line. The older lists
// leave the user at hall-1, the reworked ones move on to the line itself.
test.each([
  ['the older lists', '/plant//hall-1', {}],
  [
    'the reworked lists, which end at the next level',
    '/plant/hall-1//line',
    { listAssetsRework: '1' },
  ],
])('who opens an asset further below is, with %s, at %s', async (_, location, flags) => {
  saveFeatureFlags(flags);
  // Runs even when the test fails, so the flags do not leak into the next one.
  onTestFinished(() => saveFeatureFlags({}));
  const line = { Path: '/plant/hall-1/line', DisplayName: 'Line' };
  store.dispatch(updateLegacySite({ site: line }));
  const Asset = { SitePath: line.Path, AssetPath: '/pump', ParentId: toLocationId(line.Path) };
  // ParentId is not among the fields that a request is known to carry here, so the complete asset
  // is answered instead of an echo.
  service.answerWith(() => ({ body: { Asset } }));
  open({ AssetId: toAssetId(Asset) });
  await vi.waitFor(() => expect(current.asset).toBeDefined());
  await expect.poll(currentLocation).toBe(location);
});

test('the answer for an asset that was left changes nothing on screen', async () => {
  let answerFirst = () => {};
  service.answerWith(async (request) => {
    const { AssetPath } = (request.body ?? {}) as { AssetPath?: string };
    // The answer waits until the test calls answerFirst, which does nothing before this request
    // has come in.
    if (AssetPath === '/slow') await new Promise<void>((resolve) => (answerFirst = resolve));
    return answerAsset(request);
  });
  open({ AssetId: '/plant/hall-2/@asset//slow' });
  // Leaving earlier could mean that there is no request whose answer comes too late.
  await vi.waitFor(() =>
    expect(service.requests).toContainEqual(expect.objectContaining({ path: '/v1/GetAsset' })),
  );
  open({});
  await vi.waitFor(() => expect(current.isLoading).toBe(false));
  answerFirst();
  // Time for the late answer to do harm: it could bring back the asset or move the location to
  // hall-2.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(current).toEqual({ isLoading: false });
  expect(currentLocation()).toBe('/plant//hall-1');
});

describe.each([
  ['', {}],
  [' in the reworked lists', { listAssetsRework: '1' }],
])('what the user has changed%s', (_, flags) => {
  const SitePath = '/plant/hall-2';
  const AssetPath = '/pump/bearing';
  const record = { SitePath, AssetPath, DisplayName: 'Bearing' };

  test('is not undone by what was asked before', async () => {
    saveFeatureFlags(flags);
    const answers: (() => void)[] = [];
    service.answerWith(async (request) => {
      if (request.path === '/v1/ListAssets') return { body: { AssetList: [] } };
      // Only the requests for the bearing are held back; its asset, the pump, is answered at once.
      if ((request.body as typeof record).AssetPath !== AssetPath) return answerAsset(request);
      await new Promise<void>((resolve) => answers.push(resolve));
      return { body: { Asset: { ...record, State: 'ALARM' } } };
    });
    open({ PositionId: toAssetId(record) });
    await vi.waitFor(() => expect(answers).toHaveLength(1));
    answers[0]?.();
    await vi.waitFor(() => expect(current.position?.State).toBe('ALARM'));

    // Coming back into view, the page asks again.
    for (const visibility of ['hidden', 'visible'] as const) {
      vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(visibility);
      document.dispatchEvent(new Event('visibilitychange'));
      // Lets the page take in each visibility by itself, or hiding and showing could merge into no
      // change at all.
      await new Promise((resolve) => setTimeout(resolve));
    }
    await vi.waitFor(() => expect(answers).toHaveLength(2));
    // The order matters: the second request is out, then the user changes the state, and only then
    // does the answer with the older ALARM arrive. It must not win.
    store.dispatch(updateAsset({ asset: { ...record, State: 'NEEDS_MAINTENANCE' } }));
    answers[1]?.();
    await vi.waitFor(() => expect(current.isLoading).toBe(false));
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect(current.position?.State).toBe('NEEDS_MAINTENANCE');
    saveFeatureFlags({});
  });
});

test('coming back to an asset that was left loads it again', async () => {
  const Id = '/plant/hall-2/@asset//pump';
  const openPump = () => {
    open({ AssetId: Id });
    return vi.waitFor(() => expect(current).toMatchObject({ asset: { Id }, isLoading: false }));
  };
  await openPump();
  // The fan is never answered, so its route stays in the loading state until the pump is opened
  // again.
  service.answerWith(() => new Promise(() => {}));
  open({ AssetId: '/plant/hall-2/@asset//fan' });
  // The pump must not stay on screen under the route of the fan.
  await vi.waitFor(() => expect(current).toEqual({ isLoading: true }));
  service.answerWith(answerAsset);
  // Opening empties the record, so the check below covers just the way back.
  await openPump();
  // Meanwhile it never looked missing.
  expect(seen.filter(({ asset, isLoading }) => !asset && !isLoading)).toEqual([]);
});

test.each([
  ['asset', { AssetId: '/plant/hall-2/@asset//pump' }],
  ['position', { PositionId: '/plant/hall-2/@asset/pump//bearing' }],
])('a bad connection does not make an %s look missing', async (_, route) => {
  vi.spyOn(console, 'error').mockReturnValue();
  // Only intervals are faked: they can be moved on at will, while setTimeout runs in real time.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  onTestFinished(() => void vi.useRealTimers());
  // A 503 says nothing about whether the asset exists, so the screen has to go on loading.
  service.answerWith(() => ({ status: 503 }));
  open(route);
  // The failure must have been met before the service recovers, or the first request might simply
  // succeed.
  await vi.waitFor(() => expect(service.sentTo('GetAsset')).not.toEqual([]));
  service.answerWith(answerAsset);
  await vi.advanceTimersByTimeAsync(10_000);
  await vi.waitFor(() => expect(current).toMatchObject({ asset: {}, isLoading: false }));
  expect(seen.filter(({ asset, isLoading }) => !asset && !isLoading)).toEqual([]);
});

test.each([
  ['asset', { AssetId: '/plant/hall-2/@asset//pump' }],
  ['position', { PositionId: '/plant/hall-2/@asset/pump//bearing' }],
] as const)('an open %s follows what becomes of it', async (kind, route) => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  onTestFinished(() => void vi.useRealTimers());
  open(route);
  await vi.waitFor(() => expect(current[kind]).toBeDefined());
  // Nothing tells the page of the new state, so it can only come from asking again.
  service.answerWith(({ body }) => ({ body: { Asset: { ...(body as object), State: 'ALARM' } } }));
  await vi.advanceTimersByTimeAsync(10_000);
  await vi.waitFor(() => expect(current[kind]?.State).toBe('ALARM'));
});

test('an asset that the service does not know is missing, not loading', async () => {
  // Unlike a 503, this refusal is a definite answer, and loading ends with no asset.
  service.answerWith(() => ({
    status: 400,
    headers: { 'x-hxqn-errortype': 'ResourceNotFoundException' },
  }));
  open({ AssetId: '/plant/hall-2/@asset//pump' });
  // An empty route looks just like a missing asset, so a request has to be seen before the state
  // means anything.
  await vi.waitFor(() => expect(service.requests).not.toEqual([]));
  await vi.waitFor(() => expect(current).toEqual({ isLoading: false }));
});

describe('what the lists know', () => {
  const bearing = { SitePath: '/plant/hall-1', AssetPath: '/fan/bearing', DisplayName: 'Bearing' };
  const fan = { ...bearing, AssetPath: '/fan', DisplayName: 'Fan' };
  /** Opens an asset that the service refuses to tell of. */
  const openRefused = async (asset: typeof fan, type: string) => {
    service.answerWith((request) =>
      request.path === '/v1/GetAsset'
        ? { status: 400, headers: { 'x-hxqn-errortype': type } }
        : answerAsset(request),
    );
    open({ AssetId: toAssetId(asset) });
    await vi.waitFor(() => expect(service.sentTo('GetAsset')).toHaveLength(1));
    // The request has gone out, but what it leaves behind can be judged only after the refusal is
    // dealt with.
    await vi.waitFor(() => expect(store.getState().loading).toBe(0));
  };

  beforeEach(() => {
    const site = { SitePath: '/plant/hall-1', AssetList: [fan, bearing] };
    // The list was asked for 1 ms ago, so whatever a test does next is later than the list.
    store.dispatch(setAssets({ ...site, askedAt: performance.now() - 1 }));
  });

  test('shows at once, while both records are asked for', async () => {
    // Without any answer, the names on screen can come only from the list.
    service.answerWith(() => new Promise(() => {}));
    open({ PositionId: toAssetId(bearing) });
    await vi.waitFor(() => expect(current.position?.DisplayName).toBe('Bearing'));
    expect(current).toMatchObject({ asset: { DisplayName: 'Fan' }, isLoading: false });
    await vi.waitFor(() => expect(service.sentTo('GetAsset')).toHaveLength(2));
  });

  // Both refusals have status 400 and differ only in the error type: the first removes the fan
  // that the list had shown, the second leaves it.
  test.each([
    ['goes when the service knows of no such record', 'InvalidRequestException', undefined],
    ['stays after any other failure', 'ValidationException', 'Fan'],
  ])('%s', async (_, type, shown) => {
    await openRefused(fan, type);
    await vi.waitFor(() => expect(current.asset?.DisplayName).toBe(shown));
    expect(current.isLoading).toBe(false);
  });

  test('of an asset that was added just now stays: the service takes a moment to know it', async () => {
    const added = { ...fan, AssetPath: '/new', DisplayName: 'New' };
    // The refusal is the one that made the fan go above. The difference is that this asset came by
    // a fresh update and not with the list.
    store.dispatch(updateAsset({ asset: added }));
    await openRefused(added, 'InvalidRequestException');
    expect(current.asset?.DisplayName).toBe('New');
  });
});

// Each operation, answered by the service of the demo plant.
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
// biome-ignore lint/style/noRestrictedImports: only tests ask the emulator
import { enterPlant } from '../../../emulator/service/enter-plant.ts';
// biome-ignore lint/style/noRestrictedImports: only tests ask the emulator
import { handle } from '../../../emulator/service/index.ts';
import { toAssetClass } from '../domain/asset-classes.ts';
import { fromAssetItem, fromPositionItem, toAssetItem, toPositionItem } from '../domain/assets.ts';
import { findAsset, updateAsset } from '../store/slices/asset-lists.ts';
import { updateAuthIdentity } from '../store/slices/identity.ts';
import {
  requestCreateAssetClass,
  requestDeleteAssetClass,
  requestGetAssetClass,
  requestListAssetClasses,
  requestListAssetClassPositionAssociations,
  requestUpdateAssetClass,
} from './asset-classes.ts';
import {
  requestCreateAssetStateTransition,
  requestListAssetStateTransitions,
} from './asset-state-transitions.ts';
import {
  requestCreateAsset,
  requestDeleteAsset,
  requestGetAsset,
  requestListAssetPage,
  requestListAssets,
  requestListWhole,
  requestUpdateAsset,
  requestUpdateAssetParent,
} from './assets.ts';
import type { RequestDescriptor } from './execute.ts';
import {
  requestDeleteGateway,
  requestGetGateway,
  requestGetGatewayV2,
  requestListGateways,
  requestListGatewaysV2,
  requestUpdateGateway,
} from './gateways.ts';
import { requestDeleteLocation, requestListLocations, requestUpdateLocation } from './locations.ts';
import { requestListMeasurements, requestListMeasurementsPaged } from './measurements.ts';
import { requestListNotifications } from './notifications.ts';
import {
  requestCreateUserAccessRoleAssociation,
  requestDeleteUserAccessRoleAssociation,
  requestGetCurrentUser,
  requestListAccessRoles,
  requestListUserAccessRoleAssociations,
  requestListUsers,
  requestUpdateUserAccessRoleAssociation,
} from './people.ts';
import { requestGetProject } from './projects.ts';
import {
  requestDeleteSensor,
  requestGetSensor,
  requestListSensors,
  requestUpdateSensor,
} from './sensors.ts';
import {
  requestCreateSite,
  requestDeleteSite,
  requestGetSiteInfo,
  requestListSites,
  requestUpdateSite,
} from './sites.ts';
import { createTestService } from './testing.ts';

/**
 * One service with its store and request log serves the whole file; `beforeEach` gives it a new
 * answerer and a new session before each test.
 */
const service = await createTestService();
const { store, requests } = service;
const state = () => store.getState();

const ProjectId = 'North';
const SitePath = '/plant/hall-a';
const pump = { SitePath, AssetPath: '/pump1' };

// The answerer closes over the plant entered here, so what a test creates or deletes is asked of
// that plant until the next entry. The session token is written after `signIn`, so that the
// identity in the store ends up with the token `enterPlant` returned.
beforeEach(() => {
  const { plant, clock, session } = enterPlant({ scenario: 'classes25' });
  service.answerWith((request) => handle(request, plant, clock.now));
  service.signIn();
  store.dispatch(updateAuthIdentity({ sessionToken: session.token }));
});

/**
 * Hands back the answer alone. A failed call rejects here and so fails the test that awaits it.
 */
const send = async <Answer>(request: RequestDescriptor<Answer>): Promise<Answer> =>
  (await request.doRequest()).data;

test('both generations list the same sites; a site comes, changes and goes', async () => {
  await send(requestListSites());
  // `toEqual` passes over undefined properties, so the `SitePath` that the caller left out needs
  // no mention.
  expect(requests[0]?.body).toEqual({ Recursive: false, MaxResults: 50 });
  const known = state().locations.locationsById;
  await send(requestListLocations({ ProjectId }));
  // Only the ids are compared, but in their order: the second listing must neither add, drop nor
  // reorder sites.
  expect(Object.keys(state().locations.locationsById)).toEqual(Object.keys(known));

  const site = { Path: '/plant/yard', DisplayName: 'Yard' };
  // A site's path becomes a location id by doubling its last slash: `/plant/yard` is stored under
  // `/plant//yard`. Both generations of calls have to meet at this key.
  const Id = '/plant//yard';
  // A function, because each call replaces the state; a name read once would stay the old one.
  const name = () => state().locations.locationsById[Id]?.DisplayName;
  await send(requestCreateSite({ Site: site }));
  expect(name()).toBe('Yard');
  await send(requestUpdateSite({ Site: { ...site, DisplayName: 'Old yard' } }));
  expect(name()).toBe('Old yard');
  // The site was made by the older call and is changed by the newer one, which only works if both
  // write the same record in the store.
  await send(requestUpdateLocation({ ProjectId, Id, DisplayName: 'New yard' }));
  expect(name()).toBe('New yard');
  await send(requestDeleteLocation({ ProjectId, Id }));
  expect(name()).toBeUndefined();
  // The newer call has just deleted the site, so it is made again to give the older delete
  // something to remove.
  await send(requestCreateSite({ Site: site }));
  await send(requestDeleteSite(site));
  expect(name()).toBeUndefined();
});

test('a plant with more sites than the service lists at once has them all', async () => {
  // Each answer leads to the next: no token gives hall-0 and token "1", that gives hall-1 and
  // token "2", and that gives hall-2 with no token, which ends the paging.
  service.answerWith(({ body }) => {
    const { NextToken = '0' } = body as { NextToken?: string };
    const site = { Path: `/plant/hall-${NextToken}`, DisplayName: NextToken };
    return { body: { SiteList: [site], NextToken: { 0: '1', 1: '2' }[NextToken] } };
  });
  await send(requestListSites());
  // One request must have followed all the tokens and merged the pages in order, since the store
  // is written from the merged list.
  expect(Object.keys(state().locations.locationsById)).toEqual([
    '/plant//hall-0',
    '/plant//hall-1',
    '/plant//hall-2',
  ]);
});

test('what lies below a location joins the tree', async () => {
  await send(requestListLocations({ ProjectId }));
  const before = state().locations.locationsById;
  await send(requestListLocations({ ProjectId, ParentId: '//plant' }));
  // The children were already known from the first listing, so asking below the root must leave
  // the records alone and only fill in `locationChildren`.
  expect(state().locations.locationsById).toEqual(before);
  expect(state().locations.locationChildren['//plant']).toHaveLength(3);
});

test('an asset is created, found, changed, moved and deleted', async () => {
  const asset = { SitePath, AssetPath: '/press9', DisplayName: 'Press 9' };
  // The list is loaded first so that the cache holds one for this site; the created asset is then
  // expected at its end.
  await send(requestListWhole({ SitePath }));
  const created = await send(requestCreateAsset({ Asset: asset }));
  expect(state().assetCache.assetLists[`${SitePath}/@assets`]?.at(-1)).toMatchObject(asset);
  expect((await send(requestGetAsset(asset))).Asset).toEqual(created.Asset);
  await send(requestUpdateAsset({ Asset: { ...asset, DisplayName: 'Press 10' } }));
  // The search goes by the new name while the path is still `/press9`, which shows that the change
  // reached the plant and not just the store.
  const { AssetList } = await send(requestListAssets({ SitePath, DisplayNamePrefix: 'Press 10' }));
  expect(AssetList).toMatchObject([{ AssetPath: '/press9' }]);

  // The move names the asset by a single id instead of a pair of paths, so the id is derived from
  // the created asset.
  const AssetId = toAssetItem(created.Asset).Id;
  await send(requestUpdateAssetParent({ ProjectId, AssetId, ParentId: '/plant//hall-b' }));
  // The asset is still found by its old `SitePath` and `AssetPath`: a move changes `ParentId`, not
  // the address of the asset.
  expect((await send(requestGetAsset(asset))).Asset.ParentId).toBe('/plant//hall-b');
  await send(requestDeleteAsset(asset));
  // The whole asset was passed in, yet the body holds just the two paths; `toEqual` would fail on
  // a `DisplayName` sent along.
  expect(requests.at(-1)?.body).toEqual({ SitePath, AssetPath: '/press9' });
});

const told = { ...pump, DisplayName: 'Pump 1' };
// The rows hold functions, not finished requests, so that each request is built inside its test,
// after the clock has been replaced.
test.each<[string, () => RequestDescriptor<unknown>, object]>([
  ['An asset', () => requestGetAsset(pump), { Asset: told }],
  ['A list', () => requestListWhole({ SitePath }), { AssetList: [told] }],
  [
    'A page of a list',
    () => requestListAssetPage({ SitePath, isRoot: false }),
    { AssetList: [told] },
  ],
])('%s that the service tells late undoes no change of the user', async (_, request, body) => {
  // Just `performance` is replaced; promises and timers stay real, so the awaited call can still
  // finish.
  vi.useFakeTimers({ toFake: ['performance'] });
  // Registered before anything can fail, so the real clock returns even when an expectation below
  // throws.
  onTestFinished(() => void vi.useRealTimers());
  service.answerWith(() => {
    // The answerer runs while the call is under way. The user renames the pump, 6000 ms pass, and
    // then the answer arrives with the older name "Pump 1". It is the latest to arrive but was
    // asked for before the change, so the user's "Main pump" has to stay.
    store.dispatch(updateAsset({ asset: { ...pump, DisplayName: 'Main pump' } }));
    vi.advanceTimersByTime(6000);
    return { body };
  });
  await send(request());
  expect(findAsset(state().assetCache, pump)?.DisplayName).toBe('Main pump');
});

test('assets and positions survive their way through a list', async () => {
  const { Asset: asset } = await send(requestGetAsset(pump));
  expect(fromAssetItem(toAssetItem(asset))).toMatchObject({
    ...pump,
    DisplayName: asset.DisplayName,
    State: asset.State,
    AssetPositionCount: asset.AssetPositionCount,
    Path: '/plant/hall-a/@assets/pump1',
  });
  // Asking with the paths of an asset lists what lies below it, here the positions of the pump.
  const { AssetList } = await send(requestListAssets(pump));
  const [position] = AssetList;
  // `expect.fail` throws; the `return` is there so that the type of `position` loses its
  // undefined.
  if (!position) return expect.fail('The pump has no position.');
  expect(toPositionItem(position).AssetId).toBe('/plant/hall-a/@asset//pump1');
  // These two fields are taken out before comparing, so the round trip is not held to them.
  const { AssetPositionCount, ParentId, ...kept } = position;
  expect(fromPositionItem(toPositionItem(position))).toMatchObject(kept);
  // An id that cannot be taken apart gives empty paths instead of an error.
  expect(fromAssetItem({ ...toAssetItem(asset), Id: 'nonsense' })).toMatchObject({
    SitePath: '',
    AssetPath: '',
    Path: '',
  });
});

test('asset classes come page by page; one goes, another comes and changes', async () => {
  const { NextToken } = await send(requestListAssetClasses({ MaxResults: 20 }));
  expect(state().assetClasses).toHaveLength(20);
  // The second page is added to the first: 20 classes and then the remaining 5 make 25. Replacing
  // the list would leave 5.
  await send(requestListAssetClasses({ MaxResults: 20, NextToken }));
  expect(state().assetClasses).toHaveLength(25);

  const names = () => state().assetClasses.map(({ AssetClassName }) => AssetClassName);
  // `expect.fail` never returns, so after `??` the class is known to exist, for the types as well.
  const unused = state().assetClasses.at(-1) ?? expect.fail('There are no classes.');
  expect((await send(requestGetAssetClass(unused))).AssetClass).toEqual(unused);
  await send(requestDeleteAssetClass(unused));
  expect(names()).not.toContain(unused.AssetClassName);
  const created = await send(
    requestCreateAssetClass({
      AssetClassName: 'Mills',
      AssetClassDescription: '',
      AssetClassThresholds: { WarningThreshold: 0.004, AlarmThreshold: 0.008 },
    }),
  );
  expect(names().at(-1)).toBe('Mills');
  // The answer is first brought into the form that the update takes; the id stays the same, so the
  // name alone changes and the class keeps its place at the end.
  const renamed = { ...toAssetClass(created.AssetClass), AssetClassName: 'Ball mills' };
  await send(requestUpdateAssetClass({ AssetClass: renamed }));
  expect(names().at(-1)).toBe('Ball mills');
});

test('the positions of an asset class come page by page', async () => {
  const { AssetList } = await send(requestListAssets({ SitePath, Recursive: true }));
  const AssetClassId = AssetList.find(({ IsoClass }) => IsoClass === 'CUSTOM')?.AssetClassId ?? '';
  // Pages of one entry force a second call; without a token the first page is asked for.
  const list = (NextToken?: string) =>
    send(requestListAssetClassPositionAssociations({ AssetClassId, MaxResults: 1, NextToken }));
  const positions = () => state().assetClassAssociations[AssetClassId];
  const { NextToken } = await list();
  expect(positions()).toHaveLength(1);
  await list(NextToken);
  // Counting distinct ids shows that the second page brought another position; the same one stored
  // twice would give 1.
  expect(new Set(positions()?.map(({ PositionId }) => PositionId)).size).toBe(2);
});

test('a position is acknowledged, and its history tells', async () => {
  const position = { SitePath, AssetPath: '/pump1/motor-de' };
  // `as const` keeps `State` a literal type; as a plain string it would not fit a parameter that
  // takes certain states only.
  const sent = { asset: position, State: 'NEEDS_MAINTENANCE' } as const;
  expect((await send(requestCreateAssetStateTransition(sent))).State).toBe('NEEDS_MAINTENANCE');
  // Newest first and one entry at most, so the answer is the transition just made, whatever
  // history the position had before.
  const { AssetStateTransitionList } = await send(
    requestListAssetStateTransitions({ ...position, Order: 'DESCENDING', MaxResults: 1 }),
  );
  expect(AssetStateTransitionList).toMatchObject([{ NewState: 'NEEDS_MAINTENANCE' }]);
});

test('measurements of several pages are one list', async () => {
  const asked = { SitePath, AssetPath: '/pump1/motor-de', MaxResults: 10 };
  const page = await send(requestListMeasurements(asked));
  // Three pages of 10 are fetched and merged into 30 entries, of which the first ten must equal
  // the single page above.
  const { MeasurementList } = await send(requestListMeasurementsPaged({ ...asked, pages: 3 }));
  expect(MeasurementList).toHaveLength(30);
  expect(MeasurementList.slice(0, 10)).toEqual(page.MeasurementList);
  // The caller gave no order, so the request itself must have put in the ascending one.
  expect(requests.at(-1)?.body).toMatchObject({ Order: 'ASCENDING' });
  // `pages` tells the client how many calls to make and must not reach the service.
  expect(requests.at(-1)?.body).not.toHaveProperty('pages');
});

test('sensors are listed by their position, changed and taken away', async () => {
  await send(requestListSensors({ SitePath, AssetPath: '/fan2/de' }));
  const listed = () => state().sensors['/plant/hall-a/@assets/fan2/de'];
  const sensor = listed()?.[0] ?? expect.fail('The fan has no sensor.');
  await send(requestUpdateSensor({ ...sensor, Settings: { measurementFrequency: '1min' } }));
  expect(listed()).toMatchObject([{ Settings: { measurementFrequency: '1min' } }]);
  await send(requestGetSensor(sensor));
  // Reading a sensor that is already listed replaces its entry; a length of 2 would mean that it
  // was added again.
  expect(listed()).toHaveLength(1);
  await send(requestDeleteSensor(sensor));
  // The list of the position stays, empty, when its last sensor goes.
  expect(listed()).toEqual([]);
});

test('both generations list the same gateways; one is renamed and deleted', async () => {
  const listed = () => state().gateways['//plant'] ?? [];
  // One gateway per page leaves the others behind the token; the next call, without a limit, adds
  // them to the same list.
  const { NextToken } = await send(
    requestListGateways({ SitePath: '/plant', Recursive: true, MaxResults: 1 }),
  );
  expect(listed()).toHaveLength(1);
  await send(requestListGateways({ SitePath: '/plant', Recursive: true, NextToken }));
  const gateways = listed();
  await send(requestListGatewaysV2({ ProjectId, LocationId: '//plant' }));
  // Listing again through the newer call must neither double nor alter what the older one stored,
  // so both answers have to end in the same form and under the same key.
  expect(listed()).toEqual(gateways);

  const { PhysicalId = '' } = gateways[0] ?? {};
  const { Gateway } = await send(requestGetGateway({ PhysicalId }));
  const item = await send(requestGetGatewayV2({ ProjectId, PhysicalId }));
  expect(item.Gateway).toEqual(gateways[0]);
  await send(requestUpdateGateway({ Gateway: { ...Gateway, DisplayName: 'By the door' } }));
  expect(listed()[0]?.DisplayName).toBe('By the door');
  await send(requestDeleteGateway({ PhysicalId }));
  // `gateways` was read before the rename and the deletion, so its length still counts the deleted
  // one.
  expect(listed()).toHaveLength(gateways.length - 1);
});

test('a user is given a role on a site, another one, and none', async () => {
  await send(requestListAccessRoles());
  // The first role is skipped. The names are used as they come, so the test depends on at least
  // three roles being listed.
  const [, technician, viewer] = state().roles.map(({ Name }) => Name);
  const { UserList } = await send(requestListUsers());
  await send(requestListUserAccessRoleAssociations({ SitePath, IncludeInherited: true }));
  const policies = () => state().policies[SitePath] ?? [];
  expect(policies().map(({ IsInherited }) => IsInherited)).toContain(true);

  // Picks somebody without a policy on this site, inherited ones included, so that `rolesOf`
  // starts empty and shows only what this test gives.
  const isNew = ({ Name }: { Name: string }) => !policies().some(({ User }) => User?.Name === Name);
  const user = UserList.find(isNew) ?? expect.fail('Everybody has a role.');
  const rolesOf = () =>
    policies()
      .filter(({ User }) => User?.Name === user.Name)
      .map(({ ZophRoleName }) => ZophRoleName);
  const policy = { SitePath, User: user, ZophRoleName: viewer ?? '' };
  await send(requestCreateUserAccessRoleAssociation({ ZophPolicy: policy }));
  expect(rolesOf()).toEqual([viewer]);
  // The new policy is expected at the head of the list; the default merely satisfies the types.
  const [stored = policy] = policies();
  const ZophRoleName = technician ?? '';
  await send(requestUpdateUserAccessRoleAssociation({ ZophPolicy: stored, ZophRoleName }));
  expect(rolesOf()).toEqual([technician]);
  // `stored` was read before the update and still names the viewer role, so the present role is
  // put in before deleting.
  await send(requestDeleteUserAccessRoleAssociation({ ZophPolicy: { ...stored, ZophRoleName } }));
  expect(rolesOf()).toEqual([]);
});

test('the project, its site and its notifications are known', async () => {
  await send(requestGetProject());
  expect(state().project).toMatchObject({ RootSitePath: '/plant', HasRecallEvent: false });
  await send(requestGetSiteInfo({ SitePath }));
  // The answer is kept under the path that was asked for.
  expect(state().siteInfo[SitePath]).toEqual({
    HasAssets: true,
    HasGateways: true,
    HasSensors: true,
  });
  await send(requestListNotifications());
  expect(state().notifications.notifications.length).toBeGreaterThan(0);
  const { User, AccessRights } = await send(
    requestGetCurrentUser({ SitePath, IncludeUserDetails: true }),
  );
  expect(User?.Name).toBeTruthy();
  expect(AccessRights.ASSET).toBe('WRITE');
});

// Who waits for a call, and who is told when it fails.
const asset = { SitePath, AssetPath: '/a', DisplayName: 'A' };
const PhysicalId = 's1';
// "Counted" calls raise `loading` while they run, "background" ones don't. "Told" means that a
// failure adds an alert, "silent" that it adds none. The requests are built when the table is
// read, but nothing is sent before `doRequest`.
test.each([
  ['loads a list of sites', requestListSites(), 'counted', 'told'],
  ['deletes a sensor', requestDeleteSensor({ PhysicalId }), 'counted', 'told'],
  ['deletes one of many sensors', requestDeleteSensor({ PhysicalId }, false), 'counted', 'silent'],
  [
    'changes a state',
    requestCreateAssetStateTransition({ asset, State: 'HEALTHY' }),
    'background',
    'told',
  ],
  ['refreshes sensors', requestListSensors(asset), 'background', 'told'],
  ['refreshes notifications', requestListNotifications(), 'background', 'told'],
  [
    'loads a history',
    requestListAssetStateTransitions({ ...asset, Order: 'DESCENDING' }),
    'background',
    'silent',
  ],
  ['loads measurements', requestListMeasurements(asset), 'background', 'silent'],
  ['loads many measurements', requestListMeasurementsPaged(asset), 'background', 'silent'],
  [
    'loads the positions of a class',
    requestListAssetClassPositionAssociations({ AssetClassId: 'c' }),
    'background',
    'silent',
  ],
  ['reads a gateway', requestGetGateway({ PhysicalId }), 'background', 'silent'],
  [
    'reads a gateway by its address',
    requestGetGatewayV2({ ProjectId, PhysicalId }),
    'background',
    'silent',
  ],
  ['searches for users', requestListUsers(), 'background', 'silent'],
])('a call that %s is %s, its failure %s', async (_, request, waiting, failure) => {
  service.answerWith(() => {
    // Checked inside the answerer, because `loading` is of interest only while the call is still
    // waiting.
    expect(state().loading).toBe(waiting === 'counted' ? 1 : 0);
    return { status: 500 };
  });
  // The caller gets the rejection in every case; the alert comes on top of it and does not replace
  // it.
  await expect(request.doRequest()).rejects.toThrow('status code 500');
  expect(state().alerts).toHaveLength(failure === 'told' ? 1 : 0);
});

/*
 * Holds a table with one call for each route and puts them all through the same checks: the fields
 * of the answer, the refusal of an unknown token, the weakest role that may call, and the refusal
 * of what doesn't exist. Each test enters a plant of its own, so calls that delete or rename can't
 * disturb another test. The ids in the table come from one more plant, made beforehand. The last
 * test goes past `call` and hands malformed requests straight to `handle`.
 */
import { describe, expect, test } from 'vitest';
import type { ApiErrorType } from '../../src/core/domain/api-errors.ts';
import { enterPlant } from './enter-plant.ts';
import { handle } from './index.ts';
import { operations, signInOperations } from './operations.ts';
import { requestCertificate } from './testing.ts';

/**
 * Taken from the operations themselves, so that the type checker asks for a case in the table when
 * a route is added.
 */
type Route = keyof typeof operations;

/**
 * From the weakest to the strongest. The test of roles cuts this list at the one needed, so the
 * order matters.
 */
const levels = ['nobody', 'viewer', 'technician', 'manager'] as const;

/**
 * What a case leaves out counts too: without `needs` the call must succeed even for somebody
 * without a role, and without `unknown` there is no test of a refusal.
 */
interface Case {
  /** A call that must have been made before. */
  after?: [operation: string, input: object];
  /**
   * `call` first fills the names in the route's path from this; the rest becomes the query of a
   * GET or the body of any other method.
   */
  input: object;
  /** What the answer holds; nothing unless given. */
  answers?: string[];
  /** Who may do it, the weakest of them; "nobody" has no role at all. */
  needs?: (typeof levels)[number];
  /** The same for what does not exist, and how that is refused. */
  unknown?: [input: object, type: ApiErrorType];
}

// The plant is the same at every start, so its ids can be read beforehand.
const { plant: pattern } = enterPlant();
const sensors = [...pattern.sensors.values()];
const PhysicalId = sensors.find(({ AssetPath }) => AssetPath === '/pump10/de')?.PhysicalId ?? '';
/**
 * The first gateway in the map. If the plant had none, the empty id would be refused as missing
 * and the gateway cases would fail.
 */
const [gatewayId = ''] = pattern.gateways.keys();
const classes = [...pattern.assetClasses.values()];
const spareClass = classes.find(({ AssetClassName }) => AssetClassName === 'Spare class');
const AssetClassId = spareClass?.AssetClassId ?? '';
/**
 * Sent back whole in its case, as a client might do, although the operation reads only `Uuid` and
 * `Seen`.
 */
const [notification] = pattern.notifications;

const hall = { SitePath: '/plant/hall-a' };
const position = { ...hall, AssetPath: '/pump1/motor-de' };
/**
 * The asset `/pump1` exists and only the last part is unknown, so the refusals are for the
 * position itself.
 */
const noPosition = { ...hall, AssetPath: '/pump1/none' };
/**
 * Both commissioning cases put the new sensor here and not at `position`, which the measurement
 * cases read.
 */
const freePosition = { ...hall, AssetPath: '/gearbox1/in' };
/**
 * Not in the plant at the start, though its parent is. So it can be created, it serves as the
 * unknown site for an update, and the cases that delete it have to create it first.
 */
const newSite = { Path: '/plant/hall-c', DisplayName: 'Hall C' };
/**
 * The request is made out to the same name as the `PhysicalId`, because one made out to another
 * name is refused.
 */
const newGateway = { ...requestCertificate('NEW'), Description: 'device', PhysicalId: 'NEW' };
const newSensor = { ...newGateway, ...freePosition, SensorType: 'VQ7A101' };
const newClass = {
  AssetClassName: 'New class',
  AssetClassDescription: 'Not known before',
  AssetClassThresholds: { WarningThreshold: 0.001, AlarmThreshold: 0.002 },
};
/**
 * Exists from the start, so it can be changed and deleted. The one below doesn't, so it can be
 * created, and changing or deleting it must be refused.
 */
const association = { ...hall, UserName: 'maria.rossi', AccessRoleName: 'viewer' };
const noAssociation = { ...hall, UserName: 'hana.sato', AccessRoleName: 'viewer' };
const Project = 'demo';

/**
 * The names in `answers` must stand in the order in which the operation returns them. `NextToken`
 * belongs there only if the input leads to a full page, so a change to a `MaxResults` here, or to
 * the amount of demo data, can change which names are expected.
 */
const cases: Record<Route, Case> = {
  'POST /v1/GetProject': { input: {}, answers: ['Project', 'HasRecallEvent'] },
  'POST /v1/BatchCreateLogEvent': { input: { Context: {}, LogEventList: [{}] } },

  'POST /v1/ListSites': { input: { Recursive: true }, answers: ['SiteList'], needs: 'viewer' },
  'POST /v1/GetSiteInfo': {
    input: hall,
    answers: ['SiteInfo'],
    needs: 'viewer',
    unknown: [{ SitePath: '/plant/none' }, 'ResourceNotFoundException'],
  },
  'POST /v1/CreateSite': {
    input: { Site: newSite },
    answers: ['Site'],
    needs: 'manager',
    unknown: [{ Site: { ...newSite, Path: '/plant/none/new' } }, 'InvalidRequestException'],
  },
  'POST /v1/UpdateSite': {
    input: { Site: { Path: '/plant/hall-a', DisplayName: 'Hall 1' } },
    answers: ['Site'],
    needs: 'manager',
    unknown: [{ Site: newSite }, 'ResourceNotFoundException'],
  },
  'POST /v1/DeleteSite': {
    after: ['CreateSite', { Site: newSite }],
    input: { SitePath: newSite.Path },
    needs: 'manager',
    unknown: [{ SitePath: '/plant/none' }, 'ResourceNotFoundException'],
  },
  'GET /v2/projects/:Project/locations': {
    input: { Project, ParentId: '//plant' },
    answers: ['LocationSummaries'],
    needs: 'viewer',
  },
  'PUT /v2/projects/:Project/locations/:Id': {
    input: { Project, Id: '/plant//hall-a', DisplayName: 'Hall 1' },
    answers: ['Location'],
    needs: 'manager',
    unknown: [{ Project, Id: '/plant//none', DisplayName: 'Hall 1' }, 'ResourceNotFoundException'],
  },
  'DELETE /v2/projects/:Project/locations/:Id': {
    after: ['CreateSite', { Site: newSite }],
    input: { Project, Id: '/plant//hall-c' },
    needs: 'manager',
    unknown: [{ Project, Id: '/plant//none' }, 'ResourceNotFoundException'],
  },

  'POST /v1/ListAssets': {
    input: { ...hall, Recursive: true },
    answers: ['AssetList', 'NextToken'],
    needs: 'viewer',
  },
  'POST /v1/GetAsset': {
    input: position,
    answers: ['Asset'],
    needs: 'viewer',
    unknown: [noPosition, 'InvalidRequestException'],
  },
  'POST /v1/CreateAsset': {
    input: { Asset: { ...hall, AssetPath: '/pump1/new', DisplayName: 'New' } },
    answers: ['Asset'],
    needs: 'technician',
    unknown: [
      { Asset: { ...hall, AssetPath: '/none/new', DisplayName: 'New' } },
      'InvalidRequestException',
    ],
  },
  'POST /v1/UpdateAsset': {
    input: { Asset: { ...position, DisplayName: 'Motor' } },
    answers: ['Asset'],
    needs: 'technician',
    unknown: [{ Asset: noPosition }, 'InvalidRequestException'],
  },
  'POST /v1/DeleteAsset': {
    input: { ...hall, AssetPath: '/conveyor1' },
    needs: 'technician',
    unknown: [noPosition, 'InvalidRequestException'],
  },
  'PUT /v2/projects/:Project/assets/:AssetId/parentLocation': {
    input: { Project, AssetId: '/plant/hall-a/@asset//pump1', ParentId: '/plant//hall-b' },
    needs: 'technician',
    unknown: [
      { Project, AssetId: '/plant/hall-a/@asset//pump1', ParentId: '/plant//none' },
      'ResourceNotFoundException',
    ],
  },
  'POST /v1/CreateAssetStateTransition': {
    input: { ...position, State: 'NEEDS_MAINTENANCE' },
    answers: ['State'],
    needs: 'technician',
    unknown: [{ ...noPosition, State: 'NEEDS_MAINTENANCE' }, 'ResourceNotFoundException'],
  },
  'POST /v1/ListAssetStateTransitions': {
    input: { ...position, Order: 'DESCENDING' },
    answers: ['AssetStateTransitionList'],
    needs: 'viewer',
    unknown: [noPosition, 'InvalidRequestException'],
  },
  'POST /v1/ListMeasurements': {
    input: { ...position, MaxResults: 500 },
    answers: ['MeasurementList', 'NextToken'],
    needs: 'viewer',
    unknown: [noPosition, 'ResourceNotFoundException'],
  },

  'GET /v1/asset-class': {
    input: { MaxResults: 5 },
    answers: ['AssetClassList', 'NextToken'],
    needs: 'viewer',
  },
  'POST /v1/asset-class': { input: newClass, answers: ['AssetClass'], needs: 'manager' },
  'PUT /v1/asset-class': {
    input: { AssetClass: { AssetClassId, ...newClass } },
    answers: ['AssetClass'],
    needs: 'manager',
    unknown: [{ AssetClass: { AssetClassId: 'none', ...newClass } }, 'ResourceNotFoundException'],
  },
  'GET /v1/asset-class/:AssetClassId': {
    input: { AssetClassId },
    answers: ['AssetClass'],
    needs: 'viewer',
    unknown: [{ AssetClassId: 'none' }, 'ResourceNotFoundException'],
  },
  'PUT /v1/asset-class/:AssetClassId': {
    input: { AssetClassId },
    needs: 'manager',
    unknown: [{ AssetClassId: 'none' }, 'ResourceNotFoundException'],
  },
  'GET /v1/asset-class-association/:AssetClassId/assetClassAssociations': {
    input: { AssetClassId },
    answers: ['AssetClassAssociationList'],
    needs: 'viewer',
  },

  'POST /v1/ListSensors': { input: position, answers: ['Sensors'], needs: 'viewer' },
  'POST /v1/GetSensor': {
    input: { PhysicalId },
    answers: ['Sensor'],
    needs: 'viewer',
    unknown: [{ PhysicalId: 'none' }, 'InvalidRequestException'],
  },
  'POST /v1/UpdateSensor': {
    input: { ...hall, AssetPath: '/pump10/de', PhysicalId, Settings: { otaEnable: 'false' } },
    answers: ['Sensor'],
    needs: 'technician',
    unknown: [{ ...position, PhysicalId: 'none', Settings: {} }, 'InvalidRequestException'],
  },
  'POST /v1/DeleteSensor': {
    input: { PhysicalId },
    needs: 'technician',
    unknown: [{ PhysicalId: 'none' }, 'ResourceNotFoundException'],
  },
  'POST /v1/StartSensorCommissioning': {
    input: newSensor,
    answers: ['CommissioningId', 'Certificate', 'DeviceGroupId', 'Sensor'],
    needs: 'technician',
    unknown: [{ ...newSensor, ...noPosition }, 'InvalidRequestException'],
  },
  'POST /v1/FinishSensorCommissioning': {
    after: ['StartSensorCommissioning', newSensor],
    input: { PhysicalId: 'NEW', CommissioningId: '' },
    answers: ['Sensor'],
    needs: 'technician',
    unknown: [{ PhysicalId: 'none', CommissioningId: '' }, 'InvalidRequestException'],
  },

  'POST /v1/ListGateways': { input: hall, answers: ['GatewayList'], needs: 'viewer' },
  'POST /v1/GetGateway': {
    input: { PhysicalId: gatewayId },
    answers: ['Gateway'],
    needs: 'viewer',
    unknown: [{ PhysicalId: 'none' }, 'ResourceNotFoundException'],
  },
  'POST /v1/CreateGateway': {
    input: { ...hall, ...newGateway },
    answers: ['Certificate', 'Endpoint', 'ThingName', 'DeviceGroupId'],
    needs: 'technician',
    unknown: [{ ...newGateway, SitePath: '/plant/none' }, 'ResourceNotFoundException'],
  },
  'POST /v1/UpdateGateway': {
    input: { Gateway: { PhysicalId: gatewayId, DisplayName: 'Renamed' } },
    answers: ['Gateway'],
    needs: 'technician',
    unknown: [
      { Gateway: { PhysicalId: 'none', DisplayName: 'Renamed' } },
      'ResourceNotFoundException',
    ],
  },
  'POST /v1/DeleteGateway': {
    input: { PhysicalId: gatewayId },
    needs: 'technician',
    unknown: [{ PhysicalId: 'none' }, 'ResourceNotFoundException'],
  },
  'GET /v2/projects/:Project/gateways': {
    input: { Project, LocationId: '/plant//hall-a', MaxResults: 1 },
    answers: ['GatewaySummaries', 'NextToken'],
    needs: 'viewer',
  },
  'GET /v2/projects/:Project/gateways/:PhysicalId': {
    input: { Project, PhysicalId: gatewayId },
    answers: ['Gateway'],
    needs: 'viewer',
    unknown: [{ Project, PhysicalId: 'none' }, 'ResourceNotFoundException'],
  },

  'POST /v1/GetCurrentUser': {
    input: { IncludeUserDetails: true },
    answers: ['AccessRights', 'User'],
  },
  'POST /v1/ListUsers': {
    input: { UserNamePrefix: 'ma' },
    answers: ['UserList'],
    needs: 'viewer',
  },
  'POST /v1/ListAccessRoles': { input: {}, answers: ['AccessRoleList'], needs: 'viewer' },
  'POST /v1/ListUserAccessRoleAssociations': {
    input: hall,
    answers: ['AccessAssociationList'],
    needs: 'viewer',
  },
  'POST /v1/CreateUserAccessRoleAssociation': {
    input: { AccessAssociation: noAssociation },
    answers: ['AccessAssociation'],
    needs: 'manager',
    unknown: [
      { AccessAssociation: { ...noAssociation, UserName: 'nobody' } },
      'InvalidRequestException',
    ],
  },
  'POST /v1/UpdateUserAccessRoleAssociation': {
    input: { AccessAssociation: association, AccessRoleName: 'reliability-manager' },
    answers: ['AccessAssociation'],
    needs: 'manager',
    unknown: [
      { AccessAssociation: noAssociation, AccessRoleName: 'reliability-manager' },
      'ResourceNotFoundException',
    ],
  },
  'POST /v1/DeleteUserAccessRoleAssociation': {
    input: { AccessAssociation: association },
    needs: 'manager',
    unknown: [{ AccessAssociation: noAssociation }, 'ResourceNotFoundException'],
  },

  'POST /v1/ListNotifications': {
    input: { Order: 'DESCENDING' },
    answers: ['NotificationList'],
    needs: 'viewer',
  },
  'POST /v1/UpdateNotification': {
    input: { Notification: { ...notification, Seen: 1 } },
    answers: ['Notification'],
    needs: 'viewer',
    unknown: [{ Notification: { Uuid: 'none', Seen: 1 } }, 'ResourceNotFoundException'],
  },
  'POST /v1/ClearAllNotifications': { input: {}, needs: 'technician' },
  'POST /v1/CreateNotificationEndpoint': {
    input: { Channel: 'FCM', DeviceToken: 'token' },
    needs: 'viewer',
  },
};

describe.each(Object.entries(cases))('%s', (route, testCase) => {
  const { after, input, answers = [], needs = 'nobody' } = testCase;

  // Enters a new plant as its manager and makes the call the case depends on. That call's status
  // is checked here, so that its failure isn't mistaken for one of the route under test.
  function prepare() {
    const entered = enterPlant();
    if (after) expect(entered.call(...after).status).toBe(200);
    return entered;
  }

  test('answers what it is asked', () => {
    const { status, body } = prepare().call<object>(route, input);
    expect(status).toBe(200);
    // Going through JSON drops fields that are undefined, which a client would never receive. An
    // operation that returns nothing answers with an empty record and so matches the empty default
    // of `answers`.
    expect(Object.keys(JSON.parse(JSON.stringify(body)))).toEqual(answers);
  });

  test('refuses an unknown token', () => {
    const { session, call } = prepare();
    // `call` reads the token from the session each time, so replacing it here is enough.
    session.token = 'unknown';
    const { status, type, body } = call(route, input);
    expect([status, type]).toEqual([403, 'AccessDeniedException']);
    expect(body).toMatchObject({ ErrorCode: 'INVALID_AUTH_SESSION' });
  });

  test(`is for ${needs}, not for those below`, () => {
    const { plant, signIn, call } = prepare();
    // Kept aside because the loop below empties the plant's associations for "nobody" and has to
    // put them back for the others.
    const { associations } = plant;
    // For a route that needs a technician these are nobody, viewer and technician: the last may
    // call, and those before may not.
    const users = levels.slice(0, levels.indexOf(needs) + 1);
    // All of them call on the same plant, the weakest first. A right is checked before anything is
    // changed, so the refused calls leave everything in place for the last one, even when the
    // route deletes something.
    const types = users.map((user) => {
      // "nobody" is a viewer whose associations have been taken away. They are set before each
      // sign-in, so both the sign-in and the call see the right ones.
      plant.associations = user === 'nobody' ? [] : associations;
      signIn(user === 'nobody' ? 'viewer' : user);
      return call(route, input).type;
    });
    // One refusal is expected for each user but the last, who gets no error type. A route that
    // needs a viewer gives a refusal and undefined; one open to "nobody" gives undefined alone.
    expect(types).toEqual([...users.slice(1).map(() => 'AccessDeniedException'), undefined]);
  });
});

/**
 * Cases without `unknown` give an empty list, which `flatMap` drops.
 */
const refusals = Object.entries(cases).flatMap(([route, { unknown }]) =>
  unknown ? [{ route, input: unknown[0], type: unknown[1] }] : [],
);

// Runs as the manager, so that a missing right can't be the reason for the refusal. The `after`
// call of a case isn't made, so what is unknown must be so in a new plant.
test.each(refusals)('$route refuses the unknown: $type', ({ route, input, type }) => {
  const { status, type: refusedAs, body } = enterPlant().call(route, input);
  expect(status).toBeGreaterThanOrEqual(400);
  expect(refusedAs).toBe(type);
  expect(body).toMatchObject({ Message: expect.any(String) });
});

// Calls `handle` directly, because `call` would encode the path and always send a record as the
// body.
test('nothing that is sent can break the service', () => {
  const { plant, session, clock } = enterPlant();
  const headers = { 'x-hxq-session-token': session.token };
  // The first six are no records at all; the last two are records with a value of the wrong kind.
  const bodies = [undefined, null, 7, 'text', [], [{}], {}, { SitePath: {} }, { MaxResults: 'x' }];
  // `%` and `%E0%A4%A` are incomplete escapes, on which `decodeURIComponent` throws, and
  // `__proto__` is a name that plain objects already answer to.
  const odd = ['', 'none', '%', '%E0%A4%A', '__proto__', '..', '/', '//'];
  // The site path has 50,000 levels and 100,000 characters, so code that recurses for each level
  // or matches patterns slowly would show up here.
  const values = { SitePath: '/a'.repeat(50_000), AssetPath: 'a'.repeat(50_000), Asset: [] };
  // The sign-in routes belong here as well, since they read their input without a session.
  for (const route of [...Object.keys(operations), ...Object.keys(signInOperations)]) {
    const [method = '', address = ''] = route.split(' ');
    for (const text of odd) {
      // The odd text takes the place of each name in the path and is also sent in the query,
      // whatever the method.
      const path = `${address.replace(/:\w+/g, text)}?max-results=${text}&next-token=${text}`;
      for (const body of [...bodies, values]) {
        const answer = handle({ method, path, headers, body }, plant, clock.now);
        // An error other than a `ServiceError` leaves `handle` as it is and fails the test before
        // this line is reached.
        expect(answer.status).toBeLessThan(500);
      }
    }
  }
});

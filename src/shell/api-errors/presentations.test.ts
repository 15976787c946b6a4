/*
 * Sends made-up failures through the selection and the presentation together, with no store or
 * page, and compares the result as plain data. The first table fixes what one failure leads to,
 * the second how user groups change that for a role, and the last test the ranking among several.
 * Both the order of the matchers and that of the presentations are thus under test: a change to
 * either can break a row here.
 */
import { describe, expect, test } from 'vitest';
import type { ApiErrorEvent, ApiErrorType } from '../../core/domain/api-errors.ts';
import { selectApiError } from './matchers.ts';
import { getPresentation } from './presentations.ts';

type Details = Partial<Omit<ApiErrorEvent, 'type' | 'target'>>;

/**
 * Builds type and target from short names: 'AccessDenied' and 'ListSites' give
 * "AccessDeniedException" and "fes:v1/ListSites", while an operation with "Federation" in its name
 * goes to "login:v1/". The matchers compare whole targets, so the operation must be spelled as the
 * service's call is. Details are spread last and can replace the empty body.
 */
const fail = (type: string, operation: string, details: Details = {}): ApiErrorEvent => ({
  type: `${type}Exception` as ApiErrorType,
  target: `${operation.includes('Federation') ? 'login' : 'fes'}:v1/${operation}`,
  body: {},
  ...details,
});
/**
 * This is the service's answer, whereas withAsset fills the body that was sent; matchers read
 * both.
 */
const says = (Message: string) => ({ errorBody: { Message } });
const withAsset = (Asset: object) => ({ body: { Asset } });

function present(events: ApiErrorEvent[], hasUserGroups = false) {
  const event = selectApiError(events);
  if (!event) return undefined;
  // A function cannot be compared by its content, so it is taken out and its result put in as
  // args. Where there are no arguments the key is left off, and the rows need not mention it.
  const { getMessageArguments, ...presentation } = getPresentation(event, hasUserGroups);
  const args = getMessageArguments?.(event);
  return args ? { ...presentation, args } : presentation;
}

const denied = { message: 'errors.access_denied', refreshesAccessRights: true };
const unexpected = { message: 'errors.unexpected' };
/**
 * Has to contain the matcher's sentence letter for letter, or the rows that use it would end as
 * unexpected errors.
 */
const isoClassRefusal =
  'To update the ISO class, the target asset position must be in a healthy or unknown state.';

// Each row holds one failure and its whole presentation; {} means that the user is told nothing.
// Pairs of rows with the same call show what tells them apart, such as the message for GetSensor,
// the body for a location or the path of a created asset. Where the sent asset has no name, the
// message gets a single space for it.
test.each<[ApiErrorEvent, object]>([
  [fail('AccessDenied', 'FinishSSOFederation'), { endsSession: true }],
  [
    fail('AccessDenied', 'ListAssets', { errorCode: 'INVALID_AUTH_SESSION' }),
    { endsSession: true },
  ],
  [fail('AccessDenied', 'ListSites'), { dialog: 'accessDenied' }],
  [fail('AccessDenied', 'GetCurrentUser'), { dialog: 'accessDenied' }],
  [fail('ResourceNotFound', 'StartSSOFederation'), { dialog: 'accessDenied' }],
  [fail('ResourceNotFound', 'FinishSSOFederation'), unexpected],
  [fail('AccessDenied', 'ListAssets'), denied],
  [fail('AccessDenied', 'asset-class/1'), {}],
  [fail('AccessDenied', 'GetSensor'), denied],
  [fail('AccessDenied', 'GetSensor', says('You lack rights on this site')), {}],
  [fail('InvalidRequest', 'GetSensor', says('The sensor was not found')), {}],
  [fail('InvalidRequest', 'GetSensor', says('Bad id')), unexpected],
  [fail('Throttling', 'ListAssets'), { message: 'errors.invalid_request.throttling' }],
  [
    fail('InvalidRequest', 'CreateSite', says('403 SYSTEM_UNDER_MAINTENANCE')),
    { message: 'errors.internal_server_exception.system_under_maintenance' },
  ],
  [
    fail('Validation', 'ListSites', says('DFQ_KEY_NOT_USABLE: disabled')),
    { message: 'errors.internal_server_exception.dfq_key_not_usable' },
  ],
  [fail('InvalidRequest', 'CreateSite'), { message: 'errors.invalid_request.create_site' }],
  [fail('InvalidRequest', 'DeleteSite'), { message: 'errors.invalid_request.delete_site' }],
  [
    fail('InvalidRequest', 'projects/p/locations/1'),
    { message: 'errors.invalid_request.delete_site' },
  ],
  [
    fail('InvalidRequest', 'projects/p/locations/1', { body: { DisplayName: 'Line 1' } }),
    unexpected,
  ],
  [fail('InvalidRequest', 'DeleteAsset'), { message: 'errors.invalid_request.delete_asset' }],
  [fail('InvalidRequest', 'DeleteSensor'), { message: 'errors.invalid_request.delete_sensor' }],
  [fail('InvalidRequest', 'CreateAsset'), {}],
  [fail('InvalidRequest', 'GetAsset'), { log: 'Could not get Asset' }],
  [
    fail('InvalidRequest', 'UpdateAsset', {
      ...says(isoClassRefusal),
      ...withAsset({ DisplayName: 'Fan' }),
    }),
    { message: 'position.edit_iso_class_error_unhealthy_status', args: { name: 'Fan' } },
  ],
  [
    fail('InvalidRequest', 'UpdateAsset', says(isoClassRefusal)),
    { message: 'position.edit_iso_class_error_unhealthy_status', args: { name: ' ' } },
  ],
  [fail('InvalidRequest', 'UpdateAsset'), unexpected],
  [
    fail('RecalledDevice', 'StartSensorCommissioning'),
    { message: 'sensor.commissioning.recall_msg', isToldByIos: true, dialog: 'recall' },
  ],
  [
    fail('Conflict', 'StartSensorCommissioning'),
    { message: 'sensor.commissioning.already_commissioned', isToldByIos: true },
  ],
  [
    fail('ServiceQuotaExceeded', 'StartSensorCommissioning'),
    { message: 'errors.service_quota_exceeded.create_sensor', isToldByIos: true },
  ],
  [fail('ServiceQuotaExceeded', 'CreateSite'), { dialog: 'site' }],
  [fail('ServiceQuotaExceeded', 'CreateAsset'), { dialog: 'asset' }],
  [
    fail('ServiceQuotaExceeded', 'CreateAsset', withAsset({ AssetPath: '/pump' })),
    { dialog: 'asset' },
  ],
  [
    fail('ServiceQuotaExceeded', 'CreateAsset', withAsset({ AssetPath: '/pump/bearing' })),
    { dialog: 'position' },
  ],
  [fail('ServiceQuotaExceeded', 'CreateGateway'), { dialog: 'gateway' }],
  [fail('ServiceQuotaExceeded', 'CreateUserAccessRoleAssociation'), { dialog: 'zoph_policy' }],
  [
    fail('InvalidRequest', 'UpdateUserAccessRoleAssociation', says('It exists already')),
    { message: 'errors.policy_exist' },
  ],
  [fail('InvalidRequest', 'UpdateUserAccessRoleAssociation'), unexpected],
])('%o', (event, presentation) => {
  // toEqual passes over keys whose value is undefined, so only fields that are really set have to
  // be listed.
  expect(present([event])).toEqual(presentation);
});

describe('a role that could not be given', () => {
  // The third column is the presentation without user groups, the fourth with them. Groups silence
  // the refusals in the first three rows, but an ended session and a full quota are presented
  // alike in both cases.
  test.each<[string, Details, object, object]>([
    ['InvalidRequest', {}, unexpected, {}],
    ['Validation', {}, unexpected, {}],
    ['AccessDenied', {}, denied, {}],
    [
      'AccessDenied',
      { errorCode: 'INVALID_AUTH_SESSION' },
      { endsSession: true },
      { endsSession: true },
    ],
    ['ServiceQuotaExceeded', {}, { dialog: 'zoph_policy' }, { dialog: 'zoph_policy' }],
  ])('%s, %o: %o, and with user groups %o', (type, details, usual, withGroups) => {
    const event = fail(type, 'CreateUserAccessRoleAssociation', details);
    expect(present([event])).toEqual(usual);
    expect(present([event], true)).toEqual(withGroups);
  });
});

test('of several failures the gravest is shown, whichever came first', () => {
  // Ordered from the least grave to the gravest, so a new entry must go where its matcher ranks.
  const rising = [
    fail('Validation', 'ListGateways'),
    fail('ServiceQuotaExceeded', 'CreateSite'),
    fail('InvalidRequest', 'CreateSite'),
    fail('RecalledDevice', 'StartSensorCommissioning'),
    fail('Throttling', 'ListAssets'),
    fail('AccessDenied', 'ListAssets'),
    fail('AccessDenied', 'ListSites'),
    fail('AccessDenied', 'ListAssets', { errorCode: 'INVALID_AUTH_SESSION' }),
  ];
  // Each failure is set against all that stand before it: for the throttling at index 4 those are
  // the four lesser ones, and at index 0 there are none.
  for (const [index, event] of rising.entries()) {
    const lesser = rising.slice(0, index);
    // toBe asks for the very same object. Placing the gravest last and then first shows that
    // arrival plays no part.
    expect(selectApiError([...lesser, event])).toBe(event);
    expect(selectApiError([event, ...lesser])).toBe(event);
  }
  expect(selectApiError([])).toBeUndefined();
});

// What the user hears of a failure. A new one gets a matcher in `matchers.ts` and a line here; only one
// that has to be heard before others also needs a place in the list there.
import type { ApiErrorEvent } from '../../core/domain/api-errors.ts';
import type { TranslationKey } from '../../i18n/keys.ts';
import * as failures from './matchers.ts';
import type { QuotaResource } from './QuotaModal.tsx';

/** What becomes of a failure. Nothing at all when the screen that caused it tells the user itself. */
interface Presentation {
  message?: TranslationKey;
  getMessageArguments?: (event: ApiErrorEvent) => object;
  /** An iPhone shows a sheet of its own while it talks to a sensor, and the failure in it. */
  isToldByIos?: boolean;
  dialog?: 'accessDenied' | 'recall' | QuotaResource;
  /** For developers. */
  log?: string;
  endsSession?: boolean;
  /** The user may do less than the program thought. */
  refreshesAccessRights?: boolean;
}

export function getPresentation(event: ApiErrorEvent, hasUserGroups: boolean): Presentation {
  const [, presentation = {}] =
    presentations.find(([matcher]) => failures.matchesApiError(event, matcher)) ?? [];
  const isToldByDialog =
    hasUserGroups && failures.matchesAnyApiError(failuresToldWhereGroupsAreAdded, event);
  return isToldByDialog && !presentation.endsSession ? {} : presentation;
}

const failuresToldWhereGroupsAreAdded = [
  failures.InvalidRequestOnCreatePolicyMatcher,
  failures.ValidationOnCreatePolicyMatcher,
  failures.AccessDeniedOnCreatePolicyMatcher,
];

/** Of one failure the first that fits holds, so the narrow ones come first. */
const presentations: [failures.ApiErrorMatcher, Presentation][] = [
  [failures.AccessDeniedOnFinishFederationMatcher, { endsSession: true }],
  [failures.InvalidAuthSessionMatcher, { endsSession: true }],
  [failures.NotFoundOnStartFederationMatcher, { dialog: 'accessDenied' }],
  [failures.AccessDeniedOnListSitesMatcher, { dialog: 'accessDenied' }],
  [failures.AccessDeniedOnGetCurrentUserMatcher, { dialog: 'accessDenied' }],
  [failures.SensorOnOtherSiteMatcher, {}],
  [failures.AccessDeniedOnAssetClassesMatcher, {}],
  [failures.AccessDeniedMatcher, { message: 'errors.access_denied', refreshesAccessRights: true }],
  [
    failures.DfqKeyNotUsableMatcher,
    { message: 'errors.internal_server_exception.dfq_key_not_usable' },
  ],
  [
    failures.SystemUnderMaintenanceMatcher,
    { message: 'errors.internal_server_exception.system_under_maintenance' },
  ],
  [failures.ThrottlingMatcher, { message: 'errors.invalid_request.throttling' }],
  [failures.InvalidRequestOnCreateAssetMatcher, {}],
  [
    failures.RecalledOnStartSensorCommissioningMatcher,
    { message: 'sensor.commissioning.recall_msg', isToldByIos: true, dialog: 'recall' },
  ],
  [
    failures.ConflictOnStartSensorCommissioningMatcher,
    { message: 'sensor.commissioning.already_commissioned', isToldByIos: true },
  ],
  [failures.InvalidRequestOnCreateSiteMatcher, { message: 'errors.invalid_request.create_site' }],
  [
    failures.IsoClassUpdateRefusedMatcher,
    {
      message: 'position.edit_iso_class_error_unhealthy_status',
      getMessageArguments: (event) => ({ name: failures.getSentAsset(event).DisplayName || ' ' }),
    },
  ],
  [failures.InvalidRequestOnDeleteAssetMatcher, { message: 'errors.invalid_request.delete_asset' }],
  [
    failures.InvalidRequestOnDeleteSensorMatcher,
    { message: 'errors.invalid_request.delete_sensor' },
  ],
  [failures.InvalidRequestOnDeleteSiteMatcher, { message: 'errors.invalid_request.delete_site' }],
  [
    failures.InvalidRequestOnDeleteLocationMatcher,
    { message: 'errors.invalid_request.delete_site' },
  ],
  [
    failures.QuotaOnStartSensorCommissioningMatcher,
    { message: 'errors.service_quota_exceeded.create_sensor', isToldByIos: true },
  ],
  [failures.QuotaOnCreateSiteMatcher, { dialog: 'site' }],
  [failures.QuotaOnCreateAssetMatcher, { dialog: 'asset' }],
  [failures.QuotaOnCreatePositionMatcher, { dialog: 'position' }],
  [failures.QuotaOnCreateGatewayMatcher, { dialog: 'gateway' }],
  [failures.CreateGatewayMatcher, { message: 'gateway.commissioning.error.commissioning_failed' }],
  [failures.QuotaOnCreatePolicyMatcher, { dialog: 'zoph_policy' }],
  [failures.InvalidRequestOnGetAssetMatcher, { log: 'Could not get Asset' }],
  [failures.PolicyExistsMatcher, { message: 'errors.policy_exist' }],
  [failures.SensorNotFoundMatcher, {}],
  [{}, { message: 'errors.unexpected' }],
];

// Tells the failures of the service apart.

import { type ApiErrorEvent, ApiErrorType, ServiceTrouble } from '../../core/domain/api-errors.ts';
import type { Asset } from '../../core/domain/assets.ts';
import { getParentAssetPath } from '../../core/domain/ids.ts';
import { type ApiTarget, ApiTargets } from '../../core/service/targets.ts';

type Test = (event: ApiErrorEvent) => boolean;

/** Matches a failure for which all of it holds. */
export interface ApiErrorMatcher {
  /**
   * A field that is left out asks for nothing, so the matcher {} fits any failure.
   */
  type?: ApiErrorType;
  target?: ApiTarget;
  errorCode?: string;
  isCorrectError?: Test;
}

/**
 * The cheap comparisons come first, and isCorrectError runs only when they have all passed. A
 * custom test can therefore rely on the type and target that its matcher names.
 */
export function matchesApiError(event: ApiErrorEvent, matcher: ApiErrorMatcher): boolean {
  const { type, target, errorCode, isCorrectError } = matcher;
  return (
    (!type || type === event.type) &&
    (!target || target === event.target) &&
    (!errorCode || errorCode === event.errorCode) &&
    (!isCorrectError || isCorrectError(event))
  );
}

/**
 * An empty list of matchers matches nothing, unlike a single empty matcher.
 */
export function matchesAnyApiError(matchers: ApiErrorMatcher[], event: ApiErrorEvent): boolean {
  return matchers.some((matcher) => matchesApiError(event, matcher));
}

/** The asset or position that was sent. */
export function getSentAsset({ body }: ApiErrorEvent): Partial<Asset> {
  // The cast checks nothing. A body without an asset gives an empty object, so callers can read
  // its fields without a guard but must expect each to be undefined.
  return (body as { Asset?: Partial<Asset> }).Asset ?? {};
}

/**
 * Finds the text anywhere in the service's message, upper and lower case being distinct. A failure
 * without a body or message does not match.
 */
const says =
  (text: string): Test =>
  ({ errorBody }) =>
    errorBody?.Message?.includes(text) ?? false;

/**
 * A position is sent as an asset whose path has a parent: "/pump/bearing" is one, "/pump" is not.
 * A missing path is read as '' and counts as an asset.
 */
const isPosition: Test = (event) => getParentAssetPath(getSentAsset(event).AssetPath ?? '') !== '';

/**
 * Leaving out the target means any call. There is no place for an error code here, so a matcher
 * that needs one is written out as an object.
 */
const on = (
  type: ApiErrorType,
  target?: ApiTarget,
  isCorrectError?: Test,
): Readonly<ApiErrorMatcher> => ({ type, target, isCorrectError });

const {
  ACCESS_DENIED,
  INVALID_REQUEST,
  AP_RESOURCE_NOT_FOUND,
  VALIDATION_EXCEPTION,
  SERVICE_QUOTA_EXCEEDED,
  RECALL_EXCEPTION,
  CONFLICT_EXCEPTION,
  THROTTLING,
} = ApiErrorType;

// The session and what it may do
export const AccessDeniedOnFinishFederationMatcher = on(
  ACCESS_DENIED,
  ApiTargets.AUTH_PROXY_FINISH_FEDERATION,
);
/**
 * The same event also fits the plain matchers for denied access, so this one has to be asked
 * before them; otherwise the user would get a message instead of being signed out.
 */
export const InvalidAuthSessionMatcher: ApiErrorMatcher = {
  type: ACCESS_DENIED,
  errorCode: 'INVALID_AUTH_SESSION',
};
export const AccessDeniedOnListSitesMatcher = on(ACCESS_DENIED, ApiTargets.LIST_SITES);
export const AccessDeniedOnGetCurrentUserMatcher = on(ACCESS_DENIED, ApiTargets.GET_CURRENT_USER);
/**
 * Such targets carry an id, as in "fes:v1/asset-class/1", so only a part of them is compared.
 */
export const AccessDeniedOnAssetClassesMatcher = on(ACCESS_DENIED, undefined, ({ target }) =>
  target.includes('asset-class'),
);
export const AccessDeniedMatcher = on(ACCESS_DENIED);
export const NotFoundOnStartFederationMatcher = on(
  AP_RESOURCE_NOT_FOUND,
  ApiTargets.AUTH_PROXY_START_FEDERATION,
);
const NotFoundOnFinishFederationMatcher = on(
  AP_RESOURCE_NOT_FOUND,
  ApiTargets.AUTH_PROXY_FINISH_FEDERATION,
);

// The service as a whole
export const DfqKeyNotUsableMatcher: ApiErrorMatcher = {
  isCorrectError: says(ServiceTrouble.KEY_NOT_USABLE),
};
/**
 * Goes by the message alone, whatever the type or call: "403 SYSTEM_UNDER_MAINTENANCE" fits on an
 * invalid request as well.
 */
export const SystemUnderMaintenanceMatcher: ApiErrorMatcher = {
  isCorrectError: says(ServiceTrouble.UNDER_MAINTENANCE),
};
export const ThrottlingMatcher = on(THROTTLING);

// Sites
export const InvalidRequestOnCreateSiteMatcher = on(INVALID_REQUEST, ApiTargets.CREATE_SITE);
export const InvalidRequestOnDeleteSiteMatcher = on(INVALID_REQUEST, ApiTargets.DELETE_SITE);
export const InvalidRequestOnDeleteLocationMatcher = on(
  INVALID_REQUEST,
  undefined,
  // A new name would be in the body.
  ({ target, body }) => target.includes('/locations/') && Object.keys(body).length === 0,
);
export const QuotaOnCreateSiteMatcher = on(SERVICE_QUOTA_EXCEEDED, ApiTargets.CREATE_SITE);

// Assets and positions
export const InvalidRequestOnGetAssetMatcher = on(INVALID_REQUEST, ApiTargets.GET_ASSET);
export const InvalidRequestOnCreateAssetMatcher = on(INVALID_REQUEST, ApiTargets.CREATE_ASSET);
export const InvalidRequestOnDeleteAssetMatcher = on(INVALID_REQUEST, ApiTargets.DELETE_ASSET);
/**
 * Rests on the service's exact sentence. With any other wording, the failure is treated like an
 * update refused for an unknown reason.
 */
export const IsoClassUpdateRefusedMatcher = on(
  INVALID_REQUEST,
  ApiTargets.UPDATE_ASSET,
  says('To update the ISO class, the target asset position must be in a healthy or unknown state.'),
);
/**
 * Assets and positions are created by the same call, so this matcher and the next split its quota
 * failures by isPosition; exactly one of them fits each.
 */
export const QuotaOnCreateAssetMatcher = on(
  SERVICE_QUOTA_EXCEEDED,
  ApiTargets.CREATE_ASSET,
  (event) => !isPosition(event),
);
export const QuotaOnCreatePositionMatcher = on(
  SERVICE_QUOTA_EXCEEDED,
  ApiTargets.CREATE_ASSET,
  isPosition,
);

// Sensors and gateways
export const RecalledOnStartSensorCommissioningMatcher = on(
  RECALL_EXCEPTION,
  ApiTargets.START_SENSOR_COMMISSIONING,
);
export const ConflictOnStartSensorCommissioningMatcher = on(
  CONFLICT_EXCEPTION,
  ApiTargets.START_SENSOR_COMMISSIONING,
);
export const QuotaOnStartSensorCommissioningMatcher = on(
  SERVICE_QUOTA_EXCEEDED,
  ApiTargets.START_SENSOR_COMMISSIONING,
);
export const InvalidRequestOnDeleteSensorMatcher = on(INVALID_REQUEST, ApiTargets.DELETE_SENSOR);
export const SensorNotFoundMatcher = on(
  INVALID_REQUEST,
  ApiTargets.GET_SENSOR,
  says('was not found'),
);
/**
 * Other denials of the same call lack this phrase and remain ordinary ones.
 */
export const SensorOnOtherSiteMatcher = on(
  ACCESS_DENIED,
  ApiTargets.GET_SENSOR,
  says('on this site'),
);
export const QuotaOnCreateGatewayMatcher = on(SERVICE_QUOTA_EXCEEDED, ApiTargets.CREATE_GATEWAY);
/**
 * Fits each failure of this call, a full quota included, so the quota matcher has to be asked
 * first wherever both are tried in turn.
 */
export const CreateGatewayMatcher: ApiErrorMatcher = { target: ApiTargets.CREATE_GATEWAY };

// Users and their roles
export const InvalidRequestOnCreatePolicyMatcher = on(
  INVALID_REQUEST,
  ApiTargets.CREATE_ZOPH_POLICY,
);
export const ValidationOnCreatePolicyMatcher = on(
  VALIDATION_EXCEPTION,
  ApiTargets.CREATE_ZOPH_POLICY,
);
export const AccessDeniedOnCreatePolicyMatcher = on(ACCESS_DENIED, ApiTargets.CREATE_ZOPH_POLICY);
export const QuotaOnCreatePolicyMatcher = on(SERVICE_QUOTA_EXCEEDED, ApiTargets.CREATE_ZOPH_POLICY);
export const PolicyExistsMatcher = on(
  INVALID_REQUEST,
  ApiTargets.UPDATE_ZOPH_POLICY,
  says('exist'),
);

/**
 * Of several failures at once, the user hears of the one that comes first here. What he hears stands in
 * `presentations.ts`, whose order is another: it tells the cases of one failure apart.
 */
const ApiErrorMatchers: ApiErrorMatcher[] = [
  AccessDeniedOnFinishFederationMatcher,
  InvalidAuthSessionMatcher,
  AccessDeniedOnListSitesMatcher,
  AccessDeniedOnGetCurrentUserMatcher,
  AccessDeniedMatcher,
  DfqKeyNotUsableMatcher,
  SystemUnderMaintenanceMatcher,
  ThrottlingMatcher,
  RecalledOnStartSensorCommissioningMatcher,
  InvalidRequestOnCreateAssetMatcher,
  ConflictOnStartSensorCommissioningMatcher,
  InvalidRequestOnCreateSiteMatcher,
  IsoClassUpdateRefusedMatcher,
  InvalidRequestOnDeleteAssetMatcher,
  InvalidRequestOnDeleteSensorMatcher,
  InvalidRequestOnDeleteSiteMatcher,
  InvalidRequestOnGetAssetMatcher,
  QuotaOnStartSensorCommissioningMatcher,
  QuotaOnCreateSiteMatcher,
  QuotaOnCreateAssetMatcher,
  QuotaOnCreatePositionMatcher,
  QuotaOnCreateGatewayMatcher,
  QuotaOnCreatePolicyMatcher,
  NotFoundOnStartFederationMatcher,
  NotFoundOnFinishFederationMatcher,
  InvalidRequestOnCreatePolicyMatcher,
  ValidationOnCreatePolicyMatcher,
  AccessDeniedOnCreatePolicyMatcher,
  {},
];

/**
 * The outer loop runs over the matchers, so their order decides and not the order of arrival; that
 * counts only between failures that fit the same matcher. With throttling first and a denied
 * ListSites second, the third matcher finds the denial before the eighth can find the throttling.
 * The event is returned as the same object, which lets callers tell by identity whether the
 * selection has changed.
 */
export function selectApiError(events: ApiErrorEvent[]): ApiErrorEvent | undefined {
  for (const matcher of ApiErrorMatchers) {
    const event = events.find((it) => matchesApiError(it, matcher));
    if (event) return event;
  }
  // Reached only with an empty list, since the last matcher fits anything.
  return undefined;
}

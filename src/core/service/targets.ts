/*
 * Names the operations of the service and finds the host for each. A target is either a constant,
 * for operations called by name, or built by a function that puts names and paging values into an
 * address. Those functions go through `route`, which escapes the parameters once, before the
 * address is assembled. The prefix before the colon later decides which base address
 * `getEndpointForTarget` picks.
 */
import { findRegion } from '../../settings.ts';
import type { UserConfig } from '../domain/projects.ts';

/** What is called: "fes" is the data API, "login" the sign-in proxy; the URL path follows the colon. */
export type ApiTarget = `fes:v1/${string}` | `fes:v2/${string}` | `login:v1/${string}`;

/** The operations that are called by name, with one JSON body. */
export const ApiTargets = {
  CREATE_ASSET: 'fes:v1/CreateAsset',
  UPDATE_ASSET: 'fes:v1/UpdateAsset',
  CREATE_ASSET_TRANSITION: 'fes:v1/CreateAssetStateTransition',
  CREATE_GATEWAY: 'fes:v1/CreateGateway',
  START_SENSOR_COMMISSIONING: 'fes:v1/StartSensorCommissioning',
  FINISH_SENSOR_COMMISSIONING: 'fes:v1/FinishSensorCommissioning',
  CREATE_SITE: 'fes:v1/CreateSite',
  CREATE_ZOPH_POLICY: 'fes:v1/CreateUserAccessRoleAssociation',
  DELETE_ASSET: 'fes:v1/DeleteAsset',
  DELETE_GATEWAY: 'fes:v1/DeleteGateway',
  DELETE_SENSOR: 'fes:v1/DeleteSensor',
  DELETE_SITE: 'fes:v1/DeleteSite',
  DELETE_ZOPH_POLICY: 'fes:v1/DeleteUserAccessRoleAssociation',
  GET_ASSET: 'fes:v1/GetAsset',
  GET_CURRENT_USER: 'fes:v1/GetCurrentUser',
  GET_GATEWAY: 'fes:v1/GetGateway',
  GET_PROJECT: 'fes:v1/GetProject',
  GET_SENSOR: 'fes:v1/GetSensor',
  LIST_ASSETS: 'fes:v1/ListAssets',
  LIST_ASSET_STATE_TRANSITIONS: 'fes:v1/ListAssetStateTransitions',
  LIST_GATEWAYS: 'fes:v1/ListGateways',
  LIST_MEASUREMENTS: 'fes:v1/ListMeasurements',
  LIST_SENSORS: 'fes:v1/ListSensors',
  LIST_SITES: 'fes:v1/ListSites',
  GET_SITE_INFO: 'fes:v1/GetSiteInfo',
  LIST_ZOPH_POLICIES: 'fes:v1/ListUserAccessRoleAssociations',
  LIST_ZOPH_ROLES: 'fes:v1/ListAccessRoles',
  LIST_USERS: 'fes:v1/ListUsers',
  CREATE_NOTIFICATION_ENDPOINT: 'fes:v1/CreateNotificationEndpoint',
  LIST_NOTIFICATIONS: 'fes:v1/ListNotifications',
  UPDATE_NOTIFICATION: 'fes:v1/UpdateNotification',
  UPDATE_SITE: 'fes:v1/UpdateSite',
  UPDATE_SENSOR: 'fes:v1/UpdateSensor',
  UPDATE_GATEWAY: 'fes:v1/UpdateGateway',
  UPDATE_ZOPH_POLICY: 'fes:v1/UpdateUserAccessRoleAssociation',
  CLEAR_ALL_NOTIFICATIONS: 'fes:v1/ClearAllNotifications',
  BATCH_CREATE_LOG_EVENT: 'fes:v1/BatchCreateLogEvent',
  AUTH_PROXY_START_FEDERATION: 'login:v1/StartSSOFederation',
  AUTH_PROXY_FINISH_FEDERATION: 'login:v1/FinishSSOFederation',
  AUTH_PROXY_REVOKE_SESSION: 'login:v1/RevokeSSOSession',
} as const satisfies Record<string, ApiTarget>;

export interface PageParameters {
  MaxResults?: number;
  NextToken?: string;
}

/** The operations that are called by an address with names in it. */
export const ApiRestTargets = {
  LIST_LOCATIONS: route<{ ProjectId: string; ParentId?: string }>(
    ({ ProjectId, ParentId }) =>
      `fes:v2/projects/${segment(ProjectId)}/locations${ParentId ? `?parent-id=${ParentId}` : ''}`,
  ),
  CREATE_LOCATION: route<{ ProjectId: string }>(
    ({ ProjectId }) => `fes:v2/projects/${segment(ProjectId)}/locations`,
  ),
  GET_LOCATION: route(locationTarget),
  DELETE_LOCATION: route(locationTarget),
  UPDATE_LOCATION: route(locationTarget),
  UPDATE_ASSET_PARENT: route<{ ProjectId: string; AssetId: string }>(
    ({ ProjectId, AssetId }) =>
      `fes:v2/projects/${segment(ProjectId)}/assets/${segment(AssetId)}/parentLocation`,
  ),
  GET_GATEWAY: route<{ ProjectId: string; PhysicalId: string }>(
    ({ ProjectId, PhysicalId }) =>
      `fes:v2/projects/${segment(ProjectId)}/gateways/${segment(PhysicalId)}`,
  ),
  LIST_GATEWAYS: route<{ ProjectId: string; LocationId?: string } & PageParameters>(
    ({ ProjectId, LocationId, MaxResults, NextToken }) => {
      // The paging part continues the query with `&` when a location comes first and otherwise
      // opens it with `?`. `LocationId` is already escaped here: `/a//b` arrives as `%2Fa%2F%2Fb`.
      const query = LocationId
        ? `?location-id=${LocationId}${buildPagingQuery('&', MaxResults, NextToken)}`
        : buildPagingQuery('?', MaxResults, NextToken);
      return `fes:v2/projects/${segment(ProjectId)}/gateways${query}`;
    },
  ),
  // Has nothing to put into the address, so it needs no `route`.
  CREATE_ASSET_CLASS: (): ApiTarget => 'fes:v1/asset-class',
  GET_ASSET_CLASS: route(assetClassTarget),
  LIST_ASSET_CLASSES: route<PageParameters>(
    ({ MaxResults, NextToken }) =>
      `fes:v1/asset-class${buildPagingQuery('?', MaxResults, NextToken)}`,
  ),
  UPDATE_ASSET_CLASS: (): ApiTarget => 'fes:v1/asset-class',
  DELETE_ASSET_CLASS: route(assetClassTarget),
  LIST_ASSET_CLASS_POSITION_ASSOCIATIONS: route<{ AssetClassId: string } & PageParameters>(
    ({ AssetClassId, MaxResults, NextToken }) =>
      `fes:v1/asset-class-association/${segment(AssetClassId)}/assetClassAssociations${buildPagingQuery('?', MaxResults, NextToken)}`,
  ),
};

/** A record of parameters in which every value given has become a text that may stand in an address. */
type Encoded<Parameters> = {
  /**
   * Numbers become strings too, and an optional parameter stays optional: `MaxResults?: number`
   * turns into `MaxResults?: string`.
   */
  [Name in keyof Parameters]: string | Extract<Parameters[Name], undefined>;
};

/**
 * Wraps an address builder so that it sees escaped values only; builders must not escape again, or
 * `%2F` would become `%252F`. It has to remain a function declaration, as do the target functions
 * below: `ApiRestTargets` uses them while the module loads, before their place in the text is
 * reached.
 */
function route<Parameters extends object>(
  build: (encoded: Encoded<Parameters>) => ApiTarget,
): (parameters: Parameters) => ApiTarget {
  return (parameters) => build(encodeRouteParams(parameters));
}

function encodeRouteParams<Parameters extends object>(parameters: Parameters): Encoded<Parameters> {
  return Object.fromEntries(
    Object.entries(parameters)
      .filter(([, value]) => value !== undefined)
      .map(([name, value]) => [name, encodeURIComponent(value)]),
  ) as Encoded<Parameters>;
}

function locationTarget({ ProjectId, Id }: { ProjectId: string; Id: string }): ApiTarget {
  return `fes:v2/projects/${segment(ProjectId)}/locations/${segment(Id)}`;
}

function assetClassTarget({ AssetClassId }: { AssetClassId: string }): ApiTarget {
  return `fes:v1/asset-class/${segment(AssetClassId)}`;
}

/** Browsers fold "." and ".." in a path, even escaped ones: as a name they would call something else. */
function segment(encoded: string): string {
  // `encodeURIComponent` leaves dots alone, so both names arrive here unchanged. Slashes are
  // escaped by then, so comparing the whole segment is enough; `a..b` passes.
  if (encoded === '.' || encoded === '..') {
    throw new Error(`"${encoded}" cannot be part of a service address.`);
  }
  return encoded;
}

/** Takes encoded values. */
function buildPagingQuery(separator: '?' | '&', maxResults?: string, nextToken?: string): string {
  const parts = [];
  // The value is text by now, so a limit of 0 arrives as "0", counts as given and is sent.
  if (maxResults) parts.push(`max-results=${maxResults}`);
  if (nextToken) parts.push(`next-token=${nextToken}`);
  // With `?`, 10 and `a%2Bb%3D` this gives `?max-results=10&next-token=a%2Bb%3D`; with neither
  // value there is no separator either.
  return parts.length > 0 ? separator + parts.join('&') : '';
}

/**
 * True for both versions of the data API. The prefix is looked for anywhere in the text, not just
 * at its start.
 */
export function isServiceTarget(target: string): boolean {
  return target.includes('fes:v1/') || target.includes('fes:v2/');
}

/** The base addresses of one project. */
interface EndpointConfig {
  apiEndpoint: string;
  auth: { proxyEndpoint: string };
}

/** Nothing for a stage or region that the settings don't know. */
export function getEndpoints({ stage, region }: Partial<UserConfig>): EndpointConfig | undefined {
  // A missing stage or region is looked up like an unknown one and gives undefined, which
  // `getEndpointForTarget` turns into null.
  const addresses = findRegion(stage ?? '', region ?? '');
  return addresses && { apiEndpoint: addresses.api, auth: { proxyEndpoint: addresses.proxy } };
}

export function getEndpointForTarget(
  target: ApiTarget | undefined,
  endpoints: EndpointConfig | undefined,
): string | null {
  // Null means that there is nowhere to send the call; callers have to handle it before building a
  // URL.
  if (!target || !endpoints) return null;
  // Whatever isn't a data API target goes to the sign-in proxy, so a new prefix in `ApiTarget`
  // would need a branch here.
  return isServiceTarget(target) ? endpoints.apiEndpoint : endpoints.auth.proxyEndpoint;
}

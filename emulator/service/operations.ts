import {
  createAssetClass,
  deleteAssetClass,
  getAssetClass,
  listAssetClasses,
  listAssetClassPositionAssociations,
  updateAssetClass,
} from './asset-classes.ts';
import {
  createAssetStateTransition,
  listAssetStateTransitions,
} from './asset-state-transitions.ts';
import {
  createAsset,
  deleteAsset,
  getAsset,
  listAssets,
  updateAsset,
  updateAssetParent,
} from './assets.ts';
import {
  createGateway,
  deleteGateway,
  getGateway,
  getGatewayItem,
  listGateways,
  listGatewaysOfLocation,
  updateGateway,
} from './gateways.ts';
import { deleteLocation, listLocations, updateLocation } from './locations.ts';
import { listMeasurements } from './measurements.ts';
import {
  clearAllNotifications,
  createNotificationEndpoint,
  listNotifications,
  updateNotification,
} from './notifications.ts';
import type { Operation } from './operation.ts';
import {
  createUserAccessRoleAssociation,
  deleteUserAccessRoleAssociation,
  getCurrentUser,
  listAccessRoles,
  listUserAccessRoleAssociations,
  listUsers,
  updateUserAccessRoleAssociation,
} from './people.ts';
import { batchCreateLogEvent, getProject } from './project.ts';
import { finishSensorCommissioning, startSensorCommissioning } from './sensor-commissioning.ts';
import { deleteSensor, getSensor, listSensors, updateSensor } from './sensors.ts';
import { finishSSOFederation, revokeSSOSession, startSSOFederation } from './sign-in.ts';
import { createSite, deleteSite, getSiteInfo, listSites, updateSite } from './sites.ts';

/** Each segment after a ":" is a value, as are the query and the body. */
export const operations = {
  'POST /v1/GetProject': getProject,
  'POST /v1/BatchCreateLogEvent': batchCreateLogEvent,

  'POST /v1/ListSites': listSites,
  'POST /v1/GetSiteInfo': getSiteInfo,
  'POST /v1/CreateSite': createSite,
  'POST /v1/UpdateSite': updateSite,
  'POST /v1/DeleteSite': deleteSite,
  'GET /v2/projects/:Project/locations': listLocations,
  'PUT /v2/projects/:Project/locations/:Id': updateLocation,
  'DELETE /v2/projects/:Project/locations/:Id': deleteLocation,

  'POST /v1/ListAssets': listAssets,
  'POST /v1/GetAsset': getAsset,
  'POST /v1/CreateAsset': createAsset,
  'POST /v1/UpdateAsset': updateAsset,
  'POST /v1/DeleteAsset': deleteAsset,
  'PUT /v2/projects/:Project/assets/:AssetId/parentLocation': updateAssetParent,
  'POST /v1/CreateAssetStateTransition': createAssetStateTransition,
  'POST /v1/ListAssetStateTransitions': listAssetStateTransitions,
  'POST /v1/ListMeasurements': listMeasurements,

  'GET /v1/asset-class': listAssetClasses,
  'POST /v1/asset-class': createAssetClass,
  'PUT /v1/asset-class': updateAssetClass,
  'GET /v1/asset-class/:AssetClassId': getAssetClass,
  // It really is no DELETE.
  'PUT /v1/asset-class/:AssetClassId': deleteAssetClass,
  'GET /v1/asset-class-association/:AssetClassId/assetClassAssociations':
    listAssetClassPositionAssociations,

  'POST /v1/ListSensors': listSensors,
  'POST /v1/GetSensor': getSensor,
  'POST /v1/UpdateSensor': updateSensor,
  'POST /v1/DeleteSensor': deleteSensor,
  'POST /v1/StartSensorCommissioning': startSensorCommissioning,
  'POST /v1/FinishSensorCommissioning': finishSensorCommissioning,

  'POST /v1/ListGateways': listGateways,
  'POST /v1/GetGateway': getGateway,
  'POST /v1/CreateGateway': createGateway,
  'POST /v1/UpdateGateway': updateGateway,
  'POST /v1/DeleteGateway': deleteGateway,
  'GET /v2/projects/:Project/gateways': listGatewaysOfLocation,
  'GET /v2/projects/:Project/gateways/:PhysicalId': getGatewayItem,

  'POST /v1/GetCurrentUser': getCurrentUser,
  'POST /v1/ListUsers': listUsers,
  'POST /v1/ListAccessRoles': listAccessRoles,
  'POST /v1/ListUserAccessRoleAssociations': listUserAccessRoleAssociations,
  'POST /v1/CreateUserAccessRoleAssociation': createUserAccessRoleAssociation,
  'POST /v1/UpdateUserAccessRoleAssociation': updateUserAccessRoleAssociation,
  'POST /v1/DeleteUserAccessRoleAssociation': deleteUserAccessRoleAssociation,

  'POST /v1/ListNotifications': listNotifications,
  'POST /v1/UpdateNotification': updateNotification,
  'POST /v1/ClearAllNotifications': clearAllNotifications,
  'POST /v1/CreateNotificationEndpoint': createNotificationEndpoint,
} satisfies Record<string, Operation>;

/** The sign-in proxy's, which are called before there is a session. */
export const signInOperations = {
  'POST /v1/StartSSOFederation': startSSOFederation,
  'POST /v1/FinishSSOFederation': finishSSOFederation,
  'POST /v1/RevokeSSOSession': revokeSSOSession,
} satisfies Record<string, Operation>;

// The dialogs that an address can open, without the dialogs themselves: anyone may import this.

import type { GatewayItem } from '../../core/domain/gateways.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import type { TranslationKey } from '../../i18n/keys.ts';
import { buildDialogHash } from './dialog-hashes.ts';
import type { HashDialogId } from './dialog-props.ts';

/**
 * Ties the id to its literal type, from which the type of the dialog's props follows. The path
 * takes never so that functions with different targets all fit; to call one, use the entry itself,
 * whose own type names the target it needs.
 */
export interface ModalActionDefinition<Id extends HashDialogId = HashDialogId> {
  id: Id;
  /** The title, which openers use as their label. */
  text: TranslationKey;
  /** The address of a page with the dialog open on it. */
  path?(target: never): string;
}

interface LocationTarget {
  LocationId: string;
}

/**
 * Holds two locations: the outer LocationId picks the page, while the gateway's own goes into the
 * dialog's parameters.
 */
interface GatewayTarget extends LocationTarget {
  gateway: Pick<GatewayItem, 'PhysicalId' | 'DisplayName' | 'LocationId'>;
}

/**
 * The keys name uses, not dialogs, so a key may differ from its id and two keys may share one:
 * assetClassDetails and assetClassDetailsMobile open the same dialog. An empty text means that
 * there is no title to use as a label. The const assertion keeps each id and path exact, while
 * satisfies still checks every entry.
 */
export const ModalActionRegistry = {
  deleteAsset: { id: 'deleteAsset', text: 'asset.delete' },
  editAsset: { id: 'editAsset', text: 'asset.edit' },
  moveAsset: { id: 'moveAsset', text: 'asset.move.label' },
  addPositionPairSensor_addPositionStep: { id: 'addPosition', text: 'position.add' },
  addPositionPairSensor_pairSensorStep: { id: 'pairSensor', text: 'sensor.add_sensor' },
  deletePosition: { id: 'deletePosition', text: 'position.delete' },
  editPosition: { id: 'editPosition', text: 'position.edit' },
  editPositionIsoClass: { id: 'editPositionIsoClass', text: 'position.edit_iso_class' },
  editPositionIsoClassUnhealthy: {
    id: 'editPositionIsoClassUnhealthy',
    text: 'position.edit_iso_class',
  },
  addGateway: {
    id: 'addGateway',
    text: 'gateway.add',
    // The page comes first and the dialog's hash after it, so the address opens the list with the
    // dialog on top.
    path: ({ LocationId }: LocationTarget) =>
      PagePaths.gatewayList({ Id: LocationId }) + buildDialogHash('addGateway'),
  },
  editGateway: {
    id: 'editGateway',
    text: 'gateway.edit',
    // The parameters are told apart by position alone, so their order must match what the dialog
    // reads. A missing name becomes an empty text to hold its place: G1, no name and L1 give
    // "#editGateway,G1,,L1". Left out, it would let L1 slip into the place of the name.
    path: ({ LocationId, gateway }: GatewayTarget) =>
      PagePaths.gatewayList({ Id: LocationId }) +
      buildDialogHash(
        'editGateway',
        gateway.PhysicalId,
        gateway.DisplayName ?? '',
        gateway.LocationId,
      ),
  },
  gatewayDetailsMobile: {
    id: 'gatewayDetails',
    text: 'gateway.gateway_details',
    // The details need only the gateway itself: G1 gives "#gatewayDetails,G1".
    path: ({ LocationId, gateway }: GatewayTarget) =>
      PagePaths.gatewayList({ Id: LocationId }) +
      buildDialogHash('gatewayDetails', gateway.PhysicalId),
  },
  addUser: { id: 'addUser', text: 'user.add.header' },
  deleteUser: { id: 'deleteUser', text: '' },
  deleteUsers: { id: 'deleteUsers', text: '' },
  addSite: {
    id: 'addSite',
    text: 'site.add.add',
    // LocationId is the place whose site list is shown; the hash carries no parameters.
    path: ({ LocationId }: LocationTarget) =>
      PagePaths.siteList({ Id: LocationId }) + buildDialogHash('addSite'),
  },
  autoAddProject: { id: 'autoAddProject', text: '' },
  addProject: { id: 'addProject', text: '' },
  removeProject: { id: 'removeProject', text: '' },
  projectNavigationInfo: { id: 'projectNavigationInfo', text: '' },
  sensorDetailsMobile: { id: 'sensorDetails', text: 'sensor.sensor_details' },
  scanSensorInstruction: { id: 'scanSensorInstruction', text: 'sensor.add_sensor' },
  scanSensorByNFC: { id: 'scanSensorByNFC', text: 'sensor.add_sensor' },
  assetClassDetails: { id: 'assetClassDetails', text: '' },
  assetClassDetailsMobile: { id: 'assetClassDetails', text: '' },
  addAssetClass: { id: 'addAssetClass', text: '' },
  deleteAssetClass: { id: 'deleteAssetClass', text: '' },
  editAssetClass: { id: 'editAssetClass', text: '' },
  addLocation: { id: 'addLocation', text: '' },
  deleteLocation: { id: 'deleteLocation', text: 'hierarchy.actions.delete' },
  editLocation: { id: 'editLocation', text: 'hierarchy.actions.edit' },
  moveLocation: { id: 'moveLocation', text: 'hierarchy.actions.move' },
} as const satisfies Record<string, ModalActionDefinition>;

/**
 * Declared with satisfies rather than a type annotation, so path stays required and keeps its
 * LocationTarget parameter.
 */
export const addAssetModalDefinition = {
  id: 'addAsset',
  text: 'asset.add',
  path: ({ LocationId }: LocationTarget) =>
    PagePaths.assetList({ Id: LocationId }) + buildDialogHash('addAsset'),
} as const satisfies ModalActionDefinition;

/**
 * The definitions made by define have no path, so they offer no ready address to link to.
 */
export const sensorGuideModalDefinition = define('sensorGuide', 'sensor.sensor_guide.button');
export const gatewayDetailsModalDefinition = define('gatewayDetails', 'gateway.gateway_details');
export const gatewayGuideModalDefinition = define('gatewayGuide', 'gateway.gateway_guide.guide');
export const gatewayDeleteModalDefinition = define('gatewayDelete', '');
export const deleteSiteModalDefinition = define('deleteSite', 'site.delete.delete');
export const editSiteModalDefinition = define('editSite', 'site.edit');
export const downloadMeasurementsModalDefinition = define(
  'downloadMeasurements',
  'measurement.csv.name',
);
export const editUsersModalDefinition = define('editUsers', 'user.edit');

/**
 * Infers Id from the literal passed in, so define('editUsers', …) gives a
 * ModalActionDefinition<'editUsers'> and not one for any dialog.
 */
function define<Id extends HashDialogId>(id: Id, text: TranslationKey): ModalActionDefinition<Id> {
  return { id, text };
}

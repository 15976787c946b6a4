// Joins the dialogs that an address can open with their ids.
import type { HashDialogs } from '../widgets/hash-dialogs/registered-dialogs.tsx';
import { lazyDialog } from './lazy-component.ts';

/**
 * Shared by two ids below, `addPosition` and `pairSensor`: both keys hold the very same value,
 * from a single call of `lazyDialog`. Writing the call out under each id would make two calls for
 * one module, as `editAsset` and `editPosition` do for `EditNameModal`; the module itself would
 * still be evaluated once, since repeated imports of one path share it. It has to stand above the
 * table, because a `const` cannot be read before its declaration has run and the table reads it at
 * once. Nothing here tells the wizard which of the two ids opened it.
 */
const pairingWizard = lazyDialog(
  'AddPositionPairSensorWizard',
  () => import('../sensor_commissioning/pairing/AddPositionPairSensorWizard.tsx'),
);

export const dialogs: HashDialogs = {
  addAsset: lazyDialog('AddAssetModal', () => import('../assets/dialogs/AddAssetModal.tsx')),
  editAsset: lazyDialog('EditNameModal', () => import('../assets/dialogs/EditNameModal.tsx')),
  moveAsset: lazyDialog('MoveAssetModal', () => import('../assets/dialogs/MoveAssetModal.tsx')),
  deleteAsset: lazyDialog(
    'DeleteAssetModal',
    () => import('../assets/dialogs/DeleteAssetModal.tsx'),
  ),

  addPositionForm: lazyDialog(
    'AddPositionModal',
    () => import('../assets/dialogs/AddPositionModal.tsx'),
  ),
  editPosition: lazyDialog('EditNameModal', () => import('../assets/dialogs/EditNameModal.tsx')),
  editPositionIsoClass: lazyDialog(
    'EditPositionIsoClassModal',
    () => import('../assets/dialogs/EditPositionIsoClassModal.tsx'),
  ),
  editPositionIsoClassUnhealthy: lazyDialog(
    'EditPositionIsoClassUnhealthyModal',
    () => import('../assets/dialogs/EditPositionIsoClassUnhealthyModal.tsx'),
  ),
  deletePosition: lazyDialog(
    'DeletePositionModal',
    () => import('../assets/dialogs/DeletePositionModal.tsx'),
  ),
  downloadMeasurements: lazyDialog(
    'DownloadMeasurementsModal',
    () => import('../assets/measurements/export/DownloadMeasurementsModal.tsx'),
  ),

  sensorDetails: lazyDialog(
    'SensorDetailsModal',
    () => import('../assets/sensor-details/SensorDetailsModal.tsx'),
  ),
  sensorGuide: lazyDialog(
    'SensorGuideModal',
    () => import('../assets/sensor-details/SensorGuideModal.tsx'),
  ),

  assetClassDetails: lazyDialog(
    'AssetClassDetailsModal',
    () => import('../assets/classes/AssetClassDetailsModal.tsx'),
  ),
  addAssetClass: lazyDialog(
    'AddAssetClassModal',
    () => import('../assets/classes/AddAssetClassModal.tsx'),
  ),
  editAssetClass: lazyDialog(
    'EditAssetClassModal',
    () => import('../assets/classes/EditAssetClassModal.tsx'),
  ),
  deleteAssetClass: lazyDialog(
    'DeleteAssetClassModal',
    () => import('../assets/classes/DeleteAssetClassModal.tsx'),
  ),

  addUser: lazyDialog('AddUserModal', () => import('./users/adding/AddUserModal.tsx')),
  editUsers: lazyDialog('EditUserRoleModal', () => import('./users/roles/EditUserRoleModal.tsx')),
  deleteUser: lazyDialog('RemoveUserModal', () => import('./users/removal/RemoveUserModal.tsx')),
  deleteUsers: lazyDialog('RemoveUsersModal', () => import('./users/removal/RemoveUsersModal.tsx')),

  addSite: lazyDialog('AddSiteModal', () => import('./sites/AddSiteModal.tsx')),
  editSite: lazyDialog('EditSiteModal', () => import('./sites/EditSiteModal.tsx')),
  deleteSite: lazyDialog('DeleteSiteModal', () => import('./sites/DeleteSiteModal.tsx')),

  addLocation: lazyDialog('AddLocationModal', () => import('./hierarchy/AddLocationModal.tsx')),
  editLocation: lazyDialog('EditLocationModal', () => import('./hierarchy/EditLocationModal.tsx')),
  moveLocation: lazyDialog('MoveLocationModal', () => import('./hierarchy/MoveLocationModal.tsx')),
  deleteLocation: lazyDialog(
    'DeleteLocationModal',
    () => import('./hierarchy/DeleteLocationModal.tsx'),
  ),

  addGateway: lazyDialog(
    'AddGatewayModal',
    () => import('../gateway_commissioning/screens/AddGatewayModal.tsx'),
  ),
  editGateway: lazyDialog(
    'EditGatewayModal',
    () => import('../gateway_commissioning/changes/EditGatewayModal.tsx'),
  ),
  gatewayDelete: lazyDialog(
    'DeleteGatewayModal',
    () => import('../gateway_commissioning/changes/DeleteGatewayModal.tsx'),
  ),
  gatewayDetails: lazyDialog(
    'GatewayDetailsModal',
    () => import('../gateway_commissioning/details/GatewayDetailsModal.tsx'),
  ),
  gatewayGuide: lazyDialog(
    'GatewayGuideModal',
    () => import('../gateway_commissioning/guide/GatewayGuideModal.tsx'),
  ),

  addPosition: pairingWizard,
  pairSensor: pairingWizard,
  scanSensorInstruction: lazyDialog(
    'ScanSensorInstructionModal',
    () => import('../sensor_commissioning/search/ScanSensorInstructionModal.tsx'),
  ),
  scanSensorByNFC: lazyDialog(
    'ScanSensorByNfcModal',
    () => import('../sensor_commissioning/search/ScanSensorByNfcModal.tsx'),
  ),
  takeMeasurement: lazyDialog(
    'TakeMeasurementNfcGate',
    () => import('../sensor_commissioning/measuring/TakeMeasurementNfcGate.tsx'),
  ),
  sensorFrequency: lazyDialog(
    'SensorFrequencyModal',
    () => import('../sensor_commissioning/measuring/SensorFrequencyModal.tsx'),
  ),
};

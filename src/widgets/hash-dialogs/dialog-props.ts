// What an opener gives to each dialog, by the dialog's id. Openers and dialogs know each other only
// through these types.
import type { AssetClass, ListedAssetClass } from '../../core/domain/asset-classes.ts';
import type { AssetItem, PositionItem } from '../../core/domain/assets.ts';
import type { GatewayItem } from '../../core/domain/gateways.ts';
import type { Location } from '../../core/domain/locations.ts';
import type { ZophPolicy } from '../../core/domain/people.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import type { SavedProject } from '../../core/store/slices/projects.ts';
import type { FrequencyMode } from '../sensor-buttons/frequency-mode.ts';

/** A record may be missing: then there is nothing to show yet. */
export interface HashDialogProps {
  addAsset: {
    SitePath: string;
    hasRootAssets?: boolean;
    onSuccess?: (asset: AssetItem) => void;
  };
  editAsset: { asset?: AssetItem };
  moveAsset: { asset?: AssetItem };
  deleteAsset: { asset?: AssetItem };

  addPosition: PositionWizardProps;
  pairSensor: PositionWizardProps;
  /** The first step of the dialog "addPosition"; no address opens it by itself. */
  addPositionForm: {
    parentAsset?: AssetItem;
    confirmText: string;
    onPositionCreateSuccess: (position: PositionItem) => void;
  };
  editPosition: { position?: PositionItem };
  editPositionIsoClass: { position?: PositionItem };
  editPositionIsoClassUnhealthy: { position?: PositionItem };
  deletePosition: { asset?: AssetItem; position?: PositionItem };
  downloadMeasurements: { asset?: AssetItem; position?: PositionItem };

  assetClassDetails: { assetClass?: ListedAssetClass };
  addAssetClass: object;
  editAssetClass: { assetClass?: AssetClass };
  deleteAssetClass: { assetClass?: AssetClass };

  addGateway: { locationId: string };
  /** Reads the gateway from its address. */
  editGateway: object;
  gatewayDetails: { gateway?: GatewayItem };
  gatewayGuide: object;
  gatewayDelete: { gateway?: GatewayItem };

  sensorGuide: object;
  sensorDetails: {
    asset?: AssetItem;
    sensor?: Sensor;
    position?: PositionItem;
    lastGatewayName?: string;
  };
  /** This and the next are opened by a sensor's menu, not by an address. */
  takeMeasurement: object;
  sensorFrequency: {
    frequencyMode: FrequencyMode;
    sensor: Sensor;
    /** The sensor takes its new settings at its next measurement. */
    onFrequencyChanged?: () => void;
  };
  scanSensorInstruction: { onConfirm: () => void };
  scanSensorByNFC: {
    onSuccess: (sensor: Sensor) => void;
    /** The user agrees to go to the other site that the sensor is on. */
    onNavigationConfirm: (sensor: Sensor) => void;
  };

  addUser: { SitePath: string };
  editUsers: { ZophPolicy?: ZophPolicy };
  deleteUser: { ZophPolicy?: ZophPolicy };
  deleteUsers: { policies: ZophPolicy[] };

  addSite: object;
  editSite: { site?: Location };
  deleteSite: { site?: Location };
  addLocation: { parentLocation?: Location };
  editLocation: { location?: Location };
  moveLocation: { location?: Location };
  deleteLocation: { location?: Location };

  addProject: object;
  autoAddProject: { project: SavedProject };
  removeProject: { projects: SavedProject[] };
  projectNavigationInfo: { setSwitchProjectConfirmed: (isConfirmed: boolean) => void };
}

type AddPositionStep = 'ADD_POSITION' | 'PAIR_SENSOR';

interface PositionWizardProps {
  parentAsset?: AssetItem;
  initialPairingPosition?: PositionItem;
  initialStep?: AddPositionStep;
}

export type HashDialogId = keyof HashDialogProps;

/** What every dialog is given besides. */
export interface HashDialogFrameProps {
  /** What follows the id in the address: nothing without a comma, and empty after a single one. */
  params?: string;
  onDismiss: () => void;
}

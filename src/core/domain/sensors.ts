export interface Sensor {
  PhysicalId: string;
  /** Site and position the sensor is paired with. */
  SitePath: string;
  AssetPath: string;
  /** In ms. */
  Created?: number;
  Properties?: SensorProperties;
  Settings?: SensorSettings;
}

/** Every value is a text, also numbers and truth values. */
export interface SensorProperties {
  commissionStatus?: string;
  serialNumber?: string;
  deviceType?: string;
  typeName?: string;
  sensorStatus?: string;
  batteryLevel?: string;
  fwVersion?: string;
  fwVersionMajor?: string;
  fwVersionMinor?: string;
  fwVersionBuild?: string;
  hwRevision?: string;
  buildDate?: string;
  /** How some records spell `buildDate`. */
  buildData?: string;
  rssi?: string;
  lastGateway?: string;
  lastMeasurement?: string;
  lastCommission?: string;
}

/** Every value is a text. */
export interface SensorSettings {
  sensorBehaviorMode?: string;
  deepSleepTime?: string;
  listenTime?: string;
  delayTime?: string;
  otaEnable?: string;
  measurementFrequency?: string;
}

// What the program expects of the phone's plugin for Bluetooth LE. Devices are named by the address
// that the scan reported, services and characteristics by their UUIDs in upper case. Values travel as
// base64.

declare global {
  /** Absent in a browser. */
  var blePlugin: BlePlugin | undefined;
}

/** The request itself failed; without one, a report tells what came of it. */
export type BleFailure = (error: { message?: string }) => void;

type BleQuestion = (answered: (isYes: boolean) => void, failure: BleFailure) => void;

export interface BleReport {
  status: string;
  message?: string;
}

export interface BleDevice {
  address: string;
  /** Not every device tells one. */
  name?: string;
  /** In dBm. */
  rssi: number;
}

interface BleScanReport extends BleReport, Partial<BleDevice> {}

export interface BleDiscoveryReport extends BleReport {
  services?: readonly { uuid: string; characteristics: readonly { uuid: string }[] }[];
}

/** How a characteristic is found. */
export type BlePlace = readonly [address: string, service: string, characteristic: string];

type DeviceCall = (
  address: string,
  report: (report: BleReport) => void,
  failure: BleFailure,
) => void;

export interface BlePlugin {
  /**
   * Reports how the phone's adapter is, now and after each change, without asking the user to switch
   * it on. The newest callback replaces the one before.
   */
  initialize(report: (report: BleReport) => void): void;
  /** On Android: the system asks the user to switch Bluetooth on. */
  enable(failure: BleFailure): void;

  // Android grants one after the other; a request asks the user.
  hasPermission: BleQuestion;
  requestPermission: BleQuestion;
  isLocationEnabled: BleQuestion;
  requestLocation: BleQuestion;
  hasScanPermission: BleQuestion;
  requestScanPermission: BleQuestion;
  hasConnectPermission: BleQuestion;
  requestConnectPermission: BleQuestion;

  /** Reports "scanStarted", then a "scanResult" for each advertisement of one of the services. */
  startScan(
    services: readonly string[],
    report: (report: BleScanReport) => void,
    failure: BleFailure,
  ): void;
  stopScan(report: (report: BleReport) => void, failure: BleFailure): void;

  isBonded(address: string, answered: (isBonded: boolean) => void, failure: BleFailure): void;
  /** Reports how it goes on, and at last "bonded" or "unbonded". */
  bond: DeviceCall;
  unbond: DeviceCall;

  /** Reports "connected", and again when the link drops later. */
  connect: DeviceCall;
  /** Asks the device anew, whatever the phone remembers of it. */
  discover(
    address: string,
    report: (report: BleDiscoveryReport) => void,
    failure: BleFailure,
  ): void;
  /** A characteristic may hold no value. */
  read(place: BlePlace, success: (value?: string | null) => void, failure: BleFailure): void;
  write(
    place: BlePlace,
    value: string,
    report: (report: BleReport) => void,
    failure: BleFailure,
  ): void;
  disconnect: DeviceCall;
  /** Gives up what the phone holds for the connection. */
  close: DeviceCall;

  openSettings(
    page: BleSettingsPage,
    answered: (isOpened: boolean) => void,
    failure: BleFailure,
  ): void;
}

/** The phone's Bluetooth settings, or the app's own page with its permission for Bluetooth. */
export type BleSettingsPage = 'bluetooth' | 'app-bluetooth';

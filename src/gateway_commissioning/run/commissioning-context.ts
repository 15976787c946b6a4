import type { TranslationKey } from '../../i18n/keys.ts';
import { automaticEthernetConfig, type EthernetConfig } from '../protocol/ethernet-config.ts';
import type { GatewayNetworkInterfaces, WifiNetwork } from '../protocol/networks.ts';
import type { ScannedGateway } from './device-lists.ts';

/** What the service answers when it takes a gateway in; the gateway is told all of it. */
export interface CreateGatewayResponse {
  /** In PEM form. */
  Certificate: string;
  Endpoint: string;
  ThingName: string;
  /** In hexadecimal digits. */
  DeviceGroupId?: string;
}

/** All that is known of the gateway being set up. It begins anew with each gateway. */
export interface CommissioningContext {
  /** Network failures since the user last chose how to connect. */
  networkRetries: number;
  /** How often the gateway said that it still connects, in the polling under way. */
  connectingAttempts: number;
  /** The service holds a record that is not of use yet, and is deleted when the run ends. */
  createGatewayCompleted: boolean;
  /** It was told to begin. From then on it may finish by itself, and need its record. */
  hasBegun: boolean;
  /** It has confirmed that it was told to begin, or has spoken of its progress since. */
  isOrderConfirmed: boolean;
  isEthernetFlow: boolean;
  ethernetConfig: EthernetConfig;
  selectedGateway?: ScannedGateway;
  canProvideLogs: boolean;
  csrData?: Uint8Array;
  authenticityPubKey?: Uint8Array;
  csrSignature?: Uint8Array;
  physicalID: string;
  commissioningData?: CreateGatewayResponse;
  networkInterfaces?: GatewayNetworkInterfaces;
  networks: Map<string, WifiNetwork>;
  selectedNetwork?: WifiNetwork;
  /** The name of a network that hides it, as typed. */
  manualSSID: string;
  networkUsername: string;
  networkKey: string;
  // Only the gateway can read these.
  encryptedSSID?: Uint8Array;
  encryptedNetworkUsername?: Uint8Array;
  encryptedNetworkKey?: Uint8Array;
  /** Shown if the run fails, unless somebody else tells the user why. */
  failureAlert?: { type: 'error' | 'warning'; text: TranslationKey };
  errorCode?: 'connection_failed';
}

export function createCommissioningContext(): CommissioningContext {
  return {
    networkRetries: 0,
    connectingAttempts: 0,
    createGatewayCompleted: false,
    hasBegun: false,
    isOrderConfirmed: false,
    isEthernetFlow: false,
    ethernetConfig: automaticEthernetConfig,
    canProvideLogs: false,
    physicalID: '',
    networks: new Map(),
    manualSSID: '',
    networkUsername: '',
    networkKey: '',
    failureAlert: { type: 'error', text: 'gateway.commissioning.error.commissioning_failed' },
  };
}

/** Credentials belong to one network, and must not reach another. */
export const noCredentials = {
  networkUsername: '',
  networkKey: '',
  encryptedSSID: undefined,
  encryptedNetworkUsername: undefined,
  encryptedNetworkKey: undefined,
} satisfies Partial<CommissioningContext>;

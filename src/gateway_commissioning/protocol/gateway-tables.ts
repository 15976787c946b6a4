// How gateways that wait to be set up name their values over Bluetooth, and what the codes in them mean.

const gatewayUuid = (lastByte: string) => `A07E2A27-42BE-4042-33CF-55AF38AEFF${lastByte}`;

export const services = { GATEWAY_COMMISSIONING: gatewayUuid('00') } as const;

export const GatewayCharacteristicTable = {
  STATE: gatewayUuid('01'),
  LAST_ERROR: gatewayUuid('02'),
  STACK_TRACE: gatewayUuid('1C'),
  STACK_TRACE_OFFSET: gatewayUuid('1D'),
  NETWORK_COUNT: gatewayUuid('03'),
  NETWORK_INDEX: gatewayUuid('04'),
  NETWORK_INFO: gatewayUuid('05'),
  ENDPOINT: gatewayUuid('06'),
  WIFI_SSID: gatewayUuid('08'),
  WIFI_KEY: gatewayUuid('09'),
  REQUEST: gatewayUuid('0A'),
  WIFI_STATE: gatewayUuid('0B'),
  COMM_STATE: gatewayUuid('0C'),
  CSR_DATA: gatewayUuid('0D'),
  CSR_OFFSET: gatewayUuid('0E'),
  PHYSICAL_ID: gatewayUuid('0F'),
  THING_NAME: gatewayUuid('10'),
  CERTIFICATE: gatewayUuid('11'),
  DEVICE_GROUP_ID: gatewayUuid('12'),
  NET_INTERFACES: gatewayUuid('13'),
  DEVICE_PUBKEY: gatewayUuid('14'),
  DEVICE_PUBKEY_HASH: gatewayUuid('15'),
  CSR_SIGNATURE: gatewayUuid('16'),
  WIFI_USER: gatewayUuid('17'),
  ETHERNET_STATE: gatewayUuid('19'),
  IP_CONFIG: gatewayUuid('1A'),
} as const;
export type GatewayCharacteristic = keyof typeof GatewayCharacteristicTable;

/** What a gateway is told to do. */
export const requestCodes = {
  NONE: 0,
  CONNECT_TO_WIFI: 1,
  COMMISSION: 2,
  CONNECT_TO_ETHERNET: 3,
} as const;

export const wifiStateCodes = { DISCONNECTED: 0, CONNECTING: 1, CONNECTED: 2 } as const;

export const ethernetStateCodes = {
  DISCONNECTED: 0,
  CONNECTING: 1,
  /** The cable works; there is no address yet. */
  CONNECTED: 2,
  GOT_IP: 3,
} as const;

export const commStateCodes = {
  UNKNOWN: 0,
  DISCONNECTED: 1,
  CONNECTING: 2,
  CONNECTED: 3,
  WAITING: 4,
  DONE: 5,
  FAILED: 6,
} as const;

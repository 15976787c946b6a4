/*
 * Turns the steps of setting up a gateway into log events. The exported functions choose the
 * occasion and hand their fields to the private `log`, which sorts them into the places of a log
 * entry. An event without a message of its own carries its occasion as the message. Callers get
 * the promise of `logOccasion` back.
 */
import { logOccasion } from './send.ts';

interface GatewayKey {
  /** Where the gateway is being set up. */
  locationId?: string;
  /** Known once it has been read. */
  physicalId?: string;
}

/**
 * Both counts have no place of their own in an entry and end up among its parameters.
 */
interface GatewayAttempt extends GatewayKey {
  networkRetries?: number;
  connectingAttempts?: number;
}

export type GatewayErrorReason =
  | 'FSM_ERROR'
  | 'CONNECT_TO_GW_SHOULD_UNPAIR_DEVICE'
  | 'CONNECT_TO_GW'
  | 'READ_CSR'
  | 'READ_PHYSICAL_ID'
  | 'READ_PUB_KEY'
  | 'READ_CSR_SIGNATURE'
  | 'ECIES_ENCRYPTION_ERROR'
  | 'ECIES_PLUGIN_NOT_AVAILABLE'
  | 'CSR_VERIFICATION_FAILED'
  | 'CREATE_GW_RESOURCE_IN_USE'
  | 'CREATE_GW_UNKNOWN_ERROR'
  | 'READ_INTERFACES'
  | 'READ_NETWORKS'
  | 'CONNECT_TO_WIFI'
  | 'CONNECT_TO_ETHERNET_DYNAMIC'
  | 'CONNECT_TO_ETHERNET_STATIC'
  | 'READ_WIFI_STATUS'
  | 'READ_ETHERNET_STATUS'
  | 'READ_COMMISSIONING_STATE'
  | 'UNEXPECTED_WIFI_STATUS'
  | 'UNEXPECTED_ETHERNET_STATUS'
  | 'UNEXPECTED_COMMISSIONING_STATE'
  | 'INITIATE_COMMISSION'
  | 'GATEWAY_FAILED_TO_COMMISSION';

export function logGatewayCommissioningStage({
  stage,
  ...attempt
}: GatewayAttempt & {
  stage: 'GW_COMMISSIONING_STARTED' | 'GW_COMMISSIONING_SUCCEEDED' | 'GW_COMMISSIONING_FAILED';
}): Promise<void> {
  // A stage that started or succeeded has no reason. For a failure this one is general; the
  // precise cause is a `GatewayErrorReason`, sent by `logGatewayCommissioningError`.
  const reason = stage === 'GW_COMMISSIONING_FAILED' ? 'ANY_ERROR' : undefined;
  return log(stage, { reason, ...attempt });
}

export function logGatewayCommissioningDetails({
  context,
  ...details
}: GatewayAttempt & {
  reason: 'GW_CONNECT_STATUS' | 'GW_ERROR_REPORT' | 'GW_TRACER_CONTENT';
  /** What the gateway reported, as hexadecimal text. */
  context: string;
}): Promise<void> {
  // The report takes the place of the default message, so the occasion is then found in `occasion`
  // alone.
  return log('GW_COMMISSIONING_DETAILS', { message: context, ...details });
}

export function logGatewayCommissioningType({
  type,
  locationId,
  physicalId,
}: GatewayKey & {
  type: 'WIFI' | 'ETHERNET' | 'ETHERNET_DYNAMIC' | 'ETHERNET_STATIC';
}): Promise<void> {
  // The fields are named one by one, so nothing else that a caller's object holds gets into the
  // parameters.
  return log('GW_COMMISSIONING_TYPE', { reason: type, locationId, physicalId });
}

export function logGatewayWifiConnect(
  connection: GatewayAttempt & { authenticationMode?: string | number; rssi?: number },
): Promise<void> {
  // `log` does not declare `authenticationMode` and `rssi`. They pass the type check because a
  // variable is handed over, not an object literal, and they become parameters.
  return log('GW_COMMISSIONING_WIFI_CONNECT', connection);
}

export function logGatewayCommissioningError(
  error: GatewayAttempt & { reason: GatewayErrorReason; context?: string },
): Promise<void> {
  // Here `context` becomes a parameter, unlike in `logGatewayCommissioningDetails`, where it is
  // the message.
  return log('GW_COMMISSIONING_ERROR', error);
}

export function logGatewayCommissioningWarning(
  warning: GatewayAttempt & { reason: 'CONNECTION_FAILED' | 'DISCONNECT_FROM_GATEWAY' },
): Promise<void> {
  return log('GW_COMMISSIONING_WARNING', warning);
}

/** What is neither message, reason nor gateway becomes a parameter. */
function log(
  occasion: string,
  {
    message = occasion,
    reason,
    locationId,
    physicalId,
    ...parameters
  }: GatewayAttempt & { message?: string; reason?: string },
): Promise<void> {
  // The location is sent as the entry's `path`.
  return logOccasion(occasion, { message, reason, path: locationId, physicalId, parameters });
}

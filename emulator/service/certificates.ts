import { fromBase64 } from '../../src/core/domain/bytes.ts';
import {
  createKeyPair,
  fromPem,
  issueCertificate,
  readCertificateRequest,
  toPem,
  verifyDer,
} from '../crypto/index.ts';
import { invalidRequest } from './errors.ts';
import { toHex } from './plant/noise.ts';

interface DeviceRequest {
  PhysicalId: string;
  /** In PEM form. */
  CSR: string;
  /** Of the device over the request's bytes, as base64 of its DER form. */
  Signature: string;
}

/** A certificate for the key that the device has shown to hold. */
export function certifyDevice(request: DeviceRequest, now: number): string {
  authority ??= createKeyPair((length) => crypto.getRandomValues(new Uint8Array(length)));
  const issuer = { name: 'Riverside plant devices', keyPair: authority };
  return toPem('CERTIFICATE', issueCertificate(checkRequest(request), issuer, now));
}

let authority: ReturnType<typeof createKeyPair> | undefined;

function checkRequest({ PhysicalId, CSR, Signature }: DeviceRequest) {
  const { label, der } = fromPem(CSR) ?? {};
  const identity = label === 'CERTIFICATE REQUEST' && der ? readCertificateRequest(der) : undefined;
  if (!der || !identity) throw invalidRequest('CSR is no certificate request.');
  if (identity.commonName !== PhysicalId) {
    throw invalidRequest(`The certificate request is for ${identity.commonName}.`);
  }
  if (!verifyDer(identity.publicKey, der, readSignature(Signature))) {
    throw invalidRequest('The signature is not that of the device.');
  }
  return identity;
}

function readSignature(text: string): Uint8Array {
  try {
    return fromBase64(text);
  } catch {
    throw invalidRequest('Signature is no base64.');
  }
}

/** 16 bytes in hexadecimal digits, the same for all devices of a project. */
export function toDeviceGroupId(projectName: string): string {
  return toHex(`devices of ${projectName}`, 32);
}

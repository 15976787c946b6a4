import { csrToPem, toBase64 } from '../../src/core/domain/bytes.ts';
import { createCertificateRequest, createKeyPair, type KeyPair, signDer } from '../crypto/index.ts';

const device = createKeyPair((length) => crypto.getRandomValues(new Uint8Array(length)));

/** What a device gives to the service to be taken in. */
export function requestCertificate(physicalId: string, keyPair: KeyPair = device) {
  const request = createCertificateRequest(keyPair, physicalId);
  return { CSR: csrToPem(request), Signature: toBase64(signDer(keyPair, request)) };
}

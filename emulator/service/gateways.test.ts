/*
 * Creates gateways through the service's own calls and looks at both sides of each: the answer
 * that comes back and the gateways the plant then holds.
 */
import { expect, test } from 'vitest';
import {
  createKeyPair,
  fromPem,
  readCertificate,
  readCertificateRequest,
} from '../crypto/index.ts';
import { enterPlant } from './enter-plant.ts';
import { requestCertificate } from './testing.ts';

const gateway = { SitePath: '/plant/hall-a', PhysicalId: 'GW1', Description: 'Gateway' };

test('a gateway gets a certificate for its own key, once', () => {
  const { call, plant } = enterPlant();
  const request = requestCertificate('GW1');
  const { body } = call<{ Certificate: string }>('CreateGateway', { ...gateway, ...request });
  const asked = readCertificateRequest(fromPem(request.CSR)?.der ?? new Uint8Array());
  expect(asked?.commonName).toBe('GW1');
  // The certificate is read back into the same shape as the request, so everything that was asked
  // for is compared at once.
  expect(readCertificate(fromPem(body.Certificate)?.der ?? new Uint8Array())).toEqual(asked);
  expect(plant.gateways.has('GW1')).toBe(true);

  // The same request goes out again, so the refusal can only come from the id being taken. After
  // the deletion the id is free and the request succeeds.
  const again = () => call('CreateGateway', { ...gateway, ...request });
  expect(again().type).toBe('ResourceInUseException');
  call('DeleteGateway', { PhysicalId: 'GW1' });
  expect(again().status).toBe(200);
});

const own = requestCertificate('GW1');
const other = createKeyPair((length) => crypto.getRandomValues(new Uint8Array(length)));

// Each row departs from a valid request for GW1 in one respect.
test.each([
  ['no request', { ...own, CSR: 'request' }],
  ['a request of another name', requestCertificate('GW2')],
  [
    'the signature of another device',
    { ...own, Signature: requestCertificate('GW1', other).Signature },
  ],
  ['no signature', { ...own, Signature: '?' }],
])('a gateway with %s is refused', (_, request) => {
  const { call, plant } = enterPlant();
  expect(call('CreateGateway', { ...gateway, ...request }).type).toBe('InvalidRequestException');
  expect(plant.gateways.has('GW1')).toBe(false);
});

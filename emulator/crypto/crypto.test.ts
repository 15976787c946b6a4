/*
 * Holds the crypto functions against Node's own implementation where it has a counterpart, and
 * against changed, cut or foreign input elsewhere. Keys and messages come from one seeded row of
 * bytes, so a failure comes back in the next run. The tests share that row and the `device` key
 * pair, which means that drawing more bytes in one test changes what later ones get.
 */
import { createPublicKey, verify, X509Certificate } from 'node:crypto';
import { expect, test } from 'vitest';
import {
  createCertificateRequest,
  createKeyPair,
  decrypt,
  encrypt,
  fromPem,
  issueCertificate,
  readCertificate,
  readCertificateRequest,
  signDer,
  signRaw,
  toPem,
  verifyDer,
} from './index.ts';

/** Another row of bytes at every call, and the same ones in every run. */
function createRandom(seed = 1) {
  // Seed 1 gives the states 48271 and 182605794; shifted by 8 and cut to a byte, they are 188 and
  // 87. A seed of 0 would stay 0 for good.
  let state = seed;
  return (length: number) =>
    Uint8Array.from({ length }, () => {
      state = (state * 48_271) % 0x7fffffff;
      return state >> 8;
    });
}

const random = createRandom();
const device = createKeyPair(random);
const data = new TextEncoder().encode('what the device signs');

test('other programs accept the signatures, and theirs are accepted here', () => {
  const key = createPublicKey({
    format: 'jwk',
    key: {
      kty: 'EC',
      crv: 'P-256',
      x: Buffer.from(device.publicKey.subarray(1, 33)).toString('base64url'),
      y: Buffer.from(device.publicKey.subarray(33)).toString('base64url'),
    },
  });
  // The numbers in a signature vary in size, and with them the length of its DER form, so one
  // message would show little.
  for (let count = 0; count < 20; count++) {
    const message = random(40);
    const signature = signDer(device, message);
    expect(verify('sha256', message, key, signature)).toBe(true);
    expect(verifyDer(device.publicKey, message, signature)).toBe(true);
    const raw = signRaw(device, message);
    // Raw signatures carry no structure, so Node has to be told that these are two plain numbers;
    // it expects DER otherwise.
    expect(verify('sha256', message, { key, dsaEncoding: 'ieee-p1363' }, raw)).toBe(true);
  }
});

test.each([
  ['other data', data.subarray(1), signDer(device, data)],
  ['another key', data, signDer(createKeyPair(random), data)],
  ['no signature', data, new Uint8Array()],
])('a signature over %s is refused', (_, signed, signature) => {
  expect(verifyDer(device.publicKey, signed, signature)).toBe(false);
});

test('a certificate holds the name and the key of the request, and its issuer signed it', () => {
  const request = createCertificateRequest(device, 'GW-0004');
  const identity = readCertificateRequest(request);
  expect(identity).toEqual({ commonName: 'GW-0004', publicKey: device.publicKey });

  const issuer = { name: 'Demo plant', keyPair: createKeyPair(random) };
  // Months count from 0, so this is 6 May. It has to be a whole second, since certificates are
  // written without milliseconds and `validFrom` is compared exactly.
  const now = Date.UTC(2026, 4, 6);
  const der = issueCertificate({ commonName: 'GW-0004', publicKey: device.publicKey }, issuer, now);
  expect(readCertificate(der)).toEqual(identity);

  const certificate = new X509Certificate(toPem('CERTIFICATE', der));
  expect(certificate.subject).toBe('CN=GW-0004');
  expect(certificate.issuer).toBe('CN=Demo plant');
  expect(new Date(certificate.validFrom).getTime()).toBe(now);
  // The issuer's certificate for itself, a short way to get its public key as an object that Node
  // can verify with.
  const own = issueCertificate(
    { commonName: issuer.name, publicKey: issuer.keyPair.publicKey },
    issuer,
    now,
  );
  expect(certificate.verify(new X509Certificate(own).publicKey)).toBe(true);
});

test('a request that was changed, cut or signed by somebody else is refused', () => {
  const request = createCertificateRequest(device, 'GW-0004');
  const renamed = request.slice();
  // The search from byte 20 on finds the last digit of the name, which becomes "GW-0005". All
  // lengths still fit, so only the signature gives the change away.
  renamed[request.indexOf('4'.charCodeAt(0), 20)] = '5'.charCodeAt(0);
  // Names the device's public key but is signed with another private key.
  const foreign = createCertificateRequest(
    { ...createKeyPair(random), publicKey: device.publicKey },
    'GW-0004',
  );
  for (const der of [renamed, request.subarray(0, -1), foreign, new Uint8Array(), data]) {
    expect(readCertificateRequest(der)).toBeUndefined();
  }
});

test('text between PEM lines comes back as it was, and anything else is refused', () => {
  const der = random(200);
  expect(fromPem(toPem('CERTIFICATE REQUEST', der))).toEqual({ label: 'CERTIFICATE REQUEST', der });
  expect(fromPem('-----BEGIN A-----\nAAAA\n-----END B-----')).toBeUndefined();
  expect(fromPem('AAAA')).toBeUndefined();
});

test('only the holder of the private key reads a message, and only as it was sent', () => {
  const message = encrypt(device.publicKey, data, random);
  // The passing public key, a ciphertext as long as the 21 bytes of data, and the 16 bytes of the
  // check: 102 in all.
  expect(message).toHaveLength(65 + data.length + 16);
  expect(decrypt(device.privateKey, message)).toEqual(data);
  expect(decrypt(createKeyPair(random).privateKey, message)).toBeUndefined();
  // Byte 70 lies behind the 65 bytes of the key, in the ciphertext. `with` changes a copy, so
  // `message` stays intact.
  expect(decrypt(device.privateKey, message.with(70, (message[70] ?? 0) ^ 1))).toBeUndefined();
  expect(decrypt(device.privateKey, new Uint8Array())).toBeUndefined();
});

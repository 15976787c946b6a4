import { createVerify, generateKeyPairSync, sign } from 'node:crypto';
import { expect, test } from 'vitest';
import { fromHex, toHex } from '../testing.ts';
import { certificateToBytes, hexToBytes, rawSignatureToDer } from './formats.ts';

test.each([
  ['12 34', '30 06 02 01 12 02 01 34'],
  ['80 81', '30 08 02 02 00 80 02 02 00 81'],
  // No number begins with more zeros than it needs.
  ['00 7F 00 80', '30 07 02 01 7F 02 02 00 80'],
  ['00 00 00 00', '30 06 02 01 00 02 01 00'],
])('the signature %s is %s', (raw, der) => {
  expect(toHex(rawSignatureToDer(fromHex(raw)))).toBe(der);
});

test('every signature of a sensor is one to a standard verifier', () => {
  const { privateKey, publicKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' });
  for (let index = 0; index < 600; index++) {
    const data = Buffer.from(`request ${index}`);
    const raw = sign('sha256', data, { key: privateKey, dsaEncoding: 'ieee-p1363' });
    const verifier = createVerify('sha256').update(data);
    expect(verifier.verify(publicKey, rawSignatureToDer(raw))).toBe(true);
  }
});

test('what is no signature, hexadecimal text or base64 is refused', () => {
  expect(() => rawSignatureToDer(new Uint8Array(63))).toThrow('Signature length is not even.');
  for (const text of ['0g', '012']) expect(() => hexToBytes(text)).toThrow();
  expect(() => certificateToBytes('-----BEGIN CERTIFICATE-----\n*\n')).toThrow();
});

test('a certificate loses its frame and its line breaks', () => {
  const pem = '-----BEGIN CERTIFICATE-----\r\nAAEC\r\n Aw==\n-----END CERTIFICATE-----\n';
  expect(certificateToBytes(pem)).toEqual(fromHex('00 01 02 03'));
  expect(hexToBytes('00ffA0')).toEqual(fromHex('00 FF A0'));
});

/*
 * Writes and reads certificate requests and certificates for P-256 keys, out of the DER pieces of
 * `der.ts`. Both kinds share one frame: `sign` puts a body, the algorithm and a signature
 * together, and `readSigned` takes them apart again. The fields inside are found by their place
 * alone, so each reader depends on the order in which its writer puts them. What can't be read
 * comes back as undefined.
 */
import {
  isSameBytes,
  readDer,
  tags,
  writeBitString,
  writeDer,
  writeInteger,
  writeObjectId,
} from './der.ts';
import { type KeyPair, signDer, verifyDer } from './keys.ts';

export interface Identity {
  commonName: string;
  publicKey: Uint8Array;
}

interface Issuer {
  name: string;
  keyPair: KeyPair;
}

const sequence = (...contents: Uint8Array[]) => writeDer(tags.sequence, ...contents);

const commonNameId = writeObjectId('2.5.4.3');
/**
 * The algorithm and its curve in one element. `readIdentity` compares it byte by byte, so a key on
 * another curve is refused.
 */
const p256Key = sequence(writeObjectId('1.2.840.10045.2.1'), writeObjectId('1.2.840.10045.3.1.7'));
const ecdsaWithSha256 = sequence(writeObjectId('1.2.840.10045.4.3.2'));

/**
 * Leap days are not counted: 3650 days, which end two or three days before the tenth anniversary.
 */
const tenYears = 10 * 365 * 86_400_000;

/** PKCS#10, signed with the key that it asks a certificate for. */
export function createCertificateRequest(keyPair: KeyPair, commonName: string): Uint8Array {
  // Version, subject, key, then an empty set of attributes: `readCertificateRequest` takes the
  // subject from place 1 and the key from place 2.
  const request = sequence(
    writeInteger(Uint8Array.of(0)),
    writeName(commonName),
    writePublicKey(keyPair.publicKey),
    writeDer(tags.context0),
  );
  return sign(request, keyPair);
}

/** Nothing, if it isn't one, or if who made it doesn't hold the private key. */
export function readCertificateRequest(der: Uint8Array): Identity | undefined {
  const signed = readSigned(der);
  const [, subject, key] = signed?.fields ?? [];
  const identity = readIdentity(subject?.content, key?.content);
  if (!signed || !identity) return undefined;
  // The key to check with comes from the request itself, which proves that the sender holds its
  // private half, not who the sender is.
  return verifyDer(identity.publicKey, signed.body, signed.signature) ? identity : undefined;
}

/** X.509, valid from `now` on. */
export function issueCertificate(
  { commonName, publicKey }: Identity,
  issuer: Issuer,
  now: number,
): Uint8Array {
  // The first 16 bytes of x, after the leading 04. The same key therefore gets the same number at
  // each issue.
  const serialNumber = publicKey.subarray(1, 17);
  const certificate = sequence(
    writeDer(tags.context0, writeInteger(Uint8Array.of(2))),
    writeInteger(serialNumber),
    ecdsaWithSha256,
    writeName(issuer.name),
    sequence(writeTime(now), writeTime(now + tenYears)),
    writeName(commonName),
    writePublicKey(publicKey),
  );
  return sign(certificate, issuer.keyPair);
}

export function readCertificate(der: Uint8Array): Identity | undefined {
  // Skips version, serial number, algorithm, issuer and validity. No issuer's key is at hand here,
  // so the signature is not verified.
  const [, , , , , subject, key] = readSigned(der)?.fields ?? [];
  return readIdentity(subject?.content, key?.content);
}

function sign(body: Uint8Array, keyPair: KeyPair): Uint8Array {
  return sequence(body, ecdsaWithSha256, writeBitString(signDer(keyPair, body)));
}

function readSigned(der: Uint8Array) {
  // Exactly one element may stand here; bytes after it make the whole unreadable.
  const [whole, ...rest] = readDer(der) ?? [];
  if (whole?.tag !== tags.sequence || rest.length > 0) return undefined;
  const [body, algorithm, signature] = readDer(whole.content) ?? [];
  const fields = body && readDer(body.content);
  if (!fields || !signature || !algorithm || !isSameBytes(algorithm.bytes, ecdsaWithSha256)) {
    return undefined;
  }
  // `body.bytes` includes tag and length, because `sign` signed them too. The first byte of a bit
  // string counts its unused bits and isn't part of the signature.
  return { body: body.bytes, fields, signature: signature.content.subarray(1) };
}

function writeName(commonName: string): Uint8Array {
  const value = writeDer(tags.utf8, new TextEncoder().encode(commonName));
  return sequence(writeDer(tags.set, sequence(commonNameId, value)));
}

function writePublicKey(publicKey: Uint8Array): Uint8Array {
  return sequence(p256Key, writeBitString(publicKey));
}

function readIdentity(subject?: Uint8Array, key?: Uint8Array): Identity | undefined {
  const names = (subject && readDer(subject)) ?? [];
  // Each name is a set around a sequence of id and value. Only the first sequence of a set is
  // looked at, and an empty set yields no parts.
  const commonName = names
    .map((name) => readDer(readDer(name.content)?.[0]?.content ?? new Uint8Array()))
    .find((parts) => parts?.[0] && isSameBytes(parts[0].bytes, commonNameId))?.[1];
  const [algorithm, bits] = (key && readDer(key)) ?? [];
  if (!commonName || !algorithm || !bits || !isSameBytes(algorithm.bytes, p256Key)) {
    return undefined;
  }
  return {
    commonName: new TextDecoder().decode(commonName.content),
    publicKey: bits.content.slice(1),
  };
}

/** Years from 2050 on need the longer form. */
function writeTime(time: number): Uint8Array {
  // 6 May 2026, midnight, becomes "20260506000000Z", and the short form drops the "20". Comparing
  // as text works because the year comes first with four digits.
  const text = `${new Date(time).toISOString().replace(/[-:T]|\.\d+/g, '')}`;
  return text < '2050'
    ? writeDer(tags.utcTime, new TextEncoder().encode(text.slice(2)))
    : writeDer(tags.generalizedTime, new TextEncoder().encode(text));
}

import { p256 } from '@noble/curves/nist.js';

export type RandomSource = (length: number) => Uint8Array;

export interface KeyPair {
  privateKey: Uint8Array;
  /** The point as 04, x and y: 65 bytes. */
  publicKey: Uint8Array;
}

// Devices sign as their chips do: both halves of the curve's order are good for them.
const plain = { lowS: false } as const;
const asDer = { ...plain, format: 'der' } as const;

export function createKeyPair(random: RandomSource): KeyPair {
  const privateKey = p256.utils.randomSecretKey(random(p256.lengths.seed ?? 48));
  return { privateKey, publicKey: p256.getPublicKey(privateKey, false) };
}

/** The two numbers of the signature, 32 bytes each. */
export function signRaw({ privateKey }: KeyPair, data: Uint8Array): Uint8Array {
  return p256.sign(data, privateKey, plain);
}

export function signDer({ privateKey }: KeyPair, data: Uint8Array): Uint8Array {
  return p256.sign(data, privateKey, asDer);
}

export function verifyDer(publicKey: Uint8Array, data: Uint8Array, signature: Uint8Array): boolean {
  try {
    return p256.verify(signature, data, publicKey, asDer);
  } catch {
    return false;
  }
}

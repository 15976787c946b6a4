// What only the holder of a private key can read. A message is the sender's passing public key, the
// ciphertext, and 16 bytes that tell whether it was changed.
import { xchacha20poly1305 } from '@noble/ciphers/chacha.js';
import { p256 } from '@noble/curves/nist.js';
import { joinBytes } from './der.ts';
import { createKeyPair, type RandomSource } from './keys.ts';

const publicKeyLength = 65;

export function encrypt(
  publicKey: Uint8Array,
  plain: Uint8Array,
  random: RandomSource,
): Uint8Array {
  const passing = createKeyPair(random);
  const cipher = createCipher(passing.privateKey, publicKey, passing.publicKey);
  return joinBytes(passing.publicKey, cipher.encrypt(plain));
}

/** Nothing, if the message was meant for another key or was changed on its way. */
export function decrypt(privateKey: Uint8Array, message: Uint8Array): Uint8Array | undefined {
  const passingKey = message.subarray(0, publicKeyLength);
  try {
    const cipher = createCipher(privateKey, passingKey, passingKey);
    return cipher.decrypt(message.subarray(publicKeyLength));
  } catch {
    return undefined;
  }
}

/** Each message has a key of its own; the cipher itself turns the shared point into it. */
function createCipher(privateKey: Uint8Array, peerKey: Uint8Array, passingKey: Uint8Array) {
  const shared = p256.getSharedSecret(privateKey, peerKey).subarray(1);
  return xchacha20poly1305(shared, passingKey.subarray(1, 25));
}

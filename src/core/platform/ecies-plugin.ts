import type { NativeShell } from './native-shell.ts';

declare global {
  /** Absent in a browser. */
  var eciesPlugin: EciesPlugin | undefined;
}

/** The cryptography that gateways understand. */
export interface EciesPlugin {
  /** Only who holds the private key can read the result. */
  encrypt(
    publicKey: Uint8Array,
    plain: Uint8Array,
    success: (ciphertext: Uint8Array) => void,
    failure: (error: unknown) => void,
  ): void;
  /** Succeeds exactly when the key signed the data. */
  verifySignature(
    publicKey: Uint8Array,
    data: Uint8Array,
    signature: Uint8Array,
    success: () => void,
    failure: (error: unknown) => void,
  ): void;
}

export function createEciesPlugin(shell: NativeShell): EciesPlugin {
  return {
    encrypt(publicKey, plain, success, failure) {
      const receive = (ciphertext: unknown) => success(new Uint8Array(ciphertext as ArrayBuffer));
      shell.exec(receive, failure, 'EciesPlugin', 'encrypt', [publicKey, plain].map(toBuffer));
    },
    verifySignature(publicKey, data, signature, success, failure) {
      const buffers = [publicKey, data, signature].map(toBuffer);
      shell.exec(() => success(), failure, 'EciesPlugin', 'verifySignature', buffers);
    },
  };
}

/** A buffer of its own: that of a part would bring all the rest along. */
function toBuffer(bytes: Uint8Array) {
  return bytes.slice().buffer;
}

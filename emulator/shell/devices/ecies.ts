/*
 * Offers encryption and the check of signatures as actions of the phone, which take their buffers
 * in a fixed order. An empty array stands in for a missing buffer.
 */
import { encrypt, type RandomSource, verifyDer } from '../../crypto/index.ts';
import type { NativeAction } from '../bridge.ts';

/** The phone's half of the cryptography that gateways understand. */
export function createEciesService(random: RandomSource) {
  return {
    encrypt(buffers, success, failure) {
      const [publicKey, plain] = buffers.map(toBytes);
      try {
        success(encrypt(publicKey ?? none, plain ?? none, random).buffer);
      } catch (error) {
        failure(String(error));
      }
    },
    verifySignature(buffers, success, failure) {
      const [publicKey, data, signature] = buffers.map(toBytes);
      // Success carries no answer: which callback is called tells the result.
      if (verifyDer(publicKey ?? none, data ?? none, signature ?? none)) success();
      else failure('The signature is not valid.');
    },
  } satisfies Record<string, NativeAction>;
}

const none = new Uint8Array();

const toBytes = (buffer: unknown) => new Uint8Array(buffer as ArrayBuffer);

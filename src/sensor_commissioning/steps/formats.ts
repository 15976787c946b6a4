// The service's forms of what the sensor reads and writes as bytes.
import { fromBase64, fromHex } from '../../core/domain/bytes.ts';

const DerSequenceTag = 0x30;
const DerIntegerTag = 0x02;

/** A signature as its two numbers, one behind the other, becomes what standard verifiers take. */
export function rawSignatureToDer(raw: Uint8Array): Uint8Array {
  if (raw.length % 2 !== 0) throw new Error('Signature length is not even.');
  const half = raw.length / 2;
  const numbers = [...toDerInteger(raw.slice(0, half)), ...toDerInteger(raw.slice(half))];
  return Uint8Array.of(DerSequenceTag, numbers.length, ...numbers);
}

/** Its first bit is the sign, and no byte may be left out: 00 stands in front only where it must. */
function toDerInteger(bytes: Uint8Array): number[] {
  const start = bytes.findIndex((byte) => byte !== 0);
  const digits = start < 0 ? [0] : [...bytes.slice(start)];
  const number = (digits[0] ?? 0) >= 0x80 ? [0, ...digits] : digits;
  return [DerIntegerTag, number.length, ...number];
}

export function hexToBytes(text = ''): Uint8Array {
  const bytes = fromHex(text);
  if (!bytes) throw new Error('Malformed hexadecimal text.');
  return bytes;
}

export function certificateToBytes(pem: string): Uint8Array {
  return fromBase64(pem.replace(/-----.*?-----/g, '').replace(/\s/g, ''));
}

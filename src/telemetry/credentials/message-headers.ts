/*
 * Turns a record of message headers into one run of bytes, in the order of the record's entries,
 * ready to be hashed for a signature.
 */
import type { Bytes } from './digests.ts';
import { Int64 } from './int64.ts';

export type MessageHeaders = Record<string, boolean | string | Bytes | Int64>;

const encoder = new TextEncoder();

/** Each header: its name after the name's length, a number for the value's kind, and the value. */
export function encodeMessageHeaders(headers: MessageHeaders): Bytes {
  return concat(
    Object.entries(headers).flatMap(([name, value]) => {
      const nameBytes = encoder.encode(name);
      return [Uint8Array.of(nameBytes.length), nameBytes, encodeValue(value)];
    }),
  );
}

function encodeValue(value: MessageHeaders[string]): Bytes {
  // A boolean is told by its kind alone, 0 for true and 1 for false; no value follows.
  if (typeof value === 'boolean') return Uint8Array.of(value ? 0 : 1);
  if (value instanceof Int64) return concat([Uint8Array.of(5), value.bytes]);
  const bytes = typeof value === 'string' ? encoder.encode(value) : value;
  const kind = typeof value === 'string' ? 7 : 6;
  // The length takes two bytes, the higher first: 258 bytes of text are announced as 7, 1, 2.
  return concat([Uint8Array.of(kind, bytes.length >> 8, bytes.length & 0xff), bytes]);
}

function concat(parts: Bytes[]): Bytes {
  return new Uint8Array(parts.flatMap((part) => [...part]));
}

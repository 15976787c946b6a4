// The bit of DER that keys, requests and certificates are written in.

export const tags = {
  integer: 0x02,
  bitString: 0x03,
  null: 0x05,
  objectId: 0x06,
  utf8: 0x0c,
  utcTime: 0x17,
  generalizedTime: 0x18,
  sequence: 0x30,
  set: 0x31,
  /** The first element whose meaning its place doesn't tell. */
  context0: 0xa0,
};

interface DerElement {
  tag: number;
  content: Uint8Array;
  /** The element whole, as it was signed. */
  bytes: Uint8Array;
}

export function writeDer(tag: number, ...contents: Uint8Array[]): Uint8Array {
  const content = joinBytes(...contents);
  return joinBytes(Uint8Array.of(tag, ...writeLength(content.length)), content);
}

/** Takes the bytes of a number without a sign; what is written has no needless zeros before it. */
export function writeInteger(unsigned: Uint8Array): Uint8Array {
  const start = unsigned.findIndex((byte) => byte !== 0);
  const digits = start < 0 ? Uint8Array.of(0) : unsigned.subarray(start);
  const sign = (digits[0] ?? 0) & 0x80 ? Uint8Array.of(0) : new Uint8Array();
  return writeDer(tags.integer, sign, digits);
}

/** From its dotted form, such as "2.5.4.3". */
export function writeObjectId(dotted: string): Uint8Array {
  const [first = 0, second = 0, ...others] = dotted.split('.').map(Number);
  return writeDer(
    tags.objectId,
    Uint8Array.from([first * 40 + second, ...others].flatMap(to7Bits)),
  );
}

/** Whole bytes: none of the last one's bits is left over. */
export function writeBitString(bytes: Uint8Array): Uint8Array {
  return writeDer(tags.bitString, Uint8Array.of(0), bytes);
}

/** The elements that stand one after the other, or nothing if the bytes end in the middle of one. */
export function readDer(bytes: Uint8Array): DerElement[] | undefined {
  const elements: DerElement[] = [];
  for (let rest = bytes; rest.length > 0; ) {
    const element = readElement(rest);
    if (!element) return undefined;
    elements.push(element);
    rest = rest.subarray(element.bytes.length);
  }
  return elements;
}

export function joinBytes(...parts: Uint8Array[]): Uint8Array {
  const joined = new Uint8Array(parts.reduce((length, part) => length + part.length, 0));
  let offset = 0;
  for (const part of parts) {
    joined.set(part, offset);
    offset += part.length;
  }
  return joined;
}

export function isSameBytes(one: Uint8Array, other: Uint8Array): boolean {
  return one.length === other.length && one.every((byte, index) => byte === other[index]);
}

function readElement(bytes: Uint8Array): DerElement | undefined {
  const [tag, size] = bytes;
  if (tag === undefined || size === undefined) return undefined;
  const start = size < 0x80 ? 2 : 2 + (size & 0x7f);
  const lengthBytes = size < 0x80 ? [size] : [...bytes.subarray(2, start)];
  const end = start + lengthBytes.reduce((length, byte) => length * 0x100 + byte, 0);
  if (bytes.length < end) return undefined;
  return { tag, content: bytes.subarray(start, end), bytes: bytes.subarray(0, end) };
}

function writeLength(length: number): number[] {
  if (length < 0x80) return [length];
  return length < 0x100 ? [0x81, length] : [0x82, length >> 8, length & 0xff];
}

/** Seven bits a byte; the eighth says that more follow. */
function to7Bits(value: number): number[] {
  const bytes = [value & 0x7f];
  for (let rest = value >> 7; rest > 0; rest >>= 7) bytes.unshift((rest & 0x7f) | 0x80);
  return bytes;
}

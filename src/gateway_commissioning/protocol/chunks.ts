// Values longer than one Bluetooth message go piece by piece, each with its place in two bytes, the
// higher one first.

export function encodeUint16BE(value: number): Uint8Array {
  return Uint8Array.of(value >> 8, value & 0xff);
}

interface ChunkAnswer {
  /** Of the whole value, in bytes. */
  totalSize: number;
  /** What stands at the place that was asked for. */
  chunk: Uint8Array;
}

export function parseChunk(bytes?: Uint8Array): ChunkAnswer | undefined {
  const [high, low] = bytes ?? [];
  if (!bytes || high === undefined || low === undefined) return undefined;
  return { totalSize: high * 0x100 + low, chunk: bytes.subarray(2) };
}

const CertificateChunkSize = 192;

/** What to write one after the other; also an empty text needs one message. */
export function splitCertificate(certificate: Uint8Array): Uint8Array[] {
  const count = Math.max(1, Math.ceil(certificate.length / CertificateChunkSize));
  return Array.from({ length: count }, (_, index) => {
    const offset = index * CertificateChunkSize;
    return concatBytes(
      encodeUint16BE(offset),
      certificate.subarray(offset, offset + CertificateChunkSize),
    );
  });
}

export function concatBytes(first: Uint8Array, second: Uint8Array): Uint8Array {
  const bytes = new Uint8Array(first.length + second.length);
  bytes.set(first);
  bytes.set(second, first.length);
  return bytes;
}

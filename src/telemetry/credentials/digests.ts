/**
 * Wraps the asynchronous Web Crypto calls for SHA-256 and HMAC. Strings are encoded as UTF-8
 * first; the hash comes back as hex text, the HMAC as raw bytes, so that it can serve as the next
 * key.
 */
export type Bytes = Uint8Array<ArrayBuffer>;

const encoder = new TextEncoder();

export async function sha256(data: string | BufferSource): Promise<string> {
  const bytes = typeof data === 'string' ? encoder.encode(data) : data;
  return toHex(await crypto.subtle.digest('SHA-256', bytes));
}

export async function hmacSha256(key: string | Bytes, text: string): Promise<Bytes> {
  const bytes = typeof key === 'string' ? encoder.encode(key) : key;
  const algorithm = { name: 'HMAC', hash: 'SHA-256' };
  const imported = await crypto.subtle.importKey('raw', bytes, algorithm, false, ['sign']);
  return new Uint8Array(await crypto.subtle.sign('HMAC', imported, encoder.encode(text)));
}

export function toHex(data: ArrayBuffer | Bytes): string {
  // Without the padding, byte 5 would give "5" instead of "05" and the digits would no longer line
  // up with the bytes.
  return Array.from(new Uint8Array(data), (byte) => byte.toString(16).padStart(2, '0')).join('');
}

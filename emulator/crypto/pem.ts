/** Bytes as text between two lines that say what they are, such as "CERTIFICATE". */
export function toPem(label: string, der: Uint8Array): string {
  const base64 = btoa(Array.from(der, (byte) => String.fromCharCode(byte)).join(''));
  const lines = base64.match(/.{1,64}/g) ?? [];
  return [`-----BEGIN ${label}-----`, ...lines, `-----END ${label}-----`, ''].join('\n');
}

/** Nothing, if the text has no such frame or holds anything but base64. */
export function fromPem(text: string): { label: string; der: Uint8Array } | undefined {
  const frame = /^\s*-----BEGIN ([A-Z0-9 ]+)-----\r?\n([\w+/=\s]*?)\r?\n-----END \1-----\s*$/;
  const [, label, base64] = text.match(frame) ?? [];
  if (!label || base64 === undefined) return undefined;
  try {
    return { label, der: Uint8Array.from(atob(base64), (byte) => byte.charCodeAt(0)) };
  } catch {
    return undefined;
  }
}

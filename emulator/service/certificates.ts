import { toHex } from './plant/noise.ts';

/** Has the form of a certificate, which is all that a device needs to store it. */
export function issueCertificate(name: string): string {
  const bytes = toHex(`certificate of ${name}`, 960).match(/../g) ?? [];
  const binary = bytes.map((byte) => String.fromCharCode(Number.parseInt(byte, 16))).join('');
  const lines = btoa(binary).match(/.{1,64}/g) ?? [];
  return ['-----BEGIN CERTIFICATE-----', ...lines, '-----END CERTIFICATE-----', ''].join('\n');
}

/** 16 bytes in hexadecimal digits, the same for all devices of a project. */
export function toDeviceGroupId(projectName: string): string {
  return toHex(`devices of ${projectName}`, 32);
}

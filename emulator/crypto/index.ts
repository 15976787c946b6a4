export * from './certificates.ts';
export { isSameBytes, joinBytes } from './der.ts';
export { decrypt, encrypt } from './ecies.ts';
export * from './keys.ts';
export { fromPem, toPem } from './pem.ts';

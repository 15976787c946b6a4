/** Dotted texts; an empty one is not set. */
export interface EthernetConfig {
  isStaticIp: boolean;
  ipAddress: string;
  mask: string;
  router: string;
  preferredDNS: string;
  alternateDNS: string;
}

export const automaticEthernetConfig: EthernetConfig = {
  isStaticIp: false,
  ipAddress: '',
  mask: '',
  router: '',
  preferredDNS: '',
  alternateDNS: '',
};

const part = '(25[0-5]|2[0-4]\\d|[01]?\\d?\\d)';

export const Ipv4AddressPattern = new RegExp(`^${part}(\\.${part}){3}$`);

const maskPart = '(255|254|252|248|240|224|192|128|0)';

/** All ones of the mask come before its zeros. */
export const SubnetMaskPattern = new RegExp(
  `^(${maskPart}\\.0\\.0\\.0|255\\.(${maskPart}\\.0\\.0|255\\.(${maskPart}\\.0|255\\.${maskPart})))$`,
);

const size = 25;

/** Whether the address is static, then five addresses; the last four bytes are kept for later use. */
export function encodeIpConfig(isStatic: boolean, addresses: readonly string[]): Uint8Array {
  const bytes = new Uint8Array(size);
  bytes[0] = isStatic ? 1 : 0;
  addresses.forEach((address, index) => {
    bytes.set(encodeAddress(address), 1 + 4 * index);
  });
  return bytes;
}

/** Gateways hold an address with its last part first. */
function encodeAddress(address: string): number[] {
  if (!Ipv4AddressPattern.test(address)) return [0, 0, 0, 0];
  return address.split('.').map(Number).reverse();
}

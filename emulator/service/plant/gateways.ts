/*
 * Makes the gateway records of both halls, keyed by physical id. The id is worked out from the
 * name alone, so it is the same at every start, while the times count back from `now`.
 */
import type { Gateway, GatewayProperties } from '../../../src/core/domain/gateways.ts';
import { toHex } from './noise.ts';
import { day, hour } from './recording.ts';

export function createGateways(
  { hallAPath, hallBPath, isLarge }: { hallAPath: string; hallBPath: string; isLarge: boolean },
  now: number,
): Map<string, Gateway> {
  const gateways = [
    create(hallAPath, 'Gateway at the gate', { wiFiRSSI: '-58', ipAddress: '10.20.1.14' }),
    create(hallAPath, 'ZophGateway-', { wiFiRSSI: '127', ipAddress: '10.20.1.15' }),
    create(hallAPath, 'Gateway on the crane', { wiFiRSSI: '-79' }, 'DISCONNECTED'),
    // Connected just now: it has not said yet how.
    create(hallAPath, 'Gateway in the office', {}),
    create(hallBPath, 'Gateway hall B', { wiFiRSSI: '-66', ipAddress: '10.20.2.14' }),
  ];
  // Three pages of them.
  for (let number = 1; isLarge && number <= 120; number++) {
    gateways.push(create(hallBPath, `Gateway line ${number}`, { wiFiRSSI: '-61' }));
  }
  // Two gateways of one name would get the same id, and the later would replace the earlier here,
  // even across halls. Names must therefore differ.
  return new Map(gateways.map((gateway) => [gateway.PhysicalId, gateway]));

  function create(
    SitePath: string,
    name: string,
    properties: GatewayProperties,
    DeviceStatus = 'CONNECTED',
  ): Gateway {
    // Twelve digits in capitals. The name that ends in a hyphen gets them appended and so equals
    // its Hostname.
    const PhysicalId = toHex(name, 12).toUpperCase();
    return {
      SitePath,
      PhysicalId,
      Hostname: `ZophGateway-${PhysicalId}`,
      // A gateway that nobody has named bears its physical id.
      DisplayName: name.endsWith('-') ? name + PhysicalId : name,
      Created: now - 200 * day,
      DeviceStatus,
      DeviceStatusUpdatedIoT: now - (DeviceStatus === 'CONNECTED' ? 9 * day : 5 * hour),
      Properties: {
        trafficIn: '48213',
        trafficOut: '73400320',
        appVersion: '2.4.1',
        ...properties,
      },
    };
  }
}

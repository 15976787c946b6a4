/*
 * Lists, reads, creates, renames and deletes the gateways that the plant keeps in a map by
 * `PhysicalId`. Each operation names the right it needs and, where the input has no `SitePath`,
 * how to find the site for it. Lists go through `getGateways` and are then cut into pages, while
 * work on one existing gateway goes through `findGateway`, which refuses an unknown id.
 */
import type { Gateway, GatewayItem } from '../../src/core/domain/gateways.ts';
import { isPathOrBelow, toAssetId, toLocationId, toSitePath } from '../../src/core/domain/ids.ts';
import { certifyDevice, toDeviceGroupId } from './certificates.ts';
import { inUse, notFound } from './errors.ts';
import { displayName, flag, key, optional, record, text } from './input.ts';
import { type Caller, operation } from './operation.ts';
import { pageInput, takePage } from './paging.ts';
import type { Plant } from './plant/plant.ts';
import { getOpenSites } from './rights.ts';
import { startMeasuring } from './start-measuring.ts';

export const listGateways = operation(
  { SitePath: key, Recursive: optional(flag), ...pageInput },
  {
    right: ['READ', 'GATEWAY'],
    run: ({ SitePath, Recursive = false, ...paging }, caller) => {
      // Without `Recursive` only gateways at exactly this site stay: one at `/plant/hall-a` is
      // missing from the list for `/plant`. The filter comes before the paging, as it would
      // otherwise leave gaps in pages already cut.
      const gateways = getGateways(caller, SitePath).filter(
        (gateway) => Recursive || gateway.SitePath === SitePath,
      );
      const { page, NextToken } = takePage(gateways, paging);
      return { GatewayList: page, NextToken };
    },
  },
);

export const listGatewaysOfLocation = operation(
  { LocationId: optional(key), ...pageInput },
  {
    right: ['READ', 'GATEWAY'],
    // Without a location this is undefined, so the right is checked without naming a site.
    site: ({ LocationId }) => LocationId && toSitePath(LocationId),
    run: ({ LocationId, ...paging }, caller) => {
      // With no location the list covers the whole project; `getGateways` still leaves out sites
      // that are not open to the caller.
      const sitePath = LocationId ? toSitePath(LocationId) : caller.plant.project.RootSitePath;
      const { page, NextToken } = takePage(getGateways(caller, sitePath), paging);
      return { GatewaySummaries: page.map(toGatewayItem), NextToken };
    },
  },
);

/**
 * An unknown id gives undefined here and is refused later, when `run` looks for the gateway.
 */
const site = ({ PhysicalId }: { PhysicalId: string }, plant: Plant) =>
  plant.gateways.get(PhysicalId)?.SitePath;

export const getGateway = operation(
  { PhysicalId: key },
  {
    right: ['READ', 'GATEWAY'],
    site,
    run: ({ PhysicalId }, { plant }) => ({ Gateway: findGateway(plant, PhysicalId) }),
  },
);

export const getGatewayItem = operation(
  { PhysicalId: key },
  {
    right: ['READ', 'GATEWAY'],
    site,
    run: ({ PhysicalId }, { plant }) => ({
      Gateway: toGatewayItem(findGateway(plant, PhysicalId)),
    }),
  },
);

export const createGateway = operation(
  { SitePath: key, PhysicalId: key, CSR: key, Signature: key, Description: text },
  {
    right: ['WRITE', 'GATEWAY'],
    run: ({ SitePath, PhysicalId, CSR, Signature }, { plant, now }) => {
      // The site, the id and the certificate request are checked before the map changes, so a
      // refused call leaves no gateway behind.
      if (!plant.sites.has(SitePath)) throw notFound(`Site ${SitePath} does not exist.`);
      if (plant.gateways.has(PhysicalId)) throw inUse(`Gateway ${PhysicalId} already exists.`);
      const Certificate = certifyDevice({ PhysicalId, CSR, Signature }, now);
      const name = `ZophGateway-${PhysicalId}`;
      plant.gateways.set(PhysicalId, {
        SitePath,
        PhysicalId,
        Hostname: name,
        DisplayName: name,
        Created: now,
        DeviceStatus: 'CONNECTED',
        DeviceStatusUpdatedIoT: now,
        Properties: {
          // Here the ids of gateways for Ethernet begin with an E; "127" is what such a one reports.
          wiFiRSSI: PhysicalId.startsWith('E') ? '127' : '-62',
          ipAddress: '10.20.1.40',
          trafficIn: '2048',
          trafficOut: '4096',
          appVersion: '2.4.1',
        },
      });
      // Sensors that already have a recording are skipped, so a further gateway doesn't start
      // theirs over.
      for (const sensor of plant.sensors.values()) {
        if (!plant.recordings.has(toAssetId(sensor))) startMeasuring(plant, sensor, now);
      }
      return {
        Certificate,
        Endpoint: 'devices.kelvaron.example',
        ThingName: PhysicalId,
        DeviceGroupId: toDeviceGroupId(plant.project.Name),
      };
    },
  },
);

/** Only its name can be changed. */
export const updateGateway = operation(
  { Gateway: record({ PhysicalId: key, DisplayName: displayName }) },
  {
    right: ['WRITE', 'GATEWAY'],
    // The id lies inside the `Gateway` record, so the shared `site` gets that record and not the
    // whole input.
    site: ({ Gateway }, plant) => site(Gateway, plant),
    run: ({ Gateway }, { plant }) => {
      // `record` passes on only the id and the display name, so other fields that were sent cannot
      // overwrite the stored ones.
      const gateway = { ...findGateway(plant, Gateway.PhysicalId), ...Gateway };
      plant.gateways.set(gateway.PhysicalId, gateway);
      return { Gateway: gateway };
    },
  },
);

export const deleteGateway = operation(
  { PhysicalId: key },
  {
    right: ['WRITE', 'GATEWAY'],
    site,
    run: ({ PhysicalId }, { plant }) => {
      // Called only for its refusal, since deleting an unknown id from a map fails silently.
      findGateway(plant, PhysicalId);
      plant.gateways.delete(PhysicalId);
      return undefined;
    },
  },
);

function getGateways(caller: Caller, sitePath: string): Gateway[] {
  const openSites = getOpenSites(caller);
  return [...caller.plant.gateways.values()].filter(
    ({ SitePath }) => openSites.has(SitePath) && isPathOrBelow(SitePath, sitePath),
  );
}

function findGateway(plant: Plant, physicalId: string): Gateway {
  const gateway = plant.gateways.get(physicalId);
  if (!gateway) throw notFound(`Gateway ${physicalId} does not exist.`);
  return gateway;
}

/**
 * Swaps the path for the id of the same place: `/plant/hall-a` becomes `/plant//hall-a`.
 */
function toGatewayItem({ SitePath, ...gateway }: Gateway): GatewayItem {
  return { ...gateway, LocationId: toLocationId(SitePath) };
}

/*
 * Builds the calls that read, change and delete gateways; nothing is sent until `doRequest` of the
 * returned descriptor runs. Calls with an `ApiTargets` target post a body, while those with an
 * `ApiRestTargets` target put their parameters into the target and use GET. Where a call has an
 * action, its result goes to the gateways slice, in the form of `GatewayItem`.
 */
import { type Gateway, type GatewayItem, toGatewayItem } from '../domain/gateways.ts';
import { toLocationId } from '../domain/ids.ts';
import {
  addGateways,
  deleteGateway,
  setGateways,
  updateGateway,
} from '../store/slices/gateways.ts';
import { createApiRequest } from './execute.ts';
import { ApiRestTargets, ApiTargets, type PageParameters } from './targets.ts';

/**
 * Has no action, so the gateway goes only to the caller, who must also handle a failure: the
 * promise rejects without an alert.
 */
export const requestGetGateway = (body: { PhysicalId: string }) =>
  createApiRequest<{ Gateway: Gateway }>({
    target: ApiTargets.GET_GATEWAY,
    expects: 'Gateway',
    body,
    isBackground: true,
    isAlertOnError: false,
  });

export const requestGetGatewayV2 = (parameters: { ProjectId: string; PhysicalId: string }) =>
  createApiRequest<{ Gateway: GatewayItem }>({
    target: ApiRestTargets.GET_GATEWAY(parameters),
    expects: 'Gateway',
    method: 'get',
    isBackground: true,
    isAlertOnError: false,
  });

/** One page of the gateways of a site; the first page replaces what the store holds. */
export const requestListGateways = (
  body: { SitePath: string; Recursive?: boolean } & PageParameters,
) =>
  createApiRequest<{ GatewayList: Gateway[]; NextToken?: string }>({
    target: ApiTargets.LIST_GATEWAYS,
    expects: 'GatewayList',
    body,
    // The token that was sent decides, not the one answered: a call without `NextToken` runs
    // `setGateways`, the next one with it runs `addGateways`. An empty list still passes
    // `expects`, so an empty first page is stored too.
    action: ({ GatewayList }) =>
      (body.NextToken ? addGateways : setGateways)({
        gateways: GatewayList.map(toGatewayItem),
        LocationId: toLocationId(body.SitePath),
      }),
  });

/** Tells whether a site has a gateway of its own. The store's lists also hold those of the sites below. */
export const requestFindGateway = (body: { SitePath: string }) =>
  createApiRequest<{ GatewayList: Gateway[] }>({
    target: ApiTargets.LIST_GATEWAYS,
    expects: 'GatewayList',
    body: { ...body, Recursive: false, MaxResults: 1 },
    isBackground: true,
    isAlertOnError: false,
  });

/** One page of the gateways of a location; the first page replaces what the store holds. */
export const requestListGatewaysV2 = (
  parameters: { ProjectId: string; LocationId?: string } & PageParameters,
) =>
  createApiRequest<{ GatewaySummaries: GatewayItem[]; NextToken?: string }>({
    target: ApiRestTargets.LIST_GATEWAYS(parameters),
    expects: 'GatewaySummaries',
    method: 'get',
    // The summaries are already `GatewayItem`s and need no mapping. `LocationId` is undefined when
    // the listing names no location.
    action: ({ GatewaySummaries }) =>
      (parameters.NextToken ? addGateways : setGateways)({
        gateways: GatewaySummaries,
        LocationId: parameters.LocationId,
      }),
  });

export const requestUpdateGateway = (body: { Gateway: Gateway }) =>
  createApiRequest<{ Gateway: Gateway }>({
    target: ApiTargets.UPDATE_GATEWAY,
    expects: 'Gateway',
    body,
    // Stores the gateway as the service answered it, not as it was sent.
    action: (answer) => updateGateway(toGatewayItem(answer.Gateway)),
  });

export const requestDeleteGateway = (body: { PhysicalId: string }) =>
  createApiRequest<unknown>({
    target: ApiTargets.DELETE_GATEWAY,
    body,
    // The id comes from the request, because an empty answer counts as success here. A failed call
    // never gets this far, so the gateway stays in the store.
    action: () => deleteGateway(body.PhysicalId),
  });

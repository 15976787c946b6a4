/*
 * Builds the two requests about an asset's states: one moves an asset to a new state, the other
 * lists the moves it has made. Both run in the background and have no action, so their answers
 * reach the caller and leave the store as it is.
 */
import type { AssetStateTransition, ClosureCode } from '../domain/asset-state-transitions.ts';
import type { Asset, AssetState } from '../domain/assets.ts';
import { createApiRequest } from './execute.ts';
import { ApiTargets } from './targets.ts';

export const requestCreateAssetStateTransition = ({
  asset: { SitePath, AssetPath },
  State,
  ClosureCode,
}: {
  asset: Pick<Asset, 'SitePath' | 'AssetPath'>;
  State: AssetState;
  ClosureCode?: ClosureCode;
}) =>
  createApiRequest<{ State: AssetState }>({
    target: ApiTargets.CREATE_ASSET_TRANSITION,
    expects: 'State',
    body: { SitePath, AssetPath, State, ClosureCode },
    isBackground: true,
  });

interface ListAssetStateTransitionsBody {
  SitePath: string;
  AssetPath: string;
  Order: 'ASCENDING' | 'DESCENDING';
  MaxResults?: number;
  /** In ms. */
  FromTimeMS?: number;
  /** In ms. */
  ToTimeMS?: number;
}

/**
 * A failure of this one is left to the caller, as isAlertOnError is off; the request above has no
 * such setting.
 */
export const requestListAssetStateTransitions = (body: ListAssetStateTransitionsBody) =>
  createApiRequest<{ AssetStateTransitionList: AssetStateTransition[] }>({
    target: ApiTargets.LIST_ASSET_STATE_TRANSITIONS,
    expects: 'AssetStateTransitionList',
    body,
    isBackground: true,
    isAlertOnError: false,
  });

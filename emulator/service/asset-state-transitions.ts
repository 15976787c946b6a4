/*
 * Lets a person move a position to another state and lists the moves made so far. A change is
 * checked against the table of permitted next states, saved to the asset register and then
 * appended to the history under the asset's id. The list reads that same history, cut to a time
 * window.
 */
import type { AssetState } from '../../src/core/domain/assets.ts';
import { toAssetId } from '../../src/core/domain/ids.ts';
import { findAsset } from './assets.ts';
import { invalidRequest, notFound } from './errors.ts';
import { key, number, oneOf, optional, record, text } from './input.ts';
import { operation } from './operation.ts';
import { readPageSize } from './paging.ts';
import { endEpisodes } from './plant/recording.ts';

/** What people may make of each state. */
const nextStates: Record<AssetState, AssetState[]> = {
  ALARM: ['NEEDS_MAINTENANCE', 'HEALTHY'],
  WARNING: ['NEEDS_MAINTENANCE', 'HEALTHY'],
  NEEDS_MAINTENANCE: ['HEALTHY'],
  HEALTHY: ['NEEDS_MAINTENANCE'],
  UNKNOWN: ['NEEDS_MAINTENANCE', 'HEALTHY'],
};

export const createAssetStateTransition = operation(
  {
    SitePath: key,
    AssetPath: key,
    State: oneOf('NEEDS_MAINTENANCE', 'HEALTHY'),
    ClosureCode: optional(record({ FailureMode: text, FailureCause: text, ActionTaken: text })),
  },
  {
    right: ['WRITE', 'ASSET_STATE_TRANSITION'],
    run: ({ State, ...asked }, { plant, now }) => {
      // An unknown position is reported as not found here, whereas the list below uses the default
      // refusal of findAsset, an invalid request.
      const position = findAsset(plant, asked, notFound);
      // Repeating a state is refused too: HEALTHY allows only NEEDS_MAINTENANCE, so a second
      // HEALTHY fails and leaves no entry in the history.
      if (!nextStates[position.State].includes(State)) {
        throw invalidRequest(`The position is ${position.State} and cannot become ${State}.`);
      }
      plant.assets.save({ ...position, State });

      const id = toAssetId(asked);
      const transitions = plant.transitions.get(id) ?? [];
      // New entries go to the end, which keeps the history oldest first; the list relies on this
      // order.
      plant.transitions.set(id, [...transitions, { NewState: State, Timestamp: now }]);
      const recording = plant.recordings.get(id);
      // Only a return to HEALTHY ends the episodes; NEEDS_MAINTENANCE leaves the recording as it
      // is.
      if (recording && State === 'HEALTHY') {
        plant.recordings.set(id, endEpisodes(recording, now));
      }
      return { State };
    },
  },
);

export const listAssetStateTransitions = operation(
  {
    SitePath: key,
    AssetPath: key,
    Order: optional(oneOf('ASCENDING', 'DESCENDING')),
    MaxResults: optional(number),
    FromTimeMS: optional(number),
    ToTimeMS: optional(number),
  },
  {
    right: ['READ', 'ASSET_STATE_TRANSITION'],
    run: (asked, { plant, now }) => {
      const { Order, MaxResults, FromTimeMS = 0, ToTimeMS = now } = asked;
      findAsset(plant, asked);
      // Both ends of the window count. The filter also makes a new array, so the reversal below
      // does not disturb the stored history.
      const transitions = (plant.transitions.get(toAssetId(asked)) ?? []).filter(
        ({ Timestamp }) => Timestamp >= FromTimeMS && Timestamp <= ToTimeMS,
      );
      if (Order === 'DESCENDING') transitions.reverse();
      // Without MaxResults all matches are returned; an empty list passes 1 so that the size is
      // not 0. Cutting after the reversal gives the newest entries when the order is descending.
      const size = readPageSize(MaxResults, transitions.length || 1);
      return { AssetStateTransitionList: transitions.slice(0, size) };
    },
  },
);

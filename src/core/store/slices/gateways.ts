/*
 * Holds lists of gateways, one per location they were asked for, with an empty key for the whole
 * project. Setting replaces one list and adding merges into it, while an update or a deletion goes
 * through every list, since one gateway can stand in several. Gateways are told apart by their
 * `PhysicalId`.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { GatewayItem } from '../../domain/gateways.ts';
import { mergeById } from '../../domain/lists.ts';

interface LocationGateways {
  gateways: GatewayItem[];
  /** Absent for the whole project. */
  LocationId?: string;
}

/** By location. */
const initialState: Record<string, GatewayItem[]> = {};

const slice = createSlice({
  name: 'gateways',
  initialState,
  reducers: {
    setGateways: (lists, { payload }: PayloadAction<LocationGateways>) => {
      lists[payload.LocationId ?? ''] = payload.gateways;
    },
    addGateways: (lists, { payload }: PayloadAction<LocationGateways>) => {
      const key = payload.LocationId ?? '';
      lists[key] = mergeById(lists[key] ?? [], payload.gateways, ({ PhysicalId }) => PhysicalId);
    },
    /** A gateway may also be listed for a location above its own. */
    updateGateway: (lists, { payload: gateway }: PayloadAction<GatewayItem>) => {
      for (const list of Object.values(lists)) {
        const index = list.findIndex(({ PhysicalId }) => PhysicalId === gateway.PhysicalId);
        // Replaced in place, so the order stays; a list without this gateway gains nothing.
        if (index >= 0) list[index] = gateway;
      }
    },
    /** By its physical id. */
    deleteGateway: (lists, { payload }: PayloadAction<string>) => {
      for (const [key, list] of Object.entries(lists)) {
        lists[key] = list.filter(({ PhysicalId }) => PhysicalId !== payload);
      }
    },
  },
});

export const { setGateways, addGateways, updateGateway, deleteGateway } = slice.actions;
export const gateways = slice.reducer;

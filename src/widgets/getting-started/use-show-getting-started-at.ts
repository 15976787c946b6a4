import { useCallback } from 'react';
import { useStore } from 'react-redux';
import {
  type GettingStartedState,
  setGettingStartedState,
} from '../../core/store/slices/user-settings.ts';
import type { StoreState } from '../../core/store/state.ts';

/** For a dialog that closes: brings the checklist back to whoever came from that step of it. */
export function useShowGettingStartedAt(state: GettingStartedState): () => void {
  const store = useStore<StoreState>();
  return useCallback(() => {
    if (store.getState().userSettings.gettingStartedState !== state) return;
    store.dispatch(setGettingStartedState('SHOW'));
  }, [store, state]);
}

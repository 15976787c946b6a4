import { useDispatch, useSelector } from 'react-redux';
import type { Location } from '../domain/locations.ts';
import type { StoreState } from './state.ts';
import type { AppDispatch } from './store.ts';

export const useStoreSelector = useSelector.withTypes<StoreState>();
export const useStoreDispatch = useDispatch.withTypes<AppDispatch>();

/** Whether the window has the size of a phone. */
export const useMobileView = (): boolean => useStoreSelector(({ view }) => view.mobile ?? false);

/** The location that the user works in. */
export const useCurrentLocation = (): Location | undefined =>
  useStoreSelector(({ locations }) => locations.locationsById[locations.currentLocationId ?? '']);

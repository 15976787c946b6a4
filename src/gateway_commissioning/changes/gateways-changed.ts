import { createContext } from 'react';

/** Tells the list of gateways of a change: what it has asked for before that comes too late. */
export const GatewaysChangedContext = createContext<() => void>(() => {});

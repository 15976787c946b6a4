import { createContext } from 'react';

/** Tells the list of users of a change: what it has asked for before that comes too late. */
export const PoliciesChangedContext = createContext<() => void>(() => {});

import { createContext, useContext } from 'react';

/** Whether a dialog stands around this place. */
export const InModalContext = createContext({ isInModal: false });

export const useInModalContext = () => useContext(InModalContext);

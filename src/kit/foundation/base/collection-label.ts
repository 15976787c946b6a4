import { createContext } from 'react';

/** By this a heading tells the table or card list it stands over which element names it. */
export const CollectionLabelContext = createContext<{ assignId?: (id: string) => void }>({});

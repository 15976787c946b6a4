import { createContext } from 'react';

/** By this a header tells the page frame how far, in px, its background reaches behind the content. */
export const OverlapHeightContext = createContext<(height: number) => void>(() => {});

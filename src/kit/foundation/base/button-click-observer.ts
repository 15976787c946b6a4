import { createContext } from 'react';

/** Hears of every button clicked below it: a form counts those that submit it. */
export const ButtonClickObserverContext = createContext<{
  onClick: (button: { variant: string }) => void;
}>({ onClick: () => {} });

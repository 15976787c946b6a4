import { createContext, type ReactNode } from 'react';

/** The corner of the trigger at which the panel lies. */
export type DropdownCorner = 'bottom-right' | 'bottom-left' | 'top-right' | 'top-left';

/** Tells what stands in a panel where the panel has gone, so that it can open away from the trigger. */
export const DropdownPositionContext = createContext<{ position: DropdownCorner }>({
  position: 'bottom-right',
});

interface DropdownPositionProviderProps {
  position?: DropdownCorner;
  children: ReactNode;
}

export function DropdownPositionProvider(props: DropdownPositionProviderProps) {
  const { position = 'bottom-right', children } = props;
  return <DropdownPositionContext value={{ position }}>{children}</DropdownPositionContext>;
}

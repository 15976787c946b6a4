/*
 * Hands the state from useButtonDropdownState, together with the variant and layout flags, to the
 * entries through React context. The default is null, so useMenu throws outside a provider.
 */
import { createContext, useContext } from 'react';
import type { ButtonDropdownProps } from './ButtonDropdown.tsx';
import type { ButtonDropdownState } from './use-button-dropdown-state.ts';

interface Menu extends ButtonDropdownState {
  variant: NonNullable<ButtonDropdownProps['variant']>;
  expandToViewport: boolean;
  isNarrow: boolean;
}

/** What all entries of a menu share. */
export const MenuContext = createContext<Menu | null>(null);

export function useMenu(): Menu {
  const menu = useContext(MenuContext);
  if (!menu) throw new Error('Invariant violation: an entry stands outside of a menu.');
  return menu;
}

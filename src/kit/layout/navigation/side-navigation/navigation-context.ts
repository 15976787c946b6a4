import { createContext, type MouseEvent } from 'react';
import type {
  ExpandableNavigationLinkGroup,
  FoldingItem,
  NavigationLink,
  NavigationLinkGroup,
} from './navigation-items.ts';

export interface NavigationHeader {
  text?: string;
  href: string;
  /** Becomes the attributes of the picture. */
  logo?: { src: string; alt: string; [attribute: string]: unknown };
}

/** What can be followed. */
export type NavigationTarget =
  NavigationHeader | NavigationLink | NavigationLinkGroup | ExpandableNavigationLinkGroup;

interface NavigationContextValue {
  activeHref: string | undefined;
  onFollow: (target: NavigationTarget, click: MouseEvent) => void;
  onFold: (item: FoldingItem, expanded: boolean) => void;
}

/** What every entry of the tree needs to know. */
export const NavigationContext = createContext<NavigationContextValue>({
  activeHref: undefined,
  onFollow: () => {},
  onFold: () => {},
});

import type { ReactElement, ReactNode } from 'react';
import type { ComponentEventHandler } from '../../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../../foundation/base/public-component.ts';
import type { ButtonClickDetail } from '../../../foundation/button/Button.tsx';
import type { IconName } from '../../../foundation/icon/IconSvgTable.tsx';
import type { LinkFollowDetail } from '../../../foundation/link/Link.tsx';
import type { ButtonDropdownProps } from '../../button-dropdown/ButtonDropdown.tsx';
import { TopNavigationCore } from './TopNavigationCore.tsx';

export interface TopNavigationIdentity {
  href: string;
  title?: string;
  logo?: { src: string; alt: string };
  /** Prevent it to go home in a way of your own. */
  onFollow?: ComponentEventHandler<object>;
}

interface UtilityBase {
  text?: string;
  /** Names a menu whose text is hidden. */
  title?: string;
  ariaLabel?: string;
  iconName?: IconName;
  iconUrl?: string;
  iconAlt?: string;
  iconSvg?: ReactElement;
  /** A dot on the icon. */
  badge?: boolean;
  /** It stays in the bar, however little room there is. */
  disableUtilityCollapse?: boolean;
  disableTextCollapse?: boolean;
}

/** What is told depends on where the utility stands and what it looks like. */
type UtilityEventDetail = Partial<LinkFollowDetail & ButtonClickDetail>;

export interface ButtonUtility extends UtilityBase {
  type: 'button';
  variant?: 'primary-button' | 'link';
  href?: string;
  target?: string;
  rel?: string;
  /** Opens in a window of its own, and shows so. */
  external?: boolean;
  externalIconAriaLabel?: string;
  onClick?: ComponentEventHandler<UtilityEventDetail>;
  /** Only for links, and only for a plain click. It comes before `onClick`. */
  onFollow?: ComponentEventHandler<UtilityEventDetail>;
}

export interface MenuUtility
  extends UtilityBase,
    Pick<
      ButtonDropdownProps,
      'items' | 'onItemClick' | 'onItemFollow' | 'disabled' | 'expandableGroups'
    > {
  type: 'menu-dropdown';
  /** Stands under the menu's title. */
  description?: string;
}

export type TopNavigationItem = ButtonUtility | MenuUtility;

interface TopNavigationStrings {
  searchIconAriaLabel?: string;
  searchDismissIconAriaLabel?: string;
  overflowMenuTriggerText?: string;
  overflowMenuTitleText?: string;
  overflowMenuBackIconAriaLabel?: string;
  overflowMenuDismissIconAriaLabel?: string;
}

export interface TopNavigationProps extends BaseComponentProps {
  identity: TopNavigationIdentity;
  /** A search field. It is drawn a second time, out of sight, to be measured. */
  search?: ReactNode;
  utilities?: readonly TopNavigationItem[];
  i18nStrings?: TopNavigationStrings;
}

const noUtilities: TopNavigationItem[] = [];

/** The bar at the top of an app. It keeps to one line, and leaves out what it has no room for. */
export function TopNavigation({ utilities = noUtilities, ...props }: TopNavigationProps) {
  const base = usePublicComponent('TopNavigation');
  return <TopNavigationCore {...props} utilities={utilities} {...base} />;
}

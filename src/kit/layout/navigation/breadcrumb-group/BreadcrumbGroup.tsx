import type { ComponentEventHandler } from '../../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../../foundation/base/public-component.ts';
import { BreadcrumbGroupCore } from './BreadcrumbGroupCore.tsx';

/** A page above the current one. It may have fields of the owner's own. */
export interface Breadcrumb {
  text: string;
  href?: string;
}

interface BreadcrumbClickDetail<Item extends Breadcrumb = Breadcrumb> {
  item: Item;
  text: string;
  href: string | undefined;
}

export interface BreadcrumbGroupProps<Item extends Breadcrumb = Breadcrumb>
  extends BaseComponentProps {
  /** From the top down to the current page, which is no link. */
  items?: readonly Item[];
  ariaLabel?: string;
  /** Names the button that shows what a narrow screen has no room for. */
  expandAriaLabel?: string;
  /** Any click on a link. It comes after `onFollow`. */
  onClick?: ComponentEventHandler<BreadcrumbClickDetail<Item>>;
  /** Only for a plain click. Preventing it keeps the page where it is. */
  onFollow?: ComponentEventHandler<BreadcrumbClickDetail<Item>>;
}

/** The way from the top of the app to the current page. */
export function BreadcrumbGroup<Item extends Breadcrumb>({
  items = [],
  ...props
}: BreadcrumbGroupProps<Item>) {
  const base = usePublicComponent('BreadcrumbGroup');
  return <BreadcrumbGroupCore items={items} {...props} {...base} />;
}

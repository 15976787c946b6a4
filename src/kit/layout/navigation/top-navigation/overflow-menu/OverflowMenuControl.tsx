/*
 * Draws a row of the overflow menu as a button or, with an address, as a link. Both share their
 * content, attributes and click handler, so the caller needn't know which one it gets. Only the
 * link uses the target and `rel`.
 */
import clsx from 'clsx';
import type { ComponentPropsWithoutRef, MouseEvent, ReactNode, Ref } from 'react';
import { leadsNowhere, rejectScriptUrl } from '../../../../foundation/base/links.ts';
import { IconCore } from '../../../../foundation/icon/IconCore.tsx';
import type { ButtonUtility } from '../TopNavigation.tsx';
import { hasIcon } from '../TopNavigationUtility.tsx';
import styles from './overflow-menu.module.css';

interface OverflowMenuControlProps
  extends Pick<ComponentPropsWithoutRef<'button'>, 'disabled' | 'aria-expanded'> {
  /**
   * Typed for either element, and narrowed by a cast where the button or the link is drawn.
   */
  ref?: Ref<HTMLElement>;
  className?: string;
  /** Its icon fields become the icon at the start. */
  icon?: Pick<ButtonUtility, 'iconName' | 'iconUrl' | 'iconAlt' | 'iconSvg'>;
  endIcon?: ReactNode;
  /** Makes the control a link. */
  href?: string;
  external?: boolean;
  target?: string;
  /**
   * Left out, it follows from the target, which itself follows from `external`: `external` alone
   * gives `_blank` and then `noopener noreferrer`. A value passed in wins over either default.
   */
  rel?: string;
  testId?: string;
  onClick: (click: MouseEvent) => void;
  children: ReactNode;
}

/** A row of the menu that does something. */
export function OverflowMenuControl({
  ref,
  className,
  icon,
  endIcon,
  href,
  external,
  target = external ? '_blank' : undefined,
  rel = target === '_blank' ? 'noopener noreferrer' : undefined,
  testId,
  onClick,
  children,
  disabled,
  ...attributes
}: OverflowMenuControlProps) {
  rejectScriptUrl('TopNavigation', href);
  const content = (
    <>
      {icon && hasIcon({ type: 'button', ...icon }) && (
        <span className={styles['overflow-menu-list-item-icon']}>
          <IconCore name={icon.iconName} url={icon.iconUrl} alt={icon.iconAlt} svg={icon.iconSvg} />
        </span>
      )}
      <span className={styles['overflow-menu-list-item-text']}>{children}</span>
      {endIcon}
    </>
  );
  // The passed attributes come first, so the test id and the classes can't be overridden by them.
  const shared = {
    ...attributes,
    'data-testid': testId,
    className: clsx(
      styles['overflow-menu-control'],
      href && styles['overflow-menu-control-link'],
      className,
    ),
  };
  // A link can't be disabled in HTML, so a disabled row becomes a button even if it has an
  // address. It keeps the link's class.
  if (!href || disabled) {
    return (
      <button
        {...shared}
        ref={ref as Ref<HTMLButtonElement>}
        type="button"
        disabled={disabled}
        onClick={onClick}
      >
        {content}
      </button>
    );
  }
  return (
    <a
      {...shared}
      ref={ref as Ref<HTMLAnchorElement>}
      href={leadsNowhere(href) ? '#' : href}
      target={target}
      rel={rel}
      onClick={(click) => {
        if (leadsNowhere(href)) click.preventDefault();
        onClick(click);
      }}
    >
      {content}
    </a>
  );
}

/*
 * Sets a trigger in the look of the bar on the shared button dropdown. `MenuDropdown` keeps the
 * icon fields, offset and children for the trigger and passes the rest on to `ButtonDropdownCore`,
 * which gives back the ref, open state and click handler through `customTriggerBuilder`.
 * `MenuDropdownTrigger` holds no state, so the bar can also use it alone, with an open state of
 * its own.
 */
import clsx from 'clsx';
import type { ReactNode, Ref } from 'react';
import { pickRootAttributes } from '../../../foundation/base/public-component.ts';
import { IconCore } from '../../../foundation/icon/IconCore.tsx';
import { ButtonDropdownCore } from '../../button-dropdown/ButtonDropdownCore.tsx';
import dropdownStyles from '../../button-dropdown/button-dropdown.module.css';
import styles from './menu-dropdown.module.css';
import type { MenuUtility } from './TopNavigation.tsx';
import type { UtilityOffset } from './TopNavigationUtility.tsx';

type IconProps = Pick<MenuUtility, 'iconName' | 'iconUrl' | 'iconAlt' | 'iconSvg' | 'badge'>;

/**
 * The text comes as `children` instead, so a caller can hide it and still pass the rest of the
 * definition.
 */
interface MenuDropdownProps extends Omit<MenuUtility, 'type' | 'text'> {
  offsetRight: UtilityOffset | undefined;
  children: ReactNode;
}

/** A menu of the bar. */
export function MenuDropdown({
  iconName,
  iconUrl,
  iconAlt,
  iconSvg,
  badge,
  offsetRight,
  children,
  ...props
}: MenuDropdownProps) {
  // The variant and the trigger builder stand after the spread props, so nothing in a definition
  // can replace them.
  return (
    <ButtonDropdownCore
      {...props}
      {...pickRootAttributes(props)}
      variant="navigation"
      preferCenter
      customTriggerBuilder={(trigger) => (
        <MenuDropdownTrigger
          {...{ iconName, iconUrl, iconAlt, iconSvg, badge, offsetRight }}
          ref={trigger.triggerRef}
          className={trigger.testUtilsClass}
          disabled={trigger.disabled}
          expanded={trigger.isOpen}
          ariaLabel={trigger.ariaLabel}
          onClick={trigger.onClick}
        >
          {children}
        </MenuDropdownTrigger>
      )}
    />
  );
}

interface MenuDropdownTriggerProps extends IconProps {
  ref?: Ref<HTMLButtonElement>;
  className?: string;
  ariaLabel?: string;
  offsetRight?: UtilityOffset;
  disabled?: boolean;
  expanded: boolean;
  onClick?: (click: { preventDefault(): void }) => void;
  children?: ReactNode;
}

export function MenuDropdownTrigger(props: MenuDropdownTriggerProps) {
  // Falsy `children` leave out the caret together with the text, so a menu with hidden text is
  // only its icon.
  const { iconName, iconUrl, iconAlt, iconSvg, badge, offsetRight, expanded, children } = props;
  return (
    <button
      ref={props.ref}
      type="button"
      className={clsx(
        props.className,
        styles.button,
        offsetRight && styles[`offset-right-${offsetRight}`],
        expanded && styles.expanded,
      )}
      aria-label={props.ariaLabel}
      aria-expanded={expanded}
      aria-haspopup
      disabled={props.disabled}
      onClick={(click) => {
        click.preventDefault();
        // The handler is optional because the copy of the bar that is only measured passes none.
        props.onClick?.(click);
      }}
    >
      {(iconName || iconUrl || iconSvg) && (
        <IconCore
          className={styles.icon}
          {...{ name: iconName, url: iconUrl, alt: iconAlt, svg: iconSvg, badge }}
        />
      )}
      {children && (
        <>
          <span className={styles.text}>{children}</span>
          <IconCore
            name="caret-down-filled"
            className={dropdownStyles[expanded ? 'rotate-up' : 'rotate-down']}
          />
        </>
      )}
    </button>
  );
}

/*
 * Turns one utility definition into what stands in the bar. `TopNavigationUtility` settles whether
 * the text may really be hidden, then hands the definition to a menu, a primary button or a link.
 * Those three map its fields onto the shared button, link and dropdown components and keep no
 * state. Addresses are checked on the way, during rendering, including those of links inside a
 * menu.
 */
import clsx from 'clsx';
import { emitCancelableEvent } from '../../../foundation/base/events.ts';
import { joinTexts } from '../../../foundation/base/ids.ts';
import { rejectScriptUrl } from '../../../foundation/base/links.ts';
import { ButtonCore } from '../../../foundation/button/ButtonCore.tsx';
import { IconCore } from '../../../foundation/icon/IconCore.tsx';
import { LinkCore } from '../../../foundation/link/LinkCore.tsx';
import { isLinkMenuItem, walkMenuItems } from '../../button-dropdown/menu-items.ts';
import { ExternalMark } from './ExternalMark.tsx';
import { MenuDropdown } from './MenuDropdown.tsx';
import type { ButtonUtility, MenuUtility, TopNavigationItem } from './TopNavigation.tsx';
import styles from './top-navigation.module.css';

/** How far it keeps from the end of the bar. */
export type UtilityOffset = 'l' | 'xxl';

/**
 * The parameter lets the inner components take just a button or just a menu, once the type has
 * been told apart.
 */
interface TopNavigationUtilityProps<Definition = TopNavigationItem> {
  definition: Definition;
  /** For those that can do with their icon alone. */
  hideText: boolean;
  offsetRight?: UtilityOffset;
}

/** A link, button or menu of the bar. */
export function TopNavigationUtility({
  definition,
  hideText,
  offsetRight,
}: TopNavigationUtilityProps) {
  // A wish to hide the text isn't enough: a utility without an icon would be left empty. With
  // `hideText` set, one that has only the text "Help" still shows it.
  const isTextHidden = hideText && !definition.disableTextCollapse && hasIcon(definition);
  if (definition.type === 'menu-dropdown') {
    return <UtilityMenu {...{ definition, offsetRight }} hideText={isTextHidden} />;
  }
  // The types allow nothing else here, but a definition from untyped code may have another type,
  // and is then left out.
  if (definition.type !== 'button') return null;
  rejectScriptUrl('TopNavigation', definition.href);
  // Any variant but `primary-button`, a missing one included, becomes a link.
  const Button = definition.variant === 'primary-button' ? PrimaryUtility : LinkUtility;
  return (
    <span className={clsx(offsetRight && styles[`offset-right-${offsetRight}`])}>
      <Button definition={definition} hideText={isTextHidden} />
    </span>
  );
}

export const hasIcon = ({ iconName, iconUrl, iconAlt, iconSvg }: TopNavigationItem) =>
  !!(iconName || iconUrl || iconAlt || iconSvg);

/**
 * A label replaces the content as the accessible name, so the external icon's label has to be part
 * of it. It also names the utility while its text is hidden. An empty result becomes `undefined`,
 * so that no empty label is set.
 */
const labelOf = ({ ariaLabel, text, externalIconAriaLabel }: ButtonUtility) =>
  ariaLabel || joinTexts([text, externalIconAriaLabel]) || undefined;

/**
 * The external mark is part of the children here, so it goes when the text is hidden.
 * `LinkUtility` leaves the mark to `LinkCore`.
 */
function PrimaryUtility({ definition, hideText }: TopNavigationUtilityProps<ButtonUtility>) {
  const { iconName, iconUrl, iconAlt, iconSvg, badge, external, href } = definition;
  return (
    <ButtonCore
      variant="primary"
      {...{ iconName, iconUrl, iconAlt, iconSvg, badge, href }}
      target={external ? '_blank' : undefined}
      ariaLabel={labelOf(definition)}
      onClick={definition.onClick}
      onFollow={definition.onFollow}
    >
      {!hideText && (
        <>
          {definition.text}
          {external && (
            <ExternalMark
              className={styles['utility-button-external-icon']}
              ariaLabel={definition.externalIconAriaLabel}
            />
          )}
        </>
      )}
    </ButtonCore>
  );
}

function LinkUtility({ definition, hideText }: TopNavigationUtilityProps<ButtonUtility>) {
  const { text, iconName, iconUrl, iconAlt, iconSvg, badge, href, target, rel } = definition;
  const isIconShown = hasIcon(definition);
  return (
    <LinkCore
      variant="top-navigation"
      {...{ href, target, rel }}
      external={definition.external}
      externalIconAriaLabel={definition.externalIconAriaLabel}
      ariaLabel={labelOf(definition)}
      onFollow={(event) => {
        // A link has one event for both handlers, so each gets the same detail, `onFollow` first.
        emitCancelableEvent(definition.onFollow, event.detail, event);
        emitCancelableEvent(definition.onClick, event.detail, event);
      }}
    >
      {isIconShown && (
        <IconCore name={iconName} url={iconUrl} alt={iconAlt} svg={iconSvg} badge={badge} />
      )}
      {!hideText && text && (
        <span className={clsx(isIconShown && styles['utility-link-icon'])}>{text}</span>
      )}
    </LinkCore>
  );
}

function UtilityMenu({
  definition,
  hideText,
  offsetRight,
}: TopNavigationUtilityProps<MenuUtility>) {
  const { text, title, ariaLabel, items } = definition;
  // Goes through the entries before anything is drawn, as the dropdown gets `items` unchanged.
  walkMenuItems(items, (entry) => {
    if (isLinkMenuItem(entry)) rejectScriptUrl('TopNavigation', entry.href);
  });
  // The title and label must follow the spread definition to take effect. With the text "Account"
  // in view no title is passed on; once the text is hidden, the menu is headed by its own title,
  // or by "Account" if it has none.
  return (
    <MenuDropdown
      {...definition}
      title={hideText || !text ? title || text : ''}
      ariaLabel={ariaLabel || text}
      offsetRight={offsetRight}
    >
      {!hideText && text}
    </MenuDropdown>
  );
}

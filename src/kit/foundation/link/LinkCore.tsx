/*
 * Draws a link as an anchor, whether it has an address or acts as a button. Clicks and key presses
 * meet in one function, which reports the use to the funnel and then tells the owner, who can
 * cancel the event. Variant, font size and target come from the props first, or from the context
 * and defaults, and settle the look and the attributes. An info link also takes its accessible
 * name from the heading that the context points to.
 */
import clsx from 'clsx';
import { type KeyboardEvent, type MouseEvent, useContext, useRef } from 'react';
import { FunnelValueAttribute } from '../analytics/funnel-attributes.ts';
import { useInteractionReport } from '../analytics/interaction-report.ts';
import { emitCancelableEvent, isPlainPrimaryClick } from '../base/events.ts';
import { joinTexts, useGeneratedId } from '../base/ids.ts';
import { KeyboardKeyCodes } from '../base/keys.ts';
import {
  InfoLinkLabelContext,
  LinkDefaultVariantContext,
  leadsNowhere,
  rejectScriptUrl,
} from '../base/links.ts';
import { type InternalProps, pickRootAttributes } from '../base/public-component.ts';
import { combineRefs, useFocusForwarding } from '../base/refs.ts';
import { useComponentStrings } from '../base/strings.ts';
import { isVisualRefreshTheme } from '../base/visual-mode.ts';
import boxStyles from '../box/box.module.css';
import { IconCore } from '../icon/IconCore.tsx';
import type { LinkProps } from './Link.tsx';
import styles from './link.module.css';

export function LinkCore({
  __internalRootRef,
  ref,
  fontSize = 'body-m',
  color = 'normal',
  external = false,
  href,
  ariaLabel,
  onFollow,
  children,
  ...props
}: LinkProps & InternalProps) {
  // Throws for an address that runs a script, before anything is drawn. One like
  // "javascript:void(0)" passes and is handled by leadsNowhere below.
  rejectScriptUrl('Link', href);
  const { defaultVariant } = useContext(LinkDefaultVariantContext);
  const infoLabelId = useContext(InfoLinkLabelContext);
  const funnelValue = useGeneratedId('link');
  const generatedId = useGeneratedId('link-self');
  const infoSeparatorId = useGeneratedId('link-info');
  const report = useInteractionReport(funnelValue);
  const element = useRef<HTMLAnchorElement>(null);
  useFocusForwarding(ref, element);

  const variant = props.variant ?? defaultVariant;
  const isInfo = variant === 'info';
  // The fixed size of a variant beats the prop: "info" with "heading-l" still gives
  // "font-size-body-s". The class is looked up among the link's styles first, then among those of
  // the box.
  const fontSizeKey = `font-size-${fixedFontSizes[variant] ?? fontSize}`;
  const target = props.target ?? (external ? '_blank' : undefined);
  const id = props.id ?? generatedId;

  // An info link that is also external counts as help alone.
  const follow = (event: MouseEvent | KeyboardEvent) => {
    if (isInfo) report('helpPanelInteracted');
    else if (external) report('externalLinkInteracted');
    emitCancelableEvent(onFollow, { href, external, target }, event);
  };

  const handleClick = (click: MouseEvent) => {
    // With an address, a click with a key held is left to the browser and the owner is not told.
    // Without one there is nothing to open elsewhere, so such clicks count too.
    if (!href || isPlainPrimaryClick(click)) follow(click);
    // The anchor then carries "#", which would change the page's address and scroll to its top.
    if (leadsNowhere(href)) click.preventDefault();
  };

  // Attached just where there is no address, since the browser turns no key into a click on such
  // an anchor. Preventing the default keeps Space from scrolling the page.
  const handleKeyDown = (press: KeyboardEvent) => {
    const { space, enter } = KeyboardKeyCodes;
    if (press.keyCode !== space && press.keyCode !== enter) return;
    press.preventDefault();
    follow(press);
  };

  // An anchor also without an address: unlike a button it breaks over lines as text does.
  const behavior = href
    ? { target, rel: props.rel ?? (target === '_blank' ? 'noopener noreferrer' : undefined) }
    : { role: 'button', tabIndex: 0, onKeyDown: handleKeyDown };

  // Attributes after a spread win over it, so the role, handlers and id from here hold. The name
  // of an info link is joined from its own text, the hidden colon and the heading, as in "Info :
  // Gateways"; aria-labelledby may point to hidden elements. It would also beat aria-label, so it
  // is left out when the owner gives one.
  return (
    <a
      {...pickRootAttributes(props)}
      {...behavior}
      {...{ [FunnelValueAttribute]: funnelValue }}
      href={leadsNowhere(href) ? '#' : href || undefined}
      onClick={handleClick}
      ref={combineRefs(element, __internalRootRef)}
      id={id}
      aria-label={ariaLabel}
      aria-labelledby={
        isInfo && infoLabelId && !ariaLabel
          ? joinTexts([id, infoSeparatorId, infoLabelId])
          : undefined
      }
      className={clsx(
        props.className,
        styles.link,
        !href && isVisualRefreshTheme() && !textVariants.includes(variant) && styles.button,
        styles[`variant-${variant.replace(/^qorui-/, '')}`],
        styles[fontSizeKey] ?? boxStyles[fontSizeKey],
        !isInfo && color === 'inverted' && styles['color-inverted'],
      )}
    >
      {children}
      {external && <ExternalIcon ariaLabel={props.externalIconAriaLabel} />}
      {isInfo && (
        <span id={infoSeparatorId} hidden>
          :
        </span>
      )}
    </a>
  );
}

/** They look like text even where the page has links without an address look like buttons. */
const textVariants: LinkProps['variant'][] = ['top-navigation', 'link', 'recovery'];

const fixedFontSizes: { [variant in NonNullable<LinkProps['variant']>]?: LinkProps['fontSize'] } = {
  info: 'body-s',
  'qorui-value-large': 'display-l',
};

/**
 * Without a label the role is left out as well, as an image without a name would be announced for
 * nothing.
 */
function ExternalIcon(props: { ariaLabel: string | undefined }) {
  const strings = useComponentStrings('link');
  const label = strings('externalIconAriaLabel', props.ariaLabel);
  return (
    <span className={styles['icon-wrapper']}>
      <span className={styles.blank}>&nbsp;</span>
      <span className={styles.icon} {...(label && { role: 'img', 'aria-label': label })}>
        <IconCore name="external" size="inherit" />
      </span>
    </span>
  );
}

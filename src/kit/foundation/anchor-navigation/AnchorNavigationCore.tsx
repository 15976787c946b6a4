/*
 * Renders an ordered list of in-page links and marks the one whose section is in view. The
 * anchors' addresses go to useScrollSpy, which answers with one current address: the owner's
 * activeHref if given, else what the scroll position yields. That string drives both the marking
 * of the items and, through useReportOnChange, the onActiveHrefChange event. A click takes another
 * path: AnchorItem hands it to onFollow and doesn't touch the mark, which moves when the page
 * scrolls or the owner names another address.
 */
import clsx from 'clsx';
import { type MouseEvent, useEffect, useRef } from 'react';
import { useLatestCallback } from '../base/callbacks.ts';
import { emitCancelableEvent, emitEvent, isPlainPrimaryClick } from '../base/events.ts';
import { leadsNowhere, rejectScriptUrl } from '../base/links.ts';
import { type InternalProps, pickRootAttributes } from '../base/public-component.ts';
import type { Anchor, AnchorNavigationProps } from './AnchorNavigation.tsx';
import styles from './anchor-navigation.module.css';
import { useScrollSpy } from './scroll-spy.ts';

export function AnchorNavigationCore({
  __internalRootRef,
  anchors,
  activeHref = '',
  scrollSpyOffset = 0,
  ariaLabelledby,
  onFollow,
  onActiveHrefChange,
  ...props
}: AnchorNavigationProps & InternalProps) {
  const hrefs = anchors.map((anchor) => anchor.href);
  const currentHref = useScrollSpy(hrefs, activeHref, scrollSpyOffset);
  useReportOnChange(currentHref, () => {
    // The owner may name an address that no anchor has; the event's detail is then null.
    const anchor = anchors.find(({ href }) => href === currentHref);
    emitEvent(onActiveHrefChange, anchor ?? null);
  });

  return (
    <nav
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(props.className, styles.root)}
      aria-labelledby={ariaLabelledby}
    >
      <ol className={styles['anchor-list']}>
        {anchors.map((anchor, index) => (
          <AnchorItem
            key={anchor.href}
            anchor={anchor}
            position={index + 1}
            isActive={anchor.href === currentHref}
            onFollow={onFollow}
          />
        ))}
      </ol>
    </nav>
  );
}

/** Tells of every new address, once, and of none that was there before. */
function useReportOnChange(href: string, report: () => void) {
  const reported = useRef('');
  const latestReport = useLatestCallback(report);
  useEffect(() => {
    if (href && href !== reported.current) latestReport();
    // An empty address is remembered though it isn't reported, so going from "#a" to none and back
    // to "#a" reports "#a" twice.
    reported.current = href;
  }, [href, latestReport]);
}

interface AnchorItemProps {
  anchor: Anchor;
  position: number;
  isActive: boolean;
  onFollow: AnchorNavigationProps['onFollow'];
}

function AnchorItem({ anchor, position, isActive, onFollow }: AnchorItemProps) {
  const { text, href, level, info } = anchor;
  rejectScriptUrl('AnchorNavigation', href);
  const handleClick = (click: MouseEvent) => {
    // With Ctrl held, for example, onFollow isn't told and the browser does what it does with such
    // clicks.
    if (isPlainPrimaryClick(click)) emitCancelableEvent(onFollow, anchor, click);
    // Such a link is rendered with "#", which would otherwise take the page to its top.
    if (leadsNowhere(href)) click.preventDefault();
  };
  return (
    <li
      data-itemid={`anchor-item-${position}`}
      className={clsx(styles['anchor-item'], isActive && styles['anchor-item--active'])}
    >
      <a
        href={leadsNowhere(href) ? '#' : href}
        className={clsx(styles['anchor-link'], isActive && styles['anchor-link--active'])}
        aria-current={isActive || undefined}
        onClick={handleClick}
      >
        <span className={styles['anchor-link-text']} style={{ paddingLeft: 16 * level + 2 }}>
          {text}
        </span>
        {info && <span className={styles['anchor-link-info']}>{info}</span>}
      </a>
    </li>
  );
}

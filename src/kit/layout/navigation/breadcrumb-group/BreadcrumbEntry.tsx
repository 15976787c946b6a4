/*
 * Shows one entry of the path, as a link or, for the last one, as plain text, and explains it in a
 * popover when its text has been cut. A cuttable entry holds its text twice, and comparing the two
 * widths tells whether anything is missing. Focus and pointer share one state, which opens the
 * popover. Leaving, losing the focus, Escape or the popover's own dismissal resets it.
 */
import clsx from 'clsx';
import { type MouseEvent, useEffect, useRef, useState } from 'react';
import {
  FunnelKeyAttribute,
  FunnelNameKey,
} from '../../../foundation/analytics/funnel-attributes.ts';
import { leadsNowhere } from '../../../foundation/base/links.ts';
import { isPressInside } from '../../../foundation/base/presses.ts';
import { IconCore } from '../../../foundation/icon/IconCore.tsx';
import type { Breadcrumb } from './BreadcrumbGroup.tsx';
import { BreadcrumbPopover } from './BreadcrumbPopover.tsx';
import styles from './breadcrumb-group.module.css';

interface BreadcrumbEntryProps {
  item: Breadcrumb;
  isLast: boolean;
  /** It keeps to one line, and shows its whole text beside it when that is too long. */
  isCuttable: boolean;
  /**
   * Not called for a click in the popover: React passes that on to the link as the popover's
   * parent, although the portal puts it elsewhere in the DOM.
   */
  onClick: (click: MouseEvent) => void;
}

export function BreadcrumbEntry({ item, isLast, isCuttable, onClick }: BreadcrumbEntryProps) {
  const text = useRef<HTMLSpanElement>(null);
  const fullText = useRef<HTMLSpanElement>(null);
  const [isPointedAt, setIsPointedAt] = useState(false);
  const show = () => {
    // Measured at the moment of pointing, so it fits the current layout. A full text of 240 px in
    // a space of 150 px opens the popover; equal widths do not.
    if (isCuttable && widthOf(fullText.current) > widthOf(text.current)) setIsPointedAt(true);
  };
  const hide = () => setIsPointedAt(false);
  // Derived, so that a window growing wide closes the popover at once, even while the pointer
  // still rests on the entry and no leave event comes.
  const isExplained = isPointedAt && isCuttable;
  useEffect(() => {
    if (!isExplained) return;
    const hideOnEscape = ({ key }: KeyboardEvent) => {
      if (key === 'Escape') setIsPointedAt(false);
    };
    document.addEventListener('keydown', hideOnEscape);
    return () => document.removeEventListener('keydown', hideOnEscape);
  }, [isExplained]);

  const attributes = {
    className: clsx(styles.anchor, isCuttable && styles.compressed),
    onFocus: show,
    onBlur: hide,
    onMouseEnter: show,
    onMouseLeave: hide,
  };
  const content = (
    <>
      <span
        ref={text}
        className={styles.text}
        {...(isLast && { [FunnelKeyAttribute]: FunnelNameKey })}
      >
        {item.text}
      </span>
      {isCuttable && (
        <span ref={fullText} className={styles['virtual-item']}>
          {item.text}
        </span>
      )}
      {isExplained && <BreadcrumbPopover trackRef={text} text={item.text} onDismiss={hide} />}
    </>
  );
  return (
    <div className={clsx(styles.breadcrumb, isLast && styles.last)}>
      {isLast ? (
        <span {...attributes}>{content}</span>
      ) : (
        <a
          {...attributes}
          href={leadsNowhere(item.href) ? '#' : item.href || '#'}
          onClick={(click) => {
            // Its popover only explains it.
            if (!isPressInside(click)) return;
            // Called first, so the handler gets the click before an address that leads nowhere has
            // its default prevented.
            onClick(click);
            if (leadsNowhere(item.href)) click.preventDefault();
          }}
        >
          {content}
        </a>
      )}
      {!isLast && <BreadcrumbSeparator />}
    </div>
  );
}

export function BreadcrumbSeparator() {
  return (
    <span className={styles.icon}>
      <IconCore name="angle-right" />
    </span>
  );
}

/**
 * A missing element counts as 0 wide, so without the second copy no text seems cut.
 */
const widthOf = (element: Element | null) => element?.getBoundingClientRect().width ?? 0;

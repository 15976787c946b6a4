/*
 * Draws the box shared by plain containers and by the variants without a box: optional media
 * first, then a wrapper with header, content and footer. Refs to the root and the header go to the
 * sticky hook, which measures both and returns an offset for the header's style and a stuck flag.
 * The flag reaches whatever stands in the header through StickyStateContext. With a refreshed
 * full-page header, the page frame is also told about the background and, if the header is dark,
 * its height.
 */
import clsx from 'clsx';
import { type ComponentPropsWithoutRef, type Ref, useEffect, useRef } from 'react';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import { useNarrowViewport } from '../../foundation/base/sizes.ts';
import { visualContextClassName } from '../../foundation/base/visual-context.tsx';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { useStickyOffsets } from '../app-layout/frame/sticky-offsets.ts';
import type { ContainerProps } from './Container.tsx';
import styles from './container.module.css';
import { useReportOverlapHeight } from './use-report-overlap-height.ts';
import { StickyStateContext, useStickyHeader } from './use-sticky-header.ts';

/**
 * `variant` is left out of the inherited props because an extending interface can't widen a
 * property, and here it takes three more values.
 */
export interface ContainerCoreProps extends Omit<ContainerProps, 'variant'>, InternalProps {
  /** The last three are for tables and lists of cards: they have no box. */
  variant?: ContainerProps['variant'] | 'embedded' | 'full-page' | 'cards';
  /**
   * Only a request: the hook also needs browser support for sticky positioning, and a wide window
   * unless `__disableStickyMobile` is false.
   */
  __stickyHeader?: boolean;
  /** In px, in place of what the page frame covers. */
  __stickyOffset?: number;
  /** In px; so much higher the header stands in narrow windows. */
  __mobileStickyOffset?: number;
  /**
   * True unless given, so in a narrow window the header scrolls away with the rest by default.
   */
  __disableStickyMobile?: boolean;
  __headerRef?: Ref<HTMLDivElement>;
  __disableFooterDivider?: boolean;
  __disableFooterPaddings?: boolean;
  /** The header is all that shows. */
  __hiddenContent?: boolean;
  /**
   * Puts the header in the `content-header` visual context. Its height is reported to the frame
   * only for a refreshed full-page variant.
   */
  __darkHeader?: boolean;
  /** What makes it a section of a form. */
  __funnelSubStepProps?: ComponentPropsWithoutRef<'div'>;
  /**
   * Lands on the wrapper around header, content and footer, so media stays outside it, while
   * `__funnelSubStepProps` go on the root.
   */
  __subStepRef?: Ref<HTMLDivElement>;
}

/**
 * Header and footer are left out when empty, but the content element is drawn even without
 * children. `__hiddenContent` removes nothing either: it only gives the header the class it also
 * gets when there are no children.
 */
export function ContainerCore({
  __internalRootRef,
  header,
  footer,
  children,
  variant = 'default',
  disableHeaderPaddings = false,
  disableContentPaddings = false,
  fitHeight,
  media,
  __stickyHeader = false,
  __stickyOffset,
  __mobileStickyOffset,
  __disableStickyMobile = true,
  __headerRef,
  __disableFooterDivider = false,
  __disableFooterPaddings = false,
  __hiddenContent = false,
  __darkHeader = false,
  __funnelSubStepProps,
  __subStepRef,
  ...props
}: ContainerCoreProps) {
  const root = useRef<HTMLElement>(null);
  const headerElement = useRef<HTMLDivElement>(null);
  const contentId = useGeneratedId();
  const isNarrow = useNarrowViewport();
  // Without stickiness the styles are empty and `isStuck` is false, so the header needs no special
  // case below.
  const { isSticky, isStuck, stickyStyles } = useStickyHeader(
    root,
    headerElement,
    __stickyHeader,
    __stickyOffset,
    __mobileStickyOffset,
    __disableStickyMobile,
  );
  const hasDynamicHeight = isVisualRefreshTheme() && variant === 'full-page';
  // While disabled, the hook observes nothing and sends no closing 0, so a container without a
  // dark band leaves the frame's value alone.
  const overlapRef = useReportOverlapHeight({ disabled: !hasDynamicHeight || !__darkHeader });
  // One element serves three users: the stuck measurement, the height report and the caller.
  // Dropping one from here would leave it with an empty ref.
  const headerRef = combineRefs(headerElement, overlapRef, __headerRef);
  // Follows the actual stickiness, not the request: a header that scrolls away in a narrow window
  // asks for no background.
  useStickyBackground(isSticky && variant === 'full-page');

  // Undefined when there is no content, whatever else is set, and then no media is drawn. Content
  // with only a height of 80px gives `top` and that height; at the side only the width is used.
  const mediaPosition = media?.content ? (media.position ?? 'top') : undefined;
  return (
    <div
      {...pickRootAttributes(props)}
      {...__funnelSubStepProps}
      ref={combineRefs(root, __internalRootRef)}
      className={clsx(
        props.className,
        styles.root,
        (variant === 'default' || variant === 'stacked') && styles[`variant-${variant}`],
        fitHeight && styles['fit-height'],
        mediaPosition && styles[`with-${mediaPosition}-media`],
        isSticky && !isNarrow && styles['sticky-enabled'],
      )}
    >
      {mediaPosition && (
        <div
          className={clsx(styles.media, styles[`media-${mediaPosition}`])}
          style={mediaPosition === 'top' ? { height: media?.height } : { width: media?.width }}
        >
          {media?.content}
        </div>
      )}
      <div
        id={contentId}
        ref={__subStepRef}
        className={clsx(
          styles['content-wrapper'],
          fitHeight && styles['content-wrapper-fit-height'],
        )}
      >
        {header && (
          <StickyStateContext value={{ isStuck }}>
            <div
              ref={headerRef}
              style={stickyStyles}
              className={clsx(
                styles.header,
                (variant === 'cards' || variant === 'full-page') &&
                  styles[`header-variant-${variant}`],
                __stickyHeader && styles[`header-sticky-${isSticky ? 'enabled' : 'disabled'}`],
                hasDynamicHeight && styles['header-dynamic-height'],
                isStuck && styles['header-stuck'],
                !disableHeaderPaddings && styles['with-paddings'],
                (!children || __hiddenContent) && styles['with-hidden-content'],
                mediaPosition && styles['header-with-media'],
              )}
            >
              {__darkHeader ? (
                <div
                  className={clsx(styles['dark-header'], visualContextClassName('content-header'))}
                >
                  {header}
                </div>
              ) : (
                header
              )}
            </div>
          </StickyStateContext>
        )}
        <div
          className={clsx(
            styles.content,
            fitHeight && styles['content-fit-height'],
            !disableContentPaddings && styles['with-paddings'],
          )}
        >
          {children}
        </div>
        {footer && (
          <div
            className={clsx(
              styles.footer,
              !__disableFooterDivider && styles['with-divider'],
              !__disableFooterPaddings && styles['with-paddings'],
            )}
          >
            {footer}
          </div>
        )}
      </div>
    </div>
  );
}

/** The refreshed page frame gives the page a solid background behind a sticky full-page header. */
function useStickyBackground(isNeeded: boolean) {
  const { setHasStickyBackground } = useStickyOffsets();
  useEffect(() => {
    // The setter is optional in the context, so a frame may go without one.
    if (!isNeeded || !setHasStickyBackground) return;
    setHasStickyBackground(true);
    // Withdraws the background when the header stops being sticky or the container unmounts;
    // otherwise the frame would keep it for a header that is gone.
    return () => setHasStickyBackground(false);
  }, [isNeeded, setHasStickyBackground]);
}

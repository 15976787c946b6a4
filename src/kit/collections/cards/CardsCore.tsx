/*
 * Puts the tools, an announcer and one of three bodies into a container: the loading state, the
 * empty state or the list of cards. The loading state comes before the other two. The width of the
 * root sets the number of columns, and the selection is made here and handed to the list. With a
 * sticky header, one set of scroll helpers serves both the handle's scrollToTop and the focus
 * handler that brings a card out from under the header.
 */
import clsx from 'clsx';
import { useImperativeHandle, useMemo, useRef, useState } from 'react';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import { CollectionLabelContext } from '../../foundation/base/collection-label.ts';
import { supportsStickyPositioning } from '../../foundation/base/elements.ts';
import { LinkDefaultVariantContext } from '../../foundation/base/links.ts';
import { isPressInside } from '../../foundation/base/presses.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import { useElementSizeQuery, useNarrowViewport } from '../../foundation/base/sizes.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { StatusIndicatorCore } from '../../foundation/status-indicator/StatusIndicatorCore.tsx';
import { FunnelAwareContainer } from '../../layout/container/FunnelAwareContainer.tsx';
import { useSelection } from '../selection/use-selection.ts';
import { CollectionToolsHeader } from '../table/CollectionToolsHeader.tsx';
import { ShownItemsAnnouncer } from '../table/ShownItemsAnnouncer.tsx';
import { createScrollHelpers } from '../table/sticky-header/scroll-helpers.ts';
import { useLastMouseDownTarget } from '../table/sticky-header/use-last-mouse-down-target.ts';
import { CardList } from './CardList.tsx';
import type { CardsProps } from './Cards.tsx';
import styles from './cards.module.css';
import { countCardsPerRow } from './cards-per-row.ts';

/**
 * Kept outside the component so that the context value stays the same object and its readers don't
 * render anew each time.
 */
const primaryLinks = { defaultVariant: 'primary' } as const;

export function CardsCore<Item>(props: CardsProps<Item> & InternalProps) {
  const { items = [], header, filter, pagination, preferences, cardsPerRow } = props;
  const { totalItemsCount, firstIndex, renderAriaLive, loading, empty } = props;

  const strings = useComponentStrings('cards');
  const selectionGroupLabel = strings(
    'ariaLabels.selectionGroupLabel',
    props.ariaLabels?.selectionGroupLabel,
  );
  // The selection gets these labels, with the group label already settled. The list gets the plain
  // props, of whose labels it reads no more than cardsLabel.
  const ariaLabels = { ...props.ariaLabels, selectionGroupLabel };
  // The items come after the spread, so that a list left out arrives as an empty one and not as
  // undefined.
  const selection = useSelection({ ...props, items, ariaLabels });
  // What is rendered in the header can set this through the context's assignId; the list then
  // takes its name from that heading.
  const [headingId, setHeadingId] = useState<string>();
  const headingContext = useMemo(() => ({ assignId: setHeadingId }), []);

  // The text of cardsPerRow stands in for the array itself: an array written inline is a new one
  // at each render, while its text changes only with its content. As long as there is no count,
  // the list gets one column.
  const [cardsCount, sizeRef] = useElementSizeQuery(
    (size) => countCardsPerRow(size.contentBoxWidth, cardsPerRow),
    [JSON.stringify(cardsPerRow)],
  );
  const root = useRef<HTMLDivElement>(null);
  const headerRef = useRef<HTMLDivElement>(null);
  const isNarrow = useNarrowViewport();
  // On a narrow viewport the header scrolls away with the rest, whatever the prop says.
  const hasStickyHeader = !!props.stickyHeader && supportsStickyPositioning() && !isNarrow;
  // As the initial value of a state the helpers are made once. They are given the refs and not the
  // elements, which don't exist yet during the first render.
  const [scrollHelpers] = useState(() => createScrollHelpers(root, headerRef));
  const wasPressed = useLastMouseDownTarget();
  // The handle is there without a sticky header as well, but its scrollToTop then does nothing.
  useImperativeHandle(
    props.ref,
    () => ({ scrollToTop: () => hasStickyHeader && scrollHelpers.scrollToTop() }),
    [hasStickyHeader, scrollHelpers],
  );

  // Outside the visual refresh theme the prop is passed over and the cards are drawn as
  // 'container'.
  const variant = isVisualRefreshTheme() ? (props.variant ?? 'container') : 'container';
  const isFullPage = variant === 'full-page';
  const hasHeader = Boolean(header || filter || pagination || preferences);
  // Asks for the prop and not for the variant above, so it holds in either theme. The header is
  // given the same pagination.
  const footerPagination = isNarrow && props.variant === 'full-page' && pagination;
  return (
    <LinkDefaultVariantContext value={primaryLinks}>
      <div
        {...pickRootAttributes(props)}
        ref={combineRefs(root, sizeRef, props.__internalRootRef)}
        className={clsx(props.className, styles.root)}
      >
        <FunnelAwareContainer
          variant={isFullPage ? 'full-page' : 'cards'}
          disableContentPaddings
          disableHeaderPaddings={isFullPage}
          __headerRef={headerRef}
          __stickyHeader={hasStickyHeader}
          __stickyOffset={props.stickyHeaderVerticalOffset}
          __darkHeader={isFullPage}
          __disableFooterDivider
          header={
            hasHeader && (
              <div
                className={clsx(
                  isVisualRefreshTheme() && styles['header-refresh'],
                  isFullPage && styles['header-variant-full-page'],
                )}
              >
                <CollectionLabelContext value={headingContext}>
                  <CollectionToolsHeader {...{ header, filter, pagination, preferences }} />
                </CollectionLabelContext>
              </div>
            )
          }
          footer={
            footerPagination && (
              <div className={styles['footer-pagination']}>{footerPagination}</div>
            )
          }
        >
          <div className={hasHeader ? styles['has-header'] : undefined}>
            <ShownItemsAnnouncer {...{ items, totalItemsCount, firstIndex, renderAriaLive }} />
            {loading ? (
              <div className={styles.loading}>
                <StatusIndicatorCore type="loading">
                  <AriaLiveAnnouncer visible>{props.loadingText}</AriaLiveAnnouncer>
                </StatusIndicatorCore>
              </div>
            ) : empty && items.length === 0 ? (
              <div className={styles.empty}>{empty}</div>
            ) : (
              <CardList
                {...{ cards: props, items, selection }}
                cardsCount={cardsCount ?? 1}
                headingId={header ? headingId : undefined}
                onCardFocus={
                  hasStickyHeader
                    ? (focus) => {
                        const card = focus.currentTarget;
                        // A card that was pressed is in view already, and moving it between press
                        // and release could lose the click. The focus of something that a card has
                        // opened through a portal bubbles up here too, and is no reason to scroll
                        // either.
                        if (isPressInside(focus) && !wasPressed(card)) {
                          scrollHelpers.scrollToItem(card);
                        }
                      }
                    : undefined
                }
              />
            )}
          </div>
        </FunnelAwareContainer>
      </div>
    </LinkDefaultVariantContext>
  );
}

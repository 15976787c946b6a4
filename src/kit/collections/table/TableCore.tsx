/*
 * Puts the whole table together: the container with its tools, the scrolling wrapper, head, body,
 * footer and, where needed, a sticky copy of the head and a scrollbar. It works out the visible
 * columns, the selection and the cell features once and hands the same values to head and body, so
 * that both agree. With a sticky header the real head is hidden and the copy is seen; the two are
 * linked through refs, and their scrolling is kept in step with that of the wrapper and the
 * scrollbar. Callers reach scrolling and editing through the handle on the ref.
 */
import clsx from 'clsx';
import { type Ref, useCallback, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { CollectionLabelContext } from '../../foundation/base/collection-label.ts';
import { supportsStickyPositioning } from '../../foundation/base/elements.ts';
import { LinkDefaultVariantContext } from '../../foundation/base/links.ts';
import { isPressInside } from '../../foundation/base/presses.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { useNarrowViewport, useSizeObserver } from '../../foundation/base/sizes.ts';
import { visualContextClassName } from '../../foundation/base/visual-context.tsx';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { FunnelAwareContainer } from '../../layout/container/FunnelAwareContainer.tsx';
import { useReportOverlapHeight } from '../../layout/container/use-report-overlap-height.ts';
import { useSelection } from '../selection/use-selection.ts';
import { CollectionToolsHeader } from './CollectionToolsHeader.tsx';
import { resolveVisibleColumns } from './columns.ts';
import { moveBetweenEditableCells } from './editing/move-between-cells.ts';
import { ShownItemsAnnouncer } from './ShownItemsAnnouncer.tsx';
import { StickyScrollbar } from './sticky-header/StickyScrollbar.tsx';
import {
  StickyTableHeader,
  type StickyTableHeaderHandle,
} from './sticky-header/StickyTableHeader.tsx';
import { useScrollSync } from './sticky-header/use-scroll-sync.ts';
import type { TableHandle, TableProps } from './Table.tsx';
import { TableBody } from './TableBody.tsx';
import { TableHead, type TableHeadProps } from './TableHead.tsx';
import styles from './table.module.css';
import { isEditableTable, useCellFeatures } from './use-cell-features.ts';
import { useScrollWidths } from './use-scroll-widths.ts';
import { ColumnResizeTracker } from './widths/ColumnResizer.tsx';
import { ColumnWidthsProvider } from './widths/column-widths.tsx';

/**
 * Kept outside the component so that the context value stays the same object; a new one at each
 * render would draw every reader of the context anew.
 */
const primaryLinks = { defaultVariant: 'primary' } as const;

/**
 * Translates the table's variants into those of the container, which has no borderless one: that
 * becomes embedded, and the table's own class makes the difference.
 */
const ContainerVariants = {
  container: 'default',
  borderless: 'embedded',
  embedded: 'embedded',
  stacked: 'stacked',
  'full-page': 'full-page',
} as const;

export function TableCore<Item>(props: TableProps<Item> & InternalProps) {
  const { header, filter, pagination, preferences, footer } = props;
  const { items, columnDefinitions, visibleColumns, columnDisplay, ariaLabels } = props;
  // The row count for assistive technology includes the head row: 50 items make 51. Without a
  // total, or with 0, it is -1, which in ARIA stands for an unknown number.
  const { totalItemsCount, firstIndex, renderAriaLive, resizableColumns } = props;

  // The list stays the same object while these three props do. An owner who builds the definitions
  // inline makes it new at every render.
  const columns = useMemo(
    () => resolveVisibleColumns(columnDefinitions, { visibleColumns, columnDisplay }),
    [columnDefinitions, visibleColumns, columnDisplay],
  );
  // This is made even when nothing can be selected, because hooks must run at every render. Its
  // functions for the props of controls throw without a selection type, so ask for the type before
  // calling them.
  const selection = useSelection(props);
  // Empty at the first render; a text heading fills it in from its layout effect, and the table is
  // then drawn again with its name.
  const [headingId, setHeadingId] = useState<string>();
  // The state setter never changes, so this object can stay the same for good and the heading does
  // not report its id again at each render.
  const headingContext = useMemo(() => ({ assignId: setHeadingId }), []);
  const { wrapperRef, tableRef, wrapperWidth, isScrollable } = useScrollWidths(resizableColumns);
  const isEditable = isEditableTable(props);
  const { features, editing } = useCellFeatures(props, columns, { wrapperRef, tableRef });

  // A browser that cannot position elements as sticky gets the plain head, as if the prop were not
  // set.
  const hasStickyHeader = !!props.stickyHeader && supportsStickyPositioning();
  // Empty without a sticky header, hence the optional calls on it: scrolling to the top or to a
  // row then does nothing.
  const stickyHeader = useRef<StickyTableHeaderHandle>(null);
  const headRowRef = useRef<HTMLTableRowElement>(null);
  const copyWrapperRef = useRef<HTMLDivElement>(null);
  const scrollbarRef = useRef<HTMLDivElement>(null);
  // The wrapper, the copy of the head and the scrollbar scroll sideways as one. Each of them calls
  // this function from its own scroll event, so an element added to the group needs both its ref
  // here and that handler.
  const syncScrolling = useScrollSync([wrapperRef, copyWrapperRef, scrollbarRef]);
  const toolsRef = useRef<HTMLDivElement>(null);
  const [toolsHeight, setToolsHeight] = useState(0);
  // Without a sticky header there is nothing to measure, so no element is returned. The callback
  // changes just when that does, which keeps the size observer from starting over at each render.
  const getTools = useCallback(
    () => (hasStickyHeader ? toolsRef.current : undefined),
    [hasStickyHeader],
  );
  // The measured height becomes the offset for narrow screens: tools 60 px high let the container
  // move up by 60 px, so that they scroll away and the headings remain.
  useSizeObserver(getTools, (size) => setToolsHeight(size.borderBoxHeight));
  // The ref may be typed for the smaller handle. The cast is sound because the table's handle
  // extends it and so has all that such a caller expects.
  useImperativeHandle(
    props.ref as Ref<TableHandle>,
    () => ({
      // The ref is read at the time of the call and not when the handle is made, so the handle
      // need not be renewed when the sticky header comes or goes.
      scrollToTop: () => stickyHeader.current?.scrollToTop(),
      cancelEdit: () => editing.cancelEdit(),
    }),
    [editing],
  );

  // From here on use this value for the look, not the prop: outside the refreshed look "embedded"
  // becomes "container", and the container then gets "default".
  const variant = getEffectiveVariant(props.variant);
  const isDark = variant === 'full-page';
  // The height is reported just for the dark header of a full page. The hook is still called for
  // the other variants, since hooks may not be skipped.
  const darkHeaderRef = useReportOverlapHeight({ disabled: !isDark });
  // Any one of the four is enough for the tools area, and also for the class that tells the
  // wrapper of a header above it.
  const hasTools = Boolean(header || filter || pagination || preferences);
  const isNarrow = useNarrowViewport();
  // On a narrow screen a full page shows the paging a second time below the rows, so it must bear
  // being drawn twice. This goes by the prop, and so also holds where the look falls back to
  // "container".
  const footerPagination = isNarrow && props.variant === 'full-page' && pagination;
  const hasFooter = Boolean(footer || footerPagination);
  // The real head and its sticky copy get the same props, so their columns and controls match. The
  // worked out values come after the spread, as the effective variant has to replace the one from
  // the props.
  const head: TableHeadProps<Item> = {
    ...props,
    ...{ columns, selection, features, variant },
    containerWidth: resizableColumns ? wrapperWidth : undefined,
  };
  // A label from the owner wins over the heading, so the two attributes do not compete. Both the
  // table and, when it scrolls, the region around it take this name.
  const name = {
    'aria-label': ariaLabels?.tableLabel,
    'aria-labelledby': header && !ariaLabels?.tableLabel ? headingId : undefined,
  };
  return (
    <LinkDefaultVariantContext value={primaryLinks}>
      <ColumnWidthsProvider table={props} columns={columns}>
        <FunnelAwareContainer
          {...pickRootAttributes(props)}
          data-selection-root="true"
          className={clsx(props.className, styles.root)}
          variant={ContainerVariants[variant]}
          disableHeaderPaddings
          disableContentPaddings
          __internalRootRef={props.__internalRootRef}
          __stickyHeader={hasStickyHeader}
          __stickyOffset={props.stickyHeaderVerticalOffset}
          // On a phone only the headings stay.
          __disableStickyMobile={false}
          __mobileStickyOffset={toolsHeight}
          header={
            (hasTools || hasStickyHeader) && (
              <>
                {hasTools && (
                  <div
                    ref={darkHeaderRef}
                    className={clsx(
                      isDark && [styles['dark-header'], visualContextClassName('content-header')],
                    )}
                  >
                    <div
                      ref={toolsRef}
                      className={clsx(styles['header-controls'], styles[`variant-${variant}`])}
                    >
                      <CollectionLabelContext value={headingContext}>
                        <CollectionToolsHeader {...{ header, filter, pagination, preferences }} />
                      </CollectionLabelContext>
                    </div>
                  </div>
                )}
                {hasStickyHeader && (
                  <StickyTableHeader
                    ref={stickyHeader}
                    {...{ head, hasTools, wrapperRef, tableRef, headRowRef, copyWrapperRef }}
                    onScroll={syncScrolling}
                  />
                )}
              </>
            )
          }
          footer={
            hasFooter && (
              <>
                {footer && <span>{footer}</span>}
                {footerPagination && (
                  <div className={styles['footer-pagination']}>{footerPagination}</div>
                )}
              </>
            )
          }
        >
          <div
            ref={wrapperRef}
            className={clsx(
              styles.wrapper,
              (hasTools || hasStickyHeader) && styles['has-header'],
              hasFooter && styles['has-footer'],
              isScrollable && styles['has-sticky-scrollbar'],
              styles[`variant-${variant}`],
            )}
            {...(isScrollable && {
              role: 'region',
              tabIndex: 0,
              ...name,
              onScroll: syncScrolling,
            })}
          >
            <ShownItemsAnnouncer {...{ items, totalItemsCount, firstIndex, renderAriaLive }} />
            <table
              ref={tableRef}
              role={isEditable ? 'grid' : undefined}
              {...name}
              aria-rowcount={totalItemsCount ? totalItemsCount + 1 : -1}
              className={clsx(
                styles.table,
                resizableColumns && styles['table-layout-fixed'],
                props.contentDensity === 'compact' && visualContextClassName('compact-table'),
              )}
              onKeyDown={isEditable ? moveBetweenEditableCells : undefined}
            >
              <TableHead
                {...head}
                rowRef={headRowRef}
                {...(hasStickyHeader && {
                  isHidden: true,
                  // The focus stays in the hidden real head, where the user would not see it. The
                  // id tells the copy which of its controls has to show the outline.
                  onFocusedComponentChange: (id) => stickyHeader.current?.setFocus(id),
                })}
              />
              <TableBody
                {...props}
                {...{ columns, selection, features, hasFooter }}
                onRowFocus={
                  hasStickyHeader
                    ? (focus) =>
                        isPressInside(focus) &&
                        stickyHeader.current?.scrollToRow(focus.currentTarget)
                    : undefined
                }
              />
            </table>
            {resizableColumns && <ColumnResizeTracker />}
          </div>
          {isScrollable && (
            <StickyScrollbar
              {...{ wrapperRef, tableRef, scrollbarRef }}
              hasStickyColumns={!!features?.stickyColumns}
              onScroll={syncScrolling}
            />
          )}
        </FunnelAwareContainer>
      </ColumnWidthsProvider>
    </LinkDefaultVariantContext>
  );
}

/** Two of the variants are known to the refreshed look alone. */
function getEffectiveVariant(variant: TableProps<unknown>['variant'] = 'container') {
  // With another look "full-page" also ends up as "container", and so loses its dark header. A
  // missing variant is "container" from the start.
  const isKnown = isVisualRefreshTheme() || !['embedded', 'full-page'].includes(variant);
  return isKnown ? variant : 'container';
}

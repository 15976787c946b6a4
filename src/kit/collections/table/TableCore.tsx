import clsx from 'clsx';
import { useImperativeHandle, useMemo, useState } from 'react';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import { CollectionLabelContext } from '../../foundation/base/collection-label.ts';
import { LinkDefaultVariantContext } from '../../foundation/base/links.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { useNarrowViewport } from '../../foundation/base/sizes.ts';
import { visualContextClassName } from '../../foundation/base/visual-context.tsx';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { FunnelAwareContainer } from '../../layout/container/FunnelAwareContainer.tsx';
import { useSelection } from '../selection/use-selection.ts';
import { CollectionToolsHeader } from './CollectionToolsHeader.tsx';
import { resolveVisibleColumns } from './columns.ts';
import type { TableProps } from './Table.tsx';
import { TableBody } from './TableBody.tsx';
import { TableHead } from './TableHead.tsx';
import styles from './table.module.css';
import { useScrollWidths } from './use-scroll-widths.ts';

const primaryLinks = { defaultVariant: 'primary' } as const;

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
  const { totalItemsCount, firstIndex, renderAriaLive } = props;

  const columns = useMemo(
    () => resolveVisibleColumns(columnDefinitions, { visibleColumns, columnDisplay }),
    [columnDefinitions, visibleColumns, columnDisplay],
  );
  const selection = useSelection(props);
  const [headingId, setHeadingId] = useState<string>();
  const headingContext = useMemo(() => ({ assignId: setHeadingId }), []);
  const { wrapperRef, tableRef, wrapperWidth, isScrollable } = useScrollWidths();
  // Nothing stays on screen that could cover the first rows.
  useImperativeHandle(props.ref, () => ({ scrollToTop() {} }), []);

  const variant = getEffectiveVariant(props.variant);
  const hasHeader = Boolean(header || filter || pagination || preferences);
  const isNarrow = useNarrowViewport();
  const footerPagination = isNarrow && props.variant === 'full-page' && pagination;
  const hasFooter = Boolean(footer || footerPagination);
  return (
    <LinkDefaultVariantContext value={primaryLinks}>
      <FunnelAwareContainer
        {...pickRootAttributes(props)}
        data-selection-root="true"
        className={clsx(props.className, styles.root)}
        variant={ContainerVariants[variant]}
        disableHeaderPaddings
        disableContentPaddings
        __internalRootRef={props.__internalRootRef}
        __darkHeader={variant === 'full-page'}
        header={
          hasHeader && (
            <div className={styles['header-controls']}>
              <CollectionLabelContext value={headingContext}>
                <CollectionToolsHeader {...{ header, filter, pagination, preferences }} />
              </CollectionLabelContext>
            </div>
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
            hasHeader && styles['has-header'],
            hasFooter && styles['has-footer'],
          )}
          {...(isScrollable && {
            role: 'region',
            tabIndex: 0,
            'aria-label': ariaLabels?.tableLabel,
          })}
        >
          {renderAriaLive && firstIndex !== undefined && (
            <AriaLiveAnnouncer>
              {renderAriaLive({
                totalItemsCount,
                firstIndex,
                lastIndex: firstIndex + items.length - 1,
              })}
            </AriaLiveAnnouncer>
          )}
          <table
            ref={tableRef}
            aria-label={ariaLabels?.tableLabel}
            aria-labelledby={header && !ariaLabels?.tableLabel ? headingId : undefined}
            aria-rowcount={totalItemsCount ? totalItemsCount + 1 : -1}
            className={clsx(
              styles.table,
              props.contentDensity === 'compact' && visualContextClassName('compact-table'),
            )}
          >
            <TableHead {...props} columns={columns} selection={selection} />
            <TableBody
              {...props}
              columns={columns}
              selection={selection}
              visibleWidth={wrapperWidth}
            />
          </table>
        </div>
      </FunnelAwareContainer>
    </LinkDefaultVariantContext>
  );
}

/** Two of the variants are known to the refreshed look alone. */
function getEffectiveVariant(variant: TableProps<unknown>['variant'] = 'container') {
  const isKnown = isVisualRefreshTheme() || !['embedded', 'full-page'].includes(variant);
  return isKnown ? variant : 'container';
}

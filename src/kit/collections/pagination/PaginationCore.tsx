/*
 * Draws a row of page numbers between two arrows and reports presses on them. It keeps no page of
 * its own: a press only emits events, and the row changes once the owner passes a new
 * `currentPageIndex`. `listPageSlots` decides which numbers and dots to show, and numbers and
 * arrows alike are drawn by `PaginationPageButton`, which hands its target page back to the
 * callback it was given. After a change of page, a layout effect takes the focus off an arrow that
 * has just become disabled.
 */
import clsx from 'clsx';
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { emitEvent } from '../../foundation/base/events.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import type { PaginationProps } from './Pagination.tsx';
import { dots, listPageSlots } from './page-window.ts';
import styles from './pagination.module.css';

export function PaginationCore({
  __internalRootRef,
  currentPageIndex,
  pagesCount = 0,
  openEnd = false,
  disabled = false,
  ariaLabels,
  onChange,
  onPreviousPageClick,
  onNextPageClick,
  ...props
}: PaginationProps & InternalProps) {
  const strings = useComponentStrings('pagination');
  // The third argument gives the built-in text the same shape as the owner's `pageLabel`, a
  // function of the page number. The result may still be undefined, so the buttons below fall back
  // to the bare number.
  const pageLabel = strings(
    'ariaLabels.pageLabel',
    ariaLabels?.pageLabel,
    (format) => (pageNumber) => format({ pageNumber }),
  );
  // A count of 0 needs its own test: the current page is then 1, which doesn't equal 0, and the
  // next arrow would stay enabled with nowhere to go.
  const isAtEnd = !openEnd && (pagesCount === 0 || currentPageIndex === pagesCount);
  const list = useRef<HTMLUListElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: they say which arrows lead anywhere
  useLayoutEffect(() => {
    // An arrow that no longer does can't keep the focus.
    if (!list.current?.querySelector(':disabled:focus')) return;
    // `[aria-current]` finds the button of the current page. For example, Enter on the next arrow
    // at page 2 of 3 leads to page 3, where that arrow is disabled and the button for 3 takes the
    // focus, so keyboard users keep their place.
    list.current.querySelector<HTMLElement>('[aria-current]')?.focus();
  }, [currentPageIndex, isAtEnd]);

  const goTo = (page: number) => emitEvent(onChange, { currentPageIndex: page });
  const goToPrevious = (page: number) => {
    goTo(page);
    // Always available, because the previous arrow is disabled on page 1 and so asks for page 1 at
    // the lowest.
    emitEvent(onPreviousPageClick, { requestedPageAvailable: true, requestedPageIndex: page });
  };
  const goToNext = (page: number) => {
    goTo(page);
    // With an open end the next arrow still works on the last counted page. From page 3 of 3 it
    // asks for page 4, and 4 <= 3 is false, which tells the owner that this page isn't among the
    // counted ones yet.
    const requestedPageAvailable = page <= pagesCount;
    emitEvent(onNextPageClick, { requestedPageAvailable, requestedPageIndex: page });
  };
  const arrowVariant = disabled ? 'disabled' : 'normal';
  return (
    <ul
      {...pickRootAttributes(props)}
      ref={combineRefs(list, __internalRootRef)}
      aria-label={ariaLabels?.paginationLabel}
      className={clsx(props.className, styles.root, disabled && styles['root-disabled'])}
    >
      <PaginationPageButton
        className={styles.arrow}
        pageIndex={currentPageIndex - 1}
        ariaLabel={strings('ariaLabels.previousPageLabel', ariaLabels?.previousPageLabel) ?? ''}
        disabled={disabled || currentPageIndex === 1}
        onClick={goToPrevious}
      >
        <IconCore name="angle-left" variant={arrowVariant} />
      </PaginationPageButton>
      {listPageSlots(currentPageIndex, pagesCount, openEnd).map((slot, index) =>
        slot === dots ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: dots are nothing but their place
          <li key={`dots ${index}`} className={styles.dots}>
            {dots}
          </li>
        ) : (
          <PaginationPageButton
            key={slot}
            className={styles['page-number']}
            pageIndex={slot}
            isCurrent={slot === currentPageIndex}
            ariaLabel={pageLabel?.(slot) ?? String(slot)}
            disabled={disabled}
            onClick={goTo}
          >
            {slot}
          </PaginationPageButton>
        ),
      )}
      <PaginationPageButton
        className={styles.arrow}
        pageIndex={currentPageIndex + 1}
        ariaLabel={strings('ariaLabels.nextPageLabel', ariaLabels?.nextPageLabel) ?? ''}
        disabled={disabled || isAtEnd}
        onClick={goToNext}
      >
        <IconCore name="angle-right" variant={arrowVariant} />
      </PaginationPageButton>
    </ul>
  );
}

interface PaginationPageButtonProps {
  className: string | undefined;
  pageIndex: number;
  isCurrent?: boolean;
  ariaLabel: string;
  disabled: boolean;
  /**
   * Gets the button's own `pageIndex`, so `goTo`, `goToPrevious` and `goToNext` can be passed as
   * they are.
   */
  onClick: (pageIndex: number) => void;
  children: ReactNode;
}

function PaginationPageButton({
  className,
  pageIndex,
  isCurrent = false,
  ariaLabel,
  disabled,
  onClick,
  children,
}: PaginationPageButtonProps) {
  // `isCurrent || undefined` leaves the attribute out for other pages. React would write a plain
  // false as `aria-current="false"`, which the `[aria-current]` query of the focus effect would
  // match as well.
  return (
    <li className={styles['page-item']}>
      <button
        type="button"
        aria-label={ariaLabel}
        aria-current={isCurrent || undefined}
        disabled={disabled}
        className={clsx(
          className,
          styles.button,
          disabled && styles['button-disabled'],
          isCurrent && styles['button-current'],
        )}
        onClick={(click) => {
          click.preventDefault();
          onClick(pageIndex);
        }}
      >
        {children}
      </button>
    </li>
  );
}

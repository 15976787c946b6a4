import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { PaginationCore } from './PaginationCore.tsx';

interface PageRequest {
  /** False when the page lies beyond those that are known. */
  requestedPageAvailable: boolean;
  requestedPageIndex: number;
}

export interface PaginationProps extends BaseComponentProps {
  /** From 1. It changes only when the owner answers `onChange`. */
  currentPageIndex: number;
  pagesCount?: number;
  /** There may be more pages than those counted. */
  openEnd?: boolean;
  disabled?: boolean;
  ariaLabels?: {
    paginationLabel?: string;
    previousPageLabel?: string;
    nextPageLabel?: string;
    pageLabel?: (pageNumber: number) => string;
  };
  onChange?: ComponentEventHandler<{ currentPageIndex: number }>;
  /** Both follow `onChange`. */
  onPreviousPageClick?: ComponentEventHandler<PageRequest>;
  onNextPageClick?: ComponentEventHandler<PageRequest>;
}

/** Goes from page to page of a long list. */
export function Pagination(props: PaginationProps) {
  const base = usePublicComponent('Pagination');
  return <PaginationCore {...props} {...base} />;
}

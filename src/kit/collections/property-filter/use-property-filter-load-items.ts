import { useRef } from 'react';
import {
  type ComponentEvent,
  type ComponentEventHandler,
  emitEvent,
} from '../../foundation/base/events.ts';
import type { LoadItemsDetail } from '../../inputs/options/use-load-items.ts';
import type { FilteringOperator, FilteringProperty } from '../collection-state/property-filter.ts';

/** With a property and an operator its values are wanted; otherwise whatever holds the text. */
export interface PropertyLoadItemsDetail extends LoadItemsDetail {
  filteringProperty?: FilteringProperty;
  filteringOperator?: FilteringOperator;
}

interface WantedValues {
  filteringProperty?: FilteringProperty;
  /** Takes the place of the field's own text. */
  filteringText?: string;
  filteringOperator?: FilteringOperator;
}

/** Handlers for a field with suggestions. They tell the owner which property the request is about. */
export function usePropertyFilterLoadItems(
  onLoadItems: ComponentEventHandler<PropertyLoadItemsDetail> | undefined,
  focusText = '',
  { filteringProperty, filteringText, filteringOperator }: WantedValues = {},
) {
  const hasLeft = useRef(false);
  const ask = (detail: LoadItemsDetail) => {
    const text = filteringText ?? detail.filteringText;
    emitEvent(onLoadItems, {
      ...detail,
      ...{ filteringText: text, filteringProperty, filteringOperator },
    });
    hasLeft.current = false;
  };
  return {
    onBlur: () => {
      hasLeft.current = true;
    },
    // The field itself asks only once for the same text, and the owner may have dropped the answer.
    onFocus: () => {
      if (hasLeft.current) ask({ filteringText: focusText, firstPage: true, samePage: false });
    },
    onLoadItems: ({ detail }: ComponentEvent<LoadItemsDetail>) => ask(detail),
  };
}

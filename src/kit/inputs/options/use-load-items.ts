import { useRef } from 'react';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';
import type { StatusType } from './use-dropdown-status.tsx';

export interface LoadItemsDetail {
  /** What the options wanted are to match. */
  filteringText: string;
  /** These options take the place of those shown; otherwise they follow them. */
  firstPage: boolean;
  /** The last request failed and is made again. */
  samePage: boolean;
}

interface LoadItemsInput {
  options: readonly unknown[];
  statusType: StatusType;
  onLoadItems: ComponentEventHandler<LoadItemsDetail> | undefined;
}

/** Asks the owner of a list for options, for each text once. */
export function useLoadItems({ options, statusType, onLoadItems }: LoadItemsInput) {
  const lastText = useRef<string>(undefined);
  const ask = (page: Omit<LoadItemsDetail, 'filteringText'>) =>
    emitEvent(onLoadItems, { filteringText: lastText.current ?? '', ...page });
  return {
    fireLoadItems: (filteringText: string) => {
      if (lastText.current === filteringText) return;
      lastText.current = filteringText;
      ask({ firstPage: true, samePage: false });
    },
    handleLoadMore: () => {
      if (statusType === 'pending') ask({ firstPage: options.length === 0, samePage: false });
    },
    handleRecoveryClick: () => ask({ firstPage: false, samePage: true }),
  };
}

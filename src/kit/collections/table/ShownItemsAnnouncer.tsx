import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';

/** What a table or a list of cards knows of the whole collection, of which it shows a part. */
export interface ShownItems {
  /** Of all pages together. */
  totalItemsCount?: number;
  /** The place of the first item shown among all, from 1. */
  firstIndex?: number;
  /** Makes the text that is read out when other items are shown. */
  renderAriaLive?: (shown: {
    totalItemsCount?: number;
    firstIndex: number;
    lastIndex: number;
  }) => string;
}

/** Reads out which items are shown. */
export function ShownItemsAnnouncer({
  items,
  totalItemsCount,
  firstIndex,
  renderAriaLive,
}: ShownItems & { items: readonly unknown[] }) {
  if (!renderAriaLive || firstIndex === undefined) return null;
  const lastIndex = firstIndex + items.length - 1;
  return (
    <AriaLiveAnnouncer>
      {renderAriaLive({ totalItemsCount, firstIndex, lastIndex })}
    </AriaLiveAnnouncer>
  );
}

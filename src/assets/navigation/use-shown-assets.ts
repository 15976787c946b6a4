import { useDeferredValue, useMemo } from 'react';
import type { AssetItem } from '../../core/domain/assets.ts';
import type { useAssetList } from '../list/use-asset-list.ts';

/** Those that the search finds, and how many of how many they are. */
export function useShownAssets({
  assets,
  search,
  isPaged,
  coverage,
}: ReturnType<typeof useAssetList>): { shown: AssetItem[]; counter?: string } {
  const { searchText, isServiceSearch, found } = search;
  // The letter shows at once, however many rows change.
  const text = useDeferredValue(isServiceSearch ? '' : toSearchable(searchText));
  const matching = useMemo(
    () =>
      text ? assets.filter(({ DisplayName }) => toSearchable(DisplayName).includes(text)) : assets,
    [assets, text],
  );
  const shown = found ?? matching;
  if (!coverage || assets.length === 0) return { shown };

  // A list that comes in pages has no total that would mean anything.
  const total = searchText && !isPaged ? `/${assets.length}` : '';
  const more = coverage === 'part' && !found ? '+' : '';
  return { shown, counter: `${shown.length}${total}${more}` };
}

/** However the letters with accents are typed. */
const toSearchable = (text: string) => text.normalize().toLowerCase();

import { useEffect, useState } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { AssetItem } from '../../core/domain/assets.ts';
import { useHistory, useLocation } from '../../core/router/router.tsx';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import type { FocusedRecord } from './AssetTreeItem.tsx';
import { cancelAssetOpening, openAssetDetailsDebounced } from './open-asset-details.ts';

/** The arrow keys move the mark at once; the page follows where they stop. */
export function useKeyboardSelection(shown: AssetItem[]) {
  const history = useHistory();
  const location = useLocation();
  const current = useAppContext().currentVirtualAsset;
  const [reached, setReached] = useState<FocusedRecord>();

  // Whoever goes somewhere else, be it by opening a dialog, wants to stay there.
  // biome-ignore lint/correctness/useExhaustiveDependencies: every step is one
  useEffect(
    () => () => {
      cancelAssetOpening();
      setReached(undefined);
    },
    [location],
  );

  function select(from: AssetItem, step: 1 | -1) {
    const asset = shown[shown.findIndex(({ Id }) => Id === from.Id) + step];
    if (!asset) return;
    setReached({ asset });
    openAssetDetailsDebounced(history, asset);
  }
  return {
    focused: reached ?? current,
    selectPrevious: useLatestCallback((from: AssetItem) => select(from, -1)),
    selectNext: useLatestCallback((from: AssetItem) => select(from, 1)),
  };
}

/*
 * Holds whether the row of an asset is open, and requests its positions when it first opens under
 * the reworked lists. The row opens without waiting for the answer. A failure closes it again and
 * lets the next opening ask anew.
 */
import { useState } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { AssetItem } from '../../core/domain/assets.ts';
import { parseAssetId } from '../../core/domain/ids.ts';
import { requestListPositions } from '../../core/service/assets.ts';
import { getApiErrorMessage } from '../../core/service/errors.ts';

/** The row of an asset that opens to show the positions. The first time it loads them. */
export function useExpandableAsset({ Id }: Pick<AssetItem, 'Id'>) {
  const isReworked = useAppContext().isFeatureFlagEnabled('listAssetsRework');
  const [isExpanded, setIsExpanded] = useState(false);
  const [wasRequested, setWasRequested] = useState(false);

  async function loadPositions() {
    const paths = parseAssetId(Id);
    if (!isReworked || wasRequested || !paths) return;
    // Set before the request starts, so that closing and reopening the row in the meantime doesn't
    // send a second one.
    setWasRequested(true);
    try {
      await requestListPositions(paths).doRequest();
    } catch (error) {
      console.debug('Failed to load positions', getApiErrorMessage(error));
      setIsExpanded(false);
      setWasRequested(false);
    }
  }

  return {
    isExpanded,
    setIsExpanded,
    expand: () => {
      setIsExpanded(true);
      void loadPositions();
    },
    collapse: () => setIsExpanded(false),
  };
}

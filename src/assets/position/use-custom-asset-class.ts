import { useEffect, useState } from 'react';
import { type AssetClass, toAssetClass } from '../../core/domain/asset-classes.ts';
import type { PositionItem } from '../../core/domain/assets.ts';
import { findStandardIsoClass } from '../../core/domain/iso-classes.ts';
import { usePageVisibility } from '../../core/hooks.ts';
import { requestGetAssetClass } from '../../core/service/asset-classes.ts';
import { getApiErrorMessage, isCancelled } from '../../core/service/errors.ts';
import { useNeededRequest } from '../../core/service/use-needed-request.ts';

/** The class of a position when it is one of the project's own. It is asked for whenever the page comes into view. */
export function useCustomAssetClass({
  AssetClassId,
}: Pick<PositionItem, 'AssetClassId'>): AssetClass | undefined {
  const isVisible = usePageVisibility() === 'visible';
  const customId = findStandardIsoClass(AssetClassId) ? undefined : AssetClassId;
  const loadClass = useNeededRequest(requestGetAssetClass);
  const [loaded, setLoaded] = useState<AssetClass>();
  useEffect(() => {
    if (!customId || !isVisible) return;
    loadClass({ AssetClassId: customId })
      .then((answer) => setLoaded(toAssetClass(answer.AssetClass)))
      .catch((error) => {
        if (!isCancelled(error)) console.debug('Failed to load', getApiErrorMessage(error));
      });
  }, [customId, isVisible, loadClass]);
  // Until the answer comes there is none, not that of another position.
  return customId && loaded?.AssetClassId === customId ? loaded : undefined;
}

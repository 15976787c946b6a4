import type { AssetItem } from '../../core/domain/assets.ts';
import type { HashHistory } from '../../core/router/hash-history.ts';
import { PagePaths } from '../../core/router/page-paths.ts';

/** In ms: who runs down the list wants to see the page where he stops. */
const OpeningDelay = 500;

let timer: ReturnType<typeof setTimeout> | undefined;

/** Opens the last asset of a quick row of them. */
export function openAssetDetailsDebounced(
  history: HashHistory,
  asset: Pick<AssetItem, 'Id'>,
): void {
  cancelAssetOpening();
  timer = setTimeout(() => history.push(PagePaths.assetDetails(asset)), OpeningDelay);
}

/** The user has gone somewhere else meanwhile. */
export function cancelAssetOpening(): void {
  clearTimeout(timer);
}

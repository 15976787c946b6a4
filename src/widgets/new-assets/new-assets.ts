import { showSuccessAlert } from '../../core/alerts.ts';
import type { Asset } from '../../core/domain/assets.ts';
import { randomShortId } from '../../core/platform/platform.ts';

/** Where a new asset or position stands: below its parent, or at the top of its site. */
export function makeChildPath(parentPath: string): string {
  return `${parentPath === '/' ? '' : parentPath}/${randomShortId()}`;
}

/** Tells of a new asset, unless the screen that adds it has more to say. */
export function showAssetAddedAlert({ Asset: { DisplayName } }: { Asset: Asset }): void {
  void showSuccessAlert('asset.addSuccess', { name: DisplayName });
}

/*
 * Requests the asset behind a position once more, without using the answer here. An id that
 * parseAssetId cannot take apart ends it without a request.
 */
import type { PositionItem } from '../../core/domain/assets.ts';
import { parseAssetId } from '../../core/domain/ids.ts';
import { requestGetAsset } from '../../core/service/assets.ts';
import { getApiErrorMessage } from '../../core/service/errors.ts';

/** The position's state changes with its sensor. Never fails. */
export async function reloadPosition({ Id }: Pick<PositionItem, 'Id'>): Promise<void> {
  const paths = parseAssetId(Id);
  if (!paths) return;
  try {
    await requestGetAsset(paths).doRequest();
  } catch (error) {
    console.debug('Failed to read the position', getApiErrorMessage(error));
  }
}

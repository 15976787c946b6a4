import { useEffect, useState } from 'react';

let openedId: string | undefined;

/** The user goes from the list to this asset, or to one of its positions. */
export function rememberOpenedAsset({ Id }: { Id: string }): void {
  openedId = Id;
}

/** The asset that the user comes back from, and near which he wants to go on. */
export function useOpenedAssetId(): string | undefined {
  const [id] = useState(openedId);
  useEffect(() => {
    openedId = undefined;
  }, []);
  return id;
}

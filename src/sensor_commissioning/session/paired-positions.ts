// A pairing may outlive the screen that began it: the app was in the background, or the user closed the
// screen and opened another. Whichever one waits for a sensor of that position then has nothing to do.
import { useEffect } from 'react';
import type { PositionItem } from '../../core/domain/assets.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { TagListenerRegistry } from '../tag/listeners.ts';

type Position = Pick<PositionItem, 'Id'>;

const listeners = new TagListenerRegistry<[Position]>();

export const announcePairing = (position: Position) => listeners.call(position);

/** Calls back when the position has got its sensor. Returns what ends that. */
export function listenToPairing({ Id }: Position, onPaired: () => void): () => void {
  const listener = listeners.add((paired) => {
    if (paired.Id === Id) onPaired();
  });
  return () => listeners.remove(listener);
}

export function usePairing(position: Position | undefined, onPaired: () => void): void {
  const handlePairing = useLatestCallback(onPaired);
  const Id = position?.Id;
  useEffect(() => (Id ? listenToPairing({ Id }, handlePairing) : undefined), [Id, handlePairing]);
}

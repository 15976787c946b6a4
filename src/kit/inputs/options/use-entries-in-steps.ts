import { useDeferredValue } from 'react';

/** No entry of a list is lower, in px. */
const leastEntryHeight = 31;

/**
 * The entries of a list that has just opened: first as many as the window could show, and those down
 * to the chosen one; right after they are on the screen, all.
 */
export function useEntriesInSteps<Entry>(
  entries: readonly Entry[],
  { isOpen, chosenIndex }: { isOpen: boolean; chosenIndex: number },
): { drawnEntries: readonly Entry[]; isComplete: boolean } {
  const isComplete = useDeferredValue(isOpen, false);
  if (isComplete || !isOpen) return { drawnEntries: entries, isComplete };
  const windowful = Math.ceil(innerHeight / leastEntryHeight);
  return { drawnEntries: entries.slice(0, chosenIndex + 1 + windowful), isComplete };
}

import { createContext, use, useId, useLayoutEffect, useSyncExternalStore } from 'react';

// Not every dialog has an address, and an update can wait until the last of them is closed.

const openDialogs = new Set<string>();
const listeners = new Set<() => void>();

/** True around the update prompts, which don't wait for themselves. */
export const UpdatePromptContext = createContext(false);

/** Holds the update prompts back while the calling dialog is open. */
export function useOpenDialog(isOpen: boolean): void {
  const id = useId();
  const isPrompt = use(UpdatePromptContext);
  useLayoutEffect(() => {
    if (!isOpen || isPrompt) return;
    openDialogs.add(id);
    tell();
    return () => {
      openDialogs.delete(id);
      tell();
    };
  }, [id, isOpen, isPrompt]);
}

export function useIsDialogOpen(): boolean {
  return useSyncExternalStore(subscribe, () => openDialogs.size > 0);
}

function tell(): void {
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

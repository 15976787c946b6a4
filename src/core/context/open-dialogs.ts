import { createContext, use, useId, useLayoutEffect, useSyncExternalStore } from 'react';

// Not every dialog has an address. What would disturb one waits until the last of them is closed.

const openDialogs = new Set<string>();
const listeners = new Set<() => void>();

/** True around the update prompts, which don't wait for themselves. */
export const UpdatePromptContext = createContext(false);

/** Holds update prompts and changes of the layout back while the calling dialog is open. */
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

export const isDialogOpen = () => openDialogs.size > 0;

export const useIsDialogOpen = () => useSyncExternalStore(onDialogsChanged, isDialogOpen);

function tell(): void {
  for (const listener of listeners) listener();
}

export function onDialogsChanged(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

import { type ComponentType, createContext, Suspense, use, useCallback } from 'react';
import { useIsMounted } from '../../core/hooks.ts';
import type { HashDialogFrameProps, HashDialogId, HashDialogProps } from './dialog-props.ts';

/** The dialogs by their ids. They may load their code when they are first shown. */
export type HashDialogs = {
  [Id in HashDialogId]?: ComponentType<HashDialogProps[Id] & HashDialogFrameProps>;
};

/** Hands the dialogs down to the screens, which open them without importing them. */
export const HashDialogsContext = createContext<HashDialogs>({});

/** Shows the dialog of that id, wherever it is built. */
export function RegisteredDialog<Id extends HashDialogId>({
  dialogId,
  props,
  onDismiss,
  ...frame
}: { dialogId: Id; props: HashDialogProps[Id] } & HashDialogFrameProps) {
  const isMounted = useIsMounted();
  // What it has begun may end when it is closed, and another one open.
  const dismiss = useCallback(() => {
    if (isMounted.current) onDismiss();
  }, [isMounted, onDismiss]);
  const Dialog = use(HashDialogsContext)[dialogId] as
    | ComponentType<HashDialogFrameProps>
    | undefined;
  if (!Dialog) return null;
  return (
    <Suspense>
      <Dialog {...props} {...frame} onDismiss={dismiss} />
    </Suspense>
  );
}

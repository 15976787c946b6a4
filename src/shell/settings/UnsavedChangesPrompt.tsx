import { useEffect, useRef } from 'react';
import { type RouteLocation, toPath } from '../../core/router/hash-history.ts';
import { useHistory } from '../../core/router/router.tsx';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { BackButtonLayer } from '../../widgets/dialogs/BackButtonLayer.tsx';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';

export interface UnsavedChangesPromptProps {
  /** There is something to lose. */
  when: boolean;
  showPrompt: boolean;
  setShowPrompt: (isShown: boolean) => void;
  title: string;
  description: string;
  confirmText: string;
  cancelText: string;
  /** For the browser's own question; most browsers word it themselves. */
  reloadText?: string;
  'data-cy'?: string;
  /** Holds no navigation: the caller decides when to ask. */
  allowNavigation?: boolean;
  /** Each returns whether the navigation that was held may go on. */
  onConfirm?: () => boolean;
  onCancel?: () => boolean;
}

/** Asks before the user leaves changes behind. */
export function UnsavedChangesPrompt({
  when,
  showPrompt,
  setShowPrompt,
  title,
  description,
  confirmText,
  cancelText,
  reloadText = '',
  'data-cy': dataCy,
  allowNavigation = false,
  onConfirm,
  onCancel,
}: UnsavedChangesPromptProps) {
  useReloadQuestion(when, reloadText);
  const goOn = useNavigationBlock(when && !allowNavigation, () => setShowPrompt(true));

  const close = () => setShowPrompt(false);
  const answer = (mayGoOn?: () => boolean) => {
    if (mayGoOn?.()) goOn();
    close();
  };
  if (!showPrompt) return null;
  return (
    <ConfirmModal
      data-cy={dataCy}
      header={title}
      confirmText={confirmText}
      cancelText={cancelText}
      onConfirm={() => onConfirm && answer(onConfirm)}
      onCancel={() => answer(onCancel)}
      onDismiss={close}
    >
      <BackButtonLayer close={close} />
      {description}
    </ConfirmModal>
  );
}

function useReloadQuestion(isActive: boolean, text: string): void {
  useEffect(() => {
    if (!isActive) return;
    const ask = (event: BeforeUnloadEvent) => {
      event.preventDefault();
      event.returnValue = text;
    };
    window.addEventListener('beforeunload', ask);
    return () => window.removeEventListener('beforeunload', ask);
  }, [isActive, text]);
}

/** Keeps the user on the page. Returns what takes him where he wanted to go. */
function useNavigationBlock(isActive: boolean, onHeld: () => void): () => void {
  const history = useHistory();
  const held = useRef<RouteLocation>(undefined);
  const lift = useRef<() => void>(undefined);

  const mayLeave = useLatestCallback((target: RouteLocation) => {
    // Dialogs of the page have addresses, too; and nobody is kept from signing out.
    if (['/signout', history.location.pathname].includes(target.pathname)) return true;
    held.current = target;
    onHeld();
    return false;
  });
  useEffect(() => {
    if (!isActive) return;
    lift.current = history.block(mayLeave);
    return () => lift.current?.();
  }, [isActive, history, mayLeave]);

  return () => {
    lift.current?.();
    if (held.current) history.replace(toPath(held.current));
  };
}

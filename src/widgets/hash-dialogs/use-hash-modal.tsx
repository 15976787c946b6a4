import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { useHistory, useLocation } from '../../core/router/router.tsx';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import type { ModalActionDefinition } from './definitions.ts';
import { buildDialogHash } from './dialog-hashes.ts';
import type { HashDialogId, HashDialogProps } from './dialog-props.ts';
import { RegisteredDialog } from './registered-dialogs.tsx';

export interface HashModalOptions<Id extends HashDialogId> {
  modalDefinition: ModalActionDefinition<Id>;
  props: HashDialogProps[Id];
  /** Shows the dialog whatever the address says, until it is dismissed. Then it does not come back. */
  overrideShow?: boolean;
  /** Nobody knows what it is about, as after a reload. Then the address forgets it. */
  isStray?: boolean;
  onVisibilityChange?: (isVisible: boolean) => void;
}

interface HashModal {
  showModal: () => void;
  hideModal: () => void;
  /** The dialog while it is open. Put it anywhere into the page. */
  modal: ReactNode;
}

/** A dialog of the page that is open while the address names it. */
export function useHashModal<Id extends HashDialogId>({
  modalDefinition: { id },
  props,
  overrideShow = false,
  isStray = false,
  onVisibilityChange,
}: HashModalOptions<Id>): HashModal {
  const history = useHistory();
  const { hash } = useLocation();
  const [wasDismissed, setWasDismissed] = useState(false);

  const [, name, params] = /^#([^,]*)(?:,(.*))?$/s.exec(hash) ?? [];
  const isNamed = name === id;
  const isVisible = !wasDismissed && !isStray && (overrideShow || isNamed);
  useEffect(() => {
    if (isNamed && isStray) history.dropHash();
  }, [isNamed, isStray, history]);

  const showModal = useCallback(() => history.showHash(buildDialogHash(id)), [history, id]);
  const hideModal = useCallback(() => {
    if (overrideShow) setWasDismissed(true);
    history.showHash('');
  }, [history, overrideShow]);

  useVisibilityReport(isVisible, onVisibilityChange);

  return {
    showModal,
    hideModal,
    modal: isVisible && (
      <RegisteredDialog dialogId={id} props={props} params={params} onDismiss={hideModal} />
    ),
  };
}

/** Tells of changes only, not of how the page begins. */
function useVisibilityReport(isVisible: boolean, onChange?: (isVisible: boolean) => void): void {
  const report = useLatestCallback((visible: boolean) => onChange?.(visible));
  const reported = useRef(isVisible);
  useEffect(() => {
    if (reported.current === isVisible) return;
    reported.current = isVisible;
    report(isVisible);
  }, [isVisible, report]);
}

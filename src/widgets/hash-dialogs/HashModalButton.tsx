import { cloneElement, type ReactElement, useEffect } from 'react';
import { useIsMounted } from '../../core/hooks.ts';
import { useHistory, useLocation } from '../../core/router/router.tsx';
import { AppButton, type AppButtonProps } from '../buttons/AppButton.tsx';

interface HashModalButtonProps extends AppButtonProps {
  /** The dialog. It is told when to show itself, and how to close. */
  modal: ReactElement<{ visible?: boolean; onDismiss?: () => void }>;
  /** What stands in the address, behind its "#", while the dialog is open. */
  locationStateTrigger: string;
  onVisibilityChange?: (isVisible: boolean) => void;
}

/** A button together with the dialog that it opens. */
export function HashModalButton({
  modal,
  locationStateTrigger,
  onVisibilityChange,
  ...props
}: HashModalButtonProps) {
  const history = useHistory();
  const { hash } = useLocation();
  const isMounted = useIsMounted();
  const isVisible = hash !== '' && hash === `#${locationStateTrigger}`;

  // biome-ignore lint/correctness/useExhaustiveDependencies: another trigger is another dialog
  useEffect(
    () => onVisibilityChange?.(isVisible),
    [isVisible, locationStateTrigger, onVisibilityChange],
  );

  function close() {
    if (isMounted.current) history.showHash('');
  }

  return (
    <>
      <AppButton {...props} onClick={() => history.showHash(`#${locationStateTrigger}`)} />
      {isVisible && cloneElement(modal, { visible: true, onDismiss: close })}
    </>
  );
}

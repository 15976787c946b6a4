import { BodyPortal } from '../../foundation/base/portal.tsx';
import type { InternalProps } from '../../foundation/base/public-component.ts';
import type { ModalProps } from './Modal.tsx';
import { ModalCore } from './ModalCore.tsx';

/** The dialog as other components of the kit open it. */
export function PortalledModal({ modalRoot, ...props }: ModalProps & InternalProps) {
  return (
    <BodyPortal container={modalRoot}>
      <ModalCore {...props} />
    </BodyPortal>
  );
}

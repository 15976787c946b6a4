import { preventOverlayDismiss } from '../../core/platform/platform.ts';
import type { ComponentEvent, ModalDismissDetail } from '../../kit/index.ts';

/** A dialog that works with a device stays open when the user touches beside it. */
export type Dismiss = (event?: ComponentEvent<ModalDismissDetail>) => void;

export const ignoreOverlay =
  (onDismiss: () => void): Dismiss =>
  (event) => {
    if (preventOverlayDismiss(event)) onDismiss();
  };

import type { ReactNode } from 'react';
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { PortalledModal } from './PortalledModal.tsx';

export interface ModalDismissDetail {
  reason: 'closeButton' | 'overlay' | 'keyboard';
}

export interface ModalProps extends BaseComponentProps {
  /** A hidden dialog keeps its content as it is. */
  visible?: boolean;
  size?: 'small' | 'medium' | 'large' | 'max';
  header?: ReactNode;
  children?: ReactNode;
  footer?: ReactNode;
  disableContentPaddings?: boolean;
  closeAriaLabel?: string;
  /** The user wants it closed: hide it, or it stays. */
  onDismiss?: ComponentEventHandler<ModalDismissDetail>;
  /** Where on the page it is rendered; at its end without one. */
  modalRoot?: HTMLElement | null;
}

/** A dialog over the page, which waits until it is closed. */
export function Modal({ size = 'medium', ...props }: ModalProps) {
  const base = usePublicComponent('Modal');
  return <PortalledModal size={size} {...props} {...base} />;
}

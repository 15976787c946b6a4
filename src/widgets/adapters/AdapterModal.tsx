/*
 * Wraps the kit's dialog so that its open state also reaches two hooks, one for the open dialogs
 * and one for the focus.
 */
import clsx from 'clsx';
import { useOpenDialog } from '../../core/context/open-dialogs.ts';
import { Modal, type ModalProps } from '../../kit/index.ts';
import { useFocusAfterDialog } from '../focus-page.ts';
import styles from './adapters.module.css';

/** The dialog of every screen. */
export function AdapterModal({ className, footer, children, ...props }: ModalProps) {
  // An absent `visible` counts as closed. Both hooks are called in either state, as React
  // requires.
  const isOpen = Boolean(props.visible);
  useOpenDialog(isOpen);
  useFocusAfterDialog(isOpen);
  return (
    <Modal
      {...props}
      className={clsx(styles.modal, className)}
      footer={footer && <div className="qorui">{footer}</div>}
    >
      {children && <div className="qorui">{children}</div>}
    </Modal>
  );
}

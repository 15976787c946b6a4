import clsx from 'clsx';
import { Modal, type ModalProps } from '../../kit/index.ts';
import styles from './adapters.module.css';

/** The dialog of every screen. */
export function AdapterModal({ className, footer, children, ...props }: ModalProps) {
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

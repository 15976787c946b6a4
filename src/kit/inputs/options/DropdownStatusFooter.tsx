import clsx from 'clsx';
import type { ReactNode } from 'react';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import styles from './dropdown-status.module.css';

interface DropdownStatusFooterProps {
  content: ReactNode;
  id?: string;
  /** A list stands above it. */
  hasItems?: boolean;
}

/** Shows what a dropdown says about its list, and reads out every change. */
export function DropdownStatusFooter(props: DropdownStatusFooterProps) {
  const { content, id, hasItems = true } = props;
  return (
    <div
      className={clsx(
        styles.root,
        content === null && styles.hidden,
        !hasItems && styles['no-items'],
      )}
    >
      <AriaLiveAnnouncer visible tagName="div" id={id}>
        {content && <div>{content}</div>}
      </AriaLiveAnnouncer>
    </div>
  );
}

import { useLayoutEffect } from 'react';
import styles from './covered.module.css';

/** Holds the page still while a panel covers it. */
export function useBlockedBodyScroll(isBlocked: boolean) {
  useLayoutEffect(() => {
    if (!isBlocked) return;
    const blocked = String(styles['block-body-scroll']);
    document.body.classList.add(blocked);
    return () => document.body.classList.remove(blocked);
  }, [isBlocked]);
}

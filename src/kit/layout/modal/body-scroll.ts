import { lazyValue } from '../../foundation/base/elements.ts';
import styles from './modal.module.css';

const modalOpen = String(styles['modal-open']);
let openDialogs = 0;
let ownPadding = '';

/** Holds the page still under a dialog, and in its place although the scrollbar goes. */
export function disableBodyScroll() {
  if (openDialogs++ > 0) return;
  const { body } = document;
  ownPadding = body.style.paddingRight;
  if (body.clientWidth < innerWidth) {
    const padding = Number.parseInt(getComputedStyle(body).paddingRight, 10) || 0;
    body.style.paddingRight = `${padding + getScrollbarSize().width}px`;
  }
  body.classList.add(modalOpen);
}

/** Lets the page scroll again once no other dialog is open. */
export function restoreBodyScroll() {
  if (--openDialogs > 0) return;
  document.body.classList.remove(modalOpen);
  document.body.style.paddingRight = ownPadding;
}

/** The room that scrollbars take, in px. It is measured once. */
export const getScrollbarSize = lazyValue(() => {
  if (typeof document === 'undefined') return { width: 0, height: 0 };
  const box = document.createElement('div');
  box.style.cssText =
    'position: absolute; top: -9999px; left: -9999px; width: 100px; height: 100px; overflow: scroll';
  document.body.append(box);
  const size = {
    width: box.offsetWidth - box.clientWidth,
    height: box.offsetHeight - box.clientHeight,
  };
  box.remove();
  return size;
});

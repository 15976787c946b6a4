import { type RefObject, useLayoutEffect } from 'react';
import { findAncestor } from '../../foundation/base/elements.ts';
import { throttleByAnimationFrame } from '../../foundation/base/throttle.ts';
import styles from './stacked-flashbar.module.css';

const FlashbarFloatCheckDelay = 100;

/**
 * Marks a flashbar that ends above the window's lower edge. One that doesn't needs room below, so
 * that its notification bar can be scrolled into view. A change of `layout` looks again.
 */
export function useFloatingMark(
  root: RefObject<HTMLElement | null>,
  isExpanded: boolean,
  layout: readonly unknown[],
) {
  useLayoutEffect(() => {
    const flashbar = root.current;
    if (!flashbar || !styles.floating) return;
    const { floating } = styles;
    const region = findAncestor(flashbar, (it) => it.getAttribute('role') === 'region') ?? flashbar;
    const check = throttleByAnimationFrame(() => {
      flashbar.classList.remove(floating);
      const { bottom } = region.getBoundingClientRect();
      if (!isExpanded || Math.ceil(bottom) < innerHeight) flashbar.classList.add(floating);
    }, FlashbarFloatCheckDelay);
    check();
    addEventListener('resize', check);
    return () => {
      removeEventListener('resize', check);
      check.cancel();
    };
  }, [root, isExpanded, ...layout]);
}

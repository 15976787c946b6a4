import { type RefObject, useLayoutEffect, useState } from 'react';
import { useLatestCallback } from './callbacks.ts';
import { findAncestor } from './elements.ts';
import { createSharedSubscription } from './shared-subscription.ts';

/** A hosting page may put a function here that turns the refreshed look on. */
export const VisualRefreshFlagSymbol = Symbol.for('qorui-visual-refresh-flag');

let isRefresh: boolean | undefined;

/** Whether the page has the refreshed look. Decided once: a page never changes its look. */
export function isVisualRefreshTheme(): boolean {
  isRefresh ??= hasVisualRefreshClass() || turnRefreshOnByFlag();
  return isRefresh;
}

function hasVisualRefreshClass(): boolean {
  return !!document.querySelector('.qorui-visual-refresh');
}

function turnRefreshOnByFlag(): boolean {
  if (typeof window === 'undefined') return false;
  const flag = (window as { [VisualRefreshFlagSymbol]?: () => unknown })[VisualRefreshFlagSymbol];
  if (!flag?.()) return false;
  document.body.classList.add('qorui-visual-refresh');
  return true;
}

export function isMotionReduced(element: Element): boolean {
  return (
    isInside(element, 'qorui-motion-disabled') ||
    !!globalThis.matchMedia?.('(prefers-reduced-motion: reduce)').matches
  );
}

type ElementHandle = RefObject<Element | null>;

/** Follows the colour mode that the page gives to this element. */
export function useColorMode(ref: ElementHandle): 'dark' | 'light' {
  const [mode, setMode] = useState<'dark' | 'light'>('light');
  useOnBodyMutation(ref, (element) => setMode(getColorMode(element)));
  return mode;
}

export function getColorMode(element: Element): 'dark' | 'light' {
  return isInside(element, 'qorui-tundrel-dark-mode', 'qorui-dark-mode') ? 'dark' : 'light';
}

export function useSpacingDensity(ref: ElementHandle): 'compact' | 'comfortable' {
  const [density, setDensity] = useState<'compact' | 'comfortable'>('comfortable');
  useOnBodyMutation(ref, (element) =>
    setDensity(
      isInside(element, 'qorui-tundrel-compact-mode', 'qorui-compact-mode')
        ? 'compact'
        : 'comfortable',
    ),
  );
  return density;
}

/** Whether motion is reduced for this element. */
export function useMotionPreference(ref: ElementHandle): boolean {
  const [isReduced, setIsReduced] = useState(false);
  useOnBodyMutation(ref, (element) => setIsReduced(isMotionReduced(element)));
  return isReduced;
}

/** Listens to changes of the marker classes anywhere on the page. */
const useBodyMutationListener = createSharedSubscription((notify) => {
  const observer = new MutationObserver(() => notify());
  observer.observe(document.body, { attributes: true, attributeFilter: ['class'], subtree: true });
  return () => observer.disconnect();
});

/** Runs once the element is there, and whenever marker classes of the page change. */
function useOnBodyMutation(ref: ElementHandle, callback: (element: Element) => void) {
  const run = useLatestCallback(() => {
    if (ref.current) callback(ref.current);
  });
  useLayoutEffect(run, [run]);
  useBodyMutationListener(run);
}

function isInside(element: Element, ...markers: string[]): boolean {
  return !!findAncestor(element, (it) => markers.some((marker) => it.classList.contains(marker)));
}

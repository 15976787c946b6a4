import { useLayoutEffect, useRef, useState } from 'react';
import { useLatestCallback } from '../../../foundation/base/callbacks.ts';
import type { FocusHandle } from '../../../foundation/base/refs.ts';

/** The controls of a panel that take the focus. */
function usePanelRefs() {
  const toggle = useRef<FocusHandle>(null);
  const close = useRef<FocusHandle>(null);
  const slider = useRef<HTMLDivElement>(null);
  return useState({ toggle, close, slider })[0];
}

export type PanelRefs = ReturnType<typeof usePanelRefs>;

/**
 * Leads the focus into a panel that the user opens, and back out when it closes. A panel that the
 * page itself opens leaves the focus where it is. The key names what the panel shows.
 */
export function usePanelFocusReturn(isOpen: boolean, restoresFocus = false, key?: unknown) {
  const refs = usePanelRefs();
  const isRequested = useRef(false);
  const origin = useRef<HTMLElement>(null);

  const moveFocus = useLatestCallback(() => {
    if (!isRequested.current) return;
    isRequested.current = false;
    if (isOpen) {
      const focused = document.activeElement;
      origin.current = focused instanceof HTMLElement && focused !== document.body ? focused : null;
      (refs.slider.current ?? refs.close.current)?.focus();
      return;
    }
    const place = restoresFocus ? origin.current : null;
    origin.current = null;
    place?.focus();
    // It may be gone by now, or hidden with the panel.
    if (!place || document.activeElement !== place) refs.toggle.current?.focus();
  });
  // Before the browser takes the focus from what is hidden now.
  // biome-ignore lint/correctness/useExhaustiveDependencies: moves when the panel changes
  useLayoutEffect(moveFocus, [isOpen, key]);

  /** Once the panel has changed; with force at once, into a panel that is open already. */
  const setFocus = useLatestCallback((force = false) => {
    if (force && !isOpen) return;
    isRequested.current = true;
    if (force) moveFocus();
  });
  const loseFocus = useLatestCallback(() => {
    origin.current = null;
  });
  return { refs, setFocus, loseFocus };
}

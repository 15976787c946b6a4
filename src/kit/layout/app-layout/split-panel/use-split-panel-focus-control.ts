import { type DependencyList, useLayoutEffect, useRef, useState } from 'react';
import type { FocusHandle } from '../../../foundation/base/refs.ts';
import type { SplitPanelRefs } from './split-panel-context.ts';

type Interaction = 'open' | 'close' | 'position';

/** Leads the focus to where the user goes on after opening, closing or moving the split panel. */
export function useSplitPanelFocusControl(watched: DependencyList, isOpen: boolean) {
  const toggle = useRef<FocusHandle>(null);
  const slider = useRef<HTMLDivElement>(null);
  const preferences = useRef<FocusHandle>(null);
  const [refs] = useState<SplitPanelRefs>({ toggle, slider, preferences });
  const lastInteraction = useRef<Interaction>(undefined);
  const [setLastInteraction] = useState(() => (interaction: Interaction) => {
    lastInteraction.current = interaction;
  });

  // A panel that hides has no toggle: what opened it gets the focus back.
  const opener = useRef<Element>(null);
  useLayoutEffect(() => {
    if (isOpen) opener.current = document.activeElement;
  }, [isOpen]);
  useLayoutEffect(() => {
    const targets = {
      open: slider,
      close: toggle.current ? toggle : opener,
      position: preferences,
    };
    const target = lastInteraction.current && targets[lastInteraction.current].current;
    lastInteraction.current = undefined;
    (target as FocusHandle | null | undefined)?.focus();
    // biome-ignore lint/correctness/useExhaustiveDependencies: the caller names them
  }, watched);
  return { refs, setLastInteraction };
}

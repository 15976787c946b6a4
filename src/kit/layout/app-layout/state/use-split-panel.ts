/*
 * Holds what the frame knows of the split panel: whether it is open, where it stands, the size
 * wanted, and what the panel reports back about itself. The `host` part is meant for the panel,
 * the rest for the frame. The handlers for toggling and for preferences note the kind of
 * interaction along with the state change, because the focus control acts in the layout effect
 * that follows a change of `preferences` or `isOpen`.
 */
import { useState } from 'react';
import { useLatestCallback } from '../../../foundation/base/callbacks.ts';
import { usePropOrLocalState } from '../../../foundation/base/controllable.ts';
import { emitEvent } from '../../../foundation/base/events.ts';
import type { AppLayoutCoreProps, SplitPanelPreferences } from '../frame/layout-props.ts';
import { defaultSplitPanelSize } from '../frame/split-panel-size.ts';
import type { SplitPanelToggle } from '../split-panel/split-panel-context.ts';
import { useSplitPanelFocusControl } from '../split-panel/use-split-panel-focus-control.ts';

const componentName = 'AppLayout';

/** The split panel as the frame keeps it, the same in both looks. */
export function useSplitPanel(props: AppLayoutCoreProps, isForcedPosition = false) {
  const [isOpen = false, setIsOpen] = usePropOrLocalState<boolean | undefined>(
    props.splitPanelOpen,
    props.onSplitPanelToggle,
    false,
    { componentName, controlledProp: 'splitPanelOpen', changeHandler: 'onSplitPanelToggle' },
  );
  const [preferences, setPreferences] = usePropOrLocalState<SplitPanelPreferences | undefined>(
    props.splitPanelPreferences,
    props.onSplitPanelPreferencesChange,
    undefined,
    {
      componentName,
      controlledProp: 'splitPanelPreferences',
      changeHandler: 'onSplitPanelPreferencesChange',
    },
  );
  // A forced position overrides the stored preference without changing it: 'side' becomes 'bottom'
  // while forced, and 'side' again afterwards. No preference means 'bottom'.
  const isAtSide = preferences?.position === 'side' && !isForcedPosition;
  const position = isAtSide ? 'side' : 'bottom';
  const [size = 0, setSize] = usePropOrLocalState<number | undefined>(
    props.splitPanelSize,
    props.onSplitPanelResize,
    // It measures the page, which most frames have no use for.
    props.splitPanel ? defaultSplitPanelSize(position) : 0,
    { componentName, controlledProp: 'splitPanelSize', changeHandler: 'onSplitPanelResize' },
  );
  const { refs, setLastInteraction } = useSplitPanelFocusControl([preferences, isOpen], isOpen);

  const [toggle, setToggle] = useState<SplitPanelToggle>({ displayed: false });
  // The size after capping to the room, as `SplitPanelHost` reports it; the wanted `size` may be
  // larger.
  const [reportedSize, reportSize] = useState(0);
  const [reportedHeaderHeight, reportHeaderHeight] = useState(0);

  // The new state, the interaction and the event are derived from one and the same `isOpen`, so
  // they agree with each other.
  const onToggle = useLatestCallback(() => {
    setIsOpen(!isOpen);
    setLastInteraction(isOpen ? 'close' : 'open');
    emitEvent(props.onSplitPanelToggle, { open: !isOpen });
  });
  const onResize = useLatestCallback((next: number) => {
    setSize(next);
    emitEvent(props.onSplitPanelResize, { size: next });
  });
  // The dialog confirms with a new object, so even an unchanged position counts as a change of
  // `preferences` once it is stored, and the focus effect runs.
  const onPreferencesChange = useLatestCallback((next: SplitPanelPreferences) => {
    setPreferences(next);
    setLastInteraction('position');
    emitEvent(props.onSplitPanelPreferencesChange, next);
  });
  return {
    preferences,
    position,
    toggle,
    isDisplayed: toggle.displayed || isOpen,
    reportedSize,
    reportedHeaderHeight,
    /** What the panel's host takes as it is. */
    host: {
      isOpen,
      size,
      refs,
      setSplitPanelToggle: setToggle,
      reportSize,
      reportHeaderHeight,
      onToggle,
      onResize,
      onPreferencesChange,
    },
  } as const;
}

export type SplitPanelState = ReturnType<typeof useSplitPanel>;

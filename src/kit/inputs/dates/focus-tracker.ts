/*
 * Reports focus entering and leaving a control as a whole, including parts rendered elsewhere in
 * the page. Document-wide listeners compare each focus change with a remembered state, so moves
 * between parts of the control raise no event. The hook ties the tracker's listeners to the life
 * of the component.
 */
import { type RefObject, useEffect } from 'react';
import { containsAcrossPortals } from '../../foundation/base/elements.ts';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';

interface FocusTrackerHandlers {
  onFocusEnter: () => void;
  onFocusLeave: () => void;
}

/** Takes a field, its button and what they open, wherever on the page that is, for one place. */
class FocusTracker {
  private currentlyFocused = false;

  constructor(
    private readonly node: HTMLElement,
    private readonly handlers: FocusTrackerHandlers,
  ) {}

  initialize() {
    // Focus that is already inside is recorded without an event, so a later departure is still
    // noticed.
    this.currentlyFocused = containsAcrossPortals(this.node, document.activeElement);
    document.addEventListener('focusin', this.focusInListener);
    document.addEventListener('focusout', this.focusOutListener);
  }

  destroy() {
    document.removeEventListener('focusin', this.focusInListener);
    document.removeEventListener('focusout', this.focusOutListener);
  }

  triggerFocus() {
    this.currentlyFocused = true;
    this.handlers.onFocusEnter();
  }

  triggerBlur() {
    this.currentlyFocused = false;
    this.handlers.onFocusLeave();
  }

  /**
   * An arrow function in a field keeps its `this` and its identity, which removeEventListener
   * needs to find it again.
   */
  private focusInListener = ({ target }: FocusEvent) => {
    if (!this.currentlyFocused && containsAcrossPortals(this.node, target)) this.triggerFocus();
  };

  private focusOutListener = ({ relatedTarget }: FocusEvent) => {
    // `relatedTarget` is where the focus is going, so stepping from the field to its button
    // doesn't count as leaving.
    if (this.currentlyFocused && !containsAcrossPortals(this.node, relatedTarget)) {
      this.triggerBlur();
    }
  };
}

interface FocusTrackerOptions {
  rootRef: RefObject<HTMLElement | null>;
  onFocus?: ComponentEventHandler;
  onBlur?: ComponentEventHandler;
}

/** One event when the focus enters a control of several parts, one when it leaves. */
export function useFocusTracker({ rootRef, onFocus, onBlur }: FocusTrackerOptions) {
  useEffect(() => {
    if (!rootRef.current) return;
    const tracker = new FocusTracker(rootRef.current, {
      onFocusEnter: () => emitEvent(onFocus),
      onFocusLeave: () => emitEvent(onBlur),
    });
    tracker.initialize();
    // A changed handler replaces the tracker, and the new one reads the current focus afresh.
    return () => tracker.destroy();
  }, [rootRef, onFocus, onBlur]);
}

/*
 * Registers a section with its step and keeps the refs by which useFunnelSubStepEvents decides
 * when the user has left it. Leaving by keyboard is settled in that hook's blur handler; while the
 * mouse is down the handler holds back, and the release listener here decides instead. Both then
 * call the clean-up function that was stored when the section was taken up.
 */
import { type RefObject, useContext, useEffect, useRef, useState } from 'react';
import { containsAcrossPortals } from '../base/elements.ts';
import { useGeneratedId } from '../base/ids.ts';
import { buildSubStepNameSelector, buildSubStepSelector } from './funnel-attributes.ts';
import {
  FunnelContext,
  FunnelStepContext,
  FunnelSubStepContext,
  type FunnelSubStepContextValue,
} from './funnel-contexts.ts';

/** Follows one section of a page. A section inside another one belongs to that. */
export function useFunnelSubStep(): FunnelSubStepContextValue {
  const { funnelInteractionId } = useContext(FunnelContext);
  const { subStepCount, onStepChange } = useContext(FunnelStepContext);
  const outer = useContext(FunnelSubStepContext);
  const isNestedSubStep = !!outer.subStepId;

  const subStepId = useGeneratedId('substep');
  const subStepRef = useRef<HTMLDivElement>(null);
  const mousePressed = useRef(false);
  const isFocusedSubStep = useRef(false);
  const focusCleanupFunction = useRef<() => void>(undefined);

  // Each change of the counter is followed by onStepChange, and the clean-up takes back exactly
  // what the effect added.
  useEffect(() => {
    if (isNestedSubStep) return;
    subStepCount.current++;
    onStepChange();
    return () => {
      subStepCount.current--;
      onStepChange();
    };
  }, [isNestedSubStep, subStepCount, onStepChange]);

  useEffect(() => {
    if (isNestedSubStep || !funnelInteractionId || !subStepRef.current) return;
    // Listens on the window, because a press that begins in the section may be released anywhere.
    const press = () => {
      mousePressed.current = true;
    };
    const release = () => {
      mousePressed.current = false;
      if (!isFocusedSubStep.current) return;
      // The focus may still move right after the release, so it is looked at 1 ms later. After a
      // click outside, the blur was skipped and the section ends here; if the focus is still
      // inside, nothing happens.
      setTimeout(() => {
        if (containsAcrossPortals(subStepRef.current, document.activeElement)) return;
        isFocusedSubStep.current = false;
        focusCleanupFunction.current?.();
      }, 1);
    };
    addEventListener('mousedown', press);
    addEventListener('mouseup', release);
    return () => {
      removeEventListener('mousedown', press);
      removeEventListener('mouseup', release);
    };
  }, [isNestedSubStep, funnelInteractionId]);

  // Kept in state so that the handle stays the same object: React detaches and attaches a ref
  // again whenever it gets a different one.
  const [outerRef] = useState(() => readOnly(outer.subStepRef));
  // The outer section's id and refs are passed on, but with the nested flag set, so the inner root
  // gets no focus handlers.
  if (isNestedSubStep) return { ...outer, isNestedSubStep, subStepRef: outerRef };
  return {
    subStepId,
    subStepSelector: buildSubStepSelector(subStepId),
    subStepNameSelector: buildSubStepNameSelector(subStepId),
    subStepRef,
    isNestedSubStep,
    mousePressed,
    isFocusedSubStep,
    focusCleanupFunction,
  };
}

/** Every container attaches itself to the handle that it finds, but those inside are not the section. */
function readOnly(ref: FunnelSubStepContextValue['subStepRef']): RefObject<HTMLDivElement | null> {
  return {
    get current() {
      return ref?.current ?? null;
    },
    // Swallows what React assigns on attaching and detaching. With a getter alone the assignment
    // would throw in a module.
    set current(_nested) {},
  };
}

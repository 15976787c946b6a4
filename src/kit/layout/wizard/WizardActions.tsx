/*
 * Renders the row of buttons below a wizard step: cancel, skip, previous and the primary one,
 * which goes on or submits. It decides nothing about steps; the owner passes callbacks and texts,
 * and leaving one out removes its button. Skip and previous can vanish with a change of step, so
 * they hand the focus to the primary button, which is present at every step.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { emitEvent } from '../../foundation/base/events.ts';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { ButtonCore, type ButtonCoreProps } from '../../foundation/button/ButtonCore.tsx';
import { SpaceBetweenCore } from '../../foundation/space-between/SpaceBetweenCore.tsx';
import type { WizardProps, WizardStrings } from './Wizard.tsx';
import styles from './wizard.module.css';

interface WizardActionsProps extends Pick<WizardProps, 'submitButtonText' | 'onCancel'> {
  isLastStep: boolean;
  /**
   * Disables skip and previous and puts the primary button in its loading state. Cancel stays
   * usable.
   */
  isLoadingNextStep: boolean;
  /** Without a text there is no such button. */
  skipToText: string | false | undefined;
  onSkipTo: () => void;
  /** The first step has none. */
  onPrevious: (() => void) | undefined;
  onPrimary: () => void;
  strings: WizardStrings;
}

export function WizardActions({
  isLastStep,
  isLoadingNextStep,
  submitButtonText,
  onCancel,
  skipToText,
  onSkipTo,
  onPrevious,
  onPrimary,
  strings,
}: WizardActionsProps) {
  const primary = useRef<FocusHandle>(null);
  // Reads the ref when called, not when rendered, so it reaches the button that is mounted at that
  // moment.
  const focusPrimary = () => primary.current?.focus();
  return (
    <SpaceBetweenCore className={styles['action-row']} direction="horizontal" size="xs">
      <ButtonCore
        className={styles['cancel-button']}
        variant="link"
        formAction="none"
        onClick={() => emitEvent(onCancel)}
      >
        {strings.cancelButton}
      </ButtonCore>
      {skipToText && (
        <PassingButton
          className={styles['skip-to-button']}
          disabled={isLoadingNextStep}
          onClick={onSkipTo}
          onFocusLost={focusPrimary}
        >
          {skipToText}
        </PassingButton>
      )}
      {onPrevious && (
        <PassingButton
          className={styles['previous-button']}
          disabled={isLoadingNextStep}
          onClick={onPrevious}
          onFocusLost={focusPrimary}
        >
          {strings.previousButton}
        </PassingButton>
      )}
      <ButtonCore
        ref={primary}
        className={styles['primary-button']}
        variant="primary"
        formAction="none"
        loading={isLoadingNextStep}
        loadingText={
          isLastStep
            ? strings.submitButtonLoadingAnnouncement
            : strings.nextButtonLoadingAnnouncement
        }
        onClick={onPrimary}
      >
        {isLastStep ? submitButtonText || strings.submitButton : strings.nextButton}
      </ButtonCore>
    </SpaceBetweenCore>
  );
}

interface PassingButtonProps extends ButtonCoreProps {
  /** The button leaves the page and had the focus. */
  onFocusLost: () => void;
}

/** A button that some steps have and others have not. */
function PassingButton({ onFocusLost, ...props }: PassingButtonProps) {
  // Kept apart from the button's own handle, because the comparison with the focused element needs
  // the DOM node.
  const element = useRef<HTMLElement>(null);
  // Created once, so the ref keeps its identity. React would call a new function on each render
  // with null and then the node again.
  const [attach] = useState(() => (button: HTMLElement | null) => {
    element.current = button;
  });
  const rescueFocus = useLatestCallback(() => {
    // Only a focused button passes the focus on. Pressing "previous" at index 1 leads to index 0,
    // which has no such button; without this the focus would be lost with it. A user who is
    // elsewhere on the page is not disturbed.
    if (element.current && element.current === document.activeElement) onFocusLost();
  });
  // The clean-up runs before the button is taken off the page.
  useLayoutEffect(() => rescueFocus, [rescueFocus]);
  return <ButtonCore {...props} formAction="none" __internalRootRef={attach} />;
}

/*
 * Ties a hotspot's marker button to its popover. The marker opens the popover when closed and
 * dismisses it when open, and its ref also serves the popover as the anchor.
 */
import { useRef } from 'react';
import { AnnotationPopover, type AnnotationPopoverProps } from './AnnotationPopover.tsx';
import { AnnotationTriggerButton } from './AnnotationTriggerButton.tsx';

interface AnnotationProps extends Omit<AnnotationPopoverProps, 'trackRef'> {
  isOpen: boolean;
  onOpen: () => void;
}

/** The marker of a hotspot and, when its turn has come, the explanation beside it. */
export function Annotation({ isOpen, onOpen, onDismiss, ...props }: AnnotationProps) {
  const trigger = useRef<HTMLButtonElement>(null);
  // Focus moves to the marker before the popover goes. Were the popover removed with the focus
  // inside it, keyboard users would lose their place on the page.
  const dismiss = () => {
    trigger.current?.focus();
    onDismiss();
  };
  const { localIndex, stepCount, i18nStrings } = props;
  return (
    <>
      <AnnotationTriggerButton
        ref={trigger}
        isOpen={isOpen}
        ariaLabel={i18nStrings.labelHotspot(isOpen, localIndex, stepCount)}
        onClick={isOpen ? dismiss : onOpen}
      />
      {isOpen && <AnnotationPopover {...props} trackRef={trigger} onDismiss={dismiss} />}
    </>
  );
}

/*
 * Renders the explanation of one step in a popover anchored to the hotspot's marker, with buttons
 * to go back, go on or finish. It keeps no step state: the texts, the flags and the handlers come
 * from the annotation context by way of the marker component. Each step gets a fresh panel, while
 * the surrounding popover stays mounted as long as consecutive steps share a hotspot.
 */
import { type ReactNode, type RefObject, useEffect } from 'react';
import { AlertCore } from '../../foundation/alert/AlertCore.tsx';
import { scrollIntoViewNearest } from '../../foundation/base/elements.ts';
import { joinTexts, useGeneratedId } from '../../foundation/base/ids.ts';
import type { PopoverPosition } from '../../foundation/base/placement.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { AnchoredPopover } from '../popover/AnchoredPopover.tsx';
import { PopoverArrow } from '../popover/PopoverArrow.tsx';
import { PopoverPanel } from '../popover/PopoverPanel.tsx';
import type { AnnotationStrings } from './AnnotationContext.tsx';
import styles from './annotation.module.css';

export interface AnnotationPopoverProps {
  /** The marker that it points at. */
  trackRef: RefObject<HTMLElement | null>;
  direction: PopoverPosition;
  /**
   * Already formatted with the task's number by the context, and shown as it is.
   */
  title: string;
  content: ReactNode;
  alert: ReactNode;
  /** Counts through all tasks. */
  stepIndex: number;
  /** The step's place in its task, and the number of steps there. */
  localIndex: number;
  stepCount: number;
  /**
   * False on the first step of the whole tutorial, not of each task, so one can go back across a
   * task's boundary.
   */
  showPreviousButton: boolean;
  /**
   * On the last step of the last task Finish takes the place of Next, and nextButtonEnabled then
   * has no effect.
   */
  showFinishButton: boolean;
  /**
   * False while the neighbouring step's hotspot is not registered. The button then stays visible
   * but disabled, as there would be no marker to open beside.
   */
  previousButtonEnabled: boolean;
  nextButtonEnabled: boolean;
  onDismiss: () => void;
  onPrevious: () => void;
  onNext: () => void;
  /**
   * Only tells the owner. The popover stays open until the owner marks the tutorial as completed
   * or replaces it.
   */
  onFinish: () => void;
  i18nStrings: AnnotationStrings;
}

/** Explains one step of a tutorial, and leads on and back. */
export function AnnotationPopover({
  trackRef,
  direction,
  stepIndex,
  i18nStrings,
  ...props
}: AnnotationPopoverProps) {
  const headerId = useGeneratedId('poppver-header-');
  // Together with the title's id this names the panel, so the title is read out followed by the
  // step counter.
  const counterId = useGeneratedId('step-counter-');
  // Runs when the popover appears, which brings the marker of a newly reached hotspot into view.
  // The ref object stays the same between two steps on one hotspot, so that change does not
  // scroll.
  useEffect(() => scrollIntoViewNearest(trackRef.current), [trackRef]);
  return (
    <AnchoredPopover
      variant="annotation"
      size="medium"
      position={direction}
      trackRef={trackRef}
      trackKey={stepIndex}
      zIndex="var(--qorui-layer-annotation)"
      arrow={(placement) => <PopoverArrow position={placement} />}
    >
      <PopoverPanel
        // With each step the focus goes to the panel's beginning, so that it is read out.
        key={stepIndex}
        variant="annotation"
        overflowVisible="content"
        dismissButton
        dismissAriaLabel={i18nStrings.labelDismissAnnotation}
        onDismiss={props.onDismiss}
        ariaLabelledby={joinTexts([headerId, counterId])}
        header={
          <BoxCore id={headerId} variant="span" {...secondaryText}>
            {props.title}
          </BoxCore>
        }
      >
        <div className={styles.description}>{props.content}</div>
        {props.alert && <AlertCore type="warning">{props.alert}</AlertCore>}
        <div className={styles['action-bar']}>
          <BoxCore id={counterId} className={styles.counter} {...secondaryText}>
            {i18nStrings.stepCounterText(props.localIndex, props.stepCount)}
          </BoxCore>
          {props.showPreviousButton && (
            <ButtonCore
              variant="link"
              formAction="none"
              disabled={!props.previousButtonEnabled}
              ariaLabel={i18nStrings.previousButtonText}
              onClick={props.onPrevious}
            >
              {i18nStrings.previousButtonText}
            </ButtonCore>
          )}
          {props.showFinishButton ? (
            <ButtonCore formAction="none" onClick={props.onFinish}>
              {i18nStrings.finishButtonText}
            </ButtonCore>
          ) : (
            <ButtonCore
              formAction="none"
              disabled={!props.nextButtonEnabled}
              onClick={props.onNext}
            >
              {i18nStrings.nextButtonText}
            </ButtonCore>
          )}
        </div>
      </PopoverPanel>
    </AnchoredPopover>
  );
}

/**
 * Shared by the title and the counter. It may stand below the component because it is read only on
 * rendering, when the module has been evaluated. The const assertion keeps the values as literal
 * types instead of plain strings.
 */
const secondaryText = { color: 'text-body-secondary', fontSize: 'body-s' } as const;

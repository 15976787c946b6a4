import clsx from 'clsx';
import { useContext, useRef } from 'react';
import { useEffectOnUpdate } from '../../foundation/base/effects.ts';
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  pickRootAttributes,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import { AnnotationStateContext } from './annotation-state.ts';
import { RunningTutorialView } from './RunningTutorialView.tsx';
import { TutorialListView } from './TutorialListView.tsx';
import styles from './tutorial-panel.module.css';
import type { Tutorial } from './tutorial-steps.ts';

export interface TutorialPanelStrings {
  tutorialListTitle: string;
  tutorialListDescription: string;
  tutorialListDownloadLinkText?: string;
  labelTutorialListDownloadLink?: string;
  loadingText: string;
  tutorialCompletedText: string;
  learnMoreLinkText?: string;
  labelLearnMoreLink?: string;
  labelLearnMoreExternalIcon?: string;
  startTutorialButtonText: string;
  restartTutorialButtonText: string;
  labelExitTutorial: string;
  dismissTutorialButtonText: string;
  completionScreenTitle: string;
  feedbackLinkText?: string;
  labelsTaskStatus: Record<'success' | 'in-progress' | 'pending', string>;
  /** Indexes count from 0. */
  taskTitle: (taskIndex: number, taskTitle: string) => string;
  stepTitle: (stepIndex: number, stepTitle: string) => string;
  labelTotalSteps: (totalStepCount: number) => string;
}

export interface TutorialPanelProps extends BaseComponentProps {
  tutorials: readonly Tutorial[];
  loading?: boolean;
  /** Where the tutorials can be had as a document. */
  downloadUrl?: string;
  /** Without it the end of a tutorial offers no way to tell what one thinks of it. */
  onFeedbackClick?: ComponentEventHandler<{ tutorial: Tutorial }>;
  i18nStrings: TutorialPanelStrings;
}

/** Offers the tutorials of a page, and shows how far the running one has come. */
export function TutorialPanel({
  tutorials,
  loading = false,
  downloadUrl,
  onFeedbackClick,
  i18nStrings,
  ...props
}: TutorialPanelProps) {
  const { __internalRootRef } = usePublicComponent('TutorialPanel');
  const { currentTutorial } = useContext(AnnotationStateContext);
  const root = useRef<HTMLDivElement>(null);
  useEffectOnUpdate(() => {
    // The button that started the tutorial, or ended it, has gone, and the focus with it.
    if (document.activeElement === document.body) root.current?.focus({ preventScroll: true });
  }, [!currentTutorial, !!currentTutorial?.completed]);
  return (
    <div
      {...pickRootAttributes(props)}
      ref={combineRefs(root, __internalRootRef)}
      tabIndex={-1}
      className={clsx(props.className, styles['tutorial-panel'])}
    >
      {currentTutorial ? (
        <RunningTutorialView tutorial={currentTutorial} {...{ onFeedbackClick, i18nStrings }} />
      ) : (
        <TutorialListView {...{ tutorials, loading, downloadUrl, i18nStrings }} />
      )}
    </div>
  );
}

/*
 * Shows the tutorial in progress: its title with a button to leave, then either the task list or,
 * once completed, the closing screen. The position comes from the annotation context, so the list
 * follows the popovers on the page. Leaving is only emitted; the panel returns to its list when
 * the owner clears the current tutorial.
 */
import { useContext } from 'react';
import { emitEvent } from '../../foundation/base/events.ts';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { AnnotationStateContext } from './annotation-state.ts';
import { PanelHeading } from './PanelHeading.tsx';
import { TutorialCompletionScreen } from './TutorialCompletionScreen.tsx';
import type { TutorialPanelProps } from './TutorialPanel.tsx';
import { TutorialTaskList } from './TutorialTaskList.tsx';
import styles from './tutorial-panel.module.css';
import type { Tutorial } from './tutorial-steps.ts';

interface RunningTutorialViewProps
  extends Pick<TutorialPanelProps, 'onFeedbackClick' | 'i18nStrings'> {
  tutorial: Tutorial;
}

export function RunningTutorialView({
  tutorial,
  onFeedbackClick,
  i18nStrings,
}: RunningTutorialViewProps) {
  const { currentStepIndex, onExitTutorial } = useContext(AnnotationStateContext);
  // Serves both the arrow beside the title and the dismiss button below the tasks. After
  // completion the dismiss button is gone and the arrow remains as the way out.
  const exit = () => emitEvent(onExitTutorial, { tutorial });
  return (
    <>
      <div className={styles['running-title']}>
        <ButtonCore
          variant="icon"
          iconName="arrow-left"
          formAction="none"
          ariaLabel={i18nStrings.labelExitTutorial}
          onClick={exit}
        />
        <PanelHeading>{tutorial.title}</PanelHeading>
      </div>
      {/* It stands there from the start, so that the end of the tutorial is read out. */}
      <div role="status">
        {tutorial.completed && (
          <TutorialCompletionScreen {...{ tutorial, onFeedbackClick, i18nStrings }} />
        )}
      </div>
      {!tutorial.completed && (
        <>
          <TutorialTaskList tasks={tutorial.tasks} {...{ currentStepIndex, i18nStrings }} />
          <ButtonCore formAction="none" onClick={exit}>
            {i18nStrings.dismissTutorialButtonText}
          </ButtonCore>
        </>
      )}
    </>
  );
}

/*
 * Closes a completed tutorial with a success title, the tutorial's own final text and, if the
 * owner handles feedback, a link for it. The link has no address: following it emits the tutorial,
 * and the owner decides what happens.
 */
import { emitEvent } from '../../foundation/base/events.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { LinkCore } from '../../foundation/link/LinkCore.tsx';
import { StatusIndicatorCore } from '../../foundation/status-indicator/StatusIndicatorCore.tsx';
import type { TutorialPanelProps } from './TutorialPanel.tsx';
import { TutorialText } from './TutorialText.tsx';
import styles from './tutorial-panel.module.css';
import type { Tutorial } from './tutorial-steps.ts';

interface TutorialCompletionScreenProps
  extends Pick<TutorialPanelProps, 'onFeedbackClick' | 'i18nStrings'> {
  tutorial: Tutorial;
}

export function TutorialCompletionScreen({
  tutorial,
  onFeedbackClick,
  i18nStrings,
}: TutorialCompletionScreenProps) {
  // The title inherits its colour so that it matches the success indicator around it instead of
  // taking the box's own text colour.
  return (
    <div className={styles['completion-screen']}>
      <StatusIndicatorCore type="success">
        <BoxCore variant="strong" color="inherit">
          {i18nStrings.completionScreenTitle}
        </BoxCore>
      </StatusIndicatorCore>
      <TutorialText>{tutorial.completedScreenDescription}</TutorialText>
      <hr className={styles.divider} />
      {onFeedbackClick && (
        <LinkCore variant="primary" onFollow={() => emitEvent(onFeedbackClick, { tutorial })}>
          {i18nStrings.feedbackLinkText}
        </LinkCore>
      )}
    </div>
  );
}

/*
 * Renders one entry of the tutorial list: a title with a toggle, the completion mark and a
 * foldable part with description, link and start button. Whether it is unfolded is its own state,
 * while starting goes through the handler from the annotation context. The box does not change the
 * current tutorial itself; the owner does so in answer to the event.
 */
import clsx from 'clsx';
import { useContext, useState } from 'react';
import { AlertCore } from '../../foundation/alert/AlertCore.tsx';
import { emitEvent } from '../../foundation/base/events.ts';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { rejectScriptUrl } from '../../foundation/base/links.ts';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { LinkCore } from '../../foundation/link/LinkCore.tsx';
import { StatusIndicatorCore } from '../../foundation/status-indicator/StatusIndicatorCore.tsx';
import { AnnotationStateContext } from './annotation-state.ts';
import type { TutorialPanelStrings } from './TutorialPanel.tsx';
import { TutorialText } from './TutorialText.tsx';
import styles from './tutorial-panel.module.css';
import type { Tutorial } from './tutorial-steps.ts';

interface TutorialBoxProps {
  tutorial: Tutorial;
  i18nStrings: TutorialPanelStrings;
}

/** One tutorial of the list, with the button that starts it. */
export function TutorialBox({ tutorial, i18nStrings }: TutorialBoxProps) {
  // Unmet prerequisites disable the start button even when there is no alert text to explain them;
  // the alert needs both values.
  const { completed, prerequisitesNeeded, prerequisitesAlert, learnMoreUrl } = tutorial;
  // Runs on every render, before the address becomes the link's target. It passes the name of the
  // public component through which the address came in.
  rejectScriptUrl('TutorialPanel', learnMoreUrl);
  const { onStartTutorial } = useContext(AnnotationStateContext);
  // Only tutorials that can be started and are not yet completed begin unfolded. This is read once
  // on mounting: a later change of the record leaves the box as the user had it. The list is
  // unmounted while a tutorial runs, so afterwards a completed one comes back folded.
  const [isExpanded, setIsExpanded] = useState(!prerequisitesNeeded && !completed);
  // Names the toggle, which is only an icon, by the tutorial's title.
  const headingId = useGeneratedId('tutorial-');
  // The folded content stays in the document and differs only by its class, so the toggle's
  // aria-controls always points at an existing element.
  const contentId = useGeneratedId('tutorial-content-');
  return (
    <li className={clsx(styles['tutorial-box'], isExpanded && styles.expanded)}>
      <div className={styles['tutorial-title']}>
        <BoxCore
          id={headingId}
          variant="h3"
          fontSize={isVisualRefreshTheme() ? 'heading-s' : 'heading-m'}
          fontWeight="bold"
        >
          {tutorial.title}
        </BoxCore>
        <ButtonCore
          variant="icon"
          formAction="none"
          iconName={isExpanded ? 'angle-up' : 'angle-down'}
          ariaExpanded={isExpanded}
          __nativeAttributes={{ 'aria-controls': contentId, 'aria-labelledby': headingId }}
          onClick={() => setIsExpanded(!isExpanded)}
        />
      </div>
      {completed && (
        <StatusIndicatorCore type="success">
          {i18nStrings.tutorialCompletedText}
        </StatusIndicatorCore>
      )}
      <div aria-live="polite">
        <div id={contentId} className={clsx(styles.content, isExpanded && styles['content-enter'])}>
          {prerequisitesNeeded && prerequisitesAlert && (
            <AlertCore type="info">{prerequisitesAlert}</AlertCore>
          )}
          <TutorialText>{tutorial.description}</TutorialText>
          {learnMoreUrl && (
            <LinkCore
              external
              variant="primary"
              href={learnMoreUrl}
              ariaLabel={i18nStrings.labelLearnMoreLink}
              externalIconAriaLabel={i18nStrings.labelLearnMoreExternalIcon}
            >
              {i18nStrings.learnMoreLinkText}
            </LinkCore>
          )}
          <ButtonCore
            formAction="none"
            disabled={prerequisitesNeeded}
            onClick={() => emitEvent(onStartTutorial, { tutorial })}
          >
            {completed
              ? i18nStrings.restartTutorialButtonText
              : i18nStrings.startTutorialButtonText}
          </ButtonCore>
        </div>
      </div>
    </li>
  );
}

/*
 * Plays the owner of a tutorial: it keeps the one that is running, and `AnnotationContext` gets it
 * along with the callbacks that start, leave and finish it. The panel and the hotspots sit inside
 * that context. Below stand a panel that is loading and one whose context is fixed at a finished
 * tutorial.
 */
import { useState } from 'react';
import { BoxCore } from '../../src/kit/foundation/box/BoxCore.tsx';
import {
  AnnotationContext,
  type AnnotationContextProps,
} from '../../src/kit/layout/tutorial/AnnotationContext.tsx';
import { Hotspot } from '../../src/kit/layout/tutorial/Hotspot.tsx';
import {
  TutorialPanel,
  type TutorialPanelProps,
} from '../../src/kit/layout/tutorial/TutorialPanel.tsx';
import type { Tutorial } from '../../src/kit/layout/tutorial/tutorial-steps.ts';
import styles from './side-panel.module.css';

/**
 * The type joins the texts of the panel and of the context, so a single object can be handed to
 * both.
 */
const i18nStrings: TutorialPanelProps['i18nStrings'] & AnnotationContextProps['i18nStrings'] = {
  tutorialListTitle: 'Tutorials',
  tutorialListDescription: 'Learn step by step how to watch your machines.',
  tutorialListDownloadLinkText: 'Download as PDF',
  labelTutorialListDownloadLink: 'Download as PDF (opens in a new tab)',
  loadingText: 'Loading tutorials',
  tutorialCompletedText: 'Completed',
  learnMoreLinkText: 'Learn more',
  labelLearnMoreExternalIcon: 'Opens in a new tab',
  startTutorialButtonText: 'Start tutorial',
  restartTutorialButtonText: 'Restart tutorial',
  labelExitTutorial: 'Exit tutorial',
  dismissTutorialButtonText: 'Dismiss tutorial',
  completionScreenTitle: 'You have finished the tutorial',
  feedbackLinkText: 'Tell us what you think',
  labelsTaskStatus: { success: 'Done', 'in-progress': 'In progress', pending: 'To do' },
  // Indices count from zero and the texts from one: index 0 gives "Task 1: Model the machine".
  taskTitle: (index, title) => `Task ${index + 1}: ${title}`,
  stepTitle: (index, title) => `Step ${index + 1}: ${title}`,
  labelTotalSteps: (total) => (total === 1 ? '1 step' : `${total} steps`),
  // `step` counts from zero but `total` is a plain count, so step 0 of 4 reads "Step 1/4".
  stepCounterText: (step, total) => `Step ${step + 1}/${total}`,
  labelHotspot: (isOpen) => (isOpen ? 'Close explanation' : 'Open explanation'),
  nextButtonText: 'Next',
  previousButtonText: 'Previous',
  finishButtonText: 'Finish',
  labelDismissAnnotation: 'Close',
};

/**
 * Makes the content out of the title: "Add an asset" becomes "Here you add an asset." The whole
 * title is put in lower case, so an abbreviation in it would lose its capitals.
 */
const step = (title: string, hotspotId: string) => ({
  title,
  hotspotId,
  content: `Here you ${title.toLowerCase()}.`,
});

/**
 * The hotspot ids must match those the page draws: `asset`, `position` and `phone`. Two steps in
 * different tasks share `position`, so an id does not identify a step. The first tutorial has 1 +
 * 2 + 1 = 4 steps; the other two have no tasks and serve to show a prerequisite and a completed
 * entry.
 */
const tutorials: Tutorial[] = [
  {
    title: 'Pair your first sensor',
    description: 'A sensor measures vibration and temperature.\nYou need a phone with NFC.',
    completed: false,
    learnMoreUrl: 'https://example.com/sensors',
    completedScreenDescription: 'The first measurement arrives within an hour.',
    tasks: [
      { title: 'Model the machine', steps: [step('Add an asset', 'asset')] },
      {
        title: 'Mount the sensor',
        steps: [step('Add a position', 'position'), step('Hold the phone to the sensor', 'phone')],
      },
      { title: 'Look at what it measures', steps: [step('Open the position', 'position')] },
    ],
  },
  {
    title: 'Set limits of your own',
    description: 'Limits decide when a position raises an alarm.',
    completed: false,
    prerequisitesNeeded: true,
    prerequisitesAlert: 'Pair a sensor first.',
    completedScreenDescription: '',
    tasks: [],
  },
  {
    title: 'Connect a gateway',
    description: 'A gateway passes the measurements on.',
    completed: true,
    completedScreenDescription: '',
    tasks: [],
  },
];

/**
 * Takes the first tutorial, so the order of the list decides which one the last panel shows as
 * finished. If the list were empty, that panel would be left out.
 */
const [sensors] = tutorials;

export function Page() {
  // `null` means that no tutorial is running. Starting one stores a copy with `completed` set to
  // false, so a completed one begins anew, and finishing replaces that copy. The list itself is
  // never changed, so its `completed` flags stay as written above.
  const [tutorial, setTutorial] = useState<Tutorial | null>(null);
  return (
    <main className={styles.page}>
      <AnnotationContext
        currentTutorial={tutorial}
        i18nStrings={i18nStrings}
        onStartTutorial={({ detail }) => setTutorial({ ...detail.tutorial, completed: false })}
        onExitTutorial={() => setTutorial(null)}
        onFinish={() => setTutorial(tutorial && { ...tutorial, completed: true })}
      >
        <TutorialPanel
          tutorials={tutorials}
          downloadUrl="/tutorials.pdf"
          onFeedbackClick={() => {}}
          i18nStrings={i18nStrings}
        />
        <BoxCore padding="l">
          {['asset', 'position', 'phone'].map((id) => (
            <div key={id}>
              {id} <Hotspot hotspotId={id} direction="right" />
            </div>
          ))}
        </BoxCore>
      </AnnotationContext>
      <TutorialPanel loading tutorials={[]} i18nStrings={i18nStrings} />
      {sensors && (
        <AnnotationContext
          currentTutorial={{ ...sensors, completed: true }}
          i18nStrings={i18nStrings}
        >
          <TutorialPanel
            tutorials={tutorials}
            onFeedbackClick={() => {}}
            i18nStrings={i18nStrings}
          />
        </AnnotationContext>
      )}
    </main>
  );
}
